import { useEffect, useState } from 'react';
import { Image, type ImageSourcePropType } from 'react-native';

/** Whether a picture is not to be had now. A device holds those of the app. */
export function useIsMissed(picture: ImageSourcePropType): boolean {
  const uri = typeof picture === 'object' && 'uri' in picture ? picture.uri : undefined;
  const [missed, setMissed] = useState<string>();
  useEffect(() => {
    if (uri) Image.prefetch(uri).catch(() => setMissed(uri));
  }, [uri]);
  return uri !== undefined && uri === missed;
}
