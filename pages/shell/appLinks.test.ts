import { expect, test, vi } from 'vitest';
import { addUriSchemaLink, checkProcessUriSchemaLink } from './appLinks';

test('the latest link is handed over once, decoded', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  addUriSchemaLink('conversations', '/conversations/first', {});
  addUriSchemaLink('conversations', '/conversations/%E5%A5%BD', { x: '%E6%A3%8B', list: ['%41', '100%'] });
  expect([checkProcessUriSchemaLink(), checkProcessUriSchemaLink()]).toEqual([true, false]);
  await expect.poll(() => log).toHaveBeenCalledOnce();
  const params = { x: '棋', list: ['A', '100%'] };
  expect(log.mock.lastCall?.[1]).toEqual({ key: 'conversations', pathname: '/conversations/好', params });
});
