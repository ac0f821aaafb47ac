import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { Image } from '@/component/Image';
import { parsePhotoUrl } from '@/utils/photo';

interface FramedAvatarProps {
  /** `_photo` of a user, or a picture of the app */
  photo: string | number;
  frame: ImageSourcePropType;
  /** of the frame */
  size: number;
  /** how much of the frame's width the photo fills */
  share?: number;
  /** of the photo's corners; a circle by default */
  radius?: number;
}

export function FramedAvatar({ photo, frame, size, share = 0.84, radius = size }: FramedAvatarProps) {
  const inner = size * share;
  // In a browser the app's own pictures are records, not numbers.
  const source = typeof photo === 'string' ? parsePhotoUrl(photo) : photo;
  return (
    <View style={[styles.centred, { width: size, height: size }]}>
      <Image source={frame} resizeMode="stretch" style={styles.frame} />
      <Image source={source} style={{ width: inner, height: inner, borderRadius: radius }} />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center', alignItems: 'center' },
  frame: { position: 'absolute', width: '100%', height: '100%' },
});
