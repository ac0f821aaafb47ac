/**
 * Plays a browser that translates pages: elements of its own take the place of all texts, also of those that React still holds.
 * The words stay as they are, so that flows find them.
 */
export function translator() {
  const texts = '//body//*[not(self::font or self::script or self::textarea)]/text()';
  function translate() {
    const found = document.evaluate(texts, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
    for (let at = 0; at < found.snapshotLength; at++) {
      const text = found.snapshotItem(at) as Text;
      const translated = document.createElement('font');
      translated.textContent = text.data;
      text.replaceWith(translated);
    }
  }
  new MutationObserver(translate).observe(document, { childList: true, characterData: true, subtree: true });
}
