/** The lines of a lesson's chat. */
import type { MaterialKind } from './material';

export const chat_type = { text: 0, vote: 251, sgf: 252, tmdesc: 253, zhanji: 254, system: 255 } as const;

/** Stands between a link's title and what it names. */
export const LINK_MARK = '(#)';

export interface ChatLink {
  type: MaterialKind;
  title: string;
  /** the SGF text, the problem's id or the game's */
  data: string;
}

export function linkText({ title, data }: ChatLink): string {
  let plain = title;
  while (plain.includes(LINK_MARK)) plain = plain.replace(LINK_MARK, '');
  return plain + LINK_MARK + data;
}

/** Nothing for a line of another kind. */
export function readLink({ _type, _text }: { _type: number; _text: string }): ChatLink | undefined {
  const type = (['sgf', 'tmdesc', 'zhanji'] as const).find((kind) => chat_type[kind] === _type);
  const [title, ...data] = _text.split(LINK_MARK);
  return type && { type, title, data: data.join(LINK_MARK) };
}
