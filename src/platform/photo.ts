import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { unlockAsync } from 'expo-screen-orientation';
import { Platform } from 'react-native';
import { startTimer } from '@/utils/timers';
import { lockToLandscape } from './native';

/** In pixels. */
const LONGEST_SIDE = 1024;

type Pick = { kind: 'image'; base64: string } | { kind: 'other' | 'cancelled' };

const isIos = Platform.OS === 'ios';
const album: ImagePicker.ImagePickerOptions = { mediaTypes: ['images'] };
const square: ImagePicker.ImagePickerOptions = { ...album, allowsEditing: true, aspect: [1, 1] };

/** A square JPEG from the camera; `quality` from 0 to 1. Rejects when the camera can't be opened. */
export async function takePhoto(quality: number): Promise<Pick> {
  await ImagePicker.getPendingResultAsync();
  await ImagePicker.getCameraPermissionsAsync();
  await ImagePicker.requestCameraPermissionsAsync();
  return squared(isIos ? openUpright() : ImagePicker.launchCameraAsync(square), quality);
}

/** The same from the album. On iOS the picker that lets the user crop would end an app that never stands upright. */
export const pickPhoto = (quality: number) =>
  squared(ImagePicker.launchImageLibraryAsync(isIos ? album : square), quality);

/** Seconds in which the camera leaves the screen. */
const CLOSING = 1;

/** The camera of some iPhones would do the same, so the app may stand upright while it is open. */
async function openUpright(): Promise<ImagePicker.ImagePickerResult> {
  await unlockAsync();
  try {
    return await ImagePicker.launchCameraAsync(square);
  } finally {
    startTimer(CLOSING, lockToLandscape);
  }
}

/** Neither a browser nor the album on iOS crops what is picked, so that is done here, for all. */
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
