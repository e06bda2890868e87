import { BackSide, Fog, type Material, Mesh, type MeshBasicMaterial } from 'three';
import { tickClock } from '../core/clock';
import { camera, renderer, scene } from '../core/graphics';
import { showMsg } from '../core/hud';
import { urlParams } from '../core/params';
import { reportFatal } from '../core/parent';
import { setChunkShadows } from '../voxel/chunk_mesher';
import { worldFrame } from './frame';

/** The first frames still load; the mean of the rest decides. */
const FIRST_MEASURED = 31;
const LAST_MEASURED = 240;
const SLOW_FRAME = 0.034;
/** Milliseconds. */
const RESTORE_TIME = 4000;

/** The device was too slow for the full picture. It stays so for the visit. */
export let lowQ = false;
let frames = 0;
let measured = 0;

let width = 0;
let height = 0;

/** The page's one loop. It never stops: a pause only changes what the world does. */
export function frameLoop(now: number): void {
  if (!fits()) fitViewport();
  const dt = tickClock(now);
  autoLowQuality(dt);
  try {
    worldFrame(dt);
    renderer.render(scene, camera);
  } finally {
    // A fault in one feature must not stop the world.
    requestAnimationFrame(frameLoop);
  }
}

/** The device may take the picture away and give it back. When it does not, the main page offers another try. */
export function guardContext(): void {
  let waiting = 0;
  renderer.domElement.addEventListener('webglcontextlost', () => {
    waiting = window.setTimeout(reportFatal, RESTORE_TIME, 'WEBGL: context lost');
  });
  renderer.domElement.addEventListener('webglcontextrestored', () => clearTimeout(waiting));
  // Browsers keep only a few contexts: a visit that ends gives its own back at once.
  addEventListener('pagehide', ({ persisted }) => {
    if (!persisted) renderer.forceContextLoss();
  });
}

export function startViewport(): void {
  addEventListener('resize', fitViewport);
  // Some phones tell their new size late, or not at all.
  addEventListener('orientationchange', () => {
    setTimeout(fitViewport, 150);
    setTimeout(fitViewport, 700);
  });
  visualViewport?.addEventListener('resize', fitViewport);
  fitViewport();
}

function fits(): boolean {
  const { style } = renderer.domElement;
  return (
    width === innerWidth &&
    height === innerHeight &&
    style.width === `${width}px` &&
    style.height === `${height}px`
  );
}

/** A hidden frame has no size and keeps its last one. */
function fitViewport(): void {
  if (innerWidth === 0 || innerHeight === 0) return;
  width = innerWidth;
  height = innerHeight;
  renderer.setSize(width, height);
  camera.aspect = width / height;
  camera.updateProjectionMatrix();
}

/** Measures the first seconds of a visit. An explicit graphics level is the child's or parent's own choice. */
export function autoLowQuality(dt: number): void {
  const chosen = urlParams.get('gfx') || 'auto';
  if (lowQ || frames >= LAST_MEASURED || chosen !== 'auto') return;
  frames++;
  if (frames >= FIRST_MEASURED) measured += dt;
  if (frames === LAST_MEASURED && measured / (LAST_MEASURED - FIRST_MEASURED + 1) > SLOW_FRAME)
    lowerQuality();
}

function lowerQuality(): void {
  lowQ = true;
  setChunkShadows(false);
  renderer.shadowMap.enabled = false;
  renderer.setPixelRatio(1);
  if (scene.fog instanceof Fog) scene.fog.far = Math.min(scene.fog.far, 70);
  camera.far = 120;
  camera.updateProjectionMatrix();
  scene.traverse(node => {
    if (!(node instanceof Mesh)) return;
    node.castShadow = false;
    const materials: Material[] = Array.isArray(node.material) ? node.material : [node.material];
    for (const material of materials) material.needsUpdate = true;
    if (node.userData['outline'] && (node.material as MeshBasicMaterial).side === BackSide)
      node.visible = false;
  });
  showMsg('Включён облегчённый режим для этого устройства.', 3);
}
