/**
 * While the world is paused it takes no actions, but it keeps drawing, the camera turns and a falling hero
 * lands. It starts paused until the main page has told who plays.
 */
export let paused = true;

export function setPaused(on: boolean): void {
  paused = on;
}
