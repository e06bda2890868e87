import { BoxGeometry, Group, Mesh, MeshBasicMaterial } from 'three';
import { camera, renderer, scene } from '../../core/graphics';
import { effectMesh } from './effects';
import { ENEMY_IDS } from './enemies';
import { buildEnemyMesh } from './enemy_figures';

/** Lets the graphics card get ready for all that will come, so that nothing stops when it does. */
export function prepareLooks(): void {
  const shape = new BoxGeometry();
  const all = new Group().add(
    ...ENEMY_IDS.map(k => buildEnemyMesh({ k, d: 0 }).group),
    effectMesh(shape, '#FFFFFF'),
    // What shots leave behind.
    new Mesh(shape, new MeshBasicMaterial()),
  );
  renderer.compile(all, camera, scene);
}
