import type { IncomingMessage } from 'node:http';
import { Readable } from 'node:stream';
import { expect, test } from 'vitest';
import { Uploads } from './uploads';

test('when bodies that never end fill the memory, only the oldest is given up', async () => {
  const uploads = new Uploads();
  const piece = Buffer.alloc(8 * 1024 * 1024);
  const bodies = Array.from({ length: 17 }, (_, uid) => {
    const request = new Readable({ read() {} }) as IncomingMessage;
    request.push(piece);
    return {
      request,
      size: uploads.take(
        request,
        piece.length,
        () => uid + 1,
        async (body) => body.length,
      ),
    };
  });
  await expect(bodies[0].size).rejects.toThrow('too many uploads');
  for (const { request } of bodies) request.push(null);
  const sizes = await Promise.all(bodies.slice(1).map(({ size }) => size));
  expect(new Set(sizes)).toEqual(new Set([piece.length]));
});
