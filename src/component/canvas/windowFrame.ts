import { Dimensions, Platform, StatusBar } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { isHuaWei } from '@/platform/device';
import { isHideTopArea } from '@/platform/native';
import { sidesOf, sidesOfWindow } from './metrics';
import type { Frame, Sides } from './metrics';

/** The window, and the sides that the canvas goes by. */
export function useWindowFrame(): { frame: Frame; sides: Sides } {
  const frame = useSafeAreaFrame();
  const screen = Dimensions.get('screen');
  if (Platform.OS === 'ios') return { frame, sides: sidesOf(screen) };
  const measured = frame.width + frame.height > 0;
  const hiddenStatusBar = isHuaWei() && isHideTopArea() ? (StatusBar.currentHeight ?? 0) : 0;
  // From Android 16 on, a tablet may ignore the lock to landscape.
  return { frame, sides: measured ? sidesOfWindow(frame, hiddenStatusBar) : sidesOf(screen, hiddenStatusBar) };
}
