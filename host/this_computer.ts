/*
 * Tells whether a request came over this machine's loopback, IPv4 or IPv6.
 */
import type { IncomingMessage } from 'node:http';

export const isThisComputer = ({ socket }: IncomingMessage): boolean =>
  /^(::1|(::ffff:)?127\.\d+\.\d+\.\d+)$/.test(socket.remoteAddress ?? '');
