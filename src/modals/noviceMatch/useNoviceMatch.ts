import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { startMatchCancel, startMatchEnter, startMatchStart } from '@/api/battle';
import { conn } from '@/api/conn';
import { addRefuseLock } from '@/models/challenges';
import { getUid, getUserInfo } from '@/models/ownRecord';
import { getServerTime } from '@/models/session';
import { getState } from '@/models/state';
import { beginWait, type Queue, type Wait } from '@/models/waiting';
import { getConnectGSServer } from '@/platform/config';
import {
  type ErrorNotify,
  novice_war_match_status as status,
  type NoviceWarStatusNotify,
  PacketType,
} from '@/protocol';
import eventBus from '@/utils/event';
import { showErrorToast, showToast } from '@/utils/feedback';
import { startTimer } from '@/utils/timers';
import { type MatchEvent, type MatchPlayer, nextMatch, noMatch } from './matching';
import type { Reply } from '@/wire';

/** Seconds for which the room is held back, while the two players are shown meeting. */
const MEETING = 2;

interface MatchView {
  roomId: number;
  /** takes the view away */
  close: () => void;
  /** hears what happens, for sounds */
  onEvent?: (event: MatchEvent) => void;
}

/** Tells the server that the learner is ready; its pushes bring the outcome. */
export const confirmMatch = () => void startMatchStart().catch(() => {});

function ownPlayer(): MatchPlayer {
  const { _id, _nickname, _photo } = getUserInfo();
  return { uid: _id, name: _nickname, avatar: _photo, level: getState().extraInfo.novicewar.level };
}

/** One matching with the server, for as long as its view shows. */
export function useNoviceMatch({ roomId, close, onEvent }: MatchView) {
  const [own] = useState(ownPlayer);
  const [match, setMatch] = useState(noMatch);
  // Several pushes may come between two drawings.
  const latest = useRef(noMatch);
  const wait = useRef<Wait<Reply<'novice/cancel'>>>(undefined);

  const send = (event: MatchEvent) => {
    latest.current = nextMatch(latest.current, event);
    setMatch(latest.current);
    onEvent?.(event);
  };
  const enter = (ask: Queue['enter']) => {
    wait.current = beginWait({
      enter: ask,
      leave: startMatchCancel,
      onEntered: () => send({ type: 'joined' }),
      onFailed(reply) {
        send({ type: 'reset' });
        if (reply) showErrorToast(reply);
      },
    });
  };
  const join = () => enter(() => startMatchEnter(roomId, getConnectGSServer()));
  /** It may come before the reply to the entry, or from the wait of an earlier view. */
  const onFound = (event: MatchEvent) => {
    send(event);
    if (wait.current) wait.current.noteEntered();
    else if (latest.current.state === 'waitAcquire') enter(() => Promise.resolve({ errcode: 0 }));
  };

  const onStatus = (notify: NoviceWarStatusNotify) => {
    send({ type: 'status', notify, uid: getUid() });
    const why = { [status.room_timeout]: '匹配超时', [status.room_cancel]: '对方取消' }[notify._status];
    if (why) {
      wait.current?.settle();
      showToast(why);
    }
    // This timer outlives the view: the connection must never stay held.
    if (notify._status === status.room_start) startTimer(MEETING, conn.hold());
  };
  const onError = (error: ErrorNotify) => {
    if (error._reqtype !== PacketType.novice_war_status_notify) return;
    wait.current?.settle();
    showErrorToast(error);
    close();
  };
  const listen = useEffectEvent(() => [
    eventBus.on(PacketType.novice_war_match_notify, (notify) =>
      onFound({ type: 'found', notify, now: getServerTime() }),
    ),
    eventBus.on(PacketType.novice_war_notify, (notify) => onFound({ type: 'seats', notify, uid: getUid() })),
    eventBus.on(PacketType.novice_war_status_notify, onStatus),
    eventBus.on(PacketType.ERROR_NOTIFY, onError),
  ]);
  useEffect(() => {
    const removers = [addRefuseLock(), ...listen()];
    return () => {
      removers.forEach((remove) => remove());
      wait.current?.end();
    };
  }, []);

  /** While the server can't be told, the view stays. */
  const handleClose = () => {
    if (!wait.current || latest.current.state === 'initState') return close();
    wait.current.end((told) => {
      if (!told) return;
      if (told.reply?.data?.status) showToast('取消匹配成功');
      close();
    });
  };
  const onNoviceMatchTimeout = () => {
    // A match that crosses the goodbye goes with it.
    wait.current?.end((told) => told && send({ type: 'reset' }));
    send({ type: 'reset' });
    showToast('没有匹配到对手');
  };
  return { own, match, join, handleClose, onNoviceMatchTimeout };
}
