import sharp from 'sharp';

// No photo comes twice, and each one that it remembers takes 75 MB.
sharp.cache(false);

/** In bytes. */
export const LARGEST_PHOTO = 4 * 1024 * 1024;
const MOST_PIXELS = 25_000_000;
/** Each one goes over the whole picture, and nothing stops the library between them. A camera's JPEG has twenty at most. */
const MOST_SCANS = 200;
const SIDE = 240;

/** How a JPEG, a PNG and a WebP begin. The library reads much more, also formats that can name other files. */
const KNOWN_BEGINNINGS = /^(ffd8ff|89504e47|52494646.{8}57454250)/;

/** A new small JPEG of an uploaded picture, which says nothing of camera and place; nothing for what is no such picture. */
export async function toAvatar(upload: Buffer): Promise<Buffer | undefined> {
  if (upload.length > LARGEST_PHOTO || !KNOWN_BEGINNINGS.test(upload.toString('hex', 0, 12))) return undefined;
  if (upload.toString('latin1').split('\xff\xda').length > MOST_SCANS) return undefined;
  return sharp(upload, { limitInputPixels: MOST_PIXELS })
    .autoOrient()
    .resize(SIDE, SIDE)
    .flatten({ background: 'white' })
    .jpeg({ quality: 85 })
    .toBuffer()
    .catch(() => undefined);
}
