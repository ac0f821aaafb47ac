import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { startMatchCancel, startMatchEnter, startMatchStart } from '@/api/battle';
import { conn } from '@/api/conn';
import { addRefuseLock } from '@/models/challenges';
import { getUid, getUserInfo } from '@/models/ownRecord';
import { getServerTime } from '@/models/session';
import { getState } from '@/models/state';
import { onConnectionLost } from '@/models/waiting';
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

/** Seconds for which the room is held back, while the two players are shown meeting. */
const MEETING = 2;

interface MatchView {
  roomId: number;
  /** takes the view away */
  close: (why: 'entered' | 'left') => void;
  /** hears what happens, for sounds */
  onEvent?: (event: MatchEvent) => void;
}

const leaveQueue = () => startMatchCancel().catch(() => undefined);

/** Tells the server that the learner is ready; its pushes bring the outcome. */
export const confirmMatch = () => void startMatchStart().catch(() => {});

function ownPlayer(): MatchPlayer {
  const { _id, _nickname, _photo } = getUserInfo();
  return { uid: _id, name: _nickname, avatar: _photo, level: getState().extraInfo.novicewar.level };
}

/** One matching with the server, for as long as its view shows. A view that goes in mid-wait takes the learner out. */
export function useNoviceMatch({ roomId, close, onEvent }: MatchView) {
  const [own] = useState(ownPlayer);
  const [match, setMatch] = useState(noMatch);
  // Several pushes may come between two drawings.
  const latest = useRef(noMatch);
  const isGone = useRef(false);
  const isWaiting = () => latest.current.state !== 'initState';

  const send = (event: MatchEvent) => {
    latest.current = nextMatch(latest.current, event);
    setMatch(latest.current);
    onEvent?.(event);
  };
  const resetState = (toast: string) => {
    send({ type: 'reset' });
    showToast(toast);
  };
  const end = (why: 'entered' | 'left') => {
    if (isGone.current) return;
    isGone.current = true;
    close(why);
  };

  const listen = useEffectEvent(() => [
    eventBus.on(PacketType.novice_war_match_notify, (notify) => send({ type: 'found', notify, now: getServerTime() })),
    eventBus.on(PacketType.novice_war_notify, (notify) => send({ type: 'seats', notify, uid: getUid() })),
    eventBus.on(PacketType.novice_war_status_notify, (notify: NoviceWarStatusNotify) => {
      send({ type: 'status', notify, uid: getUid() });
      if (notify._status === status.room_timeout) showToast('匹配超时');
      if (notify._status === status.room_cancel) showToast('对方取消');
      // This timer outlives the view: the connection must never stay held.
      if (notify._status === status.room_start) startTimer(MEETING, conn.hold());
    }),
    eventBus.on(PacketType.wq_enter_room_ack, () => end('entered')),
    eventBus.on(PacketType.ERROR_NOTIFY, (error: ErrorNotify) => {
      if (error._reqtype !== PacketType.novice_war_status_notify) return;
      showErrorToast(error);
      end('left');
    }),
    onConnectionLost((text) => isWaiting() && resetState(text)),
  ]);
  useEffect(() => {
    const removers = [addRefuseLock(), ...listen()];
    isGone.current = false;
    return () => {
      removers.forEach((remove) => remove());
      if (!isGone.current && latest.current.state !== 'initState') void leaveQueue();
      isGone.current = true;
    };
  }, []);

  const join = async () => {
    const reply = await startMatchEnter(roomId, getConnectGSServer()).catch(() => undefined);
    if (!reply) return;
    if (reply.errcode !== 0) showErrorToast(reply);
    else if (isGone.current) void leaveQueue();
    else send({ type: 'joined' });
  };
  /** While the server can't be told, the view stays. */
  const handleClose = async () => {
    if (isWaiting()) {
      const reply = await leaveQueue();
      if (!reply) return;
      if (reply.data?.status) showToast('取消匹配成功');
    }
    end('left');
  };
  const onNoviceMatchTimeout = () => {
    resetState('没有匹配到对手');
    void leaveQueue();
  };
  return { own, match, join, handleClose, onNoviceMatchTimeout };
}
