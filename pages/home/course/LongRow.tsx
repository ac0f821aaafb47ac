import type { ReactNode, RefObject } from 'react';
import { useDeferredValue, useSyncExternalStore } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import type { LiveValue } from '@/component/liveValue';
import { entryOfSlot, slotsOf, type Row } from './pathWindow';

/** What the scroller around the rows needs: they learn where they are long before what is drawn beyond the edges is seen. */
export const scroller = { scrollEventThrottle: 50 };

/** Phones tell at once where a row has come to rest. */
export function useRestingPlace(_row: RefObject<ScrollView | null>, _offset: LiveValue<number>) {}

export interface LongRowProps extends Omit<Row, 'inView'> {
  /** the width of an entry and of the view, in design units */
  pitch: number;
  viewWidth: number;
  /** how far the row is scrolled */
  offset: LiveValue<number>;
  children: (entry: number) => ReactNode;
}

/** The entries of a scrolled row that are near the view, each at its place. */
export function LongRow({ pitch, viewWidth, offset, children, ...size }: LongRowProps) {
  const row = { ...size, inView: Math.ceil(viewWidth / pitch) + 1 };
  const firstNow = () => Math.floor(offset.get() / pitch);
  const entryNow = (slot: number) => entryOfSlot(slot, firstNow(), row);
  const isSeen = (entry: number) => entry >= firstNow() && entry < firstNow() + row.inView;
  // The rest follows when what is seen stands on the screen; that keeps its slots, and a finger on it its stage.
  const isWhole = useDeferredValue(true, false);
  const slots = Array.from({ length: slotsOf(row) }, (_, slot) => slot);
  return slots
    .filter((slot) => isWhole || isSeen(entryNow(slot)))
    .map((slot) => (
      <Slot key={slot} pitch={pitch} subscribe={offset.subscribe} entryNow={() => entryNow(slot)} render={children} />
    ));
}

interface SlotProps {
  pitch: number;
  subscribe: LiveValue<number>['subscribe'];
  entryNow: () => number;
  render: (entry: number) => ReactNode;
}

/** Drawn anew only when it takes another entry. */
function Slot({ pitch, subscribe, entryNow, render }: SlotProps) {
  const entry = useSyncExternalStore(subscribe, entryNow, entryNow);
  return <View style={[styles.slot, { width: pitch, left: entry * pitch }]}>{render(entry)}</View>;
}

const styles = StyleSheet.create({ slot: { position: 'absolute', top: 0, bottom: 0 } });
