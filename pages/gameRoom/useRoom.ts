/** How screens hold a room and read it. */
import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useDeferredValue, useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { showLoader } from '@/component/wait';
import { useEndWithLogin } from '@/hooks/useEndWithLogin';
import { useOwnGame } from '@/hooks/useOwnGame';
import { showPlayResultModal } from '@/modals/playResultModal';
import { showReviewSelect } from '@/modals/reviewSelect';
import { roomListens } from '@/models/handlers/roomEntry';
import { goBack } from '@/store';
import { showAskBoxTs, showMsgBoxTs } from '@/utils/feedback';
import { debounceTs } from '@/utils/guards';
import { forgetMyParams } from '@/utils/routeParams';
import type { RoomDialogs } from './game/overlays';
import { change, type Room, type RoomState } from './game/room';

export const roomDialogs: RoomDialogs = {
  box(question, callback) {
    const show = question.isMsgBox ? showMsgBoxTs : showAskBoxTs;
    const close = show({ ...question, callback, onDismiss: () => callback(false) });
    return () => close?.();
  },
  loader: (content, closeCallback) => showLoader({ content, closeCallback }),
  playResult: showPlayResultModal,
  reviewSelect: showReviewSelect,
};

/** One value of the room's state: the component is drawn again only when that changes. */
export function useRoom<Value>({ state }: Room, select: (state: RoomState) => Value): Value {
  const read = () => select(state.get());
  return useSyncExternalStore(state.subscribe, read, read);
}

/** The ms for which a scrolled board must stand still before the rest of the room follows it. */
const REST_MS = 100;

/** The same for what may follow later: a frame after the stone, and not with each move that the slider passes. */
export function useRoomLater<Value>({ state }: Room, select: (state: RoomState) => Value): Value {
  const subscribe = (redraw: () => void) => {
    const redrawAtRest = debounceTs(redraw, REST_MS);
    return state.subscribe(() => (state.get().record.scrollIdx === undefined ? redraw() : redrawAtRest()));
  };
  const read = () => select(state.get());
  return useDeferredValue(useSyncExternalStore(subscribe, read, read));
}

/** The room listens for as long as its screen is open. `listen` returns what ends each part of that. */
export function useVisit(room: Room, listen: () => (() => void)[]): void {
  const begin = useEffectEvent(listen);
  useEffect(() => {
    const removers = begin();
    const close = () => removers.splice(0).forEach((remove) => remove());
    const giveWay = () => {
      close();
      change(room, { isReplaced: true });
    };
    const forget = room.facts.isReply ? undefined : roomListens(giveWay);
    return () => {
      forget?.();
      close();
    };
  }, [room]);

  const { json } = useLocalSearchParams<{ json?: string }>();
  useEffect(() => (room.facts.isReply ? undefined : () => forgetMyParams(json)), [room, json]);

  useEndWithLogin(!room.facts.isReply);
  useOwnGame(useRoom(room, ({ resultType, isReplaced }) => room.mayResign && resultType === undefined && !isReplaced));

  // A screen can't leave from the middle of the stack: it does so when it comes to the top again.
  const isDissolved = useRoom(room, (state) => state.isDissolved);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused && (isDissolved || room.state.get().isReplaced)) goBack();
  }, [room, isDissolved, isFocused]);
}
