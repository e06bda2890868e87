import {
  camera,
  chooseGraphicsLevel,
  createRenderer,
  createScene,
  renderer,
  scene,
  sunLight,
} from '../world/core/graphics';
import { urlParams as params, readPageParameters, zone } from '../world/core/params';
import { openPlace } from '../world/core/place';
import { W } from '../world/core/world_record';
import { loadLabelFont } from '../world/drawing/labels';
import { buildGround, loadPlace } from '../world/places/places';
import { dressScene, loadNature, tickScenery } from '../world/runtime/scene';
import { rebuildDirtyChunks } from '../world/voxel/chunk_mesher';

/**
 * Shows a zone from any point, for those who build it:
 * zone_viewer.html?zone=winter&gfx=2&from=56,20,90&to=56,4,40
 * Without points it looks over the spawn point. Drag to turn, W A S D Q E to fly.
 */
const marks: [step: string, at: number][] = [];
const mark = (step: string) => marks.push([step, performance.now()]);

readPageParameters(location.search);
chooseGraphicsLevel(params.get('gfx'));
const visited = await loadPlace(zone);
const growNature = await loadNature(visited, zone);
await loadLabelFont();
mark('start');
openPlace(visited);
buildGround(visited);
mark('blocks');
createRenderer();
createScene();
document.body.append(renderer.domElement);
mark('renderer');
dressScene(zone, growNature);
mark('dressing');
rebuildDirtyChunks();
mark('chunks');

const { x, y, z } = W.spawn;
camera.position.set(...point('from', [x, y + 5, z + 12]));
camera.lookAt(...point('to', [x, y + 1, z]));
camera.rotation.reorder('YXZ');
fitWindow();
addEventListener('resize', fitWindow);

const keys = new Set<string>();
addEventListener('keydown', event => keys.add(event.code));
addEventListener('keyup', event => keys.delete(event.code));
addEventListener('pointermove', event => {
  if (event.buttons === 0) return;
  camera.rotation.y -= event.movementX * 0.004;
  camera.rotation.x -= event.movementY * 0.004;
});

let last = performance.now();
renderer.setAnimationLoop(now => {
  const dt = Math.min(0.05, (now - last) / 1000);
  last = now;
  const way = (plus: string, minus: string) => (Number(keys.has(plus)) - Number(keys.has(minus))) * dt * 20;
  camera.translateX(way('KeyD', 'KeyA'));
  camera.translateY(way('KeyE', 'KeyQ'));
  camera.translateZ(way('KeyS', 'KeyW'));
  draw(dt);
});
draw(0);
mark('first frame');
console.info(
  marks.map(([step, at], i) => `${step} ${Math.round(at - (marks[i - 1]?.[1] ?? at))} ms`).join(', '),
  `| ${renderer.info.render.calls} draws, ${renderer.info.render.triangles} triangles`,
);

function draw(dt: number): void {
  tickScenery(dt);
  // The shadows reach as far as they do around a player.
  const ahead = camera.getWorldDirection(sunLight.target.position).multiplyScalar(12).add(camera.position);
  sunLight.position.copy(ahead).add({ x: 30, y: 50, z: 20 });
  renderer.render(scene, camera);
}

function fitWindow(): void {
  renderer.setSize(innerWidth, innerHeight);
  camera.aspect = innerWidth / innerHeight;
  camera.updateProjectionMatrix();
}

function point(name: string, fallback: [number, number, number]): [number, number, number] {
  const numbers = params.get(name)?.split(',').map(Number) ?? [];
  return numbers.length === 3 ? (numbers as [number, number, number]) : fallback;
}
