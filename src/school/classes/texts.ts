import type { ClassTexts } from './records';

/** In 16-bit units, as all limits here. */
export const limitClassNickName = 20;

/** The texts of a class in the order in which they are checked; `bit` marks one in the `mask` of a change. */
export const classFields = {
  name: { label: '班级名称', longest: 12, bit: 1 },
  loc: { label: '所在地区', longest: 30, bit: 4 },
  desc: { label: '班级签名', longest: 12, bit: 2 },
  notice: { label: '班级公告', longest: 200, bit: 8 },
} satisfies Record<keyof ClassTexts, object>;

const fields = Object.keys(classFields) as (keyof ClassTexts)[];

/** What is wrong with the first text that doesn't pass. */
export function faultOfClassTexts(texts: Partial<ClassTexts>): string | undefined {
  if (!texts.name) return `${classFields.name.label}不能为空!`;
  const tooLong = fields.find((field) => (texts[field] ?? '').length > classFields[field].longest);
  return tooLong && `${classFields[tooLong].label}长度不能大于${classFields[tooLong].longest}!`;
}

export const maskOfChanges = (before: ClassTexts, after: ClassTexts) =>
  fields.reduce((mask, field) => (before[field] === after[field] ? mask : mask | classFields[field].bit), 0);
