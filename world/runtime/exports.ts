import { ZONE_IDS, zoneFacts } from '../../common/zones';
import { kitchenMenu } from '../backpack/kitchen';
import { eatFood, invAdd } from '../backpack/panel';
import { C3 } from '../backpack/record';
import { inMyPlot, PLOT, plotOrigin } from '../building/plots';
import { buildPet } from '../characters/creatures/build_pet';
import { PET3D } from '../characters/creatures/pet3d';
import { buildHero } from '../characters/hero_model';
import { kidUpdate } from '../characters/motion';
import { heroAvatar } from '../characters/own_hero';
import { heroReach } from '../characters/reach';
import { companionPet } from '../characters/riding/companion';
import { MOUNT } from '../characters/riding/mount';
import { mountToggle } from '../characters/riding/riding';
import { SND } from '../core/audio';
import { solid } from '../core/blocks';
import { DYN, hitDyn } from '../core/collisions';
import { publish, withMore } from '../core/exports';
import { camera, GFX, glContext, renderer, scene } from '../core/graphics';
import { closeMenu, menuFor } from '../core/list_menu';
import { hasPerk, ME } from '../core/me';
import { WNET } from '../core/net';
import { setCam } from '../core/orbit';
import { zone } from '../core/params';
import { paused } from '../core/pause';
import { place } from '../core/place';
import { P } from '../core/player';
import { SYN } from '../core/recipes';
import { sfx } from '../core/sfx';
import { act, setAct } from '../core/target';
import { W } from '../core/world_record';
import { TRAIL } from '../drawing/sparkles';
import { crystals } from '../finds/crystal_model';
import { GUIDE } from '../guide/arrow';
import { currentGoals } from '../guide/goals';
import { guideOpen, guideTexts, isGuided } from '../guide/guide';
import { lodSet } from '../net/figures';
import { hear } from '../net/hears';
import { magicHat } from '../net/magic_hat';
import { portalMenu } from '../net/portal_menu';
import { pubQueue, QUEUE } from '../net/team_queue';
import { labels, owners, plotGo } from '../net/village';
import { MOODS } from '../sound/moods';
import { musSet } from '../sound/music';
import { drawWorld } from '../view/view';
import { run } from './loop';
import { lowQ } from './low_quality';

export const runtimeMembers = () => ({
  P,
  W: Object.assign(W, place.layout?.()),
  DYN,
  TRAIL,
  zone,
  solid,
  crystals,
  scene,
  act,
  doAct: act,
  setAct,
  setCam,
  closeMenu,
  hasPerk,
  SND,
  SYN,
  sfx,
  MOODS,
  musSet,
  GUIDE: withMore(GUIDE, {
    get arrow() {
      return document.getElementById('guidearrow');
    },
    get built() {
      return this.arrow !== null;
    },
  }),
  GUIDE_DEF: guideDefinitions(),
  guideOpen,
  buildHero,
  buildPet,
  PET3D,
  kidUpdate,
  heroReach,
  get hero() {
    return heroAvatar;
  },
  NET: WNET,
  hear,
  PLOT: withMore(PLOT, {
    get owners() {
      return Object.fromEntries(owners);
    },
    get labels() {
      return Object.fromEntries(labels);
    },
  }),
  QUEUE,
  inMyPlot,
  plotOrigin,
  plotGo,
  pubQueue,
  magicHat,
  portalMenu,
  C3: withMore(C3, {
    get menuFor() {
      return menuFor;
    },
  }),
  invAdd,
  eatFood,
  kitchenMenu,
  lodSet,
  MOUNT,
  mountToggle,
  get comp() {
    return companionPet;
  },
  get ME() {
    return ME;
  },
  get paused() {
    return paused;
  },
  get hitDyn() {
    return hitDyn;
  },
  getRenderer: () => renderer,
  getCamera: () => camera,
  get gfx() {
    return { GFX, lowQ, shadows: renderer.shadowMap.enabled };
  },
  bench,
  run,
});

export const publishRuntime = (): void => publish(runtimeMembers());

/** The texts, a promise, are loaded when they are asked for. Only the place of this visit knows its goals. */
const guideDefinitions = () =>
  Object.fromEntries(
    ZONE_IDS.filter(isGuided).map(id => [
      id,
      {
        t: zoneFacts(id).title,
        get steps() {
          return guideTexts().then(texts => texts[id]);
        },
        goals: () => (id === zone ? currentGoals() : []),
      },
    ]),
  );

/** Mean milliseconds of a drawing, by drawing the scene so many times back to back. */
function bench(times: number): number {
  const start = performance.now();
  for (let i = 0; i < times; i++) drawWorld();
  // Reading a pixel waits for the graphics device.
  glContext.readPixels(0, 0, 1, 1, glContext.RGBA, glContext.UNSIGNED_BYTE, new Uint8Array(4));
  return Math.round(((performance.now() - start) / times) * 100) / 100;
}
