import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Takes a picture of a view and gives its address. The view must not be `collapsable`. */
export const captureView = (view: View): Promise<string> => captureRef(view, { format: 'jpg', quality: 0.9 });
