import { StyleSheet } from 'react-native';
import { commonImages } from '@/utils/image/commonImages';
import { Banner } from '../widgets/Banner';

const [HEIGHT, ABOVE] = [180, 68];

/** From a panel's upper edge to the lower one of its title. */
export const TITLE_END = HEIGHT - ABOVE;

/** The plate with the title of a box or a dialog, over the upper edge of its panel. */
export const TitleBanner = ({ title = '提示' }: { title?: string }) => (
  <Banner text={title} picture={commonImages.titleBg} style={styles.plate} />
);

const styles = StyleSheet.create({
  plate: { position: 'absolute', top: -ABOVE, alignSelf: 'center', width: 750, height: HEIGHT },
});
