/** A whole number between two bounds, both included. */
export function rnd(from: number, to: number, random: () => number = Math.random): number {
  return from + Math.floor(random() * (to - from + 1));
}

/** Any number between `-width` and `width`. */
export function spread(width: number): number {
  return (Math.random() * 2 - 1) * width;
}

export function pick<T>(list: readonly T[], random: () => number = Math.random): T {
  return list[Math.floor(random() * list.length)] as T;
}

/** A shuffled copy. */
export function shuffle<T>(list: readonly T[], random: () => number = Math.random): T[] {
  const out = [...list];
  for (let i = out.length - 1; i > 0; i--) {
    const j = Math.floor(random() * (i + 1));
    [out[i], out[j]] = [out[j] as T, out[i] as T];
  }
  return out;
}

/** Seeded numbers from 0 up to 1: the same row on every device, so that peers never send layouts. */
export function seededRandom(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 4294967296;
  };
}
