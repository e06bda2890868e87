import { doorTarget } from '../building/doors';
import { tickPreview } from '../building/preview';
import { tickExclusiveModels } from '../characters/creatures/exclusive/exclusive_pets';
import { tickPetModels } from '../characters/creatures/tick_models';
import { heroAvatar } from '../characters/own_hero';
import { heroReach } from '../characters/reach';
import { followHero } from '../characters/riding/companion';
import { tickMount } from '../characters/riding/riding';
import { worldClock } from '../core/clock';
import { attempt } from '../core/faults';
import { sunLight } from '../core/graphics';
import { setActHint, tickMessage } from '../core/hud';
import { hasPerk } from '../core/me';
import { paused } from '../core/pause';
import { place } from '../core/place';
import { P } from '../core/player';
import { setAct } from '../core/target';
import { tickSparkles, trailEmit } from '../drawing/sparkles';
import { tickSparks } from '../drawing/sparks';
import { tickChest } from '../finds/chest';
import { tickCrystals } from '../finds/crystals';
import { tickPortals } from '../finds/portals';
import { animateFurniture } from '../furniture/animate';
import { guideTick } from '../guide/arrow';
import { peersTick } from '../net/figures';
import { tickCrown } from '../net/own_look';
import { emoteBubbleTick } from '../net/phrases';
import { sendPos } from '../net/presence';
import { keepSafeSpot, matchAutoStart } from '../net/team_queue';
import { musicTick } from '../sound/music';
import { chopHint } from '../tools/chopping';
import { gearTick } from '../tools/tools';
import { useTool } from '../tools/use_tool';
import { placeCamera } from './camera';
import { moveHero, playerMoving } from './hero';
import { tickScenery } from './scene';

/** The order is part of the game: what comes first is seen by the rest. */
const STEPS: readonly ((dt: number) => void)[] = [
  dt => place.carry?.(dt),
  moveHero,
  tickMount,
  tickPetModels,
  dt => tickExclusiveModels(worldClock, dt),
  tickSparkles,
  dt => place.tick?.(dt),
  musicTick,
  guideTick,
  reachOut,
  dt => followHero(dt, playerMoving),
  leaveTrail,
  placeCamera,
  tickPreview,
  followWithSun,
  tickCrystals,
  tickPortals,
  tickChest,
  gearTick,
  findTarget,
  tickCrown,
  emoteBubbleTick,
  // Here: the boss.
  peersTick,
  keepSafeSpot,
  matchAutoStart,
  () => sendPos(),
  tickSparks,
  () => animateFurniture(worldClock),
  tickScenery,
  tickMessage,
];

/** One frame of the world, paused or not. */
export function worldFrame(dt: number): void {
  for (const step of STEPS) attempt(step, dt);
}

function reachOut(): void {
  if (heroAvatar.parts.mixer) heroReach(heroAvatar);
}

function leaveTrail(dt: number): void {
  if (playerMoving && hasPerk('trail')) trailEmit(P, P.pos, dt, 'gold', 0.3);
}

function followWithSun(): void {
  sunLight.position.set(P.pos.x + 30, P.pos.y + 50, P.pos.z + 20);
  sunLight.target.position.copy(P.pos);
}

/** The first that finds something wins; what stands further down is not even asked. */
function findTarget(): void {
  // Here: the boss and the unicorn's chest after the doors.
  const target = place.target?.() ?? (paused ? null : (chopHint(useTool) ?? doorTarget()));
  setAct(target);
  setActHint(target?.text ?? '');
}
