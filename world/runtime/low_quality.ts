import { BackSide, Fog, type Material, Mesh, type MeshBasicMaterial } from 'three';
import { camera, renderer, scene } from '../core/graphics';
import { showMsg } from '../core/hud';
import { urlParams } from '../core/params';
import { W } from '../core/world_record';
import { setChunkShadows } from '../voxel/chunk_mesher';

/** The first frames still load; the mean of the rest decides. */
const FIRST_MEASURED = 31;
const LAST_MEASURED = 240;
const SLOW_FRAME = 0.034;

/** Where the mist begins and ends at most. Were it to begin behind its end, it would swallow everything. */
const NEAR = 40;
const FAR = 70;

/** The device was too slow for the full picture. It stays so for the visit. */
export let lowQ = false;
let frames = 0;
let measured = 0;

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
  // Who changes the mist for a while goes by the zone's own.
  W.fog = [Math.min(W.fog[0], NEAR), Math.min(W.fog[1], FAR)];
  if (scene.fog instanceof Fog) {
    scene.fog.near = Math.min(scene.fog.near, NEAR);
    scene.fog.far = Math.min(scene.fog.far, FAR);
  }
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
