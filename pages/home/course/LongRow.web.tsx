import { useIsFocused } from 'expo-router';
import { type RefObject, useDeferredValue, useLayoutEffect, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { drawnOnce } from '@/component/drawnOnce';
import { Kept } from '@/component/Kept';
import type { LiveValue } from '@/component/liveValue';
import type { LongRowProps } from './LongRow';

/** The rows stand, so nobody has to know where they are scrolled to. */
export const scroller = { scrollEventThrottle: 0, contentContainerStyle: drawnOnce };

/** A browser tells late where a row has come to rest, and nothing of a covered one. So that is read when it is seen again. */
export function useRestingPlace(row: RefObject<ScrollView | null>, offset: LiveValue<number>) {
  const isSeen = useIsFocused();
  useLayoutEffect(() => {
    if (isSeen) offset.set(row.current?.getScrollableNode().scrollLeft);
  }, [isSeen, row, offset]);
}

/** So many entries are built together. */
const PART = 16;

/** The entries of a scrolled row. They are built once and stay; under another screen, only those in view. */
export function LongRow({ pitch, viewWidth, count, offset, children }: LongRowProps) {
  const isSeen = useIsFocused();
  const isWhole = useDeferredValue(isSeen, false);
  const whereNow = () => ({ isSeen, first: Math.floor(offset.get() / pitch) });
  const [where, setWhere] = useState(whereNow);
  if (where.isSeen !== isSeen) setWhere(whereNow());
  const { first } = where;
  const last = first + Math.ceil(viewWidth / pitch);
  const distanceOf = (entry: number) => Math.max(first - entry, entry - last, 0);
  const parts = Array.from({ length: Math.ceil(count / PART) }, (_, part) => part * PART);
  return parts
    .filter((from) => isWhole || (from <= last && from + PART > first))
    .map((from) => {
      const to = Math.min(from + PART, count);
      const place = { top: 0, bottom: 0, left: from * pitch, width: (to - from) * pitch };
      return (
        <Kept key={from} from={from} to={to} distanceOf={distanceOf} style={place}>
          {(entry) => (
            <View style={[styles.slot, { width: pitch, left: (entry - from) * pitch }]}>{children(entry)}</View>
          )}
        </Kept>
      );
    });
}

const styles = StyleSheet.create({ slot: { position: 'absolute', top: 0, bottom: 0 } });
