/** Gift pieces, the decorations that the pet wears, and the timed study gift. */
import { conn } from '@/api/conn';
import type { StudyInfoGiftAck, StudyInfoGiftPush } from '@/protocol';
import {
  addGiftPieces,
  DAILY_PRACTICE,
  giftById,
  type GiftChange,
  type GiftCount,
  giftLeftTime,
  giftsByPlace,
  secondsLeft,
} from '@/school';
import type { RootState } from '@/store';
import { updateExtraInfo } from '@/store/features/extraInfo';
import eventBus from '@/utils/event';
import { getMsec } from '@/utils/time';
import { event_daytask_time_change, eventBadge } from './badges';
import giftinfo, { type GiftInfo } from './giftinfo';
import { getServerTime } from './session';
import { dispatch, getState } from './state';
import { studyPacket } from './studyPacket';

export const event_gift_value_change = 'event_gift_value_change';

declare module '@/utils/event' {
  interface AppEvents {
    [event_gift_value_change]: GiftChange;
  }
}

const byId: Record<number, GiftInfo> = Object.fromEntries(giftinfo.map((gift) => [gift.id, gift]));
export const getGiftInfoMap = () => byId;

/** The gifts by place: hats, neck, shoes, face. */
export const getPetInfo = (state: RootState): GiftCount[][] => giftsByPlace(state.extraInfo.petInfo);

export function getGiftInfo(id: number): { cur: number; total: number } {
  return { cur: getState().extraInfo.petInfo[id] ?? 0, total: giftById(id)?.total ?? 0 };
}

/** Adds pieces; nothing comes back when nothing changes. `silent`: the server has counted them itself. */
export function incGiftVal(
  id: number,
  pieces: number,
  silent?: boolean,
): (GiftChange & { notify(): void }) | undefined {
  if (!(pieces >= 1)) console.warn(`no pieces of gift ${id}:`, pieces);
  const added = addGiftPieces(getState().extraInfo.petInfo, id, pieces);
  if (!added) return undefined;
  dispatch(updateExtraInfo({ petInfo: added.petInfo }));
  if (!silent) savePet();
  const { change } = added;
  return { ...change, notify: () => void eventBus.emit(event_gift_value_change, change) };
}

/** Applies any reply that brings gift pieces. */
export function updateGiftView(gift: StudyInfoGiftPush | StudyInfoGiftAck): void {
  const change = incGiftVal(gift._giftid, gift._count, true);
  if ('_type' in gift && gift._type === DAILY_PRACTICE) {
    dispatch(updateExtraInfo({ dayTaskTime: getServerTime() }));
    eventBadge(event_daytask_time_change);
  }
  change?.notify();
}

/** Dresses the pet: one gift for each place, -1 for none. */
export function setPetSelectIds(selectIds: number[], silent = false): void {
  const worn = getState().extraInfo.selectIds;
  dispatch(updateExtraInfo({ selectIds: [...selectIds] }));
  if (!silent && selectIds.some((id, place) => id !== worn[place])) savePet();
}

function savePet(): void {
  const { petInfo, selectIds } = getState().extraInfo;
  if (petInfo && selectIds) conn.notify(studyPacket(JSON.stringify({ petInfo, selectIds })));
}

/** Seconds until the timed study gift, -1 when no timer runs. */
export const getGiftLeftTime = (): number => giftLeftTime(getState().extraInfo.nextGiftTime, getServerTime());

/** What is left of a span in seconds that began at `start`, in ms. */
export const getLeftSec = (seconds: number, start: number): number => secondsLeft(seconds, start, getMsec());
