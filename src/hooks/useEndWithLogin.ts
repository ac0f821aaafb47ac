import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { isLoggedIn } from '@/models/session';
import { goBack } from '@/store';
import { useAppSelector } from './store';

/** Closes the screen of a room with the login that opened it, as soon as nothing lies above. */
export function useEndWithLogin(isOnline = true): void {
  const hasEnded = !useAppSelector(isLoggedIn) && isOnline;
  const isFocused = useIsFocused();
  useEffect(() => {
    if (hasEnded && isFocused) goBack();
  }, [hasEnded, isFocused]);
}
