import { store as routes } from 'expo-router/build/global-state/router-store';
import { PortalsManager } from '@/component/overlay';
import { showAiChallengePopup } from '@/modals/aiChallengePlay';
import { livePassword } from '@/modals/livePassword';
import { ReceiveCoin } from '@/modals/receiveCoin';
import { showSignInPage } from '@/modals/signIn';
import { setDialogs } from '@/models/dialogs';
import { subscribeHandlers } from '@/models/handlers';
import { httpRoot } from '@/platform/servers';
import { setAvatarServer } from '@/utils/photo';

export { challengeAgree } from '@/models/handlers';

let isRegistered = false;

/** From here on the app follows its connection and what the server pushes. Each start-up calls it; once is enough. */
export function registerEvent() {
  if (isRegistered) return;
  isRegistered = true;
  setDialogs({
    showChallenge: showAiChallengePopup,
    askPassword: livePassword,
    showCoins: (coins) => void PortalsManager.push(<ReceiveCoin {...coins} />),
    showSignIn: showSignInPage,
    closeAll: () => PortalsManager.clear(),
    screenOnTop: () => routes.getRouteInfo().pathname,
  });
  setAvatarServer(() => httpRoot('avatarServer'));
  subscribeHandlers();
}
