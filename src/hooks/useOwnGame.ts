import { useEffect } from 'react';
import { dispatch } from '@/models/state';
import { updateNoPersistUserModelState } from '@/store/features/userModelState';

/** Says that the user's own game runs on this screen, so that what could wait doesn't cover it. */
export function useOwnGame(isRunning: boolean): void {
  useEffect(() => {
    if (!isRunning) return;
    dispatch(updateNoPersistUserModelState({ isPlaying: true }));
    return () => void dispatch(updateNoPersistUserModelState({ isPlaying: false }));
  }, [isRunning]);
}
