import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { Backdrop } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { commonImages } from '@/utils/image/commonImages';
import { questionLibImages } from '@/utils/image/questionLibImages';

export const BANK_TITLE = '题库大全';

/** The ground of all screens of the question bank. */
export const BankPage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <Backdrop source={questionLibImages.bg} />
    {children}
  </View>
);

export const BankBanner = ({ scale = 1 }: { scale?: number }) => (
  <ImageBackground
    source={commonImages.titleBg}
    style={[appStyles.title_bg_750_180, styles.banner, { transform: [{ scale }] }]}
  >
    <CText style={[appStyles.modalTitle, styles.title]}>{BANK_TITLE}</CText>
  </ImageBackground>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '#fff4d6' },
  banner: { position: 'absolute', top: 40, alignSelf: 'center', transformOrigin: 'top' },
  title: { fontSize: 70 },
});
