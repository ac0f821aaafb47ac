import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import type { ReactNode } from 'react';
import { Ground } from '../Image';
import { TITLE_END, TitleBanner } from './TitleBanner';

interface GrowingPanelProps {
  picture: ImageSourcePropType;
  width: number;
  minHeight: number;
  maxHeight: number;
  title?: string;
  /** free space around the content */
  margin: { horizontal: number; vertical: number };
  /** drawn below the content; `below` is its distance from the lower edge of the lowest box */
  footer?: { element: ReactNode; height: number; below: number };
  children: ReactNode;
}

/** The lower rim of the lowest box, which content without a footer must stay above. */
const BARE_RIM = 25;

/** A box as high as its content needs; beyond the highest, the content scrolls. */
export function GrowingPanel({ minHeight, maxHeight, margin, footer, ...panel }: GrowingPanelProps) {
  const [contentHeight, setContentHeight] = useState(0);
  // The lower rim belongs to the picture and grows with it.
  const rim = (footer?.below ?? BARE_RIM) / minHeight;
  const needed = (TITLE_END + contentHeight + 2 * margin.vertical + (footer?.height ?? 0)) / (1 - rim);
  const height = Math.min(Math.max(needed, minHeight), maxHeight);
  const room = {
    marginTop: TITLE_END + margin.vertical,
    marginBottom: margin.vertical,
    marginHorizontal: margin.horizontal,
  };
  return (
    <View style={{ width: panel.width, height }}>
      <Ground source={panel.picture} />
      <TitleBanner title={panel.title} />
      <ScrollView style={room} contentContainerStyle={styles.content}>
        <View onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}>{panel.children}</View>
      </ScrollView>
      <View style={{ height: footer?.height, marginBottom: height * rim }}>{footer?.element}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', alignItems: 'center' },
});
