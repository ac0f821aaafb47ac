/** What a room lays over the screen. It keeps every remover: the round's end and its own closing take all of it away. */
import type { PlayResult } from '@/modals/playResultModal';
import type { showReviewSelect } from '@/modals/reviewSelect';
import { showWaitLayer, type BoxOptions } from '@/utils/feedback';
import type { Room } from './room';

export type Question = Pick<BoxOptions, 'title' | 'content' | 'okButtonText' | 'sec' | 'isMsgBox'>;

type Remover = () => void;

/** What the verbs need of the screen. */
export interface RoomDialogs {
  /** a box that is closed without an answer says no */
  box(question: Question, onAnswer: (yes: boolean) => void): Remover;
  loader(content: string, onGiveUp: () => void): Remover;
  playResult(result: PlayResult): Remover;
  reviewSelect(game: Parameters<typeof showReviewSelect>[0]): Remover;
}

/** Returns what closes it before the room does. */
export function keep(room: Room, close: Remover): Remover {
  room.opened.add(close);
  return () => {
    if (room.opened.delete(close)) close();
  };
}

function closeAll(overlays: Set<Remover>): void {
  const all = [...overlays];
  overlays.clear();
  for (const close of all) close();
}

export const closeOverlays = ({ opened }: Room) => closeAll(opened);
export const closeRequest = ({ requested }: Room) => closeAll(requested);

/** A question that the room has taken away is never answered. */
export function ask(room: Room, question: Question, isOnRequest = false): Promise<boolean> {
  return new Promise((resolve) => {
    const close = room.dialogs.box(question, (yes) => {
      if (room.opened.delete(close)) resolve(yes);
    });
    const remove = keep(room, close);
    if (isOnRequest) room.requested.add(remove);
  });
}

/** The question goes when the request ends that it is about. */
export const askOnRequest = (room: Room, question: Question) => ask(room, question, true);

/** Shows that a request waits for its answer. With `onGiveUp` the learner may withdraw it. */
export function awaitAnswer(room: Room, text: string, onGiveUp?: () => void): void {
  closeRequest(room);
  room.requested.add(keep(room, onGiveUp ? room.dialogs.loader(text, onGiveUp) : showWaitLayer(text)));
}
