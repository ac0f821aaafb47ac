/** What the ways of waiting for an opponent share. */
import { type LongConnectionTs, statusEvent } from '@/api/conn';
import { log } from '@/api/log';
import eventBus from '@/utils/event';
import { getUid } from './ownRecord';

/** The server takes whoever is gone out of its queue. The handler gets the words for it; returns the remover. */
export const onConnectionLost = (handler: (text: string) => void) =>
  eventBus.on(statusEvent, (connection: LongConnectionTs) => connection.isConnected() || handler('网络不可用'));

/** Tells the usage log how far learners come on their way to a quick match. */
export const logStep = (step: string) => log('test', `type=${step}|uid=${getUid()}|result=1`);
