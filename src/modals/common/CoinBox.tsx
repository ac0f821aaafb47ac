import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { useAppSelector } from '@/hooks/store';
import { getCoin } from '@/models/user';
import { exchangeGiftImages } from '@/utils/image/exchangeGiftImages';

/** The learner's coins on a brown plate. */
export function CoinBox({ style }: { style?: StyleProp<ViewStyle> }) {
  const coin = useAppSelector(getCoin);
  return (
    <ImageBackground source={exchangeGiftImages.coinBg} style={[styles.plate, style]}>
      <Image source={exchangeGiftImages.coin} style={styles.coin} />
      <CText style={styles.amount} numberOfLines={2} ellipsizeMode="middle" accessibilityLabel={`围棋币${coin}`}>
        {coin}
      </CText>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  plate: { width: 360, height: 90, flexDirection: 'row', alignItems: 'center' },
  coin: { width: 110, height: 110, marginLeft: -20 },
  amount: { flex: 1, marginRight: 30, fontSize: 44, fontWeight: 'bold', textAlign: 'center', color: 'white' },
});
