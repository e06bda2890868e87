/*
 * Keeps the stretches of the corridor that lie within sight in the scene, with their eggs, guard,
 * gate sign, trees and banners. A stretch is built once, on the hero's first approach, and then
 * kept in views, so later it is just taken out and put back. What is known of an egg lives in EGG;
 * showNest copies it onto the view and has to be called after a change there. In each frame the
 * stretches in sight are animated by the world's clock.
 */
import { Group, type Sprite } from 'three';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import { W } from '../../core/world_record';
import { haloSprite } from '../../drawing/halo';
import { removeLabelled } from '../../drawing/labels';
import { EGG_WORLDS, eggTier } from '../../farm/egg_worlds';
import { trailBanners } from './banners';
import { nestEgg } from './eggs';
import { bringGuard, type GuardView, poseGuard } from './guards';
import { EGG_STRETCH_LEN, EGG_ZB } from './map';
import { sign } from './signs';
import { EGG, type EggNest } from './state';
import { trailTrees } from './trees';

const TIER_SIZE = [0.8, 1.05, 1.45] as const;
/**
 * Takes the place of the tier's size, whichever tier the nest has.
 */
const GIANT = 4.4;

interface NestView {
  egg: Group;
  name: Sprite;
  /** The light and the name of the legendary egg. */
  fx: readonly [light: Sprite, name: Sprite] | null;
}

interface StretchView {
  g: Group;
  nests: readonly NestView[];
  guard: GuardView;
}

/** Built when the hero first comes near enough to see it. */
const views: (StretchView | undefined)[] = EGG_WORLDS.map(() => undefined);

/**
 * A need of 0 means that the stretch is open to all, so no number is shown.
 */
export const speedNeeded = (need: number): string => (need ? `нужна скорость ⚡${need}` : 'для всех');

function buildStretch(w: number): StretchView {
  const { ic, n, need } = EGG_WORLDS[w]!;
  const g = new Group();
  const gate = sign(`${ic} ${n} · ${speedNeeded(need)}`, '#FFE9A8', [0, 6, EGG_ZB[w]! + 3], 14);
  const nests = nestsOf(w).map(nest => {
    const egg = nestEgg(nest);
    egg.position.set(nest.x, 2.6, nest.z);
    const title = `🥚 ${eggTier(w, nest.tier).n}`;
    const name = sign(title, '#FFFFFF', [nest.x, 4.6 + 0.5 * nest.tier, nest.z]);
    g.add(egg, name);
    return { egg, name, fx: null };
  });
  const guard = bringGuard(EGG.guards[w]!);
  g.add(gate, guard.g, trailTrees(w), trailBanners(w));
  return { g, nests, guard };
}

/**
 * Nests are numbered three to a world, so world 2 has 6, 7 and 8. The place within the slice is
 * therefore the tier, by which showNest finds its view.
 */
const nestsOf = (w: number): EggNest[] => EGG.nests.slice(3 * w, 3 * w + 3);

/** Brings a nest in line with what is known of its egg. */
export function showNest(nest: EggNest): void {
  const view = views[nest.w]?.nests[nest.tier];
  // A stretch that isn't built yet needs nothing here: tickStretches calls this for its nests
  // right after building.
  if (!view) return;
  const isLegendary = EGG.lg === nest.k;
  const isGiant = isLegendary && EGG.ex >= 0;
  view.egg.visible = view.name.visible = !nest.taken;
  view.egg.scale.setScalar(isGiant ? GIANT : TIER_SIZE[nest.tier]!);
  // The old light and name go on each call, even if the nest stays legendary. That way repeated
  // calls don't pile them up, and a change to or from a giant gets the right light.
  if (view.fx) {
    const [light, name] = view.fx;
    light.removeFromParent();
    // Taking a sprite out of the scene doesn't free its material in three.js, so that is done by
    // hand.
    light.material.dispose();
    removeLabelled(name);
  }
  view.fx = isLegendary ? legendarySign(nest, isGiant) : null;
  if (view.fx) views[nest.w]!.g.add(...view.fx);
}

function legendarySign({ x, z }: EggNest, isGiant: boolean): [Sprite, Sprite] {
  const light = haloSprite(isGiant ? '#7FE8FF' : '#FFD700', 0.9, isGiant ? 16 : 9);
  light.position.set(x, 3, z);
  return [light, sign('🌟 ЛЕГЕНДАРНОЕ ЯЙЦО', '#FFD700', [x, 7.2, z], 6.4)];
}

/** What lies in the mist is not in the scene. At most one stretch is built in a frame. */
export function tickStretches(): void {
  const reach = W.fog[1];
  let hasBuilt = false;
  for (const [w, start] of EGG_ZB.slice(0, -1).entries()) {
    // The mist's reach is added at both ends. With a reach of 100, stretch 0, which runs from 24
    // to 164, is near while z is between -76 and 264.
    const isNear = P.pos.z > start - reach && P.pos.z < start + EGG_STRETCH_LEN + reach;
    let view = views[w];
    if (!view && isNear && !hasBuilt) {
      view = buildStretch(w);
      views[w] = view;
      hasBuilt = true;
      // Comes after the view is stored, because showNest looks it up there. It catches up with
      // eggs that were taken or marked before the stretch was built.
      nestsOf(w).forEach(showNest);
    }
    if (!view) continue;
    if (!isNear) view.g.removeFromParent();
    else {
      if (!view.g.parent) scene.add(view.g);
      animate(view, w);
    }
  }
}

function animate({ nests, guard }: StretchView, w: number): void {
  poseGuard(guard, EGG.guards[w]!, worldClock);
  for (const [tier, { egg }] of nests.entries()) {
    egg.rotation.y = worldClock;
    // Bobs between 2.45 and 2.75; adding the tier puts the three eggs out of step.
    egg.position.y = 2.6 + 0.15 * Math.sin(2 * worldClock + tier);
  }
}
