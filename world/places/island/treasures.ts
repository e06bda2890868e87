/*
 * Sets up the island's garden, containers and lights at the start, and separately marks containers
 * as already opened and refreshes their lids.
 */
import { PointLight } from 'three';
import { showContainers, showLids } from '../../backpack/containers';
import { openGarden } from '../../backpack/gathering';
import { C3 } from '../../backpack/record';
import { scene } from '../../core/graphics';
import { W } from '../../core/world_record';

/** Puts up what the island hides and lets grow. */
export function startTreasures(): void {
  openGarden({
    kind: 'isl',
    regrows: 90,
    sparks: '#E0503C',
    picked: ['+2 ягоды 🍓 (5 фруктов сова меняет на медаль)', 2],
  });
  showContainers();
  // A world record without lights simply adds none.
  for (const [x, y, z, color, intensity, range] of W.lights ?? []) {
    const light = new PointLight(color, intensity, range);
    light.position.set(x, y, z);
    scene.add(light);
  }
}

/** Containers that were opened today stay open. */
export function restoreTreasures(ids: readonly string[]): void {
  // Every id is recorded before the lids are refreshed, once for all.
  for (const id of ids) C3.opened.add(id);
  showLids();
}
