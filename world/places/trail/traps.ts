/*
 * Keeps the traps that lie on the trail, the daily stock, and what happens to a hero who steps on
 * one. EGG holds the shared state: the list of traps with their meshes, the number left and the
 * stun time. A trap is added here first and then announced to the others, and one that springs is
 * removed here before its id is sent.
 */
import { isNight } from '../../../common/trail';
import { scene } from '../../core/graphics';
import { pagePart, setText, showMsg } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { wsSend } from '../../core/net';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { toTenths } from '../../farm/words';
import { dropEgg, newId } from './carrying';
import { trapMesh } from './eggs';
import { EGG, TRAPS_A_DAY } from './state';

/** The way to the village stays free. */
const FIRST_Z = 27;
const STUN = 7;

export function placeTrap(): void {
  // A stunned hero can't place traps.
  if (EGG.stun > 0) return;
  const { x, z } = P.pos;
  if (isNight()) return showMsg('Ночью трасса закрыта.', 2);
  if (z < FIRST_Z) return showMsg('Капканы ставят за красной линией, не на базе!', 3);
  if (EGG.tn === 0) return showMsg('Капканы закончились (3 за день).', 3);
  const id = newId(5);
  addTrap(id, x, z, true);
  wsSend({ t: 'egk', id, x: toTenths(x), z: toTenths(z) });
  sfx('click');
  showMsg('🪤 Капкан поставлен! Он остановит того, кто на него наступит.', 2.5);
  countTraps(EGG.tn - 1);
}

export function countTraps(left = TRAPS_A_DAY): void {
  EGG.tn = left;
  setText(pagePart('eggtrap'), `🪤 Капкан ×${left}`);
}

export function addTrap(id: string, x: number, z: number, mine: boolean): void {
  // An id that is already known is ignored, so a repeated message can't leave a second mesh
  // behind.
  if (EGG.traps.some(trap => trap.id === id)) return;
  const m = trapMesh(mine);
  m.position.set(x, 0.55, z);
  scene.add(m);
  EGG.traps.push({ id, x, z, mine, m });
}

export function removeTrap(id: string): void {
  const trap = EGG.traps.find(each => each.id === id);
  trap?.m.removeFromParent();
  // With an unknown id trap is undefined, and the filter keeps the whole list.
  EGG.traps = EGG.traps.filter(each => each !== trap);
}

/** In the evening the trail is cleared of them. */
export function resetTraps(): void {
  for (const { m } of EGG.traps) m.removeFromParent();
  EGG.traps = [];
  countTraps();
}

/** Nobody is caught by an own trap. */
export function springTraps(): void {
  const trap = EGG.traps.find(({ x, z, mine }) => !mine && isNearOnMap(x, z, 1.3));
  // The height must lie between -1.5 and 3.5, so whoever is well above a trap passes over it.
  if (!trap || Math.abs(P.pos.y - 1) >= 2.5) return;
  removeTrap(trap.id);
  wsSend({ t: 'egx', id: trap.id });
  EGG.stun = STUN;
  dropEgg(0);
  sfx('bad');
  showMsg('🪤 Капкан! Ты застрял на 7 секунд.', 3);
}
