import { Group } from 'three';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { ME } from '../../core/me';
import { isNear } from '../../core/near';
import { postToParent } from '../../core/parent';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import type { Point } from '../../core/world_record';
import { boxesMesh, litBoxes } from '../../drawing/box_model';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { makeMaterial } from '../../drawing/materials';
import { sparkBurst } from '../../drawing/sparks';
import { groundHeight } from './ground_height';

/** The chest that the unicorn finds once a day. */
export const UNI = { mesh: null as Group | null };

/** Seconds from the start of the visit. */
const FOUND_AFTER = 4;
const AHEAD = 5;
/** A chest on a tree or a roof could not be opened. */
const STEP = 1.2;

let wait: number | null = null;

/** The main page pays it, and knows whether it is still to be found today. */
export function awaitUnicornChest(isDue: boolean): void {
  wait = isDue ? FOUND_AFTER : null;
}

export function tickUnicornChest(dt: number): void {
  if (ME.companion !== 'unicorn') return loseChest();
  if (wait === null) return;
  wait -= dt;
  if (wait > 0) return;
  wait = null;
  unicornChestSpawn();
}

/** Without the unicorn nothing is paid. */
function loseChest(): void {
  wait = null;
  if (UNI.mesh) removeLabelled(UNI.mesh);
  UNI.mesh = null;
}

function unicornChestSpawn(): void {
  if (UNI.mesh) return;
  const gold = makeMaterial('#FFC93C', { emissive: '#8A5A00', emissiveIntensity: 0.4 });
  const label = makeLabelSprite('🦄 Сундучок единорога', '#FFE9A8', true);
  label.position.y = 1.7;
  UNI.mesh = new Group().add(
    boxesMesh(gold, [{ size: [0.9, 0.6, 0.6], at: [0, 0.3, 0] }]),
    litBoxes([{ size: [0.95, 0.2, 0.65], at: [0, 0.7, 0], color: '#F7A8C4' }]),
    label,
  );
  UNI.mesh.position.copy(chestSpot());
  scene.add(UNI.mesh);
  sfx('magic');
  showMsg('🦄 Единорог что-то нашёл! Подойди к сундучку и нажми E.', 5);
}

/** Ahead of the hero, and nearer where a wall, a tree or a slope is in the way. */
function chestSpot(): Point {
  for (let ahead = AHEAD; ahead > 0; ahead--) {
    const x = Math.round(P.pos.x + ahead * Math.sin(P.yaw));
    const z = Math.round(P.pos.z + ahead * Math.cos(P.yaw));
    const y = groundHeight(x, z);
    if (Math.abs(y - P.pos.y) <= STEP) return { x, y, z };
  }
  return P.pos;
}

export function unicornTarget(): Target | null {
  if (!UNI.mesh || !isNear(UNI.mesh.position, 2.2)) return null;
  return { kind: 'uni', text: '[E] Открыть сундучок единорога 🦄', act: openChest };
}

function openChest(): void {
  if (!UNI.mesh) return;
  sfx('chest');
  sparkBurst(UNI.mesh.position, '#FFC93C');
  removeLabelled(UNI.mesh);
  UNI.mesh = null;
  postToParent({ t: 'uniChest' });
  showMsg('🦄 Сундучок открыт! +50 медалей', 3);
}
