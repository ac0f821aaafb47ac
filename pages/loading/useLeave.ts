import { useIsFocused, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { host } from '@/platform/host';
import getStore from '@/store';
import { selectLastLoginTime, updateLastLoginTime } from '@/store/features/messyState';
import { Appcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { getDiffDay, getSec } from '@/utils/time';
import { schedule, unSchedule } from '@/utils/timers';

const SKIP_AFTER = 3;

/** The way home, by itself some seconds after the login. It waits while another screen lies on top: a login, a game. */
export function useLeave(isLoggedIn: boolean) {
  const router = useRouter();
  const isFocused = useIsFocused();
  const [countdown, setCountdown] = useState(SKIP_AFTER);
  const hasLeft = useRef(false);

  const handleGoTo = () => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    host.APIModule.initUmengSDK?.();
    // After a second pass the home screen may still be there.
    router.dismissTo('/pages/home/home');
    if (!Appcfg.is_offline_hd) showSignInDaily();
  };

  const isCounting = isLoggedIn && isFocused;
  const tick = useEffectEvent(() => {
    if (countdown > 1) setCountdown(countdown - 1);
    else handleGoTo();
  });
  useEffect(() => {
    if (!isCounting) return;
    const timer = schedule(1, () => tick());
    return () => unSchedule(timer);
  }, [isCounting]);

  return { countdown, handleGoTo };
}

/** The sign-in page opens on the first start of a calendar day. */
function showSignInDaily() {
  const store = getStore();
  const last = selectLastLoginTime(store.getState());
  if (last !== null && getDiffDay(last) < 1) return;
  void eventBus.emit('event_show_sign_page');
  store.dispatch(updateLastLoginTime(getSec()));
}
