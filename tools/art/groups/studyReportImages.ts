import {
  button,
  cat,
  flat,
  inset,
  meadowLand,
  owl,
  owlHead,
  panel,
  put,
  signButton,
  skies,
  svg,
  titlePlate,
  tones,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

/** The app's icon: Dr. Owl on orange. */
export const appIcon: Drawing = (size) =>
  put(
    {
      x: 0,
      y: 0,
      ...size,
      style: `overflow:hidden;border-radius:${size.width * 0.22}px;background:radial-gradient(circle at 50% 35%,#ffd67a,${tones.orange.bottom})`,
    },
    inset(
      { x: size.width * 0.12, y: size.height * 0.08, width: size.width * 0.76, height: size.height * 0.8 },
      owlHead(),
    ),
  );

export default {
  bg: meadowLand(skies.morning),
  close: signButton('cross', { colour: 'red' }),
  contentBg: panel({ rim: 28, round: 100 }),
  infoBg: flat(`box-sizing:border-box;border-radius:56px;background:#ffecc0;border:6px solid #f3c078`),
  title: titlePlate({ colour: 'honey' }),
  podium: (size) =>
    inset({ x: 0, y: 0, width: size.width * 0.56, height: size.height }, owl({ eyes: 'happy' })) +
    inset(
      { x: size.width * 0.46, y: size.height * 0.16, width: size.width * 0.54, height: size.height * 0.84 },
      cat({ mood: 'happy' }),
    ),
  ewm: flat(`box-sizing:border-box;border-radius:36px;background:#fff;border:8px solid ${tones.orange.bottom}`),
  share: button(),
  hdIcon: appIcon,
  arrow: () =>
    svg(
      '0 0 120 70',
      `<path d="M10 35H92M70 12L98 35L70 58" fill="none" stroke="${tones.orange.bottom}" stroke-width="15" stroke-linecap="round" stroke-linejoin="round"/>`,
    ),
} satisfies Drawings;
