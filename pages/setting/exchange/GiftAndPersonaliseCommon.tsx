import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { Backdrop, TextLink, Title } from '@/component/widgets';
import { CoinBox } from '@/modals/common/CoinBox';
import { getRouter } from '@/store';
import { colours } from '@/utils/colours';
import { exchangeGiftImages } from '@/utils/image/exchangeGiftImages';

interface FrameProps {
  type: 'giftExchange' | 'personalise';
  children: ReactNode;
}

/** The frame of the two screens where coins are spent. */
export function GiftAndPersonaliseCommon({ type, children }: FrameProps) {
  const isExchange = type === 'giftExchange';
  const rightView = (
    <View style={styles.right}>
      {isExchange && (
        <TextLink
          text="兑换记录"
          onPress={() => getRouter()?.push('/pages/setting/exchangeHistory')}
          style={styles.link}
        />
      )}
      <CoinBox />
    </View>
  );
  return (
    <Shop>
      <View style={styles.header}>
        <Title titleText={isExchange ? '兑换礼品' : '个性化棋盘'} rightView={rightView} />
      </View>
      <View style={styles.body}>{children}</View>
    </Shop>
  );
}

export const Shop = ({ children }: { children: ReactNode }) => (
  <View style={styles.screen}>
    <Backdrop source={exchangeGiftImages.bg} resizeMode="cover" />
    <MSafeAreaView>{children}</MSafeAreaView>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colours.deepSky },
  header: { flex: 1, justifyContent: 'flex-end', paddingBottom: 14, paddingHorizontal: 70 },
  right: { flexDirection: 'row', alignItems: 'center', gap: 80 },
  link: { fontSize: 52, fontWeight: 'bold', color: colours.lightInk },
  body: { flex: 6 },
});
