import { StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { ImagePressable } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import { roomImages } from '@/utils/image/roomImages';

/** A phone's finger needs higher rows. */
const SCALE = isTablet() ? 1 : 1.4;

export const MENU_SIZE = { width: 398 * SCALE, height: 808 * SCALE };

/** From top to bottom, with the words on their pictures. */
const ITEMS = [
  ['fxqj', '分享棋局'],
  ['bcqp', '保存棋谱'],
  ['sqheq', '申请和棋'],
  ['sqhuiq', '申请悔棋'],
  ['sqdm', '申请点目'],
  ['qzdm', '强制点目'],
  ['fqys', '放弃一手'],
] as const;

/** An item without an action is left out. */
export type MenuActions = Partial<Record<(typeof ITEMS)[number][0], () => unknown>>;

/** `tip`: the side on which its button lies. */
export function RoomMenu({ actions, tip }: { actions: MenuActions; tip: 'left' | 'right' }) {
  const close = useCloseOverlay();
  const choose = (action?: () => unknown) => () => {
    close();
    action?.();
  };
  return (
    <View style={[styles.menu, tip === 'left' ? styles.tipLeft : styles.tipRight]}>
      <Image
        source={roomImages.menuBg}
        resizeMode="stretch"
        style={[styles.panel, tip === 'right' && styles.mirrored]}
      />
      {ITEMS.filter(([key]) => actions[key]).map(([key, label]) => (
        <ImagePressable
          key={key}
          img={roomImages[key]}
          accessibilityLabel={label}
          pressAbleStyle={styles.item}
          imageStyle={styles.picture}
          onClick={choose(actions[key])}
        />
      ))}
    </View>
  );
}

const TIP = 60 * SCALE;

const styles = StyleSheet.create({
  menu: { flex: 1, paddingVertical: 22 * SCALE, alignItems: 'center' },
  tipLeft: { paddingLeft: TIP },
  tipRight: { paddingRight: TIP },
  panel: { position: 'absolute', left: 0, top: 0, ...MENU_SIZE },
  mirrored: { transform: [{ scaleX: -1 }] },
  item: { flex: 1, width: MENU_SIZE.width - TIP },
  picture: { position: 'relative', width: 296 * SCALE, height: 88 * SCALE },
});
