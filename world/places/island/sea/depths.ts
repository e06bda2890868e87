import {
  BackSide,
  CircleGeometry,
  Group,
  Mesh,
  MeshBasicMaterial,
  SphereGeometry,
  TorusGeometry,
} from 'three';
import { camera } from '../../../core/graphics';
import { makeLabelSprite } from '../../../drawing/labels';
import { waterTime } from '../../../drawing/materials';
import { SEA_CENTER, SEA_FLOOR_Y, SEA_RADIUS } from '../ground/side_layout';
import { lightColumn } from '../side_areas/light_column';
import { SEA_CEILING_Y, SEA_FOG_COLOR } from './layout';

const [CX, CZ] = SEA_CENTER;

/** The blue all around. It goes with the eye, so that nobody ever swims out of it. */
const dome = new Mesh(
  new SphereGeometry(SEA_RADIUS + 14, 24, 12).scale(1, 0.8, 1),
  new MeshBasicMaterial({
    color: SEA_FOG_COLOR,
    side: BackSide,
    fog: false,
    depthWrite: false,
    toneMapped: false,
  }),
);
// Over the sky, under all else.
dome.renderOrder = -9;
dome.frustumCulled = false;

/** Water without end, light from above, and the way up. */
export function makeDepths(): Group {
  const light = lightColumn({
    color: '#CFF5FF',
    opacity: 0.22,
    top: 3.4,
    bottom: 3.4,
    height: SEA_CEILING_Y - SEA_FLOOR_Y,
  });
  light.position.set(CX, (SEA_CEILING_Y + SEA_FLOOR_Y) / 2, CZ);
  const exit = new Mesh(
    new TorusGeometry(4, 0.2, 8, 40).rotateX(Math.PI / 2),
    new MeshBasicMaterial({ color: '#FFFFFF', transparent: true, opacity: 0.85 }),
  );
  exit.position.set(CX, SEA_CEILING_Y - 1.5, CZ);
  const label = makeLabelSprite('☀️ Наверх — вплыви в луч');
  label.position.set(CX, SEA_CEILING_Y + 1.5, CZ);
  return new Group().add(dome, makeSurface(), light, exit, label);
}

export function tickDepths(): void {
  dome.position.copy(camera.position);
}

/** The sea's surface from below, where the sun plays. It also hides the island. */
function makeSurface(): Mesh {
  const material = new MeshBasicMaterial({ color: '#6FD0F2', toneMapped: false });
  material.onBeforeCompile = shader => {
    shader.uniforms.waterTime = waterTime;
    shader.vertexShader = `varying vec2 place;\n${shader.vertexShader}`.replace(
      '#include <begin_vertex>',
      '#include <begin_vertex>\nplace = position.xz;',
    );
    shader.fragmentShader = `uniform float waterTime;\nvarying vec2 place;\n${shader.fragmentShader}`.replace(
      '#include <map_fragment>',
      `vec2 at = 0.5 * place + 0.8 * sin(0.6 * place.yx + 0.7 * waterTime);
        float ripple = sin(at.x + waterTime) * sin(1.3 * at.y - 0.8 * waterTime);
        diffuseColor.rgb += 0.5 * pow(1.0 - abs(ripple), 6.0);`,
    );
  };
  const surface = new Mesh(new CircleGeometry(130, 40).rotateX(Math.PI / 2), material);
  surface.position.set(CX, SEA_CEILING_Y, CZ);
  return surface;
}
