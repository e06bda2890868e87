/** Where the three skills of the chase are trained. */
export const PREP_STATIONS = {
  run: { x: 9, z: 9 },
  jump: { x: 31, z: 22 },
  stealth: { x: 31, z: 9 },
} as const;
