import { StyleSheet, View } from 'react-native';
import type { ReactNode } from 'react';
import { css } from 'react-native-reanimated';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import { AnimatedImage } from '../Image';
import { turning } from '../widgets/turning';

/** Dims what lies beneath and shows that something is under way. */
export function WaitingView({ tips, children }: { tips?: string; children?: ReactNode }) {
  return (
    <View style={styles.backdrop}>
      <View style={styles.panel}>
        <AnimatedImage source={commonImages.refreshLoaing} style={[styles.spinner, moving.turn]} />
        <CText style={styles.text}>{tips || '请稍等'}</CText>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    width: '100%',
    height: '100%',
    backgroundColor: 'rgba(0,0,0,0.3)',
    justifyContent: 'center',
    alignItems: 'center',
  },
  panel: {
    minWidth: 300,
    minHeight: 300,
    padding: 30,
    gap: 20,
    borderRadius: 10,
    backgroundColor: '#FCEECF',
    justifyContent: 'center',
    alignItems: 'center',
  },
  spinner: { width: 134, height: 134 },
  text: { color: 'black', fontWeight: 'bold', fontSize: 40 },
});

const moving = css.create({ turn: turning(5000) });
