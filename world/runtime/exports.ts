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
import { solid } from '../core/blocks';
import { DYN, hitDyn } from '../core/collisions';
import { publish } from '../core/exports';
import { camera, GFX, glContext, renderer, scene } from '../core/graphics';
import { hasPerk, ME } from '../core/me';
import { WNET } from '../core/net';
import { setCam } from '../core/orbit';
import { zone } from '../core/params';
import { paused } from '../core/pause';
import { P } from '../core/player';
import { act, setAct } from '../core/target';
import { W } from '../core/world_record';
import { TRAIL } from '../drawing/sparkles';
import { crystals } from '../finds/crystal_model';
import { lodSet } from '../net/figures';
import { hear } from '../net/hears';
import { magicHat } from '../net/magic_hat';
import { pubQueue, QUEUE } from '../net/team_queue';
import { plotGo } from '../net/village';
import { run } from './loop';
import { lowQ } from './low_quality';

export function publishRuntime(): void {
  publish({
    P,
    W,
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
    hasPerk,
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
    PLOT,
    QUEUE,
    inMyPlot,
    plotOrigin,
    plotGo,
    pubQueue,
    magicHat,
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
}

/** Mean milliseconds of a drawing, by drawing the scene so many times back to back. */
function bench(times: number): number {
  const start = performance.now();
  for (let i = 0; i < times; i++) renderer.render(scene, camera);
  // Reading a pixel waits for the graphics device.
  glContext.readPixels(0, 0, 1, 1, glContext.RGBA, glContext.UNSIGNED_BYTE, new Uint8Array(4));
  return Math.round(((performance.now() - start) / times) * 100) / 100;
}
