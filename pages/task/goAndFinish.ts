import { sendBattleRoomInfoToServer } from '@/api/battle';
import { invitationText, showShare } from '@/modals/share';
import { showLogin } from '@/modals/showLogin';
import { showSignInPage } from '@/modals/signIn';
import { showSystemAvatar } from '@/modals/systemAvatars';
import { getState } from '@/models/state';
import { dayTask, getUid } from '@/models/user';
import { activities, longTasks } from '@/school';
import { getRouter, goBack } from '@/store';
import type { Goal } from './goals';

type Ways = Record<number, ((goal: Goal) => unknown) | undefined>;

const to = (address: string) => () => getRouter()?.push(address);

const shareApp = () =>
  showShare({
    dst: 'timeline',
    type: 'news',
    callback: () => sendBattleRoomInfoToServer({ logType: 'shareApp', logContent: `uid=${getUid()}` }),
  });

// A plain login would leave the present account and its coins behind.
const bind = () => showLogin(true);
const profileSteps: Ways = { 1: bind, 2: to('/pages/setting'), 3: bind, 4: showSystemAvatar };

const ways: Record<Goal['kind'], Ways> = {
  activity: {
    [activities.signIn]: showSignInPage,
    [activities.shareApp]: shareApp,
    [activities.shareStudy]: to('/pages/task/studyReport'),
    [activities.playing]: to('/pages/practise/noviceBattle'),
    [activities.dailyPractice]: () => dayTask(),
  },
  task: {
    [longTasks.inviting]: () => showShare({ description: invitationText(getState().extraInfo.code) }),
    [longTasks.profile]: (goal) => profileSteps[goal.step!]?.(goal),
  },
};

/** Leads to where a goal can be reached; for most of them that is the home screen. */
export function goAndFinish(goal: Goal) {
  const way = ways[goal.kind][goal.id];
  if (way) way(goal);
  else goBack();
}
