import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { Image } from '@/component/Image';
import { Backdrop, Banner, BigBackButton } from '@/component/widgets';
import { CoinBox } from '@/modals/common/CoinBox';
import { homePetImages } from '@/utils/image/homePetImages';
import { Cat } from './Cat';
import { DressUpBar } from './DressUpBar';
import { PET_SCALE } from './scale';

/** The cat's room, where it puts on what the learner has collected. */
export const Pet = () => (
  <View style={styles.room}>
    <Backdrop source={homePetImages.bg} resizeMode="cover" />
    <MSafeAreaView>
      <BigBackButton titleNode={<Banner text="我的宠物" />} />
      <CoinBox style={styles.coins} />
      <View style={styles.row}>
        <Image source={homePetImages.vase} style={styles.vase} />
        <Cat />
        <DressUpBar />
      </View>
    </MSafeAreaView>
  </View>
);

const styles = StyleSheet.create({
  room: { flex: 1, overflow: 'hidden', backgroundColor: '#fbd9a0' },
  coins: { position: 'absolute', top: 85, right: 70 },
  row: {
    position: 'absolute',
    top: '20%',
    bottom: 0,
    width: '100%',
    paddingBottom: 70,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    alignItems: 'flex-end',
  },
  vase: { width: 281 * PET_SCALE, height: 532 * PET_SCALE, marginBottom: 60 },
});
