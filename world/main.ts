import { buildHero } from './characters/hero_model';
import { loadRig } from './characters/load_rig';
import { heroAvatar, setHeroAvatar } from './characters/own_hero';
import { showExports } from './core/exports';
import { chooseGraphicsLevel, createRenderer, createScene, renderer } from './core/graphics';
import { readPageParameters, urlParams, zone } from './core/params';
import { findParent, parentWin, postToParent, reportErrors, reportFatal } from './core/parent';
import { setPaused } from './core/pause';
import { placeAt } from './core/player';
import { connectQuestions } from './core/questions';
import { startSound } from './core/sfx';
import { startIsland } from './island/island';
import { questionDone } from './runtime/answers';
import { startButtons, startGameBoxes } from './runtime/buttons';
import { placeCamera } from './runtime/camera';
import { publishRuntime } from './runtime/exports';
import { startKeys } from './runtime/keys';
import { listenToParent } from './runtime/listener';
import { frameLoop, guardContext, startViewport } from './runtime/loop';
import { startPointer } from './runtime/pointer';
import { startTouch } from './runtime/touch';
import { rebuildDirtyChunks } from './voxel/chunk_mesher';
import { loadLabelFont } from './voxel/labels';
import { dressScene } from './voxel/scene_dressing';
import { generateZone } from './voxel/zones/zone_generators';

/** Small fingers pinch and tap twice; neither may zoom the page away. */
function guardZoom(): void {
  for (const gesture of ['gesturestart', 'dblclick'])
    document.addEventListener(gesture, event => event.preventDefault(), { passive: false });
}

/** A long press is a held button here, never a menu. */
function guardLongPress(): void {
  if (matchMedia('(pointer: coarse)').matches)
    document.addEventListener('contextmenu', event => event.preventDefault());
}

function startGraphics(): void {
  chooseGraphicsLevel(urlParams.get('gfx'));
  postToParent({ t: 'gpu', ...createRenderer() });
  document.body.prepend(renderer.domElement);
  createScene();
}

/** A bunny stands in until the main page tells who plays. */
function startHero(): void {
  placeAt();
  setHeroAvatar(buildHero('bunny'));
  const { g } = heroAvatar;
  g.visible = false;
  setTimeout(() => {
    g.visible = true;
  }, 6000);
}

/**
 * One visit of one zone, in one run: the main page's first message finds everything in place. Each step may use
 * all steps above it; a new feature takes its place among them.
 */
function start(): void {
  guardLongPress();
  readPageParameters(location.search);

  generateZone(zone);
  startGraphics();
  dressScene(zone);
  // Here: furniture, creatures, mounts, sky island, sea, preparation room, nursery.
  startSound();
  // Here: music, the guide; car football, arena, training hall, laser tag.
  startHero();
  startKeys();
  startPointer();
  startTouch();
  startButtons();
  // Here: the connection to others, plots and queues; park and race park; scattered decorations.
  if (zone === 'island') startIsland();
  // Here: the scenes of sky island, preparation room, sea and nursery.
  listenToParent();
  postToParent({ t: 'ready', zone });
  // Here: camp, island life, the mini-games with the mode of the zone, hand tools.
  guardContext();
  startViewport();
  placeCamera(1);
  rebuildDirtyChunks();
  frameLoop(performance.now());
  if (!parentWin) setPaused(false);
  publishRuntime();
  showExports();
  startGameBoxes();
}

guardZoom();
findParent();
reportErrors();
connectQuestions(questionDone);
try {
  await Promise.all([loadLabelFont(), loadRig()]);
  start();
} catch (failure) {
  // A world that stands half-built must say so: the main page offers another try.
  reportFatal(String((failure as Error).message || failure));
  throw failure;
}
