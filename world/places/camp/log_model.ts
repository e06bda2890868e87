/*
 * Supplies the logs. The first call builds one, and every call returns a copy with its own
 * position but shared shape and material, so a change to those shows on all.
 */
import { Color, CylinderGeometry, Float32BufferAttribute, Mesh } from 'three';
import { makeMaterial } from '../../drawing/materials';

const BARK = new Color('#8B5A2B');
const CUT = new Color('#E7B77C');

/** Bark and cut ends in one shape, lying along x. */
function logGeometry(): CylinderGeometry {
  const log = new CylinderGeometry(0.22, 0.22, 1.1, 8);
  const normals = log.getAttribute('normal');
  // The cylinder still stands upright here, so normals along y mark the cut ends; colouring must
  // come before the turn.
  const colors = Array.from({ length: normals.count }, (_, i) =>
    (Math.abs(normals.getY(i)) > 0.9 ? CUT : BARK).toArray(),
  );
  log.setAttribute('color', new Float32BufferAttribute(colors.flat(), 3));
  return log.rotateZ(Math.PI / 2);
}

let whole: Mesh | null = null;

export function logMesh(): Mesh {
  if (!whole) {
    whole = new Mesh(logGeometry(), makeMaterial('#FFFFFF', { vertexColors: true }));
    whole.castShadow = true;
  }
  return whole.clone();
}
