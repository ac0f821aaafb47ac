/** The app's event bus: pushed packets travel under their type number, app events under a text. */
import type { PacketOf, PacketType } from '@/protocol';
import type { EVENT_APPSTATE, EVENT_GO_VIDEO, EVENT_JUMT_COURESE, EVENT_NEXT_DICTIONARY } from './constants';

/** What app events carry. A module that names an event of its own adds it here. */
export interface AppEvents {
  [EVENT_APPSTATE]: string;
  /** the lesson that the path shall show */
  [EVENT_JUMT_COURESE]: number;
  /** the stage to open next */
  [EVENT_GO_VIDEO]: string;
  /** whether the learner goes on to the next level of the map */
  [EVENT_NEXT_DICTIONARY]: boolean;
  result_click_event: 'resetTm' | 'nextLevel';
}

/** The packet of a type number, or what the table says; a name that is known only later may carry anything. */
type Carried<Name> = Name extends PacketType ? PacketOf<Name> : Name extends keyof AppEvents ? AppEvents[Name] : any;
type Handler<Name> = (value: Carried<Name>) => unknown;

const handlers = new Map<string, Set<{ run: (value: any) => unknown }>>();

const eventBus = {
  /** `owner`: an object on which the handler runs as a method; a text is only a label. Returns the remover of just this subscription. */
  on<Name extends string | number>(name: Name, handler: Handler<Name>, owner?: unknown): () => void {
    const key = String(name);
    const subscription = { run: owner && typeof owner === 'object' ? handler.bind(owner) : handler };
    const list = handlers.get(key) ?? new Set();
    handlers.set(key, list.add(subscription));
    return () => {
      list.delete(subscription);
    };
  },

  /** One handler that throws doesn't keep the event from the others; its error comes out of the returned promise's log. */
  async emit<Name extends string | number>(name: Name, value?: Carried<Name>): Promise<void> {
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
