import { refused } from './refusal';

/** They would turn the direction of whatever stands beside the name. */
const directionMarks = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;
/** The blank of Braille is a letter like any other to Unicode. */
const visible = /[^\s\p{Default_Ignorable_Code_Point}\u2800]/u;

/** The name as it is kept; refused when others would see nothing, or more than a line. */
export function nameFrom(typed: string): string {
  const name = typed.replace(directionMarks, '');
  if (!visible.test(name)) throw refused('名字不能为空');
  if (/\p{Cc}/u.test(name)) throw refused('名字里有不能使用的字符');
  return name;
}
