/**
 * `__world`, for driving the game by program; nothing inside the page needs it. Programs outside this project use it too,
 * as they do `__LVT` of the main page: members that nothing here reads stay, under their names. `world/automation.ts` has
 * its type.
 */
const exported = {};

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
export function withMore<R extends object, M extends object>(record: R, more: M): Omit<R, keyof M> & M {
  const holder = (key: PropertyKey) => (Object.hasOwn(more, key) ? more : record);
  return new Proxy(record, {
    has: (_, key) => key in holder(key),
    get: (_, key) => Reflect.get(holder(key), key),
    set: (_, key, value) => Reflect.set(holder(key), key, value),
  }) as R & M;
}

/** What `make` shows of a record: the same object as long as the record is the same. */
export function viewOnce<R extends object, V>(make: (record: R) => V): (record: R) => V {
  const views = new WeakMap<R, V>();
  return record => {
    if (!views.has(record)) views.set(record, make(record));
    return views.get(record)!;
  };
}

/** The last thing of the start-up: whoever sees the object finds a world that runs. */
export function showExports(): void {
  Object.assign(window, { __world: exported });
}
