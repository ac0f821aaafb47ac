import type { IncomingMessage } from 'node:http';
import { isIPv6 } from 'node:net';
import { isOwnAddress } from './ownMachine';

/**
 * Where a request comes from, as far as a budget tells callers apart. A proxy on this machine adds its caller to the end
 * of `X-Forwarded-For`; what stands before that is anybody's word. Nothing for this machine itself.
 */
export function networkOf({ headers, socket }: IncomingMessage): string | undefined {
  // Who has hung up already must not pass for this machine.
  const peer = plain(socket.remoteAddress ?? 'gone');
  if (!isOwnAddress(peer)) return household(peer);
  const named = plain(
    String(headers['x-forwarded-for'] ?? '')
      .split(',')
      .at(-1)!
      .trim(),
  );
  return named ? household(named) : undefined;
}

/** Who takes turns with the others: an account, or all who call without one from an address. */
export const whoseTurn = ({ uid, request }: { uid: number; request: IncomingMessage }) => uid || networkOf(request);

/** An IPv4 address that travels as an IPv6 one. */
const plain = (address: string) => address.replace(/^::ffff:(?=\d+\.)/i, '');

/** A home's line may have 2^72 addresses of IPv6, which share their first 56 bits. */
function household(address: string): string {
  if (!isIPv6(address)) return address;
  const [head, tail = []] = address.split('::').map((part) => part.split(':').filter(Boolean));
  const groups = [...head, ...Array<string>(8 - head.length - tail.length).fill('0'), ...tail];
  return [...groups.slice(0, 3), groups[3].slice(0, -2)].join(':');
}
