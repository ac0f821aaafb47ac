import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { goBack } from '@/store';
import { appStyles } from '@/utils/appStyles';
import { commonImages } from '@/utils/image/commonImages';
import { ImagePressable } from './ImagePressable';

interface BackButtonProps {
  /** drawn beside the button */
  titleNode?: ReactNode;
  /** runs in place of going back */
  callBack?: () => void;
}

interface BigBackButtonProps extends BackButtonProps {
  /** how many screens it closes */
  closeNumber?: number;
  style?: StyleProp<ViewStyle>;
}

export function BigBackButton(props: BigBackButtonProps) {
  return <BackButton {...props} img={commonImages.bigBack} />;
}

export function SmallBackButton({ titleNode, callBack }: BackButtonProps) {
  return <BackButton titleNode={titleNode} callBack={callBack} img={commonImages.smallBack} />;
}

function BackButton({
  img,
  titleNode,
  callBack,
  closeNumber,
  style,
}: BigBackButtonProps & { img: ImageSourcePropType }) {
  return (
    <View style={[styles.corner, style]}>
      <ImagePressable
        img={img}
        pressAbleStyle={appStyles.back}
        accessibilityLabel="返回"
        onClick={callBack ?? (() => goBack(closeNumber))}
      />
      {titleNode}
    </View>
  );
}

const styles = StyleSheet.create({
  corner: {
    position: 'absolute',
    left: 70,
    top: 50,
    zIndex: 99,
    flexDirection: 'row',
    justifyContent: 'flex-start',
    alignItems: 'center',
    gap: 40,
  },
});
