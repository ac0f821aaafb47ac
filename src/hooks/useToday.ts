import { event_home_badge } from '@/models/badges';
import { getSecNoTime } from '@/utils/time';
import { useRecount } from './useRecount';

/** The day by its first second, for a screen that may stay open until the next one. */
export const useToday = () => useRecount(getSecNoTime, [event_home_badge]);
