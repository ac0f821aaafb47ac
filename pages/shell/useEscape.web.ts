import { useEffect } from 'react';
import { isLoggedIn } from '@/models/session';
import { back } from './wayBack';

/** Escape closes the screen on top, unless a field, a dialog or the screen itself has taken the key. */
export function useEscape(isOn: boolean): void {
  useEffect(() => {
    if (!isOn) return;
    const onKeyDown = (event: KeyboardEvent) => {
      // The login screen stays as long as nobody is logged in.
      if (event.key === 'Escape' && !event.repeat && !event.defaultPrevented && isLoggedIn()) back();
    };
    window.addEventListener('keydown', onKeyDown);
    return () => window.removeEventListener('keydown', onKeyDown);
  }, [isOn]);
}
