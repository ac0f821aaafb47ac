import { store as routes } from 'expo-router/build/global-state/router-store';
import { forThisUser } from '@/api/session';
import { PortalsManager } from '@/component/overlay';
import { showAiChallengePopup } from '@/modals/aiChallengePlay';
import { livePassword } from '@/modals/livePassword';
import { ReceiveCoin } from '@/modals/receiveCoin';
import { showSignInPage } from '@/modals/signIn';
import { setDialogs } from '@/models/dialogs';
import { subscribeHandlers } from '@/models/handlers';
import { getState } from '@/models/state';
import { httpRoot } from '@/platform/servers';
import getStore, { getRouter } from '@/store';
import { setAvatarServer } from '@/utils/photo';
import { startTimer } from '@/utils/timers';

export { challengeAgree } from '@/models/handlers';

const isPlaying = () => getState().userNoPersistModelState.isPlaying;

/** Seconds in which a game that comes anew takes the place of its own screen. */
const RETURN = 1;

/** What nobody waits for doesn't cover a game of the learner's own. */
function afterGame(show: () => void) {
  if (!isPlaying()) return show();
  const stop = getStore().subscribe(() => {
    if (isPlaying()) return;
    stop();
    startTimer(RETURN, () => afterGame(show));
  });
}

/** A browser's history would miss the screen if the next one opened in the same moment. */
function withScreen(address: string, then: () => void) {
  // The router names its screens by their files.
  const isOpen = routes.state?.routes[0].state?.routes.some(({ name }) => `/${name}` === `${address}index`);
  if (isOpen) return then();
  const stop = routes.navigationRef.addListener('state', () => {
    stop();
    startTimer(0, then);
  });
  getRouter()?.push(address);
}

let isRegistered = false;

/** From here on the app follows its connection and what the server pushes. Each start-up calls it; once is enough. */
export function registerEvent() {
  if (isRegistered) return;
  isRegistered = true;
  setDialogs({
    showChallenge: showAiChallengePopup,
    askPassword: livePassword,
    showCoins(coins) {
      const isForUser = forThisUser();
      afterGame(() => isForUser() && PortalsManager.push(<ReceiveCoin {...coins} />));
    },
    showSignIn: showSignInPage,
    closeAll: () => PortalsManager.clear(),
    screenOnTop: () => routes.getRouteInfo().pathname,
    withScreen,
  });
  setAvatarServer(() => httpRoot('avatarServer'));
  subscribeHandlers();
}
