import { type Intersection, Mesh, type Object3D, Raycaster, Vector3 } from 'three';
import { heroAvatar } from '../../world/characters/own_hero';
import { companionPet } from '../../world/characters/riding/companion';
import { camera, scene } from '../../world/core/graphics';

/** Nearer than this to the lens a thing is cut open. */
const CUT = 0.15;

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

const hits: Intersection[] = [];

function hides(object: Object3D): boolean {
  if (!object.visible || object === heroAvatar.g || object === companionPet?.mesh) return false;
  if (object instanceof Mesh && isSolid(object)) {
    hits.length = 0;
    object.raycast(rays, hits);
    if (hits.some(({ distance }) => distance < rays.far)) return true;
  }
  return object.children.some(hides);
}

function isSolid({ material }: Mesh): boolean {
  const first = Array.isArray(material) ? material[0] : material;
  return first?.visible && !(first.transparent && first.opacity < 0.6) && first.depthWrite;
}

/** Whether the lens stands in a piece of a figure that is drawn. */
export function cutsOpen(figure: Object3D): boolean {
  if (!figure.visible) return false;
  if (figure instanceof Mesh) {
    const { geometry, matrixWorld } = figure;
    if (!geometry.boundingBox) geometry.computeBoundingBox();
    const near = geometry.boundingBox!.clampPoint(figure.worldToLocal(point.copy(camera.position)), point);
    if (near.applyMatrix4(matrixWorld).distanceTo(camera.position) < CUT) return true;
  }
  return figure.children.some(cutsOpen);
}
