import { configured } from '@/school';
import { Appcfg } from '@/utils/appcfg';

const colours: Record<number, string> = { 1: '#89d157', 2: '#e03939', 3: '#ffa101', 4: '#479cff' };

const prices = () => configured(Appcfg, 'reviewCoin');

export function getReviewCoinTitle(pay_idx: number): { title: string; color: string } | undefined {
  const price = prices().find((entry) => entry.pay_idx === pay_idx);
  return price && { title: price.title, color: colours[pay_idx] ?? 'black' };
}

export const getDefReviewCoin = (): number => prices().find(({ defCheck }) => defCheck)?.pay_idx ?? 0;
