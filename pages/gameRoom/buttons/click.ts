import { playAudio } from '@/models/sounds';

export const playClick = () => playAudio('x_click.mp3');

export const withClick = (action: () => unknown) => () => {
  playClick();
  action();
};
