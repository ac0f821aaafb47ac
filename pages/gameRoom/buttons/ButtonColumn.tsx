import { type ReactNode, useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageBackground } from '@/component/Image';
import { useLiveValue } from '@/component/liveValue';
import { SECOND_TAP_MS } from '@/component/overlay';
import { roomImages } from '@/utils/image/roomImages';
import type { PreviewInput } from '../board/usePreview';
import { ConfirmPad } from './ConfirmPad';

interface ButtonColumnProps {
  /** of the board */
  side: number;
  input: PreviewInput;
  children: ReactNode;
}

/** The panel at the board's right edge. While a stone waits, the pad takes the buttons' place; neither is made anew. */
export function ButtonColumn({ side, input, children }: ButtonColumnProps) {
  const hasPad = useDeferredValue(useLiveValue(input.preview)?.isWaiting === true);
  const isResting = useLingering(hasPad);
  const height = side - 165;
  const size = { height, width: (240 * height) / 1435, marginLeft: -side / 50 };
  const spread = [styles.spread, { left: side / 50 }];
  return (
    <ImageBackground source={roomImages.ccBg} resizeMode="stretch" style={size}>
      <View style={[spread, hasPad && styles.hidden]} pointerEvents={isResting ? 'none' : 'auto'}>
        {children}
      </View>
      <View style={[spread, !hasPad && styles.hidden]}>
        <ConfirmPad input={input} />
      </View>
    </ImageBackground>
  );
}

/** Stays on a moment longer: the second half of a double tap on the pad is not meant for the button beneath. */
function useLingering(isOn: boolean): boolean {
  const [lingers, setLingers] = useState(isOn);
  if (isOn && !lingers) setLingers(true);
  useEffect(() => {
    if (isOn) return;
    const timer = setTimeout(() => setLingers(false), SECOND_TAP_MS);
    return () => clearTimeout(timer);
  }, [isOn]);
  return lingers;
}

const styles = StyleSheet.create({
  spread: { position: 'absolute', top: 24, bottom: 24, right: 6, justifyContent: 'space-evenly', alignItems: 'center' },
  hidden: { display: 'none' },
});
