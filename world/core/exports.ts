declare global {
  interface Window {
    __world?: WorldExports;
  }
}

/** The page's own buttons start games through it; all other members are for trying the game by program. */
interface WorldExports {
  lobbyStart?: () => void;
  [member: string]: unknown;
}

const exported: WorldExports = {};

/**
 * Features add their members at their start. What the world replaces whole is given as a getter; it stays one,
 * so that whoever reads it later sees the new value.
 */
export function publish(members: object): void {
  Object.defineProperties(exported, Object.getOwnPropertyDescriptors(members));
}

/** The last thing of the start-up: whoever sees the object finds a world that runs. */
export function showExports(): void {
  window.__world = exported;
}
