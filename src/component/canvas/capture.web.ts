import type { View } from 'react-native';

/** Takes a picture of a view and gives its address. */
export async function captureView(view: View): Promise<string> {
  // It brings a whole renderer with it, which only the one who shares should have to load.
  const { captureRef } = await import('react-native-view-shot');
  // The renderer knows nothing of the canvas's scale. It copies the page at once, so nobody sees the canvas unscaled.
  const canvas = (view as unknown as HTMLElement).closest<HTMLElement>('[style*="scale("]')!;
  const { transform } = canvas.style;
  canvas.style.transform = 'none';
  try {
    return captureRef(view, { format: 'jpg', quality: 0.9, result: 'data-uri' });
  } finally {
    canvas.style.transform = transform;
  }
}
