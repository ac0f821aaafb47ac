import { signInCoins } from '@/school';

const NAMES = ['第一天', '第二天', '第三天', '第四天', '第五天', '第六天', '第七天'];

export interface SignInDay {
  label: string;
  coins: number;
  state: 'signed' | 'claimable' | 'later';
  isToday: boolean;
}

/** The seven cells for a run of `count` days; a longer run stays on the last one. */
export function signInDays(count: number, isSign: boolean): SignInDay[] {
  const signed = Math.min(count, isSign ? 7 : 6);
  const today = isSign ? Math.max(0, signed - 1) : signed;
  return NAMES.map((name, i) => ({
    label: i === today ? '今日' : name,
    coins: signInCoins(i + 1),
    state: i < signed ? 'signed' : i === signed && !isSign ? 'claimable' : 'later',
    isToday: i === today,
  }));
}
