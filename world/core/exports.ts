declare global {
  interface Window {
    __world?: WorldExports;
  }
}

/** For trying the game by program; nothing inside the page needs it. */
type WorldExports = Record<string, unknown>;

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
