import { useGlobalSearchParams, usePathname } from 'expo-router';
import { Image, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { CardPage } from '@/component/widgets';
import { shopImages } from '@/utils/image/shopImages';

/** The features behind addresses that have no screen yet. */
const features: Record<string, string> = {};

/** Any address of the school without a screen of its own leads here: Dr. Owl says that it is being prepared. */
export function ComingSoon() {
  const address = usePathname().replace(/^\/pages\/|\/$/g, '');
  const { feature = features[address] ?? '这里' } = useGlobalSearchParams<{ feature?: string }>();
  return (
    <CardPage>
      <Image source={shopImages.cv} style={styles.owl} />
      <CText style={styles.title}>{feature}</CText>
      <CText style={styles.text}>鸮博士正在准备，很快就能来玩啦！</CText>
    </CardPage>
  );
}

const styles = StyleSheet.create({
  owl: { width: 330, height: 360 },
  title: { fontSize: 80, fontWeight: 'bold', color: '#781600' },
  text: { fontSize: 50, color: '#9b4d0b' },
});
