import { useEffect, useState } from 'react';
import { conn, loginEvent, statusEvent } from '@/api/conn';
import { log } from '@/api/log';
import { useRecount } from '@/hooks/useRecount';
import { setFileLog } from '@/platform/makeFileApi';
import { checkAppUpdate, showUpdateDialog } from '@/platform/native';
import { checkUpdate, type UpdateCallback } from '@/update';
import eventBus from '@/utils/event';
import { throttle } from '@/utils/guards';
import { startTimer, stopTimer } from '@/utils/timers';
import { onNetEvent } from './automaticLogin';
import { startNetWork } from './startNetWork';

setFileLog(log);

interface Listener {
  /** a percentage */
  onProgress(percent: number): void;
  /** the app is up to date, and looks for the school */
  onConnecting(): void;
  onLoginAck(): void;
  /** the automatic login gives up */
  stopLoading(): void;
}

/** Brings the app up to date and logs in. Returns what ends the start; a connection that has begun lives on. */
function startLoading({ onProgress, onConnecting, onLoginAck, stopLoading }: Listener): () => void {
  const ending = new AbortController();
  const unsubscribe = [
    eventBus.on(statusEvent, (connection) => onNetEvent(connection, stopLoading)),
    eventBus.on(loginEvent, onLoginAck),
  ];
  const onUpdate: UpdateCallback = throttle<Parameters<UpdateCallback>>((kind, done = 0, total = 1) => {
    if (kind === 'progress') return onProgress(Math.floor((done / total) * 100));
    onConnecting();
    void startNetWork(ending.signal);
  }, 0);
  const start = startTimer(0, () => checkUpdate(onUpdate));
  return () => {
    ending.abort();
    stopTimer(start);
    for (const end of unsubscribe) end();
  };
}

/** On some phones the store is asked first; one that doesn't answer must not keep the child from starting. */
const hasNewerVersion = () => checkAppUpdate().catch(() => false);

const AWAY = '网络连接失败,请检查网络';
/** Seconds without a connection after which the learner reads that. */
const PATIENCE = 8;

/** Runs the start once it is allowed and tells how far it is. */
export function useStartUp(isAllowed: boolean) {
  const [status, setStatus] = useState<string | number>('连接围棋服务器,请稍等');
  const [isConnecting, setConnecting] = useState(false);
  const [isLoggedIn, setLoggedIn] = useState(false);
  const [needsLogin, setNeedsLogin] = useState(false);
  const [round, setRound] = useState(0);

  useEffect(() => {
    if (!isAllowed) return;
    let isOpen = true;
    let stop: (() => void) | undefined;
    const listener: Listener = {
      onProgress: setStatus,
      onConnecting: () => setConnecting(true),
      onLoginAck: () => {
        setStatus('');
        setNeedsLogin(false);
        setLoggedIn(true);
      },
      stopLoading: () => {
        setStatus('');
        setNeedsLogin(true);
      },
    };
    void hasNewerVersion().then((hasNewer) => {
      if (!isOpen) return;
      if (hasNewer) showUpdateDialog();
      else stop = startLoading(listener);
    });
    return () => {
      isOpen = false;
      stop?.();
    };
  }, [isAllowed, round]);

  const isAway = useAway(isConnecting && status !== '', round);
  const retry = () => setRound(round + 1);
  return { status: isAway ? AWAY : status, isLoggedIn, needsLogin, retry: isAway ? retry : undefined };
}

/** Whether the server has been out of reach for a while. The start itself goes on trying; a new round is a new while. */
function useAway(isWaiting: boolean, round: number): boolean {
  const isConnected = useRecount(() => conn.isConnected(), [statusEvent]);
  const [isAway, setAway] = useState(false);
  const isCutOff = isWaiting && !isConnected;
  useEffect(() => {
    if (!isCutOff) return;
    const timer = startTimer(PATIENCE, () => setAway(true));
    return () => {
      stopTimer(timer);
      setAway(false);
    };
  }, [isCutOff, round]);
  return isAway;
}
