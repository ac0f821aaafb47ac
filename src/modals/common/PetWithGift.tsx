import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { getGiftInfoMap } from '@/models/user';
import { styleDesc } from '@/school';
import { colours } from '@/utils/colours';
import { petThumbnailImages } from '@/utils/image/petThumbnailImages';

/** The small pet wears the decoration that was won, with the number of its pieces. */
export function PetWithGift({ id, count }: { id: number; count?: number }) {
  const gift = getGiftInfoMap()[id];
  return (
    <ImageBackground source={petThumbnailImages.x_cat_bg} style={styles.pet}>
      {gift && (
        <Image source={gift.src} style={[styles.decoration, styleDesc[gift.type - 1]]} accessibilityLabel={gift.name} />
      )}
      {count !== undefined && <CText style={styles.count}>x{count}</CText>}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  pet: { width: 206, height: 228 },
  decoration: { position: 'absolute', width: 448, height: 440, transform: [{ scale: 0.5 }] },
  count: {
    position: 'absolute',
    right: -36,
    bottom: -24,
    paddingHorizontal: 16,
    borderRadius: 36,
    fontSize: 44,
    fontWeight: 'bold',
    color: 'white',
    backgroundColor: colours.accent,
  },
});
