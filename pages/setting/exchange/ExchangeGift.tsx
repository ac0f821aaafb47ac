import { FlatList, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { Banner, ImagePressable, useSingleClick } from '@/component/widgets';
import { showLogin } from '@/modals/showLogin';
import { getState } from '@/models/state';
import { getStoreBindPhone, playClick } from '@/models/user';
import { duihuaninfo, type Prize } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { exchangeGiftImages as pictures } from '@/utils/image/exchangeGiftImages';
import { showAddressInput } from './AddressInputModal';
import { GiftAndPersonaliseCommon } from './GiftAndPersonaliseCommon';
import { canPay, usePayKey } from './payKey';
import { prizePicture } from './prizePicture';

const onOffer = duihuaninfo.filter(({ status }) => status === 1);

/** The gifts that come by post. */
export const ExchangeGift = () => (
  <GiftAndPersonaliseCommon type="giftExchange">
    <FlatList
      data={onOffer}
      numColumns={2}
      keyExtractor={({ idx }) => String(idx)}
      renderItem={({ item }) => <GiftCard data={item} />}
      columnWrapperStyle={styles.row}
      showsVerticalScrollIndicator={false}
    />
  </GiftAndPersonaliseCommon>
);

function exchange(data: Prize) {
  playClick();
  if (!canPay(data.coin)(getState())) return showToast('围棋币不足');
  if (getStoreBindPhone()) return showAddressInput({ data });
  showToast('未绑定手机号');
  showLogin(true);
}

const GiftCard = ({ data }: { data: Prize }) => (
  <ImageBackground source={pictures.cardBg} resizeMode="stretch" style={styles.card}>
    <Banner text={data.name} picture={pictures.title} style={styles.title} />
    <Image source={prizePicture(data)} resizeMode="contain" style={styles.picture} />
    <View style={appStyles.rowHC}>
      <CText style={styles.price}>{data.coin}</CText>
      <Image source={pictures.coin} style={styles.coin} />
    </View>
    <ImagePressable
      {...usePayKey(data.coin)}
      textDesc="兑换"
      accessibilityLabel={`兑换${data.name}`}
      onClick={useSingleClick(() => exchange(data))}
      pressAbleStyle={styles.button}
    />
  </ImageBackground>
);

const styles = StyleSheet.create({
  row: { justifyContent: 'center', gap: 30, paddingBottom: 26 },
  // The awning reaches over the shelf at both sides, and hangs down behind the name.
  card: {
    width: '46%',
    maxWidth: 1260,
    height: 880,
    paddingTop: 56,
    paddingBottom: 66,
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { width: '63%', maxWidth: 720, height: 130 },
  picture: { width: '40%', height: '40%' },
  price: { marginRight: 14, fontSize: 60, fontWeight: 'bold', color: colours.accent },
  coin: { width: 80, height: 80 },
  button: { width: 464, height: 130 },
});
