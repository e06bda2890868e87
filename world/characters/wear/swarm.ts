import {
  type BufferGeometry,
  Color,
  InstancedMesh,
  MeshBasicMaterial,
  Object3D,
  Sphere,
  type Vector3,
} from 'three';
import type { Fitting } from '../avatar_parts';
import type { BoneName } from '../bones';

const GLOW = { transparent: true, opacity: 0.96, depthWrite: false };

/** Sets place, turn and size of one piece, in the frame the clothes are cut in. */
type PlacePiece = (piece: Object3D, index: number) => void;

/**
 * Many small unlit pieces of one shape that move each on its own and are drawn at once. `reach` is how far they get
 * from `middle`. Call the returned function in every frame.
 */
export function addSwarm(
  fit: Fitting,
  bone: BoneName,
  geometry: BufferGeometry,
  colors: readonly string[],
  { glowing, middle, reach }: { glowing: boolean; middle: Vector3; reach: number },
): (place: PlacePiece) => void {
  const swarm = new InstancedMesh(
    geometry,
    new MeshBasicMaterial({ toneMapped: false, ...(glowing && GLOW) }),
    colors.length,
  );
  const color = new Color();
  colors.forEach((name, i) => {
    swarm.setColorAt(i, color.set(name));
  });
  swarm.boundingSphere = new Sphere(middle.clone(), reach);
  fit.group.add(swarm);
  fit.attach(bone, swarm);
  const piece = new Object3D();
  return place => {
    for (let i = 0; i < colors.length; i++) {
      place(piece, i);
      piece.updateMatrix();
      swarm.setMatrixAt(i, piece.matrix);
    }
    swarm.instanceMatrix.needsUpdate = true;
  };
}
