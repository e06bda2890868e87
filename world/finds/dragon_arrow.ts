/*
 * Keeps a running minimum over crystals first and then hidden secrets, so a secret takes the arrow
 * only when it is strictly nearer than the best crystal.
 */
import { ME } from '../core/me';
import { pointArrow } from '../core/nav_arrow';
import { place } from '../core/place';
import { P } from '../core/player';
import { crystals } from './crystal_model';
import { hiddenSecrets } from './secrets';

/** The sky dragon knows what is still to be found, and points at the nearest. Called every frame. */
export function dragonArrow(): void {
  if (ME.companion !== 'skydragon' || place.isGame || place.campfire) return;
  let [label, distance] = ['', Number.POSITIVE_INFINITY];
  // The hero's own position merely fills the variable: when both loops find nothing, no arrow is
  // asked for.
  let goal = P.pos as { x: number; z: number };
  for (const { got, mesh } of crystals) {
    const away = mesh.position.distanceTo(P.pos);
    if (got || away >= distance) continue;
    [label, distance, goal] = ['🐉 💎 Кристалл', away, mesh.position];
  }
  for (const secret of hiddenSecrets()) {
    // Height is left out here, while a crystal far above or below counts as farther away.
    const away = Math.hypot(secret.x - P.pos.x, secret.z - P.pos.z);
    if (away >= distance) continue;
    [label, distance, goal] = ['🐉 ✨ Секрет', away, secret];
  }
  if (label) pointArrow(label, goal);
}
