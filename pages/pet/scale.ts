import { isTablet } from '@/platform/device';

/** The cat and its things stand larger on a phone, whose room is wide. */
export const PET_SCALE = isTablet() ? 1 : 1.25;
