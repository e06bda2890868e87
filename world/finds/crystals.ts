import { worldClock } from '../core/clock';
import { pagePart, showMsg } from '../core/hud';
import { hasPerk } from '../core/me';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { paused } from '../core/pause';
import { P } from '../core/player';
import { askQuestion, pendingQuestion } from '../core/questions';
import { sfx } from '../core/sfx';
import { sparkBurst } from '../drawing/sparks';
import { type Crystal, crystals } from './crystal_model';

/** Crystals lie at the height of the chest, not of the feet. */
const REACH_HEIGHT = 0.9;
const REACH = 1.3;
const MAGNET = { from: 1, to: 5, pull: 2.5 };
/** Seconds a crystal rests after a wrong answer. */
const REST = 4;
/** Whoever has gone so far and comes back wants its task after all. */
const GONE = 2;

/** Its task is open, or was closed without an answer: then it doesn't ask again while the child just stands there. */
let asked: Crystal | null = null;

/** Ids of today's crystals, those of other zones too. */
let gotCrystalIds = new Set<string>();

/** Crystals float, follow a magnet, and ask for a task when the hero comes. */
export function tickCrystals(dt: number): void {
  for (const crystal of crystals) {
    if (crystal.got) continue;
    const { position, rotation } = crystal.mesh;
    rotation.y += 1.6 * dt;
    position.y = crystal.base + Math.sin(2 * worldClock + crystal.base) * 0.18;
    if (crystal.cool > 0) {
      crystal.cool -= dt;
      continue;
    }
    if (paused || pendingQuestion) continue;
    if (crystal === asked) {
      if (distanceTo(crystal) > GONE) asked = null;
      continue;
    }
    if (hasPerk('magnet')) pull(crystal, dt);
    if (!P.onGround || distanceTo(crystal) >= REACH) continue;
    asked = crystal;
    askQuestion('crystal', 0, right => crystalAnswered(right, crystal));
  }
}

function distanceTo({ mesh: { position } }: Crystal): number {
  return Math.hypot(position.x - P.pos.x, position.y - P.pos.y - REACH_HEIGHT, position.z - P.pos.z);
}

function pull(crystal: Crystal, dt: number): void {
  const distance = distanceTo(crystal);
  if (distance <= MAGNET.from || distance >= MAGNET.to) return;
  const { position } = crystal.mesh;
  const step = Math.min(1, MAGNET.pull * dt);
  position.x += (P.pos.x - position.x) * step;
  position.y += (P.pos.y + REACH_HEIGHT - position.y) * step;
  position.z += (P.pos.z - position.z) * step;
  crystal.base = position.y;
  crystal.light.position.copy(position);
}

/** The main page remembers what was taken today. */
export function restoreCrystals(ids: readonly string[]): void {
  gotCrystalIds = new Set(ids);
  for (const crystal of crystals) if (gotCrystalIds.has(crystal.id)) take(crystal);
}

export function crystalsLeft(): number {
  return crystals.filter(({ got }) => !got).length;
}

function crystalAnswered(right: boolean, crystal: Crystal): void {
  asked = null;
  if (right) return crystalTaken(crystal);
  crystal.cool = REST;
  showMsg('Кристалл подождёт — попробуй ещё раз позже.', 3);
}

function crystalTaken(crystal: Crystal): void {
  sfx('gem');
  take(crystal);
  sparkBurst(crystal.mesh.position, crystal.color);
  postToParent({ t: 'save', zone, got: [...gotCrystalIds].filter(id => id.startsWith(`${zone}-`)) });
  const left = crystalsLeft();
  showMsg(left > 0 ? `Кристалл твой! Осталось ${left}.` : 'Все кристаллы собраны! Сундук ждёт тебя!', 4);
}

function take(crystal: Crystal): void {
  crystal.got = true;
  crystal.mesh.visible = crystal.light.visible = false;
  gotCrystalIds.add(crystal.id);
  pagePart('crys').textContent = String(crystals.length - crystalsLeft());
}
