/** The pitch in metres: its middle, then half lengths and heights from there. The long axis is x. */
export const CARBALL_FIELD = {
  x: 48,
  z: 52,
  floor: 1.5,
  /** The grass. */
  HX: 38,
  HZ: 30,
  /** The walls. The end walls stand on the goal lines. */
  PX: 38.5,
  PZ: 30.5,
  /** A goal: half its width, its height, its depth behind the line. */
  GW: 6.5,
  GH: 6,
  GD: 6,
  CEIL: 19,
} as const;

const { HX, HZ } = CARBALL_FIELD;
const ENDS = [-1, 1] as const;
const at = (x: number, z: number, big: boolean) => ({ x: CARBALL_FIELD.x + x, z: CARBALL_FIELD.z + z, big });

/** Where boost lies: big pads in the corners, small ones along the sides and the long axis. */
export const PAD_PLACES = [
  ...ENDS.flatMap(x => ENDS.map(z => at(x * (HX - 3), z * (HZ - 3), true))),
  ...[-HX / 2, 0, HX / 2].flatMap(x => ENDS.map(z => at(x, z * (HZ - 3), false))),
  ...[HX / 2, HX - 4].flatMap(x => ENDS.map(end => at(x * end, 0, false))),
];
