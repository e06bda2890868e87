import {
  DynamicDrawUsage,
  Group,
  InstancedMesh,
  Matrix4,
  MeshBasicMaterial,
  PointLight,
  TorusGeometry,
} from 'three';
import { buildHero } from '../../characters/hero_model';
import { wearAsOneSkin } from '../../characters/one_skin';
import { camera, GFX, renderer, scene } from '../../core/graphics';
import type { Point } from '../../core/world_record';
import { makeLabelSprite } from '../../drawing/labels';
import { CHASE_BOT_HEROES, CHASE_BOT_NAMES } from './rules';
import { TOTAL } from './state';

/** Over the feet of a catcher: the ring must not hide behind the name. */
const MARK_HEIGHT = 3.2;
const LIGHT_HEIGHT = MARK_HEIGHT - 0.4;
const LIGHT = { intensity: 0.9, range: 6 };
/** Only the nearest catchers shine on what is around them: each light costs every pixel. */
const LIGHTS = 3;

let rings: InstancedMesh<TorusGeometry, MeshBasicMaterial> | null = null;
/** Always there: the renderer builds all its shaders anew when their number changes. */
const lights: PointLight[] = [];
const matrix = new Matrix4();

export function makeMarks(): void {
  rings = new InstancedMesh(
    new TorusGeometry(0.5, 0.08, 8, 28).rotateX(Math.PI / 2),
    new MeshBasicMaterial({ color: '#FF2D2D', toneMapped: false }),
    TOTAL,
  );
  rings.instanceMatrix.setUsage(DynamicDrawUsage);
  rings.frustumCulled = false;
  rings.count = 0;
  scene.add(rings);
  if (GFX === 0) return;
  for (let i = 0; i < LIGHTS; i++) lights.push(new PointLight('#FF3030', 0, LIGHT.range, 0));
  scene.add(...lights);
}

/** Lets the graphics card get ready for bots close by, so that the picture doesn't stop when the first one comes. */
export function prepareBots(): void {
  const all = new Group().add(makeLabelSprite(CHASE_BOT_NAMES[0]!, '#FFE9A8', true));
  for (const id of CHASE_BOT_HEROES) {
    const hero = buildHero(id, {});
    wearAsOneSkin(hero);
    all.add(hero.g);
  }
  renderer.compile(all, camera, scene);
}

/** A red ring floats over each catcher. Called every frame. */
export function markCatchers(feet: readonly Readonly<Point>[]): void {
  if (!rings) return;
  rings.count = Math.min(feet.length, TOTAL);
  const bob = Math.sin(performance.now() / 250) * 0.08;
  for (const [i, { x, y, z }] of feet.entries())
    rings.setMatrixAt(i, matrix.makeTranslation(x, y + MARK_HEIGHT + bob, z));
  rings.instanceMatrix.needsUpdate = true;
  if (lights.length === 0) return;
  const away = ({ x, z }: Readonly<Point>) => Math.hypot(x - camera.position.x, z - camera.position.z);
  const nearest = [...feet].sort((a, b) => away(a) - away(b));
  for (const [i, light] of lights.entries()) {
    const at = nearest[i];
    light.intensity = at ? LIGHT.intensity : 0;
    if (at) light.position.set(at.x, at.y + LIGHT_HEIGHT + bob, at.z);
  }
}
