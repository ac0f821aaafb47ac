import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, ImageStyle, LayoutRectangle, StyleProp, ViewStyle } from 'react-native';
import { appStyles } from '@/utils/appStyles';
import { Image } from '../Image';
import { getImageSize, isLocalPicture } from './imageSize';

interface AutoScaleImageProps {
  imagePath: ImageSourcePropType;
  /** its width sets the size, with `isHeight` its height; the other side follows from the picture */
  style?: StyleProp<ViewStyle>;
  isHeight?: boolean;
  isAbsolute?: boolean;
  /** draws the children on the picture; takes no touches */
  isBackgroundImage?: boolean;
  imageStyle?: StyleProp<ImageStyle>;
  isTouchableOpacity?: boolean;
  touchOnPress?: () => void;
  activeOpacity?: number;
  isDisabled?: boolean;
  handleLayout?: (layout: LayoutRectangle) => void;
  /** the words on the picture, for who can't see it */
  accessibilityLabel?: string;
  children?: ReactNode;
}

/** A picture that keeps its own proportions, also as a background or as a button. */
export function AutoScaleImage({ imagePath, isAbsolute = true, activeOpacity = 0.5, ...props }: AutoScaleImageProps) {
  const { style, isHeight, imageStyle, handleLayout, accessibilityLabel, children } = props;
  const local = isLocalPicture(imagePath);
  const natural = local ? getImageSize(imagePath) : ({ width: '100%', height: '100%', ratio: 1 } as const);
  const { width = natural.width, height = natural.height } = StyleSheet.flatten(style) ?? {};
  const box: StyleProp<ViewStyle> = [
    styles.centred,
    { aspectRatio: natural.ratio },
    style,
    isAbsolute && styles.absolute,
    isHeight ? { height } : { width },
  ];
  const shared = {
    accessibilityLabel,
    onLayout:
      handleLayout &&
      (({ nativeEvent }: { nativeEvent: { layout: LayoutRectangle } }) => handleLayout(nativeEvent.layout)),
  };
  const content = (
    <>
      <Image
        source={imagePath}
        // The app's pictures are drawn whole, whatever the box; a downloaded photo must not be squeezed.
        resizeMode={local ? 'stretch' : 'cover'}
        style={[appStyles.page, imageStyle]}
      />
      {children}
    </>
  );
  if (props.isBackgroundImage || !props.isTouchableOpacity) {
    return (
      <View {...shared} style={box}>
        {content}
      </View>
    );
  }
  return (
    <Pressable
      {...shared}
      accessibilityRole="button"
      onPress={() => props.touchOnPress?.()}
      disabled={props.isDisabled}
      style={({ pressed }) => [box, pressed && { opacity: activeOpacity }]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center', alignItems: 'center' },
  absolute: { position: 'absolute' },
});
