import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ImagePressable } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import { roomImages } from '@/utils/image/roomImages';
import type { Direction, PreviewInput } from '../board/usePreview';

const ARROWS = {
  top: [roomImages.shang, '上移'],
  bottom: [roomImages.xia, '下移'],
  left: [roomImages.zuo, '左移'],
  right: [roomImages.you, '右移'],
} as const;

function Arrow({ to, input }: { to: Direction; input: PreviewInput }) {
  const [img, label] = ARROWS[to];
  const onClick = () => input.handleTempPosition(to);
  return <ImagePressable img={img} accessibilityLabel={label} {...SMALL} onClick={onClick} />;
}

/** The four arrows, with the button that plays the stone in their middle. */
export const Arrows = ({ input, children }: { input: PreviewInput; children: ReactNode }) => (
  <>
    <Arrow to="top" input={input} />
    <Arrow to="bottom" input={input} />
    {children}
    <Arrow to="left" input={input} />
    <Arrow to="right" input={input} />
  </>
);

/** Moves the waiting stone, plays it, or takes it back. */
export function ConfirmPad({ input }: { input: PreviewInput }) {
  return (
    <>
      <Arrows input={input}>
        <ImagePressable
          img={roomImages.confirmLuoZi}
          accessibilityLabel="落子"
          pressAbleStyle={styles.confirm}
          onClick={input.confirm}
        />
      </Arrows>
      <ImagePressable img={roomImages.cancelLuoZi} accessibilityLabel="取消落子" {...CANCEL} onClick={input.cancel} />
    </>
  );
}

const styles = StyleSheet.create({
  reach: { width: 150, height: 150, maxHeight: '100%', flexShrink: 1 },
  small: { position: 'relative', width: 98, height: 98 },
  confirm: { width: 138, height: 147 },
});

/** A finger needs more room than the picture. */
const SMALL = { pressAbleStyle: styles.reach, imageStyle: styles.small };

/** Its word can't be read on a phone in the size of an arrow. */
const CANCEL = isTablet() ? SMALL : { pressAbleStyle: styles.confirm };
