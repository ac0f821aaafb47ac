import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { marquee, ownSize, Panel } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';

/** The class's notice: it comes in from the right and runs out to the left, over and over. */
export function NoticeMarquee({ text }: { text: string }) {
  const [boxWidth, setBoxWidth] = useState(0);
  const [textWidth, setTextWidth] = useState(0);
  return (
    <Panel picture={images.noticeScroll} style={styles.bar}>
      <Image source={images.trumpet} style={ownSize(images.trumpet)} />
      <View style={styles.box} onLayout={({ nativeEvent }) => setBoxWidth(nativeEvent.layout.width)}>
        <View style={styles.room}>
          <Animated.View
            onLayout={({ nativeEvent }) => setTextWidth(nativeEvent.layout.width)}
            style={boxWidth && textWidth ? marquee(boxWidth, -textWidth, 2 * boxWidth) : styles.unmeasured}
          >
            <CText style={styles.text} numberOfLines={1}>
              {text}
            </CText>
          </Animated.View>
        </View>
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 36 },
  box: { flex: 1, overflow: 'hidden' },
  // Wider than any notice, so that the text keeps its own width on its one line.
  room: { flexDirection: 'row', width: 20_000 },
  unmeasured: { opacity: 0 },
  text: { fontSize: 42, fontWeight: 'bold', color: colours.ink },
});
