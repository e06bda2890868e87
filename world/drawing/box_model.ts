import {
  BoxGeometry,
  type BufferGeometry,
  Color,
  Float32BufferAttribute,
  type Material,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { glowInOwnColor, glowMaterial, makeMaterial } from './materials';

/** A box of a size at a place, in its own colour when the material heeds vertex colours. */
export interface Box {
  size: readonly [width: number, height: number, depth: number];
  at: readonly [x: number, y: number, z: number];
  color?: string;
  /** Turn about x, and about z. */
  tilt?: number;
  roll?: number;
}

/** A box and its mirror image on the other side of the body. */
export function bothSides(box: Box): Box[] {
  const [x, y, z] = box.at;
  return [{ ...box, at: [-x, y, z], roll: -(box.roll ?? 0) }, box];
}

/** Many boxes as one shape, which costs one draw. */
export function boxesGeometry(boxes: readonly Box[]): BufferGeometry {
  return mergeGeometries(
    boxes.map(({ size, at, color = '#FFFFFF', tilt = 0, roll = 0 }) => {
      const box = new BoxGeometry(...size)
        .rotateX(tilt)
        .rotateZ(roll)
        .translate(...at);
      const { r, g, b } = new Color(color);
      const count = box.getAttribute('position').count;
      const colors = Array.from({ length: count }, () => [r, g, b]).flat();
      return box.setAttribute('color', new Float32BufferAttribute(colors, 3));
    }),
  );
}

export function boxesMesh(material: Material, boxes: readonly Box[]): Mesh {
  const mesh = new Mesh(boxesGeometry(boxes), material);
  mesh.castShadow = true;
  return mesh;
}

/** Boxes that keep their colours in every light: eyes, above all. */
export function unlitBoxes(boxes: readonly Box[]): Mesh {
  return boxesMesh(new MeshBasicMaterial({ vertexColors: true, toneMapped: false }), boxes);
}

/** Boxes that take the light of the scene, and may shine in their own colours besides. */
export function litBoxes(boxes: readonly Box[], glow = 0): Mesh {
  const material = makeMaterial('#FFFFFF', { vertexColors: true });
  if (glow) {
    material.emissive.set('#FFFFFF');
    material.emissiveIntensity = glow;
    glowInOwnColor(material);
  }
  return boxesMesh(material, boxes);
}

/**
 * A single box that can be moved or changed by itself; `look` is a ready material, or a colour that may shine.
 * @public
 */
export function addBox(
  parent: Object3D,
  w: number,
  h: number,
  d: number,
  look: string | Material,
  x: number,
  y: number,
  z: number,
  intensity = 0,
): Mesh {
  const material = typeof look === 'string' ? glowMaterial(look, intensity) : look;
  const mesh = new Mesh(new BoxGeometry(w, h, d), material);
  mesh.position.set(x, y, z);
  mesh.castShadow = true;
  parent.add(mesh);
  return mesh;
}
