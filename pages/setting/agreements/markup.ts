/** A small markup: blocks of text with marked runs inside. Line breaks in the text are line breaks on the screen. */
type BlockTag = 'p' | 'h';
type RunTag = 'div1' | 'div2' | 'focus' | 'gain' | 'a';

export interface Block {
  tag: BlockTag;
  runs: { text: string; tags: RunTag[] }[];
}

const entities: Record<string, string> = { nbsp: '\u00a0', lt: '<', gt: '>', amp: '&', quot: '"' };
const decode = (text: string) => text.replace(/&(\w+);/g, (whole, name: string) => entities[name] ?? whole);

const isBlock = (tag: string): tag is BlockTag => tag === 'p' || tag === 'h';

/** Reads a fragment; what lies between its blocks counts for nothing. */
export function readMarkup(fragment: string): Block[] {
  const blocks: Block[] = [];
  let block: Block | undefined;
  let tags: RunTag[] = [];
  for (const [, closes, tag, text] of fragment.matchAll(/<(\/?)(\w+)[^>]*>|([^<]+)/g)) {
    if (text !== undefined) block?.runs.push({ text: decode(text), tags });
    else if (isBlock(tag)) {
      block = closes ? undefined : { tag, runs: [] };
      if (block) blocks.push(block);
    } else if (block) tags = closes ? tags.slice(0, -1) : [...tags, tag as RunTag];
  }
  return blocks;
}
