import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { LayoutChangeEvent } from 'react-native';
import type { ReactNode } from 'react';
import Animated from 'react-native-reanimated';
import { raceImages } from '@/utils/image/raceImages';
import { CText } from '../CText';
import { Image } from '../Image';
import { marquee } from './marquee';

interface NoticeBarProps {
  children?: ReactNode;
  callback?: () => void;
  /** at the foot of its parent; otherwise near the top */
  isChessHouse?: boolean;
}

/** One line that rests, runs out to the left and comes again. */
export function NoticeBar({ children, callback, isChessHouse }: NoticeBarProps) {
  const [stripWidth, onStripLayout] = useFirstWidth();
  const [textWidth, onTextLayout] = useFirstWidth();
  const way = stripWidth && textWidth ? (stripWidth + textWidth) / 2 : 0;
  return (
    <Pressable onPress={() => callback?.()} style={[styles.row, { top: isChessHouse ? '85%' : '23%' }]}>
      <View style={styles.trumpetCell}>
        <Image source={raceImages.raceNotice} resizeMode="stretch" style={styles.trumpet} />
      </View>
      <View style={styles.strip} onLayout={onStripLayout}>
        <View style={styles.room}>
          <Animated.View onLayout={onTextLayout} style={way > 0 && marquee(0, -way, stripWidth)}>
            <CText style={styles.text} numberOfLines={1}>
              {children}
            </CText>
          </Animated.View>
        </View>
      </View>
    </Pressable>
  );
}

/** The width of the first layout; a later text runs as far as the first one. */
function useFirstWidth() {
  const [width, setWidth] = useState(0);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setWidth((first) => first || nativeEvent.layout.width);
  return [width, onLayout] as const;
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    width: '100%',
    paddingHorizontal: '5%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
  },
  trumpetCell: { width: 50 },
  trumpet: { width: 47, height: 46 },
  strip: { flex: 1, overflow: 'hidden' },
  // Wider than any notice, so that the text keeps its own width on its one line.
  room: { flexDirection: 'row', width: 20_000 },
  text: { color: '#994e06', fontSize: 36, fontWeight: 'bold' },
});
