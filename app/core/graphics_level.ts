const KEY = 'lorvi-gfx';
const LEVELS = ['auto', '0', '1', '2'] as const;

/** The device's graphics level; a change counts from the next page of the world. */
export function gfxLevel(): (typeof LEVELS)[number] {
  try {
    const stored = localStorage.getItem(KEY);
    return LEVELS.find(level => level === stored) ?? 'auto';
  } catch {
    return 'auto';
  }
}

export function keepGfxLevel(level: string): void {
  try {
    localStorage.setItem(KEY, level);
  } catch {
    // The world chooses by itself.
  }
}
