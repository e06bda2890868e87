import type { IncomingMessage } from 'node:http';
import { type BlockList, isIPv6 } from 'node:net';

/** Whom limits count. A proxy in front adds the visitor's address as the last one; the others are anybody's word. */
export function visitorAddress(request: IncomingMessage, proxies: BlockList): string {
  const { remoteAddress = '' } = request.socket;
  const told = proxies.check(remoteAddress, isIPv6(remoteAddress) ? 'ipv6' : 'ipv4')
    ? String(request.headers['x-forwarded-for'] ?? '')
        .split(',')
        .at(-1)
        ?.trim()
    : '';
  const address = told || remoteAddress;
  // One household has as many IPv6 addresses as it likes, all with the same first half.
  return isIPv6(address) && !address.startsWith('::ffff:') ? firstHalf(address) : address;
}

function firstHalf(address: string): string {
  const [start = '', end] = address.split('::');
  const groups = start.split(':').filter(Boolean);
  if (end !== undefined) {
    const last = end.split(':').filter(Boolean);
    while (groups.length + last.length < 8) groups.push('0');
    groups.push(...last);
  }
  return groups.slice(0, 4).join(':');
}
