import { useEffect, useState } from 'react';
import { PortalsManager } from '@/component/overlay';
import { updatePointOut } from '@/modals/updatePointOut';
import { versionComp } from '@/platform/device';
import { host } from '@/platform/host';
import { LocalStorage } from '@/platform/storage';
import { Appcfg } from '@/utils/appcfg';

const KEY = 'protocol_default_check';

type Consent = 'undecided' | 'asking' | 'given';

/** Whether the start may go on. Only where the app can be left is the user asked. */
export function useConsent() {
  const [consent, setConsent] = useState<Consent>('undecided');

  useEffect(() => {
    void LocalStorage.getItem(KEY, false).then((hasAgreed) => {
      Appcfg[KEY] = hasAgreed;
      if (host.os === 'android') setConsent(hasAgreed || !host.APIModule.exitApp ? 'given' : 'asking');
      else if (host.os === 'ios' && versionComp('1.0.5') < 0) showNewVersion(() => setConsent('given'));
      else setConsent('given');
    });
  }, []);

  const agree = () => {
    setConsent('given');
    Appcfg[KEY] = true;
    void LocalStorage.setItem(KEY, true);
  };
  return { consent, agree };
}

/** The start goes on however the dialog is closed: hardware back is "not now". */
function showNewVersion(onAnswer: () => void) {
  PortalsManager.push(updatePointOut({}), true, onAnswer);
}
