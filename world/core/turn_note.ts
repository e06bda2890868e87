import { onTap, pagePart } from './hud';

const KEY = 'world-upright';

/** Whoever chose to play upright is not asked again in the next zone. */
export function startTurnNote(): void {
  const note = pagePart('rotate');
  try {
    if (sessionStorage.getItem(KEY)) note.remove();
  } catch {
    // A page without a store asks each time.
  }
  note.hidden = false;
  onTap(note, () => {
    note.remove();
    try {
      sessionStorage.setItem(KEY, '1');
    } catch {}
  });
}

/** The note covers the world: messages wait, and a game that begins by itself does for a child who plays alone. */
export const asksToTurn = (): boolean => Boolean(document.getElementById('rotate')?.getClientRects().length);
