import { CB } from '../cb';
import type { MatchEvent } from './record';

/** The host tells it with the next snapshot; elsewhere nobody does. */
export function cbHostEvent(event: MatchEvent): void {
  if (CB.net?.host && CB.net.started) CB.net.ev.push(event);
}
