import { StyleSheet, View } from 'react-native';
import { MSafeAreaView, platConfig } from '@/component/canvas';
import { Image } from '@/component/Image';
import { Backdrop, Banner, SmallBackButton } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { userSettingImages } from '@/utils/image/userSettingImages';
import { BookLeft } from './book/BookLeft';
import { BookRight } from './book/BookRight';

/** The settings are an open book: the learner on the left page, the switches on the right. */
export const UserSetting = () => (
  <View style={styles.screen}>
    <Backdrop source={userSettingImages.bg} resizeMode="cover" />
    <View style={styles.bowls}>
      <Image source={userSettingImages.whiteBox} style={[styles.bowl, styles.upperBowl]} />
      <Image source={userSettingImages.blackBox} style={[styles.bowl, styles.rightBowl]} />
    </View>
    <MSafeAreaView style={styles.page}>
      <SmallBackButton titleNode={<Banner text="设置" />} />
      <View style={styles.book}>
        <BookLeft />
        <BookRight />
      </View>
    </MSafeAreaView>
  </View>
);

const BOWL = 177 * platConfig.usImageButtonScale;

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colours.meadow },
  // Clipped apart: a browser that brings a row into view would push the whole screen after the overhanging bowl.
  bowls: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  bowl: { position: 'absolute', width: BOWL, height: BOWL },
  // It ends above the tabs.
  upperBowl: { top: 150 - BOWL, alignSelf: 'center' },
  rightBowl: { top: -15, right: -20 },
  page: { justifyContent: 'flex-end', alignItems: 'center', paddingBottom: 36, paddingHorizontal: 40 },
  book: { width: '100%', maxWidth: 2900, height: 1274, flexDirection: 'row' },
});
