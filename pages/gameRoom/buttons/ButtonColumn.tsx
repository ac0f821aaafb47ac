import { type ReactNode, useDeferredValue } from 'react';
import { ImageBackground, StyleSheet, View } from 'react-native';
import { useLiveValue } from '@/component/liveValue';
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
  const hasPad = useDeferredValue(useLiveValue(input.preview)?.isWaiting);
  const height = side - 165;
  const size = { height, width: (240 * height) / 1435, marginLeft: -side / 50 };
  const spread = [styles.spread, { left: side / 100 }];
  return (
    <ImageBackground source={roomImages.ccBg} resizeMode="stretch" style={size}>
      <View style={[spread, hasPad && styles.hidden]}>{children}</View>
      <View style={[spread, !hasPad && styles.hidden]}>
        <ConfirmPad input={input} />
      </View>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  spread: { position: 'absolute', top: 24, bottom: 24, right: 0, justifyContent: 'space-evenly', alignItems: 'center' },
  hidden: { display: 'none' },
});
