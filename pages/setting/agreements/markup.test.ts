import { expect, test } from 'vitest';
import { readMarkup } from './markup';
import { privacyFragments } from './texts/privacyFragments';

test('marked runs keep all their marks, and entities become signs', () => {
  expect(readMarkup('<div>\n<h>标题</h><p>a&nbsp;<div2>b<focus>c</focus></div2>\nd</p></div>')).toEqual([
    { tag: 'h', runs: [{ text: '标题', tags: [] }] },
    {
      tag: 'p',
      runs: [
        { text: 'a\u00a0', tags: [] },
        { text: 'b', tags: ['div2'] },
        { text: 'c', tags: ['div2', 'focus'] },
        { text: '\nd', tags: [] },
      ],
    },
  ]);
});

test('the two fragments of the policy hold its nine chapters', () => {
  const headings = privacyFragments.flatMap(readMarkup).filter(({ tag }) => tag === 'h');
  expect(headings.map(({ runs }) => runs[0].text.slice(0, 3)).join()).toBe(
    '第一章,第二章,第三章,第四章,第五章,第六章,第七章,第八章,第九章',
  );
});
