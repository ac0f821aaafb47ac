import { Children, type ComponentProps, type ReactNode } from 'react';
import { Text as PlainText } from 'react-native';

/**
 * A browser that translates takes texts away and puts elements in their place. React copes with that only where a text is alone
 * in its element: any other would stop changing, and the screen would fail when it goes. So neighbours are one text here, and
 * beside elements it has an element of its own.
 */
export const Text = ({ children, ...props }: ComponentProps<typeof PlainText>) => (
  <PlainText {...props}>{joined(children)}</PlainText>
);

function joined(children: ReactNode) {
  const pieces: ReactNode[] = [];
  for (const child of Children.toArray(children)) {
    if (typeof child === 'object') pieces.push(child);
    else pieces.push((typeof pieces.at(-1) === 'string' ? pieces.pop() : '') + String(child));
  }
  if (pieces.length < 2) return pieces[0];
  return pieces.map((piece, place) => (typeof piece === 'string' ? <PlainText key={place}>{piece}</PlainText> : piece));
}
