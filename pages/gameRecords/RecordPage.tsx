import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { Backdrop, BigBackButton } from '@/component/widgets';
import { colours } from '@/utils/colours';

interface RecordPageProps {
  background: ImageSourcePropType;
  /** beside the back button */
  title?: ReactNode;
  children: ReactNode;
}

/** What the lists of games and of reviews stand on. */
export const RecordPage = ({ background, title, children }: RecordPageProps) => (
  <View style={styles.page}>
    <Backdrop source={background} resizeMode="cover" />
    <MSafeAreaView style={styles.content}>
      <BigBackButton titleNode={title} />
      {children}
    </MSafeAreaView>
  </View>
);

export const ListFrame = ({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.panel, style]}>{children}</View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colours.meadow },
  content: { alignItems: 'center' },
  panel: {
    overflow: 'hidden',
    borderRadius: 70,
    borderWidth: 12,
    borderColor: colours.band,
    backgroundColor: colours.paper,
  },
});
