/** The handlers that run whatever screen is showing. They stay for the life of the app. */
import eventBus from '@/utils/event';
import { schedule, unSchedule } from '@/utils/timers';
import { PacketType } from '@/protocol';
import { statusEvent } from '@/api/conn';
import { event_profile_change, event_sign } from '../badges';
import { preServerNotify } from '../classNotices';
import { dialogs } from '../dialogs';
import { keepTime } from '../login';
import { taskBadges } from '../tasks';
import { onChallenge, onChallengeAnswer } from './challenges';
import { onErrorNotify, onStatus } from './connection';
import { onServerNotify, onUserUpdate } from './notices';
import { onEnterRoom } from './roomEntry';

export { challengeAgree } from './challenges';

const membership = ['cls/create', 'cls/del', 'cls/user/add', 'cls/user/del'] as const;

/** Returns what ends them all, for tests. */
export function subscribeHandlers(): () => void {
  const timekeeper = schedule(1, keepTime);
  const removers = [
    () => unSchedule(timekeeper),
    eventBus.on(statusEvent, onStatus),
    eventBus.on(PacketType.ERROR_NOTIFY, onErrorNotify),
    ...membership.map((event) => eventBus.on(event, preServerNotify)),
    eventBus.on(PacketType.server_notify, onServerNotify),
    eventBus.on(PacketType.update_user_notify, onUserUpdate),
    eventBus.on(PacketType.wq_enter_room_ack, onEnterRoom),
    eventBus.on(PacketType.challenge_agree_notify, onChallengeAnswer),
    eventBus.on(PacketType.challenge_notify, onChallenge),
    eventBus.on(event_sign, () => dialogs.showSignIn()),
    eventBus.on(event_profile_change, taskBadges),
  ];
  return () => removers.forEach((remove) => remove());
}
