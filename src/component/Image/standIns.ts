/**
 * A picture's style has a second layer, beneath it, for what stands in while a browser can't get the picture. That is a variable
 * of the page, unset until then: so a picture that fails, or comes after all, redraws no element.
 */
import { addressOf, hasCome, isMissed, onArrivals } from './arrivals';
import { standInOf } from './shapes';

interface Layers {
  text: string;
  variable: string;
  isMissed: boolean;
}

const known = new Map<string, Layers>();

/** The picture with this address and what stands in for it, as a style names them: always two layers. */
export function layersOf(uri: string): string {
  // Styles without variables are worked out faster, as in the rows of a long list.
  if (hasCome(uri)) return `${addressOf(uri)}, none`;
  let layers = known.get(uri);
  if (!layers) {
    const variable = `--picture-${known.size}`;
    layers = { text: `${addressOf(uri)}, var(${variable}, none)`, variable, isMissed: false };
    known.set(uri, layers);
    // It may have been fetched ahead, in vain.
    follow(layers, uri);
  }
  return layers.text;
}

function follow(layers: Layers, uri: string): void {
  if (layers.isMissed === isMissed(uri)) return;
  layers.isMissed = !layers.isMissed;
  document.documentElement.style.setProperty(layers.variable, layers.isMissed ? standInOf(uri) : null);
}

onArrivals(() => known.forEach(follow));
