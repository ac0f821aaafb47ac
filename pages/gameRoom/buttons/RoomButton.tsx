import { type ReactElement, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ViewStyle } from 'react-native';
import { type Frame, frameOnCanvas, platConfig } from '@/component/canvas';
import { Ground } from '@/component/Image';
import { Mask, PortalsManager } from '@/component/overlay';
import { getRouter } from '@/store';
import { roomImages } from '@/utils/image/roomImages';
import { keep } from '../game/overlays';
import type { Room } from '../game/room';

/** The words on the pictures of the rooms' buttons. */
const LABELS = {
  testPutNode: '试下',
  cancelShiXia: '退出试下',
  surrender: '认输',
  showCount: '手数',
  openInfluence: '形势',
  closeInfluence: '关闭形势',
  review: '复盘',
  closeReview: '关闭复盘',
  dyjq: '对弈技巧',
  hqp: '换棋盘',
  reviewVideo: '复盘视频',
  menu: '菜单',
  chatIcon: '聊天',
};

export const openSkins = () => getRouter()?.push('/pages/setting/personalise');

interface RoomButtonProps {
  picture: keyof typeof LABELS;
  /** gets the button's place on the canvas */
  onClick?: (frame?: Frame) => unknown;
  width?: number;
}

/** A picture button; it gives way when its column is full. */
export function RoomButton({ picture, onClick, width = 152 }: RoomButtonProps) {
  const view = useRef<View>(null);
  const scale = platConfig.pgButtonPartImageScale;
  const size = { width: width * scale, height: 148 * scale };
  return (
    <Pressable
      ref={view}
      accessibilityRole="button"
      accessibilityLabel={LABELS[picture]}
      style={({ pressed }) => [styles.button, size, pressed && styles.pressed]}
      onPress={() => onClick?.(frameOnCanvas(view.current))}
    >
      <Ground source={roomImages[picture]} resizeMode="contain" />
    </Pressable>
  );
}

interface Popup {
  size: { width: number; height: number };
  content: ReactElement;
  /** its left edge; by default it ends at the button's */
  left?: number;
}

/** Opens a panel that grows upwards beside a button. A tap beside its controls closes it. */
export function showBeside(room: Room, button: Frame | undefined, { size, content, left }: Popup): void {
  if (!button) return;
  const top = Math.max(button.y + 1.1 * button.height - size.height, 0);
  const place: ViewStyle = { position: 'absolute', ...size, left: left ?? button.x - size.width, top };
  const popup = (
    <Mask>
      <View style={place}>{content}</View>
    </Mask>
  );
  keep(room, PortalsManager.push(popup));
}

const styles = StyleSheet.create({
  button: { flexShrink: 1, maxWidth: '100%' },
  pressed: { opacity: 0.5 },
});
