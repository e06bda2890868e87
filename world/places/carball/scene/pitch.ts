import { CylinderGeometry, Group, Mesh, SphereGeometry, type Sprite, TorusGeometry, Vector3 } from 'three';
import { scene } from '../../../core/graphics';
import { haloSprite } from '../../../drawing/halo';
import { glowMaterial, makeMaterial } from '../../../drawing/materials';
import { paintTexture } from '../../../drawing/painted_texture';
import { CARBALL_FIELD } from '../layout';
import { STEP } from '../match';
import { CB_BALL_RADIUS, type Match, shownBall } from '../state';

const PENTAGONS = 14;

let ball: { g: Group; sphere: Mesh; glow: Sprite };
let pads: Group[] = [];

/** The ball and the boost pads. */
export function cbBuildField(match: Match): void {
  const map = paintTexture(256, 256, paintBall);
  const skin = makeMaterial('#FFFFFF', {
    map,
    emissive: '#FFFFFF',
    emissiveMap: map,
    emissiveIntensity: 0.12,
  });
  const sphere = new Mesh(new SphereGeometry(CB_BALL_RADIUS, 24, 16), skin);
  sphere.castShadow = true;
  const glow = haloSprite('#FFFFFF', 0.55, 4.2 * CB_BALL_RADIUS);
  ball = { g: new Group().add(sphere, glow), sphere, glow };
  scene.add(ball.g);

  // Its light alone: lit by the sun as well it would be white.
  const disc = makeMaterial('#3A1800', { emissive: '#FF8A1F', emissiveIntensity: 0.9 });
  const rim = glowMaterial('#FFE9A8', 0.5);
  pads = match.pads.map(({ x, z, big }) => {
    const plate = new Mesh(new CylinderGeometry(big ? 1.5 : 0.9, big ? 1.5 : 0.9, 0.18, 24), disc);
    const ring = new Mesh(new TorusGeometry(big ? 1.9 : 1.2, 0.07, 8, 28).rotateX(Math.PI / 2), rim);
    ring.position.y = 0.15;
    const pad = new Group().add(plate, ring);
    if (big) {
      const light = haloSprite('#FFB347', 0.8, 5);
      light.position.y = 1;
      pad.add(light);
    }
    pad.position.set(x, CARBALL_FIELD.floor + 0.1, z);
    scene.add(pad);
    return pad;
  });
}

function paintBall(g: CanvasRenderingContext2D): void {
  g.fillStyle = '#FFFFFF';
  g.fillRect(0, 0, 256, 256);
  g.fillStyle = '#26324A';
  for (let k = 0; k < PENTAGONS; k++) {
    const angle = 2.4 * k;
    const away = 0.9 * (20 + 8 * k);
    g.beginPath();
    for (let corner = 0; corner < 5; corner++) {
      const turn = angle + (corner * 2 * Math.PI) / 5;
      g.lineTo(
        128 + away * Math.cos(angle) + 15 * Math.cos(turn),
        128 + away * Math.sin(angle) + 15 * Math.sin(turn),
      );
    }
    g.fill();
  }
}

const axis = new Vector3();

export function syncPitch(match: Match, dt: number): void {
  const { vx, vy, vz } = match.ball;
  const { x, y, z } = shownBall(match.ball, match.rest / STEP);
  ball.g.visible = match.ph !== 'lobby';
  ball.g.position.set(x, y, z);
  const speed = Math.hypot(vx, vz);
  if (speed > 0) ball.sphere.rotateOnWorldAxis(axis.set(vz / speed, 0, -vx / speed), speed * 0.6 * dt);
  ball.glow.material.opacity = 0.25 + Math.min(0.6, Math.hypot(vx, vy, vz) / 40);
  for (const [i, pad] of pads.entries()) {
    pad.visible = match.pads[i]!.t <= 0;
    pad.rotation.y += dt;
  }
}
