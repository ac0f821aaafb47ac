/** An open room: the lesson, and what this device alone knows about it. */
import { createContext, use, useSyncExternalStore } from 'react';
import type { UserRecord } from '@/wire';
import { liveValue } from '@/component/liveValue';
import type { Point } from '@/go';
import { isCreator, lessonAhead, readEnterReply, seenLesson } from '@/live';
import type { Lesson, Operation, SeenLesson, VoiceAccess } from '@/live';
import type { LiveEnterRoomAck } from '@/protocol';
import { openChat } from '../panel/chat';
import { moveColor } from '../tools/selection';
import type { Selection } from '../tools/selection';
import { openWritten } from './written';

/** The multimedia classroom makes its own, marked with `__dapu`. */
export type EnterReply = LiveEnterRoomAck & { __dapu?: boolean };

interface RoomState extends SeenLesson {
  voice: VoiceAccess;
  /** the multimedia classroom */
  isLocal: boolean;
  /** the teacher's chosen colour mode or mark tool, and the one before */
  selectMark: Selection;
  lastMarkType: Selection;
  /** the point of a refused tap */
  forbidden?: Point;
  /** the point where the user has last put a stone, and when, in ms */
  ownStone?: Point & { time: number };
  /** the row of the load list that was tapped last, -1 for none */
  active_loadlist_idx: number;
  /** the user leaves or was removed */
  __ask_exit: boolean;
}

/** All that an enter reply sets, the first one and later ones. What is under way then is answered after the reply. */
export function stateFrom(ack: EnterReply, underWay?: readonly Operation[]) {
  const lesson = readEnterReply(ack);
  const { _audio_channel_id, _publisher_token, _subscriber_token } = ack;
  const isLocal = !!ack.__dapu;
  const seen = seenLesson(isLocal ? { ...lesson, loadList: [] } : lesson, underWay);
  return {
    ...seen,
    voice: { _audio_channel_id, _publisher_token, _subscriber_token },
    isLocal,
    selectMark: moveColor(lessonAhead(seen).board),
    forbidden: undefined,
    active_loadlist_idx: -1,
  };
}

/** `creatorInfo`: the teacher's record; the multimedia classroom has none. */
export function makeRoom(uid: number, ack: EnterReply, creatorInfo?: UserRecord) {
  const state = liveValue<RoomState>({ ...stateFrom(ack), lastMarkType: '', __ask_exit: false });
  const update = (change: Partial<RoomState>) => state.set({ ...state.get(), ...change });
  const written = openWritten();
  return {
    uid,
    creatorInfo,
    state,
    written,
    chat: openChat(uid, written.see),
    update,
    lesson: () => state.get().lesson,
    changeLesson(change: (lesson: Lesson) => Lesson) {
      const { confirmed, underWay } = state.get();
      update(seenLesson(change(confirmed), underWay));
    },
    /** On a new connection nothing answers what left before. It stays on the board until the next enter reply. */
    forgetUnderWay: () => update(seenLesson(state.get().lesson)),
    isCreator: () => isCreator(state.get().lesson, uid),
    exit: () => update({ __ask_exit: true }),
  };
}

export type Room = ReturnType<typeof makeRoom>;

export const RoomContext = createContext<Room | undefined>(undefined);

export const useRoom = () => use(RoomContext)!;

/** A part of the room's state; the component is drawn again only when that part is another. */
export function useRoomState<Part>(pick: (state: RoomState) => Part): Part {
  const { state } = useRoom();
  return useSyncExternalStore(state.subscribe, () => pick(state.get()));
}

export const useLesson = <Part>(pick: (lesson: Lesson) => Part): Part => useRoomState(({ lesson }) => pick(lesson));

export function useIsCreator(): boolean {
  const { uid } = useRoom();
  return useLesson((lesson) => isCreator(lesson, uid));
}
