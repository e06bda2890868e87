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
import { hasPerk, ME } from '../core/me';
import { showArrow } from '../core/nav_arrow';
import { paused } from '../core/pause';
import { place } from '../core/place';
import { P } from '../core/player';
import { setAct } from '../core/target';
import { asksToTurn } from '../core/turn_note';
import { rainbowTrail, tickSparkles, trailEmit } from '../drawing/sparkles';
import { tickSparks } from '../drawing/sparks';
import { tickChest } from '../finds/chest';
import { tickCrystals } from '../finds/crystals';
import { dragonArrow } from '../finds/dragon_arrow';
import { tickPortals } from '../finds/portals';
import { tickSecrets } from '../finds/secrets';
import { animateFurniture } from '../furniture/animate';
import { GUIDE, guideTick } from '../guide/arrow';
import { peersTick } from '../net/figures';
import { tickCrown } from '../net/own_look';
import { emoteBubbleTick } from '../net/phrases';
import { sendPos } from '../net/presence';
import { keepSafeSpot, matchAutoStart } from '../net/team_queue';
import { musicTick } from '../sound/music';
import { chopHint } from '../tools/chopping';
import { gearTick } from '../tools/tools';
import { useTool } from '../tools/use_tool';
import { placeCamera } from '../view/view';
import { moveHero } from './hero';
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
  dt => followHero(dt, P.isWalking),
  leaveTrail,
  placeCamera,
  tickPreview,
  followWithSun,
  tickCrystals,
  tickPortals,
  tickChest,
  tickSecrets,
  gearTick,
  findTarget,
  tickCrown,
  emoteBubbleTick,
  dragonArrow,
  showArrow,
  peersTick,
  keepSafeSpot,
  matchAutoStart,
  () => sendPos(),
  tickSparks,
  () => animateFurniture(worldClock),
  tickScenery,
  // The child reads the note or the guide first.
  dt => asksToTurn() || GUIDE.shown || tickMessage(dt),
];

/** One frame of the world, paused or not. */
export function worldFrame(dt: number): void {
  for (const step of STEPS) attempt(step, dt);
}

function reachOut(): void {
  if (heroAvatar.parts.mixer) heroReach(heroAvatar);
}

function leaveTrail(dt: number): void {
  if (!P.isWalking) return;
  if (ME.outfit.aura === 'rainbowtrail') rainbowTrail(P, P.pos, dt);
  if (hasPerk('trail')) trailEmit(P, P.pos, dt, 'gold', 0.3);
}

/** Where the sun stands, seen from the hero. */
const SUN = [30, 50, 20] as const;

function followWithSun(): void {
  const [x, y, z] = place.sun?.() ?? SUN;
  sunLight.position.set(P.pos.x + x, P.pos.y + y, P.pos.z + z);
  sunLight.target.position.copy(P.pos);
}

/** The first that finds something wins; what stands further down is not even asked. */
function findTarget(): void {
  const target =
    place.target?.() ?? (paused ? null : (chopHint(useTool) ?? doorTarget() ?? place.lastTarget?.() ?? null));
  setAct(target);
  setActHint(target?.text ?? '');
}
