import { colours } from '../../../src/utils/colours.ts';

/** The house's colours. A tone is what a glossy thing needs: its upper and lower shade, its edge, its lettering's shadow. */
export interface Tone {
  top: string;
  bottom: string;
  edge: string;
  deep: string;
}

export const tones = {
  orange: { top: '#ffb347', bottom: '#f47b20', edge: '#c25a0c', deep: '#9b4d0b' },
  yellow: { top: '#ffe36b', bottom: '#ffb51f', edge: '#cf7f0a', deep: '#a35d05' },
  green: { top: '#8fdc5a', bottom: '#3fa535', edge: '#2c7c27', deep: '#1d5c1b' },
  blue: { top: '#7cc8ff', bottom: '#2f86e0', edge: '#1f63ae', deep: '#174a85' },
  pink: { top: '#ff9fb4', bottom: '#ee5a7d', edge: '#bb3a5b', deep: '#8d2642' },
  red: { top: '#ff8a6b', bottom: '#e8402f', edge: '#b02418', deep: '#7f150d' },
  purple: { top: '#c9a2ff', bottom: '#8a58e0', edge: '#6437b0', deep: '#472284' },
  teal: { top: '#79e3d3', bottom: '#22a99b', edge: '#157a70', deep: '#0c5750' },
  grey: { top: '#d9d6d0', bottom: '#aeaaa2', edge: '#8a857c', deep: '#6d6860' },
  brown: { top: '#c98a52', bottom: '#945426', edge: '#693714', deep: '#4a240a' },
  /** plates and buttons that carry brown text */
  honey: { top: '#fff1bd', bottom: '#ffcf62', edge: '#d98f1f', deep: '#9b4d0b' },
  cream: { top: '#fffaf0', bottom: '#ffe9bd', edge: '#dfb26a', deep: '#9b4d0b' },
} satisfies Record<string, Tone>;

export type Colour = keyof typeof tones;

/** A tone from its upper to its lower shade, as CSS. */
export const gradient = (colour: Colour): string => `linear-gradient(${tones[colour].top},${tones[colour].bottom})`;

export const { paper: cream, softInk: brown, ink: darkBrown } = colours;
