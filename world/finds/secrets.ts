import { worldClock } from '../core/clock';
import { showMsg } from '../core/hud';
import { isBeside, isNear } from '../core/near';
import { postToParent } from '../core/parent';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { type SecretPlace, W } from '../core/world_record';
import { emitSparkle } from '../drawing/sparkles';
import { sparkBurst } from '../drawing/sparks';

/** Heights may differ by so much. */
const HEIGHT = 3.5;
/** A place that is so near calls the child with a chime and glitters. */
const CALLS_WITHIN = 15;
const GLITTER_EVERY = 0.15;

/** Ids of the places that this child has found, in earlier visits too. */
export const foundSecrets = new Set<string>();

let called: SecretPlace | null = null;
let glittered = 0;

/** The main page remembers them for good. */
export function restoreSecrets(ids: readonly string[]): void {
  for (const id of ids) foundSecrets.add(id);
}

export const hiddenSecrets = (): SecretPlace[] => (W.secrets ?? []).filter(({ id }) => !foundSecrets.has(id));

export function tickSecrets(): void {
  if (!W.secrets) return;
  const hidden = hiddenSecrets();
  for (const secret of hidden) if (isBeside(secret, secret.r, HEIGHT)) find(secret, W.secrets);
  call(hidden.find(secret => !foundSecrets.has(secret.id) && isNear(secret, CALLS_WITHIN)) ?? null);
}

function find({ id, n, ic }: SecretPlace, all: readonly SecretPlace[]): void {
  foundSecrets.add(id);
  postToParent({ t: 'secret', id, name: n, ic, total: all.length });
  sfx('win');
  const above = { x: P.pos.x, y: P.pos.y + 2, z: P.pos.z };
  for (const color of ['#FFC93C', '#B388FF']) sparkBurst(above, color);
  const found = all.length - hiddenSecrets().length;
  showMsg(`${ic} Секретное место: ${n}! (${found} из ${all.length})`, 5);
}

/** Whoever cannot read the clues hears and sees that something is near. */
function call(secret: SecretPlace | null): void {
  if (secret && secret !== called) sfx('magic', 0.4);
  called = secret;
  if (!secret || worldClock < glittered) return;
  glittered = worldClock + GLITTER_EVERY;
  const angle = 7 * worldClock;
  const { x, y, z, r } = secret;
  emitSparkle(
    x + Math.sin(angle) * r * 0.6,
    y + 0.5,
    z + Math.cos(angle) * r * 0.6,
    '#FFE066',
    0.6,
    2,
    0,
    1.2,
  );
}
