import { StyleSheet } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { Image, ImageBackground } from '@/component/Image';
import { sharedStyle } from '@/component/sharedStyle';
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
    <ImageBackground
      source={frame}
      resizeMode="stretch"
      style={[styles.centred, sharedStyle({ width: size, height: size })]}
    >
      <Image source={source} style={sharedStyle({ width: inner, height: inner, borderRadius: radius })} />
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center', alignItems: 'center' },
});
