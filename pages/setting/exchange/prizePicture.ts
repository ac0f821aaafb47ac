import type { Prize } from '@/school';
import { prizeImages } from '@/utils/image/prizeImages';

const pictures: Record<string, number> = prizeImages;

export const prizePicture = (prize: Prize) => pictures[prize.picture];
