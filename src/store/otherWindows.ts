/** A phone has one window, and nothing to catch up with. */
import { deviceStore } from '@/platform/deviceStore';
import type { CatchUp, SharedStore } from './otherWindows.types';

export const sharedStore: SharedStore = () => deviceStore;
export const catchUp: CatchUp = () => Promise.resolve();
