/**
 * A style names a picture by a variable of the page: unset at first, then what stands in for a picture that is late, and at last
 * the picture itself. So no element has to be drawn anew.
 */
import { hasCome, isMissed, onArrivals, want } from './arrivals';
import { CLEAR, standInOf } from './shapes';

/** The variables by address. */
const variables = new Map<string, string>();

const addressOf = (uri: string) => `url(${JSON.stringify(uri)})`;

/** The picture with this address, as a style names it. */
export function layerOf(uri: string): string {
  // Styles without variables are worked out faster, as in the rows of a long list.
  if (hasCome(uri)) return addressOf(uri);
  let variable = variables.get(uri);
  if (!variable) {
    variable = `--picture-${variables.size}`;
    variables.set(uri, variable);
    want(uri);
    // It may have been fetched ahead, in vain.
    follow(uri);
  }
  return `var(${variable}, ${CLEAR})`;
}

function follow(uri: string): void {
  const variable = variables.get(uri);
  if (!variable) return;
  const layer = hasCome(uri) ? addressOf(uri) : isMissed(uri) ? standInOf(uri) : null;
  document.documentElement.style.setProperty(variable, layer);
}

onArrivals(follow);
