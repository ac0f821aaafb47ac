import { useEffect, useState } from 'react';
import { liveValue } from '@/component/liveValue';
import { checkRange, type Point } from '@/go';
import { getState } from '@/models/state';
import { QiPanRowColumn } from '../boardEnums';
import { canPutNode } from '../game/moves';
import { isEditOf, isOnline, isRunning, type Room } from '../game/room';
import { useRoom } from '../useRoom';

const STEPS = { top: [0, 1], bottom: [0, -1], left: [-1, 0], right: [1, 0] } as const;

export type Direction = keyof typeof STEPS;

/** The point that was touched last and not played. */
export interface Preview extends Point {
  isValid: boolean;
  /** it waits for its confirmation; else the rules have refused it */
  isWaiting: boolean;
}

export interface Input {
  /** whether the colour to move may play there */
  isValidFunc(point: Point): boolean;
  /** plays the learner's stone */
  updatePosIfValid(point: Point): void;
}

/** Whether the learner wants to confirm each move. */
export const affirmLuoZi = () => getState().userPersistModelState.affirmLuoZi;

/** From touched points to moves: at once, or in confirm mode by way of a preview that can still be moved. */
function previewInput(room: Room, { isValidFunc, updatePosIfValid }: Input) {
  const { boardSize } = room.facts;
  const preview = liveValue<Preview | undefined>(undefined);
  const isConfirmMode = () => boardSize !== QiPanRowColumn.nine && affirmLuoZi() && !isEditOf(room.state.get());

  function aimAt({ x, y }: Point, isWaiting: boolean) {
    if (!checkRange(boardSize, x, y)) return;
    const isValid = isValidFunc({ x, y });
    const isPlayed = isValid && !isWaiting;
    preview.set(isPlayed ? undefined : { x, y, isValid, isWaiting: isConfirmMode() });
    if (isPlayed) updatePosIfValid({ x, y });
  }

  return {
    preview,
    tap(point: Point) {
      if (canPutNode(room)) aimAt(point, isConfirmMode());
      // Cut off, the board may still show the opponent's turn when it has long been the learner's.
      else if (room.mayResign && isRunning(room.state.get())) isOnline(room);
    },
    drag(point: Point) {
      const hasMoved = point.x !== preview.get()?.x || point.y !== preview.get()?.y;
      if (hasMoved && isConfirmMode() && canPutNode(room)) aimAt(point, true);
    },
    handleTempPosition(direction: Direction) {
      const [from, [dx, dy]] = [preview.get(), STEPS[direction]];
      if (from) aimAt({ x: from.x + dx, y: from.y + dy }, true);
    },
    /** Judged anew: the game may have moved on while the stone waited. */
    confirm() {
      const point = preview.get();
      if (point?.isValid && canPutNode(room)) aimAt(point, false);
    },
    cancel: () => preview.set(undefined),
  };
}

export type PreviewInput = ReturnType<typeof previewInput>;

/** Made once, so that a moving preview draws nothing again but itself. It ends with try mode. */
export function usePreview(room: Room, input: Input): PreviewInput {
  const [made] = useState(() => previewInput(room, input));
  const isEdit = useRoom(room, isEditOf);
  useEffect(() => made.cancel, [made, isEdit]);
  return made;
}
