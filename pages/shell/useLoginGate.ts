import { usePathname, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { PortalsManager } from '@/component/overlay';
import { useAppSelector } from '@/hooks/store';
import { comeIn } from '@/models/login';
import { getWayIn } from '@/models/session';

/** The start and the login itself, with the agreements to which they lead, and what opens the app from outside. */
const WITHOUT_LOGIN = /^\/(conversations(\/.*)?|pages\/(loading|account\/Login|setting\/user(App|Private)Protocol))?$/;

/**
 * Nothing else of the app is used without a login. What is open then belonged to the login that has ended, and closes.
 * `isOn`: false where the address leads back to the start anyway.
 */
export function useLoginGate(isOn: boolean): void {
  const router = useRouter();
  const isFree = WITHOUT_LOGIN.test(usePathname());
  const wayIn = useAppSelector(getWayIn);
  const isInside = isOn && !isFree;
  const target = isInside ? wayIn : undefined;
  useEffect(() => {
    if (!target) return;
    PortalsManager.clear();
    if (router.canDismiss()) router.dismissAll();
    router.replace(target);
  }, [router, target]);
  useEffect(() => {
    if (isInside && !wayIn) comeIn();
  }, [isInside, wayIn]);
}
