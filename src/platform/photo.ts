import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';

/** In pixels. */
const LONGEST_SIDE = 1024;

type Pick = { kind: 'image'; base64: string } | { kind: 'other' | 'cancelled' };

const options: ImagePicker.ImagePickerOptions = { mediaTypes: ['images'], allowsEditing: true, aspect: [1, 1] };

/** A square JPEG from the camera; `quality` from 0 to 1. Rejects when the camera can't be opened. */
export async function takePhoto(quality: number): Promise<Pick> {
  await ImagePicker.getPendingResultAsync();
  await ImagePicker.getCameraPermissionsAsync();
  await ImagePicker.requestCameraPermissionsAsync();
  return squared(ImagePicker.launchCameraAsync(options), quality);
}

/** The same from the album. */
export const pickPhoto = (quality: number) => squared(ImagePicker.launchImageLibraryAsync(options), quality);

/** A browser neither crops nor compresses what is picked, so that is done here, for all. */
async function squared(picking: Promise<ImagePicker.ImagePickerResult>, compress: number): Promise<Pick> {
  const picked = await picking.catch((failure) => {
    // A browser lets the user choose any file after all.
    if (!String(failure).includes('Unsupported file type')) throw failure;
  });
  if (picked?.canceled) return { kind: 'cancelled' };
  const item = picked?.assets[0];
  if (item?.type !== 'image' || !item.width) return { kind: 'other' };

  const side = Math.min(item.width, item.height);
  const [originX, originY] = [item.width, item.height].map((length) => Math.floor((length - side) / 2));
  const image = await ImageManipulator.manipulate(item.uri)
    .crop({ originX, originY, width: side, height: side })
    .resize({ width: Math.min(side, LONGEST_SIDE) })
    .renderAsync();
  const { base64 = '' } = await image.saveAsync({ format: SaveFormat.JPEG, compress, base64: true });
  return { kind: 'image', base64 };
}
