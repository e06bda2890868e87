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

/**
 * A record as it is known outside, with members that it doesn't hold itself. What is written reaches the record: there
 * is one truth.
 */
export function withMore<R extends object>(record: R, more: object): R {
  const holder = (key: PropertyKey) => (Object.hasOwn(more, key) ? more : record);
  return new Proxy(record, {
    has: (_, key) => key in holder(key),
    get: (_, key) => Reflect.get(holder(key), key),
    set: (_, key, value) => Reflect.set(holder(key), key, value),
  });
}

/** The last thing of the start-up: whoever sees the object finds a world that runs. */
export function showExports(): void {
  window.__world = exported;
}
