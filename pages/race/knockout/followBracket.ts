import type { LiveValue } from '@/component/liveValue';
import { getUid } from '@/models/ownRecord';
import { playAudioUtil } from '@/platform/sound';
import { PacketType, RaceStage1Ack } from '@/protocol';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';
import type { RaceNotices } from '@/wire';
import { getRequestAck, onRaceNotify, RaceSever } from '../raceServer';
import { type Bracket, bracketHandlers, loadBracket } from './bracket';

/** Loads the week's bracket and keeps it up to date. Returns what ends that. */
export function followBracket(roomId: number, bracket: LiveValue<Bracket>): () => void {
  let isFollowed = true;
  let loads = 0;

  async function loadData() {
    loads++;
    const reply = await getRequestAck('loadStage1Info');
    loads--;
    if (!isFollowed) return;
    if (reply instanceof RaceStage1Ack) bracket.set(loadBracket(bracket.get(), reply));
    else showErrorToast(reply);
  }

  function handleRaceOperationNotify<Type extends keyof RaceNotices>(type: Type, notice: RaceNotices[Type]) {
    const handler = Object.hasOwn(bracketHandlers, type) ? bracketHandlers[type] : undefined;
    if (!handler) return;
    bracket.set(handler.apply(bracket.get(), notice));
    if ('ready' in notice && notice.ready && notice.uid === getUid()) playAudioUtil('audio_ready.mp3');
    // Notifies carry bare ids: after a failed load their rows would stay empty.
    if (loads === 0 && handler.names(notice).some((uid) => !bracket.get().users[uid])) void loadData();
  }

  const removers = [
    onRaceNotify(() => roomId, handleRaceOperationNotify),
    eventBus.on(PacketType.RACE_ROOMINFO_ACK, loadData),
  ];
  void loadData().then(() => isFollowed && RaceSever.resume());
  return () => {
    isFollowed = false;
    removers.forEach((remove) => remove());
    RaceSever.resume();
  };
}
