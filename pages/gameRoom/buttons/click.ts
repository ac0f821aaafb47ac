import { playClick } from '@/models/sounds';

export const withClick = (action: () => unknown) => () => {
  playClick();
  action();
};
