import { Asset } from 'expo-asset';
import { Image } from 'react-native';

/** A browser fetches a picture when it first shows: too late for a button that is needed in mid-game. */
export function prefetch(pictures: readonly number[]): void {
  for (const picture of pictures) Image.prefetch(Asset.fromModule(picture).uri).catch(() => {});
}
