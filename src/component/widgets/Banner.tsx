import { StyleSheet } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { appStyles } from '@/utils/appStyles';
import { userSettingImages } from '@/utils/image/userSettingImages';
import { CText } from '../CText';
import { ImageBackground } from '../Image';

interface BannerProps {
  text: string;
  picture?: ImageSourcePropType;
  /** its size and place; by default it fits beside a back button */
  style?: StyleProp<ViewStyle>;
}

/** A title on a honey plate. */
export const Banner = ({ text, picture = userSettingImages.banner, style }: BannerProps) => (
  <ImageBackground source={picture} resizeMode="stretch" style={[styles.plate, style]}>
    <CText style={appStyles.modalTitle} numberOfLines={1} accessibilityRole="header">
      {text}
    </CText>
  </ImageBackground>
);

const styles = StyleSheet.create({
  plate: { width: 520, height: 138, justifyContent: 'center', alignItems: 'center' },
});
