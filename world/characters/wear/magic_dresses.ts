/*
 * Dresses a hero in one of two animated skirts. Each skirt first gets its still bands of colour,
 * then two swarms on the pelvis bone and one function that places every piece of both anew. That
 * function runs once with zero time, so that no piece lacks a place at the start, and then goes to
 * `fit.effects` to be run with the time and the time step. What must last between frames, such as
 * how far an ember has risen, lives in the closure, so two heroes in the same skirt do not disturb
 * each other.
 */
import { ExtrudeGeometry, type Object3D, Shape, Vector2 } from 'three';
import type { Fitting } from '../avatar_parts';
import { cone, sharedGeometry, unitSphere } from '../shapes';
import { sewBand, sewRim, sewWaistband } from './dresses';
import { type Skirt, skirtRadius } from './skirt';
import { addSwarm } from './swarm';

/** Places a piece on or near the cloth, its face outwards. */
function putAround(
  fit: Fitting,
  { middle }: Skirt,
  piece: Object3D,
  angle: number,
  radius: number,
  height: number,
): void {
  // Angle 0 is the front (+z) and a quarter turn is +x. The same angle as yaw turns the piece's +z
  // away from the axis: at a quarter turn and radius 0.3 it lies at `middle.x` + 0.3 and looks
  // along +x.
  piece.position.set(middle.x + radius * Math.sin(angle), height, middle.z + radius * Math.cos(angle));
  piece.rotation.set(0, angle, 0);
  // Without a drape the piece keeps the place just set.
  fit.drape?.carry(piece);
}

const FLAMES = 18;
const EMBERS = 14;
const EMBER_SIZE = 0.022;

/** A skirt of fire: flames flicker along the hem, embers rise and burn out. */
export function fireSkirt(fit: Fitting, skirt: Skirt): void {
  const { middle, hem, bottom } = skirt;
  sewBand(fit, skirt, '#C8281E', 0, 0.4);
  sewBand(fit, skirt, '#F2701E', 0.4, 0.75);
  sewBand(fit, skirt, '#FFC93C', 0.75, 1);
  sewWaistband(fit, skirt, '#FFD24D', 0.03);

  const room = { glowing: true, middle, reach: 1.5 };
  const flameColors = Array.from({ length: FLAMES }, (_, j) => (j % 2 ? '#FF7A1F' : '#FFD24D'));
  const moveFlames = addSwarm(fit, 'pelvis', cone(0.075, 0.3, 7), flameColors, room);
  // Random starts spread the embers over the whole climb; from a common start they would leave the
  // hem as one ring.
  const embers = Array.from({ length: EMBERS }, () => ({
    angle: Math.random() * 6.28,
    rise: Math.random(),
    speed: 0.15 + 0.3 * Math.random(),
  }));
  const emberColors = embers.map(() => '#FFE08A');
  const moveEmbers = addSwarm(fit, 'pelvis', unitSphere(), emberColors, room);

  const burn = (time: number, dt: number) => {
    moveFlames((flame, j) => {
      // With 18 flames they stand 20 degrees apart. The waves below add multiples of this angle,
      // so neighbours flicker out of step.
      const a = (2 * Math.PI * j) / FLAMES;
      // Runs from 0.1 to 1.4 at the extremes, so a flame never shrinks to nothing or turns over.
      const height = 0.75 + 0.45 * Math.sin(9 * time + 3.1 * a) + 0.2 * Math.sin(17 * time + 5 * a);
      // The centre follows the height: at 1.4 it is 0.044 higher, at 0.1 it is 0.099 lower, so a
      // tall flame stretches upwards.
      putAround(fit, skirt, flame, a, hem - 0.01, bottom + 0.1 + (height - 1) * 0.11);
      flame.scale.set(1 + 0.15 * Math.sin(11 * time + a), height, 1 + 0.15 * Math.cos(13 * time + a));
      // Whatever the cloth does, flames rise.
      flame.rotation.set(0, 0, 0.12 * Math.sin(5 * time + 2 * a));
    });
    moveEmbers((piece, j) => {
      const ember = embers[j]!;
      // The remainder sends a burnt-out ember back to the hem. At speeds of 0.15 to 0.45 a climb
      // takes between about 6.7 and 2.2 units of time.
      ember.rise = (ember.rise + dt * ember.speed) % 1;
      const a = ember.angle + 0.6 * time;
      const radius = skirtRadius(skirt, 0.6 + 0.4 * ember.rise) + 0.02;
      putAround(fit, skirt, piece, a, radius, bottom + 0.05 + 0.55 * ember.rise);
      // Shrinks to a fifth on the way up, which hides the jump back to the hem.
      piece.scale.setScalar(EMBER_SIZE * (1 - 0.8 * ember.rise));
    });
  };
  burn(0, 0);
  fit.effects.push(burn);
}

/** A thin star of radius 1 that faces +z. */
const star = () =>
  sharedGeometry('star', () => {
    // Ten corners 36 degrees apart, in turn at radius 1 and 0.5, make five points; the first one
    // is straight up.
    const corners = Array.from({ length: 10 }, (_, k) => {
      const a = (Math.PI * k) / 5;
      return new Vector2(Math.sin(a), Math.cos(a)).multiplyScalar(k % 2 ? 0.5 : 1);
    });
    return new ExtrudeGeometry(new Shape(corners), { depth: 0.3, bevelEnabled: false });
  });

const STARS = 26;
const SPARKLES = 10;
const SPARKLE_SIZE = 0.03;
const SPARKLE_COLORS = ['#FFD84D', '#7FD8FF', '#FF9AE8'];

/** A night sky: stars twinkle on the cloth, sparkles climb around it. */
export function nightSkirt(fit: Fitting, skirt: Skirt): void {
  const { middle, hem, top, bottom, length } = skirt;
  sewBand(fit, skirt, '#2B2F86', 0, 0.45);
  sewBand(fit, skirt, '#4A3AA8', 0.45, 0.8);
  sewBand(fit, skirt, '#7B5CD6', 0.8, 1);
  sewWaistband(fit, skirt, '#FFE58A', 0.026);
  sewRim(fit, skirt, '#FFE58A', bottom + 0.01, hem - 0.002, 0.02);

  const isBig = (j: number) => j % 4 === 0;
  const starColors = Array.from({ length: STARS }, (_, j) => (isBig(j) ? '#FFFFFF' : '#FFF1A8'));
  const moveStars = addSwarm(fit, 'pelvis', star(), starColors, { glowing: false, middle, reach: 1.5 });
  const sparkleColors = Array.from({ length: SPARKLES }, (_, j) => SPARKLE_COLORS[j % 3]!);
  const moveSparkles = addSwarm(fit, 'pelvis', star(), sparkleColors, { glowing: true, middle, reach: 1.5 });
  const spins = Array.from({ length: STARS }, () => 0);
  const rises = Array.from({ length: SPARKLES }, (_, j) => j / SPARKLES);

  const twinkle = (time: number, dt: number) => {
    moveStars((star, j) => {
      // Keeps the share between 0.1 and 0.98, clear of waistband and hem. Star 3: 1.143 % 0.88 =
      // 0.263, so its share is 0.363.
      const share = 0.1 + ((0.381 * j) % 0.88);
      // About 137.5 degrees, the golden angle: stars spread evenly and form no columns.
      const a = 2.399 * j;
      const radius = skirtRadius(skirt, share) + 0.012;
      spins[j]! += dt * (0.5 + 0.3 * (j % 3));
      putAround(fit, skirt, star, a, radius, top - length * share);
      // `putAround` has just reset the rotation, so the whole angle summed up so far is needed
      // here, not only this frame's step.
      star.rotateZ(spins[j]!);
      star.scale.setScalar(
        (isBig(j) ? 0.042 : 0.026) * (0.55 + 0.6 * (0.5 + 0.5 * Math.sin(3 * time + 1.9 * j))),
      );
    });
    moveSparkles((sparkle, j) => {
      const rise = (rises[j]! + 0.18 * dt) % 1;
      rises[j] = rise;
      const a = (6.28 * j) / SPARKLES + 0.9 * time;
      const radius = hem + 0.08 - 0.12 * rise;
      putAround(fit, skirt, sparkle, a, radius, bottom + 0.04 + 0.9 * length * rise);
      // Replaces the outward turn from `putAround`, so this must come after it.
      sparkle.rotation.set(0, a + 3 * time, 0);
      // Tiny at both ends of the climb (0.003) and largest halfway (0.042), so the wrap from top
      // to bottom goes unnoticed.
      sparkle.scale.setScalar(SPARKLE_SIZE * (1.3 * Math.sin(Math.PI * rise) + 0.1));
    });
  };
  twinkle(0, 0);
  fit.effects.push(twinkle);
}
