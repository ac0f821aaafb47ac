/** The app's event bus: pushed packets travel under their type number, app events under a text. */
import type { PacketOf, PacketType } from '@/protocol';
import type { ClassEvent, ClassNotice, UserNews } from '@/wire';
import type { EVENT_APPSTATE, EVENT_GO_VIDEO, EVENT_JUMT_COURESE, EVENT_NEXT_DICTIONARY } from './constants';

type ClassEvents = { [Event in ClassEvent]: ClassNotice<Event> };

/** What app events carry. A module that names an event of its own adds it here. */
export interface AppEvents extends ClassEvents {
  [EVENT_APPSTATE]: string;
  /** the lesson that the path shall show */
  [EVENT_JUMT_COURESE]: number;
  /** the stage to open next */
  [EVENT_GO_VIDEO]: string;
  /** whether the learner goes on to the next level of the map */
  [EVENT_NEXT_DICTIONARY]: boolean;
  result_click_event: 'resetTm' | 'nextLevel';
  /** the connection is lost while the user sits in a game */
  'duiyi.offline': undefined;
  'email.unread.change': undefined;
  /** the server says that it has no such room any more */
  'room.gone': string;
  /** one more points game of the race */
  'zlyj.race': undefined;
  'tv.play.end': undefined;
  /** the active class */
  'cls/change': number;
  /** the own classes in their new order */
  'user/cls/exchange': number[];
  'limits.change': UserNews['limits'];
  'novicewar.change': UserNews['novicewar'];
  [subject: `tm.${string}.update`]: undefined;
  [task: `new.task.data.${number}`]: object;
}

/** Packets go by their type number or its text. */
type Events = AppEvents & { [Type in PacketType as Type | `${Type}`]: PacketOf<Type> };

export type EventName = keyof Events;

const handlers = new Map<string, Set<{ run: (value: any) => unknown }>>();

const eventBus = {
  /** `owner`: an object on which the handler runs as a method; a text is only a label. Returns the remover of just this subscription. */
  on<Name extends EventName>(name: Name, handler: (value: Events[Name]) => unknown, owner?: unknown): () => void {
    const key = String(name);
    const subscription = { run: owner && typeof owner === 'object' ? handler.bind(owner) : handler };
    const list = handlers.get(key) ?? new Set();
    handlers.set(key, list.add(subscription));
    return () => {
      list.delete(subscription);
    };
  },

  /** One handler that throws doesn't keep the event from the others; its error comes out of the returned promise's log. */
  async emit<Name extends EventName>(name: Name, value?: Events[Name]): Promise<void> {
    for (const subscription of [...(handlers.get(String(name)) ?? [])]) {
      try {
        const outcome = subscription.run(value);
        if (outcome instanceof Promise) outcome.catch((error) => report(name, error));
      } catch (error) {
        report(name, error);
      }
    }
  },
};

function report(name: string | number, error: unknown) {
  console.error(typeof name === 'number' ? `error to process packet ${name}` : `a handler of "${name}" failed`, error);
}

export default eventBus;
