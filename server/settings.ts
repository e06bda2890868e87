import { resolve } from 'node:path';

export interface Settings {
  port: number;
  /** Everything that must not be lost is in this folder. */
  dataFolder: string;
  /** Where others reach the game, without a slash at the end; null when it is only at home on this machine. */
  publicAddress: string | null;
  /** Without it nobody can sign in as the owner. */
  ownerPassword: string | null;
  /** A proxy in front tells the visitors' addresses; else its header could be anybody's word. */
  behindProxy: boolean;
}

export function readSettings(env: NodeJS.ProcessEnv): Settings {
  return {
    port: Number(env.PORT || 8080),
    dataFolder: resolve(env.DATA || '.cache/data'),
    publicAddress: env.PUBLIC_ADDRESS?.replace(/\/+$/, '') || null,
    ownerPassword: env.OWNER_PASSWORD || null,
    behindProxy: env.BEHIND_PROXY === '1',
  };
}
