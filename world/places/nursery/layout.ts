/** The middle of the meadow, x and z. */
export const NURSERY_CENTER = 36;

/** Where the board of tasks, the egg house and the rainbow arch stand. */
export const NURSERY_SPOTS = {
  board: [48, 26],
  egg: [24, 26],
  arch: [36, 54],
} as const;
