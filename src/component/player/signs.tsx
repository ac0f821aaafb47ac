import Svg, { Path } from 'react-native-svg';

/** White line signs on the player's buttons, in a box of 24. */
const signs = {
  sound: 'M4 9.500H7.500L12 5.500V18.500L7.500 14.500H4ZM15.500 9Q17.500 12 15.500 15M18 6.500Q21.500 12 18 17.500',
  silence: 'M4 9.500H7.500L12 5.500V18.500L7.500 14.500H4ZM16 9.500L21 14.500M21 9.500L16 14.500',
  large: 'M4 9V4H9M15 4H20V9M20 15V20H15M9 20H4V15',
  small: 'M9 4V9H4M20 9H15V4M15 20V15H20M4 15H9V20',
};

type SignName = keyof typeof signs;

export function Sign({ name, size }: { name: SignName; size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path d={signs[name]} stroke="white" strokeWidth={2.2} strokeLinecap="round" strokeLinejoin="round" fill="none" />
    </Svg>
  );
}
