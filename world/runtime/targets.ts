import { setActHint } from '../core/hud';
import { zone } from '../core/params';
import { paused } from '../core/pause';
import { tickChest } from '../finds/chest';
import { tickCrystals } from '../finds/crystals';
import { tickPortals } from '../finds/portals';
import { bringHome, swapTarget, takeTarget } from '../island/bringing_home';
import { tickBase } from '../island/my_base';
import { npcTarget } from '../island/npcs';
import { owlTarget, tickOwl } from '../island/owl';
import { shopTarget } from '../island/stall';
import { catchTarget, tickWalkers } from '../island/walkers';
import { type ActTarget, setAct } from './actions';

/** Crystals, portals, the chest, and the one thing that E would do now. */
export function findTarget(dt: number): void {
  tickCrystals(dt);
  tickPortals(dt);
  tickChest();
  const target = chooseTarget(dt);
  setAct(target);
  setActHint(target?.text ?? '');
}

/** The first that finds something wins; what stands further down is not even asked. */
function chooseTarget(dt: number): ActTarget | null {
  // Here the zones with games of their own: prep, train, nursery, farm and trails, the mini-games, camp.
  let target: ActTarget | null = null;
  if (zone === 'island') target = islandTarget(dt);
  // Here: hand tools.
  if (paused) return target;
  // Here: doors, the boss, the park, the race park.
  target ??= npcTarget();
  // Here: the unicorn's chest.
  return target;
}

function islandTarget(dt: number): ActTarget | null {
  tickWalkers(dt);
  bringHome();
  tickBase(dt);
  tickOwl();
  // Here: the animals, bushes and secret places.
  return (
    catchTarget() ??
    swapTarget() ??
    takeTarget() ??
    // Here: stealing from friends, then finds and animals.
    shopTarget() ??
    owlTarget()
    // Here: the sky island, then the sea.
  );
}
