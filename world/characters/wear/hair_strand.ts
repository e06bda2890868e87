import { CatmullRomCurve3, type Mesh, type Object3D, TubeGeometry, Vector3 } from 'three';
import { type Point, sharedGeometry } from '../shapes';
import { addBlob, addMesh } from '../toon';

const RINGS = 12;
const CORNERS = 9;

/** How thick a strand is at a share of its length: it runs out in a point, or carries a bead at its end. */
function thicknessAt(share: number, beaded: boolean): number {
  if (beaded) return (1 - 0.3 * share) * (share === 1 ? 0.72 : 1);
  return (1 - share) ** 0.7 * (0.82 + 0.3 * Math.sin(2.4 * share));
}

function strandGeometry(points: readonly Point[], thickness: number, beaded: boolean): TubeGeometry {
  const curve = new CatmullRomCurve3(points.map(point => new Vector3(...point)));
  const tube = new TubeGeometry(curve, RINGS, thickness, CORNERS, false);
  const positions = tube.getAttribute('position');
  const vertex = new Vector3();
  for (let ring = 0; ring <= RINGS; ring++) {
    const share = ring / RINGS;
    const middle = curve.getPointAt(share);
    for (let i = ring * (CORNERS + 1); i < (ring + 1) * (CORNERS + 1); i++) {
      vertex.fromBufferAttribute(positions, i).sub(middle).multiplyScalar(thicknessAt(share, beaded));
      positions.setXYZ(i, vertex.x + middle.x, vertex.y + middle.y, vertex.z + middle.z);
    }
  }
  tube.computeVertexNormals();
  closeSeam(tube);
  return tube;
}

/** The first and last vertex of a ring are one corner: without a common normal the outline would gape there. */
function closeSeam(tube: TubeGeometry): void {
  const normals = tube.getAttribute('normal');
  const normal = new Vector3();
  const other = new Vector3();
  for (let first = 0; first < normals.count; first += CORNERS + 1) {
    const last = first + CORNERS;
    normal.fromBufferAttribute(normals, first).add(other.fromBufferAttribute(normals, last)).normalize();
    normals.setXYZ(first, normal.x, normal.y, normal.z);
    normals.setXYZ(last, normal.x, normal.y, normal.z);
  }
}

/** A lock of hair through three points. `bead` is true for a bead in the strand's colour, or the bead's colour. */
export function hairStrand(
  parent: Object3D,
  color: string,
  points: readonly [Point, Point, Point],
  thickness: number,
  bead: boolean | string = false,
): Mesh {
  const beaded = bead !== false;
  const geometry = sharedGeometry(`strand ${points.join(';')} ${thickness} ${beaded}`, () =>
    strandGeometry(points, thickness, beaded),
  );
  if (beaded) {
    const [x, y, z] = points[2];
    addBlob(parent, bead === true ? color : bead, x, y - 0.005, z, 0.8 * thickness);
  }
  return addMesh(parent, geometry, color);
}
