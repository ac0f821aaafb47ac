import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReactNode } from 'react';
import Animated, { css } from 'react-native-reanimated';
import { isTablet } from '@/platform/device';
import { commonImages } from '@/utils/image/commonImages';
import { useKeyBoard } from '../canvas';
import { useLift } from '../canvas/useLift';
import { Ground } from '../Image';
import { liveValue, useLiveValue } from '../liveValue';
import { touches } from '../overlay';
import { Text } from '../Text';

/** A child reads four characters in a second. */
const shownMs = (text: string) => Math.min(6000, 1000 + 250 * [...text].length);

const current = liveValue<{ key: number; text: string; touch: number } | undefined>(undefined);
let lastKey = 0;

/** The latest toast takes the place of the one before. The next touch ends it, and does what it would have done without. */
export const toast = (text: string) =>
  // A board acts when a finger lands, just before that touch is counted.
  void setTimeout(() => current.set({ key: ++lastKey, text, touch: touches.get() }));

function Toast() {
  const shown = useLiveValue(current);
  const touch = useLiveValue(touches);
  const [lift, keyboard] = [useLift(), useKeyBoard()];
  useEffect(() => {
    if (!shown) return;
    const timer = setTimeout(() => current.set(undefined), shownMs(shown.text));
    return () => clearTimeout(timer);
  }, [shown]);
  if (shown?.touch !== touch) return null;
  const { picture, text } = isTablet() ? tabletStyles : phoneStyles;
  return (
    // Whoever writes reads it above the keyboard.
    <View style={[styles.centre, { top: lift, bottom: keyboard - lift }]} pointerEvents="none">
      <Animated.View
        key={shown.key}
        style={[moving.comeAndGo, { animationDuration: shownMs(shown.text) }]}
        role="status"
      >
        <View style={[styles.picture, picture]}>
          <Ground source={commonImages.toast} />
          <Text style={[styles.text, text]} allowFontScaling={false}>
            {shown.text}
          </Text>
        </View>
      </Animated.View>
    </View>
  );
}

/** Draws short notices above everything that it holds. */
export function ToastHost({ children }: { children: ReactNode }) {
  return (
    <>
      {children}
      <Toast />
    </>
  );
}

const styles = StyleSheet.create({
  centre: { ...StyleSheet.absoluteFill, justifyContent: 'center', alignItems: 'center' },
  picture: { justifyContent: 'center', alignItems: 'center', paddingHorizontal: 30 },
  text: { color: 'white', fontWeight: 'bold', textAlign: 'center' },
});

const tabletStyles = StyleSheet.create({ picture: { width: 473, height: 205 }, text: { fontSize: 40 } });
const phoneStyles = StyleSheet.create({ picture: { width: 473 * 1.2, height: 205 * 1.2 }, text: { fontSize: 45 } });

const moving = css.create({
  comeAndGo: {
    animationName: { '0%': { opacity: 0 }, '10%': { opacity: 1 }, '90%': { opacity: 1 }, '100%': { opacity: 0 } },
    animationFillMode: 'forwards',
  },
});
