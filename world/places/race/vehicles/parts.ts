import {
  BoxGeometry,
  type BufferGeometry,
  ConeGeometry,
  CylinderGeometry,
  Mesh,
  SphereGeometry,
  TorusGeometry,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { glowInOwnColor, makeMaterial } from '../../../drawing/materials';
import { piece } from '../../../drawing/painted';

type Place = readonly [x: number, y: number, z: number];

const material = makeMaterial('#FFFFFF', { vertexColors: true });
const shining = makeMaterial('#FFFFFF', { vertexColors: true, emissive: '#FFFFFF', emissiveIntensity: 0.45 });
glowInOwnColor(shining);

/** Collects coloured shapes and joins them into one mesh, or two where some shine: a vehicle costs few draws. */
export class Parts {
  readonly #dull: BufferGeometry[] = [];
  readonly #shiny: BufferGeometry[] = [];

  /** What is added to `glowing` shines in its colour. */
  constructor(readonly glowing: ReadonlySet<string> = new Set()) {}

  add(shape: BufferGeometry, color: string, at: Place): void {
    (this.glowing.has(color) ? this.#shiny : this.#dull).push(piece(shape, color, { at }));
  }

  /** Leaning back by `tilt`. */
  box(size: Place, color: string, at: Place, tilt = 0): void {
    this.add(new BoxGeometry(...size).rotateX(tilt), color, at);
  }

  /** Lying along z, from the wide end to the narrow one in front. */
  nose(radius: number, length: number, color: string, at: Place, flat = 1): void {
    this.add(new ConeGeometry(radius, length, 12).rotateX(Math.PI / 2).scale(1, flat, 1), color, at);
  }

  pipe(radius: number, length: number, color: string, at: Place, along: 'x' | 'y' | 'z' = 'z'): void {
    const pipe = new CylinderGeometry(radius, radius, length, 10);
    if (along === 'x') pipe.rotateZ(Math.PI / 2);
    if (along === 'z') pipe.rotateX(Math.PI / 2);
    this.add(pipe, color, at);
  }

  ball(radius: number, color: string, at: Place): void {
    this.add(new SphereGeometry(radius, 10, 8), color, at);
  }

  /** Standing upright, as a wheel does. */
  ring(radius: number, thickness: number, color: string, at: Place, tilt = 0): void {
    this.add(new TorusGeometry(radius, thickness, 8, 18).rotateX(tilt), color, at);
  }

  meshes(): Mesh[] {
    const groups = [
      [this.#dull, material],
      [this.#shiny, shining],
    ] as const;
    return groups
      .filter(([shapes]) => shapes.length > 0)
      .map(([shapes, look]) => {
        const mesh = new Mesh(mergeGeometries([...shapes]), look);
        mesh.castShadow = true;
        return mesh;
      });
  }
}
