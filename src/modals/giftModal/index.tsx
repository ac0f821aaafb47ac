import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { ConfirmButton, Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { AnimatedImage, Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { turning } from '@/component/widgets/turning';
import { colours } from '@/utils/colours';
import { giftModalImages } from '@/utils/image/giftModalImages';
import { PetWithGift } from '../common/PetWithGift';
import { Progress } from '../common/Progress';
import { type Content, DUCK_MS, OPENING_MS, useGift } from './useGift';

export const showGiftModal = () => showDialog(<GiftModal />);

/** The timed study gift: a box with pieces of a decoration for the pet. */
function GiftModal() {
  const close = useCloseOverlay();
  const { content, isOpened, isGet, open } = useGift();
  return (
    <Dialog picture={giftModalImages.bg} title="领取礼物" style={styles.panel} closeStyle={styles.close}>
      <Animated.View style={[styles.group, content && moving.box]} pointerEvents="none">
        <Image source={giftModalImages.box} style={styles.box} />
        <AnimatedImage source={giftModalImages.header} style={[styles.lid, content && moving.lid]} />
      </Animated.View>
      {content && (
        <Animated.View style={[styles.result, moving.result]} pointerEvents="none">
          {content.total ? <Pieces {...content} shines={isOpened} /> : <CText style={styles.empty}>空空如也~</CText>}
        </Animated.View>
      )}
      <ConfirmButton onClick={isGet ? close : open} style={styles.button} />
    </Dialog>
  );
}

const Pieces = ({ id, count, cur, total, shines }: Content & { shines: boolean }) => (
  <>
    <View style={styles.gift}>
      <Animated.View style={[styles.light, shines && moving.light]}>
        <Image source={giftModalImages.light} tintColor="red" style={styles.rays} />
      </Animated.View>
      <View style={styles.pet}>
        <PetWithGift id={id} />
      </View>
      <CText style={styles.count}>x{count}</CText>
    </View>
    <Progress cur={cur} total={total} fontSize={40} style={styles.progress} />
  </>
);

/** One movement of the opening: where it begins, where it is when the box has ducked, and where it stays. */
const opening = (from: object, ducked: object, to: object) => ({
  animationName: { from, [`${(100 * DUCK_MS) / OPENING_MS}%`]: ducked, to },
  animationDuration: OPENING_MS,
  animationFillMode: 'both' as const,
});
const boxAt = (scale: number, opacity: number) => ({ opacity, transform: [{ scale }] });
const lidAt = (translateY: number) => ({ transform: [{ translateY }] });

const moving = css.create({
  box: opening(boxAt(1, 1), boxAt(0.7, 1), boxAt(1.5, 0)),
  lid: opening(lidAt(0), lidAt(0), lidAt(-800)),
  result: opening({ opacity: 0 }, { opacity: 0 }, { opacity: 1 }),
  light: turning(4000),
});

const styles = StyleSheet.create({
  panel: { width: 1170, height: 852 },
  close: { top: '6%', right: '3%' },
  // The box stands right of its group's middle.
  group: { position: 'absolute', top: 150, marginRight: 52, width: 450, height: 400 },
  box: { position: 'absolute', left: 90, top: 96, width: 361, height: 271 },
  lid: { position: 'absolute', left: 90, top: -26, width: 323, height: 266 },
  result: { position: 'absolute', top: 130, height: 500, justifyContent: 'center', alignItems: 'center', gap: 24 },
  gift: { width: 380, height: 400, justifyContent: 'center', alignItems: 'center' },
  light: { position: 'absolute' },
  rays: { width: 660, height: 660, opacity: 0.5 },
  // The light turns beside it: what turns in a scaled element costs a browser a whole pass each frame.
  pet: { transform: [{ scale: 1.7 }] },
  count: { position: 'absolute', left: 390, bottom: 40, fontSize: 90, fontWeight: 'bold', color: 'red' },
  progress: { width: 420, height: 64, borderRadius: 32 },
  empty: { fontSize: 60, fontWeight: 'bold', color: colours.softInk },
  button: { position: 'absolute', bottom: 60 },
});
