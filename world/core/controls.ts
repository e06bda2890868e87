/** Keys held now, by their place on the keyboard ("KeyW"), whatever its language. */
export const keyState: Record<string, boolean | undefined> = Object.create(null);

/** The touch stick within the unit circle: x to the right, y towards the child. */
export const stickVec = { x: 0, y: 0 };

export function held(...codes: string[]): boolean {
  return codes.some(code => keyState[code]);
}

/** Whoever looks away has let go of all keys. */
export function releaseKeys(): void {
  for (const code in keyState) delete keyState[code];
}

const axis = (plus: boolean, minus: boolean) => Number(plus) - Number(minus);

/** Keys and stick together: to the right, and towards the child. */
export const pushRight = (): number =>
  axis(held('KeyD', 'ArrowRight'), held('KeyA', 'ArrowLeft')) + stickVec.x;
export const pushBack = (): number => axis(held('KeyS', 'ArrowDown'), held('KeyW', 'ArrowUp')) + stickVec.y;

/** A button for the thumb: the key counts as held for as long as it is pressed. */
export function holdKey(button: HTMLElement, code: string, press: () => void): void {
  button.addEventListener('pointerdown', event => {
    event.preventDefault();
    event.stopPropagation();
    keyState[code] = true;
    press();
  });
  for (const end of ['pointerup', 'pointercancel', 'pointerleave'])
    button.addEventListener(end, () => {
      keyState[code] = false;
    });
}
