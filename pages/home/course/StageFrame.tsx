import type { ImageSourcePropType } from 'react-native';
import type { CourseClipItem } from '@/school';
import { courseStripImages as images } from '@/utils/image/courseStripImages';
import { Collage } from './Collage';
import { type StageState, starsOf } from './stageState';

export const SIZE = { width: 308, height: 408 };

/** What stands out at the sides: the label of a locked stage, the tick of a finished one. */
const MARGIN = 20;

const icons = { video: images.video, lx: images.practice, ai: images.ai };

interface StageFrameProps {
  type: CourseClipItem['type'];
  state: StageState;
}

/** Everything of a stage but its words. */
export function StageFrame({ type, state }: StageFrameProps) {
  const isLocked = state === 'locked';
  const stars = starsOf(state);
  const pictures = [
    ...(isLocked
      ? []
      : [1, 2, 3].map((star) => at(18 + 56 * star, 0, 48, 46, star <= stars ? images.star : images.starGray))),
    at(0, 48, 308, 250, state.startsWith('current') ? images.currentBubble : images.bubble),
    at(44, 298, 220, 110, images.table),
    at(94, 70, 120, 104, icons[type]),
    ...(stars === 3 ? [at(256, 40, 60, 60, images.tick)] : []),
    ...(isLocked ? [at(-20, 26, 160, 69, images.lockedLabel), at(230, 78, 60, 72, images.lock)] : []),
  ];
  return <Collage pictures={pictures} style={{ ...frame, opacity: isLocked ? 0.6 : 1 }} />;
}

const at = (left: number, top: number, width: number, height: number, source: ImageSourcePropType) => {
  return { source, left: left + MARGIN, top, width, height };
};

const frame = { position: 'absolute', top: 0, bottom: 0, left: -MARGIN, right: -MARGIN } as const;
