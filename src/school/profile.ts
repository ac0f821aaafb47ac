/** What a learner may choose of the profile: one of the ready-made avatars, and a level. */
import { task } from './taskTable';

/** The edits that cost coins, by their number in the cost table. */
export const profileActions = { avatar: 2, nickname: 3, level: 4 } as const;

export interface SystemAvatar {
  type: 'free' | 'coin';
  /** its number among those of its type, from 1 */
  index: number;
  /** on the avatar server */
  path: string;
  /** the price */
  coin: number;
}

const numbered = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

export const systemAvatars: Record<SystemAvatar['type'], readonly SystemAvatar[]> = {
  free: numbered(1, 79).map((index) => ({
    type: 'free',
    index,
    path: index <= 42 ? `/apk/newimg/free/${index}.png` : `/apk/newimg/free2/${index - 42}.png`,
    coin: 0,
  })),
  coin: numbered(1, 28).map((index) => {
    const older = task.photo[index - 1];
    const path = older ? `/apk/img/coin/${index}.jpg` : `/apk/newimg/coin/${index}.png`;
    return { type: 'coin', index, path, coin: older?.coin ?? 200 };
  }),
};

/** The avatar that an address ends in, whichever server it names. */
export const avatarAt = (address: string): SystemAvatar | undefined =>
  [...systemAvatars.free, ...systemAvatars.coin].find(({ path }) => address.endsWith(path));

export const ownsAvatar = ({ type, index }: SystemAvatar, photoIds: readonly number[]) =>
  type === 'coin' && photoIds.includes(index);

/** A picture is paid once. */
export const avatarPrice = (avatar: SystemAvatar, photoIds: readonly number[]) =>
  ownsAvatar(avatar, photoIds) ? 0 : avatar.coin;

/** The owned pictures once this one has been chosen. */
export const withAvatar = (avatar: SystemAvatar, photoIds: readonly number[]): number[] =>
  avatar.type === 'free' || ownsAvatar(avatar, photoIds) ? [...photoIds] : [...photoIds, avatar.index];

/** The kyu from 5 to 25 that an entry such as "15", "15k" or "15级" names. */
export function readLevel(entry: string): number | undefined {
  const kyu = Number(/^([1-9]\d?)[K级]?$/.exec(entry.replace(/\s/g, '').toUpperCase())?.[1]);
  return kyu >= 5 && kyu <= 25 ? kyu : undefined;
}

export const INVITATION_CODE_LENGTH = 6;
/** For whoever enters a friend's code. */
export const INVITATION_COINS = 10;
/** Of a complaint and of the way to reach its writer, in characters. */
export const feedbackLengths = { shortest: 10, longest: 2000, contact: 200 };
