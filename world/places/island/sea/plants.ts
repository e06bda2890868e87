import { DoubleSide, InstancedMesh, Object3D, PlaneGeometry } from 'three';
import { seededRandom } from '../../../../common/random';
import { solid } from '../../../core/blocks';
import { makeMaterial, waterTime } from '../../../drawing/materials';
import { SEA_CENTER, SEA_FLOOR_Y } from '../ground/side_layout';

const TUFTS = 90;
const BLADES = 4;

/** Seaweed on the open sand, which sways with the water. */
export function makeSeaweed(): InstancedMesh {
  const [cx, cz] = SEA_CENTER;
  const draw = seededRandom(31);
  const weed = new InstancedMesh(bladeShape(), swaying(), TUFTS * BLADES);
  const pose = new Object3D();
  let grown = 0;
  for (let tuft = 0; tuft < TUFTS; tuft++) {
    const angle = 2 * Math.PI * draw();
    const away = 12 + 21 * Math.sqrt(draw());
    const x = Math.round(cx + away * Math.cos(angle));
    const z = Math.round(cz + away * Math.sin(angle));
    const isOpen = solid.kindAt(x, SEA_FLOOR_Y, z) === 'sand' && !solid.hasAt(x, SEA_FLOOR_Y + 1, z);
    for (let blade = 0; blade < BLADES && isOpen; blade++) {
      pose.position.set(x + 0.7 * draw() - 0.35, SEA_FLOOR_Y + 0.5, z + 0.7 * draw() - 0.35);
      pose.rotation.y = Math.PI * draw();
      pose.scale.set(1, 0.6 + 1.2 * draw(), 1);
      pose.updateMatrix();
      weed.setMatrixAt(grown++, pose.matrix);
    }
  }
  weed.count = grown;
  weed.frustumCulled = false;
  return weed;
}

/** Two units high, and thin at the top. */
function bladeShape(): PlaneGeometry {
  const blade = new PlaneGeometry(0.34, 2, 1, 6).translate(0, 1, 0);
  const at = blade.getAttribute('position');
  for (let i = 0; i < at.count; i++) at.setX(i, at.getX(i) * (1 - 0.42 * at.getY(i)));
  return blade;
}

function swaying() {
  const material = makeMaterial('#3FBF7F', { side: DoubleSide, emissive: '#1E6B4A', emissiveIntensity: 0.5 });
  material.onBeforeCompile = shader => {
    shader.uniforms.waterTime = waterTime;
    shader.vertexShader = `uniform float waterTime;\n${shader.vertexShader}`.replace(
      '#include <begin_vertex>',
      `vec3 transformed = position;
      vec2 root = instanceMatrix[3].xz;
      transformed.xz += 0.12 * position.y * position.y * sin(1.3 * waterTime + root + 0.8 * position.y);`,
    );
  };
  return material;
}
