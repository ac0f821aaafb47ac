import { createContext, type ReactElement, type ReactNode, use, useState, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Image } from '@/component/Image';
import { type LiveValue, liveValue } from '@/component/liveValue';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { LINE, type LinesProps } from './lines';
import { RowLines } from './RowLines';

/** Around each row. */
const GAP = 8;

/** The row that was tapped last. */
type Highlight = LiveValue<number | undefined>;

export const useHighlight = (): Highlight => useState(() => liveValue<number | undefined>(undefined))[0];

export const HighlightContext = createContext<Highlight>(liveValue<number | undefined>(undefined));

interface TwoColumnsProps<Row> extends LinesProps<Row> {
  highlight: Highlight;
  /** stands in place of no rows */
  empty: ReactElement;
}

/** The frame of all lobby lists. */
export const TwoColumns = <Row,>({ highlight, empty, ...lines }: TwoColumnsProps<Row>) =>
  lines.rows.length ? (
    <HighlightContext value={highlight}>
      <RowLines {...lines} />
    </HighlightContext>
  ) : (
    empty
  );

interface ListRowProps {
  itemIdx: number;
  label: string;
  onPress: () => void;
  children: ReactNode;
}

/** A tap selects it, too. */
export function ListRow({ itemIdx, label, onPress, children }: ListRowProps) {
  const highlight = use(HighlightContext);
  const isTappedLast = useSyncExternalStore(highlight.subscribe, () => highlight.get() === itemIdx);
  const ground = isTappedLast ? onlineListImages.activeItemBg : onlineListImages.itemBg;
  const press = () => {
    highlight.set(itemIdx);
    onPress();
  };
  return (
    <Pressable
      role="listitem"
      aria-label={label}
      onPress={press}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Image source={ground} resizeMode="stretch" style={styles.ground} />
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { width: '50%', height: LINE, padding: GAP, flexDirection: 'row', alignItems: 'center' },
  ground: { position: 'absolute', zIndex: -1, inset: GAP, width: 'auto', height: 'auto' },
  pressed: { opacity: 0.5 },
});
