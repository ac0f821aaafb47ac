/** What a touch on the board does. A place counts design units from the board's upper left corner. */
import { SECOND_TAP_MS } from '@/component/overlay/uncovering';
import { BoardHelp } from '@/go';
import type { Point } from '@/go';
import { canPutNode, canVote, playsByRight, isLegal, lessonAhead, markAt, nextLabel, nextPenPoint } from '@/live';
import type { LiveBoard, MarkTool } from '@/live';
import { showToast } from '@/utils/feedback';
import { operate_addMark, operate_appendCanvasData, operate_delMark, operate_move, operate_vote } from '../operate';
import { on_check_hide_xingshi } from '../room/influence';
import type { Room } from '../room/room';
import { isMarkTool } from '../tools/selection';

export const pointAt = (place: Point, side: number, size: number) =>
  new BoardHelp(0, side, size).pos_2_xy({ x: place.x, y: side - place.y });

function isDrawing(room: Room): boolean {
  const { is_canvas, is_vote } = room.lesson().board;
  return is_canvas && !is_vote && room.isCreator();
}

function draw(room: Room, kind: 'M' | 'L', place: Point, side: number): void {
  const point = nextPenPoint(room.lesson().board.pen, { kind, ...place, width: Math.round(side * 100) / 100 });
  if (point) operate_appendCanvasData(point);
}

function addMark({ marks }: LiveBoard, point: Point, tool: MarkTool): void {
  const laid = markAt(marks, point);
  if (laid) return operate_delMark({ ...point, label: laid });
  const label = nextLabel(marks, tool);
  if (label) operate_addMark({ ...point, label });
}

function putStone(room: Room, point: Point): void {
  const state = room.state.get();
  const { ownStone, lesson } = state;
  const { board } = lessonAhead(state);
  const stone = { ...point, v: board.color };
  if (isLegal(board, stone)) {
    operate_move(stone.x, stone.y, stone.v);
    room.update({ ownStone: { ...point, time: performance.now() } });
    return;
  }
  // A tap on one's own stone is no mistake while that is still to come, nor as the second half of a double tap.
  const isSecondTap =
    ownStone?.x === point.x && ownStone.y === point.y && performance.now() - ownStone.time < SECOND_TAP_MS;
  if (!isSecondTap && !isLegal(lesson.board, stone)) room.update({ forbidden: point });
}

export function onTouch(room: Room, place: Point, side: number): void {
  if (room.isCreator()) on_check_hide_xingshi(room);
  if (isDrawing(room)) return draw(room, 'M', place, side);

  const { lesson, selectMark } = room.state.get();
  const { board } = lesson;
  const { x, y } = pointAt(place, side, board.size);
  if (board.is_try && board.is_vote) {
    if (canVote(board, { x, y })) operate_vote(x, y);
  } else if (board.is_try && isMarkTool(selectMark)) {
    addMark(board, { x, y }, selectMark);
  } else if (canPutNode(lesson, room.uid)) {
    putStone(room, { x, y });
  } else if (playsByRight(lesson, room.uid)) {
    showToast('请等老师开始研讨');
  }
}

export function onDrag(room: Room, place: Point, side: number): void {
  if (isDrawing(room)) draw(room, 'L', place, side);
}
