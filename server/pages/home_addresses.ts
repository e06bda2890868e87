import { networkInterfaces } from 'node:os';

/** Where other devices of the same home network find this machine. */
export function homeAddresses(): string[] {
  return Object.values(networkInterfaces())
    .flatMap(each => each ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => address);
}
