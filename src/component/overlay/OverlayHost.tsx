import { useLayoutEffect } from 'react';
import type { ReactElement, ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { liveValue, useLiveValue } from '../liveValue';

export interface ElementHandle {
  destroy(): void;
}

interface Shown {
  key: number;
  element: ReactElement;
}

const shown = liveValue<readonly Shown[]>([]);
let lastKey = 0;

/** Puts an element above everything that the host shows already. */
export function addElement(element: ReactElement): ElementHandle {
  const added = { key: ++lastKey, element };
  shown.set([...shown.get(), added]);
  return { destroy: () => shown.set(shown.get().filter((other) => other !== added)) };
}

/** A finger can't reach what is covered, but a browser's keys could. And a keyboard would cover what has come. */
function Layer({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  useLayoutEffect(() => {
    if (isCovered) Keyboard.dismiss();
  }, [isCovered]);
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none" {...{ inert: isCovered }}>
      {children}
    </View>
  );
}

/** Draws the screens and, above them, the overlays; an overlay that opens draws nothing else again. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const overlays = useLiveValue(shown);
  return (
    <>
      <Layer isCovered={overlays.length > 0}>{children}</Layer>
      {overlays.map((overlay) => (
        <Layer key={overlay.key} isCovered={overlay !== overlays.at(-1)}>
          {overlay.element}
        </Layer>
      ))}
    </>
  );
}
