/** The child is building: taps change blocks. */
export let buildMode = false;

export function setBuildMode(on: boolean): void {
  buildMode = on;
}
