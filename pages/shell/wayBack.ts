import { router } from 'expo-router';
import { isLoggedIn } from '@/models/session';

export const HOME = '/pages/home/home';

/** Where nobody is logged in, the app starts anew. */
export function goHome() {
  if (isLoggedIn()) router.dismissTo(HOME);
  else router.replace('/');
}

/** After a reload, a browser's own back opens a screen with none beneath it: from there the way leads home. */
export function back() {
  if (router.canGoBack()) router.back();
  else goHome();
}
