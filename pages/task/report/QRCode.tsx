import qrcode from 'qrcode-generator';
import Svg, { Path } from 'react-native-svg';

/** The blank cells that a reader needs around the code. */
const MARGIN = 4;

/** To be shown on white. */
export function QRCode({ text, side }: { text: string; side: number }) {
  const { cells, path } = drawCode(text);
  return (
    <Svg width={side} height={side} viewBox={`0 0 ${cells} ${cells}`}>
      <Path d={path} fill="#2a1608" />
    </Svg>
  );
}

function drawCode(text: string) {
  const code = qrcode(0, 'M');
  // The library knows only ASCII.
  code.addData(text.replace(/[^ -~]+/g, encodeURIComponent));
  code.make();
  const count = code.getModuleCount();
  let path = '';
  for (let y = 0; y < count; y++) {
    for (let x = 0; x < count; x++) if (code.isDark(y, x)) path += `M${x + MARGIN} ${y + MARGIN}h1v1h-1z`;
  }
  return { cells: count + 2 * MARGIN, path };
}
