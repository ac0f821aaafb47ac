import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, useIsMissed } from '@/component/Image';
import { Backdrop, getImageSize, ownSize } from '@/component/widgets';
import { isLowRAMDevice } from '@/models/ownRecord';
import { isTablet } from '@/platform/device';
import { noviceRooms, unlockTip } from '@/school';
import { colours } from '@/utils/colours';
import { noviceBattleImages as images } from '@/utils/image/noviceBattleImages';

/** By room; `plain` stands in for the picture where there is none. */
const looks = [
  { tablet: images.pad9, phone: images.phone9, plain: '#b8ea67', color: '#57b500', badge: '#57b500' },
  { tablet: images.pad13c, phone: images.phone13c, plain: '#fcb855', color: '#fd8200', badge: '#fd8201' },
  { tablet: images.pad13x, phone: images.phone13x, plain: '#71a7fd', color: '#4670e8', badge: '#4670e8' },
  { tablet: images.pad19x, phone: images.phone19x, plain: '#d18cf9', color: '#a837ff', badge: '#a73cfa' },
];

interface EnterItemProps {
  roomId: number;
  isOpen: boolean;
  touchPress: (roomId: number) => void;
}

/** The door of a room. */
export function EnterItem({ roomId, isOpen, touchPress }: EnterItemProps) {
  const { title, limit, score } = noviceRooms[roomId];
  const { tablet, phone, plain, color, badge } = looks[roomId];
  const picture = isTablet() ? tablet : phone;
  const isPlain = isLowRAMDevice();
  const size = isTablet() || isPlain ? ownSize(picture) : [styles.share, { aspectRatio: getImageSize(picture).ratio }];
  const hasPicture = !useIsMissed(picture) && !isPlain;
  const sign = isOpen ? images.enter : images.lock;
  return (
    <Pressable
      role="button"
      aria-label={isOpen ? title : `${title} 未解锁`}
      onPress={() => touchPress(roomId)}
      style={({ pressed }) => [styles.tile, size, pressed && isOpen && styles.pressed]}
    >
      <Backdrop source={picture} />
      {!hasPicture && (
        <View style={[styles.plain, { backgroundColor: plain }]}>
          <View style={styles.sheet} />
          <CText style={[styles.title, { color }]}>{title}</CText>
        </View>
      )}
      <CText style={[styles.description, { color }]}>
        {`${limit}K-${unlockTip[roomId + 1] ?? 1}K   获胜积累${score}分`}
      </CText>
      <View style={[styles.badge, { backgroundColor: badge }]}>
        <Image source={sign} style={ownSize(sign)} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { margin: 10, overflow: 'hidden' },
  share: { width: '35%' },
  pressed: { opacity: 0.5 },
  plain: { ...StyleSheet.absoluteFill, borderRadius: 60, borderWidth: 8, borderColor: 'white' },
  // As light as the pictures are under the words.
  sheet: {
    position: 'absolute',
    top: 14,
    bottom: '20%',
    left: '8%',
    right: '25%',
    borderRadius: 40,
    backgroundColor: colours.sheet,
  },
  title: { position: 'absolute', top: 30, left: '14%', fontSize: 70, fontWeight: 'bold' },
  description: { position: 'absolute', left: '14%', bottom: '30%', fontSize: 40, fontWeight: 'bold' },
  badge: {
    position: 'absolute',
    top: '32%',
    right: '10%',
    width: 120,
    height: 120,
    borderRadius: 60,
    justifyContent: 'center',
    alignItems: 'center',
  },
});
