import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Image, ImageSourcePropType, ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { CText } from '../CText';
import { Ground } from '../Image';
import { raised } from '../raised';
import { TouchTarget } from './TouchTarget';

interface ImagePressableProps {
  img: ImageSourcePropType;
  onClick?: () => void;
  isDisable?: boolean;
  /** size and place of the button */
  pressAbleStyle?: StyleProp<ViewStyle>;
  /** to another button, where that is close */
  gapAbove?: number;
  imageStyle?: StyleProp<ImageStyle>;
  textDesc?: string;
  textStyle?: StyleProp<TextStyle>;
  innerIsRow?: ViewStyle['flexDirection'];
  innerStackStyle?: StyleProp<ViewStyle>;
  /** what the picture says or does; needed where there is no `textDesc` */
  accessibilityLabel?: string;
  /** reaches the picture */
  ref?: Ref<Image>;
  children?: ReactNode;
}

/** The picture button: a stretched picture with a label over it. */
export function ImagePressable({ img, onClick, isDisable, textDesc, children, ref, ...look }: ImagePressableProps) {
  return (
    <TouchTarget
      size={StyleSheet.flatten(look.pressAbleStyle) ?? {}}
      gapAbove={look.gapAbove}
      accessibilityRole="button"
      accessibilityLabel={look.accessibilityLabel ?? (textDesc || undefined)}
      onPress={() => onClick?.()}
      disabled={isDisable}
      style={({ pressed }) => [styles.button, look.pressAbleStyle, pressed && styles.pressed]}
    >
      <Ground ref={ref} source={img} style={look.imageStyle} />
      {(!!textDesc || !!children) && (
        <View style={[styles.label, look.innerIsRow && { flexDirection: look.innerIsRow }, look.innerStackStyle]}>
          {!!textDesc && <CText style={raised(look.textStyle)}>{textDesc}</CText>}
          {children}
        </View>
      )}
    </TouchTarget>
  );
}

const styles = StyleSheet.create({
  button: { justifyContent: 'center', alignItems: 'center' },
  pressed: { opacity: 0.5 },
  // The middle of a glossy button lies a little above the middle of its picture.
  label: {
    position: 'absolute',
    top: 2,
    bottom: '10%',
    width: '100%',
    justifyContent: 'center',
    alignItems: 'center',
  },
});
