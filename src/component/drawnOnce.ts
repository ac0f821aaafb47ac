/**
 * For the content of a long scroller in a browser. Chromium draws what lies around the window, and all of that anew whenever
 * the list has moved by half a screen. Of what stands in perspective it draws the whole, once. Nothing in a list has a depth
 * that would show; but on the scroller itself it would blur the texts.
 */
export const drawnOnce = { perspective: '1000px' } as object;
