/** What boards are drawn with. */
import { StyleSheet, View } from 'react-native';
import { Image } from '../Image';
import { Text } from '../Text';
import { type CollageProps, DISC, type PatchProps, type PictureProps, type Place, type WordProps } from './drawn.types';

/** Stretched to its place. */
export function Picture({ img, tint, opacity, place, testID }: PictureProps) {
  return <Image source={img} style={[place, { opacity }]} resizeMode="stretch" tintColor={tint} testID={testID} />;
}

/** Many still pictures on a plate. */
export function Collage({ pictures, width, height, color, round }: CollageProps) {
  return (
    <View style={[styles.plate, { width, height, borderRadius: round, backgroundColor: color }]}>
      {pictures.map((picture, place) => (
        <Picture key={place} {...picture} />
      ))}
    </View>
  );
}

/** Of its own size, whatever the system does to texts, so that it stays on its stone. */
export function Word({ text, color, place, fontSize = place.height / 2, bold, disc }: WordProps) {
  return (
    <>
      {disc && <Patch place={around(place)} color={disc} isRound />}
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[styles.word, place, bold && styles.bold, { color, fontSize, lineHeight: place.height }]}
      >
        {text}
      </Text>
    </>
  );
}

/** The place of the disc behind a word. */
function around({ left, bottom, height, ...place }: Place): Place {
  const [size, rim] = [height * DISC, (height * (1 - DISC)) / 2];
  return { ...place, left: left + rim, bottom: bottom + rim, width: size, height: size };
}

export function Patch({ place, color, isRound, testID, children }: PatchProps) {
  return (
    <View style={[place, { backgroundColor: color, borderRadius: isRound ? place.height / 2 : 0 }]} testID={testID}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  plate: { overflow: 'hidden' },
  word: { textAlign: 'center' },
  bold: { fontWeight: 'bold' },
});
