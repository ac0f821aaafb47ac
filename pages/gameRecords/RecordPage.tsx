import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Backdrop, BigBackButton } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { battleHistoryImages } from '@/utils/image/battleHistoryImages';

interface RecordPageProps {
  /** beside the back button */
  title?: string;
  children: ReactNode;
}

/** What the lists of games and of reviews stand on. */
export const RecordPage = ({ title, children }: RecordPageProps) => (
  <View style={styles.page}>
    <Backdrop source={battleHistoryImages.bg} resizeMode="cover" />
    <MSafeAreaView style={styles.content}>
      <BigBackButton titleNode={title && <CText style={styles.title}>{title}</CText>} />
      {children}
    </MSafeAreaView>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colours.meadow },
  content: { alignItems: 'center' },
  title: { ...appStyles.backTitleNoBanner, color: colours.ink },
});
