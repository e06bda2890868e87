import { BlockList, isIP } from 'node:net';
import { resolve } from 'node:path';

export interface Settings {
  port: number;
  /** Everything that must not be lost is in this folder. */
  dataFolder: string;
  /** Where others reach the game, without a slash at the end; null when it is only at home on this machine. */
  publicAddress: string | null;
  /** Only these tell the visitors' addresses; in other requests the header would be anybody's word. */
  proxies: BlockList;
  /** The game server that the desktop program's pages speak to; null is this one. */
  gameServer: string | null;
}

export function readSettings(env: NodeJS.ProcessEnv): Settings {
  const port = Number(env.PORT || 8080);
  if (!Number.isInteger(port) || port < 0 || port > 65_535) throw new Error(`PORT=${env.PORT} is no port.`);
  return {
    port,
    dataFolder: resolve(env.DATA || '.cache/data'),
    publicAddress: readAddress('PUBLIC_ADDRESS', env.PUBLIC_ADDRESS),
    proxies: readProxies(env.BEHIND_PROXY),
    gameServer: readAddress('GAME_SERVER', env.GAME_SERVER),
  };
}

function readAddress(name: string, address: string | undefined): string | null {
  if (!address) return null;
  const { origin, protocol } = URL.canParse(address) ? new URL(address) : {};
  if (origin && /^https?:$/.test(protocol ?? '')) return origin;
  throw new Error(`${name} is written like https://example.org`);
}

function readProxies(told: string | undefined): BlockList {
  const proxies = new BlockList();
  if (!told || told === '0') return proxies;
  if (told === '1') {
    proxies.addSubnet('127.0.0.0', 8);
    proxies.addAddress('::1', 'ipv6');
    return proxies;
  }
  if (!isIP(told)) throw new Error('BEHIND_PROXY is 1, or the address of a proxy elsewhere, like 10.0.0.2');
  proxies.addAddress(told, isIP(told) === 6 ? 'ipv6' : 'ipv4');
  return proxies;
}
