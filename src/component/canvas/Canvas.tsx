import { PixelRatio, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Getapp } from '@/utils/appcfg';
import { HoldSideways } from './HoldSideways';
import { DESIGN_SIZE } from './metrics';
import { setCanvas } from './points';
import { useLift } from './useLift';
import { useMWindowDimension } from './useMWindowDimension';

/** What code outside the screens reads of the window. */
function noteWindow({ width, height }: { width: number; height: number }) {
  const density = { scale: PixelRatio.get(), fontScale: PixelRatio.getFontScale() };
  Object.assign(Getapp, { width, height, ...density, viewScale: DESIGN_SIZE.height / height });
}

/** Fills the window with black and scales the canvas into it: everything inside is laid out in design units. */
export function Canvas({ children }: { children: ReactNode }) {
  const { width, height, posx, posy, zoomOutScale } = useMWindowDimension();
  const window = useWindowDimensions();
  noteWindow(window);

  const top = posy - useLift() * zoomOutScale;
  const transform = [{ translateX: posx }, { translateY: top }, { scale: zoomOutScale }];
  return (
    <GestureHandlerRootView style={styles.window}>
      {window.height > window.width && <HoldSideways height={posy} />}
      <View ref={setCanvas} style={[styles.canvas, { width: Math.ceil(width), height, transform }]}>
        {children}
      </View>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: 'black', overflow: 'hidden' },
  canvas: { position: 'absolute', left: 0, top: 0, transformOrigin: 'top left', overflow: 'hidden' },
});
