import { resolve } from 'node:path';

export interface Settings {
  port: number;
  /** Everything that must not be lost is in this folder. */
  dataFolder: string;
  /** Where others reach the game, without a slash at the end; null when it is only at home on this machine. */
  publicAddress: string | null;
  /** A proxy in front tells the visitors' addresses; else its header could be anybody's word. */
  behindProxy: boolean;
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
    behindProxy: env.BEHIND_PROXY === '1',
    gameServer: readAddress('GAME_SERVER', env.GAME_SERVER),
  };
}

function readAddress(name: string, address: string | undefined): string | null {
  if (!address) return null;
  const { origin, protocol } = URL.canParse(address) ? new URL(address) : {};
  if (origin && /^https?:$/.test(protocol ?? '')) return origin;
  throw new Error(`${name} is written like https://example.org`);
}
