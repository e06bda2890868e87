import { type Intersection, Mesh, type Object3D, Raycaster, Vector3 } from 'three';
import { heroAvatar } from '../../world/characters/own_hero';
import { companionPet } from '../../world/characters/riding/companion';
import { camera, scene } from '../../world/core/graphics';
import { P } from '../../world/core/player';
import { isCleared } from '../../world/drawing/shaft';

const HEIGHTS = [1.4, 0.8];
/** Nearer than this to its head the child looks through the hero's eyes. */
const EYES = 0.5;
/** Nearer than this a hero is not seen either: its back fills the picture. */
const TOO_NEAR = 2;

const rays = new Raycaster();
const point = new Vector3();

/** Whether a child would see that point: it lies in the picture, and nothing stands before it. */
export function seesPoint(x: number, y: number, z: number): boolean {
  point.set(x, y, z).project(camera);
  if (Math.abs(point.x) > 1 || Math.abs(point.y) > 1 || point.z > 1) return false;
  point.set(x, y, z).sub(camera.position);
  rays.far = point.length() - 0.4;
  if (rays.far <= 0) return true;
  rays.near = camera.near;
  rays.camera = camera;
  rays.set(camera.position, point.normalize());
  return !scene.children.some(child => hides(child));
}

export function seesHero(): boolean {
  camera.updateMatrixWorld();
  const { x, y, z } = P.pos;
  const distance = camera.position.distanceTo(point.set(x, y + HEIGHTS[0]!, z));
  if (distance < TOO_NEAR) return distance < EYES;
  return HEIGHTS.some(height => seesPoint(x, y + height, z));
}

const hits: Intersection[] = [];

function hides(object: Object3D): boolean {
  if (!object.visible || object === heroAvatar.g || object === companionPet?.mesh) return false;
  if (object instanceof Mesh && isSolid(object)) {
    hits.length = 0;
    object.raycast(rays, hits);
    if (
      hits.some(({ distance, point }) => distance < rays.far && !isCleared(camera, point, isScenery(object)))
    )
      return true;
  }
  return object.children.some(hides);
}

function isScenery({ material }: Mesh): boolean {
  const { type, defines } = Array.isArray(material) ? material[0]! : material;
  return /Lambert|Phong/.test(type) && defines?.['FIGURE'] === undefined;
}

function isSolid({ material }: Mesh): boolean {
  const first = Array.isArray(material) ? material[0] : material;
  return first?.visible && !(first.transparent && first.opacity < 0.6) && first.depthWrite;
}
