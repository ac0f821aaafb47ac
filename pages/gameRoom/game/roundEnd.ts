/** The end of the game: its sounds, its log line, and the result dialog or the lesson that it completes. */
import { sendBattleRoomInfoToServer } from '@/api/battle';
import type { PlayResult } from '@/modals/playResultModal';
import { event_gift_value_change } from '@/models/gifts';
import { forgetLessonGame, isOnPath, type LessonGame } from '@/models/lessonGame';
import { getUid } from '@/models/ownRecord';
import { playAudio } from '@/models/sounds';
import { addStudyCount } from '@/models/study';
import { defeats, desk_state, StudyInfoGiftPush, type WQRoundEndNotify } from '@/protocol';
import { type GiftChange, mapToString, r2a, readExtra } from '@/school';
import { getRouter } from '@/store';
import eventBus from '@/utils/event';
import { toMyHref } from '@/utils/routeParams';
import { sleep } from '@/utils/timers';
import { handleAiReviewClick } from './aiReview';
import { clearInfluence } from './estimate';
import { closeOverlays, keep } from './overlays';
import { change, isRobot, type Room } from './room';

/** Seconds for which a count shows before the result comes over it. */
const TO_READ = 3;

/**
 * Ends the round at once, and gives its outcome for slot 0 when the count has been read; nothing for a won course game,
 * which has a result of its own.
 */
export async function endRound(
  room: Room,
  { _result, _extra }: WQRoundEndNotify,
): Promise<PlayResult['type'] | undefined> {
  const { slot0IsMe, absRoomPos, roomExtra, boardSize } = room.facts;
  const { ext_index } = roomExtra;
  const { type = 0, S } = readExtra<{ type: number; S: number }>(_extra);
  const score = _result[r2a(0, absRoomPos)]?.roundscore ?? 0;
  if (!defeats.beaten.includes(type)) clearInfluence(room);
  const hasRead = sleep(room.state.get().estimate ? TO_READ : 0);
  closeOverlays(room);
  change(room, { roomState: desk_state.desk_state_over, isGameOver: true });
  if (score !== 0 && slot0IsMe) {
    const logContent = mapToString({ uid: getUid(), status: Number(score > 0), type, ext_index, bsize: boardSize, S });
    sendBattleRoomInfoToServer({ logType: 'duiyi', logContent });
  }
  const lessonGame = lessonGameOf(room);
  if (lessonGame) void forgetLessonGame(lessonGame);
  const isCourseWon = score > 0 && slot0IsMe && !!ext_index;
  if (isCourseWon) completeStage(room, hasRead);

  await hasRead;
  if (room.isClosed) return undefined;
  closeOverlays(room);
  change(room, { resultType: type });
  if (score !== 0) playAudio(score > 0 ? 'x_qi_win.mp3' : 'x_qi_lose.mp3');
  if (type > 0) playAudio(`x_result_${type}.mp3`);
  if (isCourseWon) return undefined;
  return score > 0 ? 'win' : score < 0 ? 'fail' : 'peace';
}

/** Seconds for which the result waits for a gift that the next login brings. */
const FOR_GIFT = 5;

/** Nothing where the learner plays another game, or only watches. */
export function lessonGameOf({ facts }: Room): LessonGame | undefined {
  const lesson = Number(facts.roomExtra.ext_index);
  return facts.slot0IsMe && lesson ? { lesson, globalId: facts.globalId } : undefined;
}

/** At once; the result of it waits for `before`, and where that gives true, a replay shows in its place. */
export function completeStage(room: Room, before?: Promise<boolean | void>): void {
  const index = room.facts.roomExtra.ext_index;
  if (!isOnPath(Number(index))) return;
  const show_progress = addStudyCount(1, async (reply) => {
    const gift = reply instanceof StudyInfoGiftPush ? reply : reply?._error ? await lateGift() : undefined;
    if ((await before) || room.isClosed) return;
    const pet_decorator = gift && { giftid: gift._giftid, number: gift._count };
    const result = { pet_decorator, callBack: {}, show_progress, how_star: 3, index, type: 'kehou', from_xiaqi: true };
    getRouter()?.push(toMyHref('/pages/exercises/newResult', result));
  });
}

/** A stage that a lost line kept back is saved with the next login, and brings its gift then. */
async function lateGift() {
  let stop = () => {};
  const known = new Promise<GiftChange>((resolve) => (stop = eventBus.on(event_gift_value_change, resolve)));
  const gift = await Promise.race([known, sleep(FOR_GIFT)]);
  stop();
  return gift && { _giftid: gift.id, _count: gift.new_val - gift.old };
}

/** Where the game came from, so that the result dialog can offer another of its kind. */
export function originOf({ facts, state }: Room): Omit<PlayResult, 'type'> {
  const opponent = state.get().players[1];
  const seats = { opponetUid: opponent?._user._id };
  if (facts.isRace) return { ...seats, roomType: facts.raceStage === 0 ? 'race' : 'race0' };
  if (facts.isNoviceWar) {
    return { ...seats, roomType: 'novice', boardSize: facts.boardSize, roomTypeNumber: facts.roomType };
  }
  if (!facts.slot0IsMe) return seats;
  const settings = { extraInfo: facts.roomExtra, originExtra: facts.originExtra };
  return { ...seats, ...settings, roomType: 'challenge', isRobot: isRobot(opponent), info: opponent?._user };
}

export async function handleWQRoundEndNotify(room: Room, notice: WQRoundEndNotify): Promise<void> {
  const type = await endRound(room, notice);
  if (!type || (type === 'win' && !room.facts.slot0IsMe)) return;
  const handleForPlayResutlReview = () => void handleAiReviewClick(room);
  const result = { ...originOf(room), type, showReviewBtn: !room.facts.isCaptureGame, handleForPlayResutlReview };
  keep(room, room.dialogs.playResult(result));
}
