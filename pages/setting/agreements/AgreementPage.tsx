import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Icon } from '@/component/Icon';
import { goBack } from '@/store';
import { colours } from '@/utils/colours';

/** A page to read, and the way back. */
export function AgreementPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.screen}>
      <MSafeAreaView style={styles.page}>
        <Pressable style={styles.back} onPress={() => goBack()} accessibilityRole="button" accessibilityLabel="返回">
          <Icon name="left-circle" size={100} color={colours.softInk} />
          <CText style={styles.title}>{title}</CText>
        </Pressable>
        {children}
      </MSafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colours.paper },
  page: { flex: 1 },
  back: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 20, padding: 20 },
  title: { fontSize: 60, fontWeight: 'bold', color: colours.ink },
});
