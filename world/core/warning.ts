import { worldClock } from './clock';
import { showMsg } from './hud';

const REST = 5;
const quietUntil = new Map<string, number>();

/** Warns for 4 seconds of something that stays wrong from frame to frame, and then rests a moment. */
export function warnNow(subject: string, text: string): void {
  if (worldClock < (quietUntil.get(subject) ?? 0)) return;
  quietUntil.set(subject, worldClock + REST);
  showMsg(text, 4);
}
