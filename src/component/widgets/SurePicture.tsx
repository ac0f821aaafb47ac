import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, ViewStyle } from 'react-native';
import { Image } from '../Image';

/**
 * The ground of a text that must be read with the server away, when a browser gets no picture that it has not shown
 * before: a plain shape stands in until the picture has come.
 */
export function SurePicture({ source, plain }: { source: ImageSourcePropType; plain: ViewStyle }) {
  const [hasCome, setHasCome] = useState(false);
  return (
    <View style={[styles.ground, !hasCome && plain]}>
      <Image source={source} resizeMode="stretch" style={styles.picture} onLoad={() => setHasCome(true)} />
    </View>
  );
}

export const plainPanel: ViewStyle = { borderRadius: 70, backgroundColor: '#fff7e1' };

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  picture: { width: '100%', height: '100%' },
});
