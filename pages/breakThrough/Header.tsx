import { StyleSheet } from 'react-native';
import { useMSafeAreaInsets } from '@/component/canvas';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { BigBackButton } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';

/** The way back and the screen's title, at the upper left. */
export function Header({ title }: { title: string }) {
  const { left } = useMSafeAreaInsets();
  const plate = (
    <ImageBackground source={commonImages.titleBg} resizeMode="stretch" style={styles.plate}>
      <CText style={styles.title}>{title}</CText>
    </ImageBackground>
  );
  return <BigBackButton style={{ left: Math.max(left, 70) }} titleNode={plate} />;
}

const styles = StyleSheet.create({
  plate: { width: 600, height: 150, paddingBottom: 14, justifyContent: 'center', alignItems: 'center' },
  title: { fontSize: 64, fontWeight: 'bold', color: colours.softInk },
});
