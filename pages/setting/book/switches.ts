/** The switches that do more than store their value. Each gets the value that it had. */
import { refuseChallengeOrNot, refuseJoinClassOrNot } from '@/api/users';
import { dispatch } from '@/models/state';
import { setMusicOn } from '@/models/user';
import { RNRestart } from '@/platform/native';
import { updatePersistUserModelState, type UserPersistModelState as Settings } from '@/store/features/userModelState';
import { coverChange, getErrorDesc, showAskBoxTs, showMsgBoxTs, showToast } from '@/utils/feedback';
import { startTimer } from '@/utils/timers';
import type { Outcome } from '@/wire';

export type SwitchKey = { [Key in keyof Settings]-?: Settings[Key] extends boolean ? Key : never }[keyof Settings];

export const keep = (settings: Partial<Settings>) => void dispatch(updatePersistUserModelState(settings));

/** It is the server that refuses, so the switch moves when the server has heard. */
const onServer = (key: SwitchKey, call: (wish: { refuse: boolean }) => Promise<Outcome>) => async (wasOn: boolean) => {
  const reply = await coverChange(call({ refuse: !wasOn }), () => keep({ [key]: !wasOn }));
  if (reply && reply.errcode !== 0) showToast(`切换失败, ${getErrorDesc(reply)}`);
};

export const switchChallenges = onServer('isRefuse', refuseChallengeOrNot);
export const switchClasses = onServer('isRefuseJoinCls', refuseJoinClassOrNot);
export const switchMusic = (wasOn: boolean) => setMusicOn(!wasOn);

export function switchLowDevice(wasOn: boolean) {
  showAskBoxTs({
    content: '切换模式需要重启app，确认切换吗？',
    callback(isSure) {
      if (!isSure) return;
      keep({ lowDeviceSwtich: !wasOn });
      showToast('切换成功');
      startTimer(1, () => RNRestart.restart(''));
    },
  });
}

export const showLowDeviceDesc = () =>
  showMsgBoxTs({ title: '说明', content: '设备性能一般时，建议打开低配模式，使用起来更流畅。' });
