/*
 * Builds the visible pieces of a race track and puts them into the scene as one group. The helpers
 * record places, sizes and colours in two shared collectors, one for boxes and one for balls, and
 * dressTrack turns these into meshes after the last helper has run. Places start from the track's
 * samples, so pieces follow its bends and bridges. The pad materials belong to the module rather
 * than to one track, so pulsing them changes the pads of whichever track is on show.
 */
import {
  BoxGeometry,
  CircleGeometry,
  CylinderGeometry,
  Group,
  IcosahedronGeometry,
  type InstancedMesh,
  MeshBasicMaterial,
  type MeshLambertMaterial,
} from 'three';
import { scene } from '../../../core/graphics';
import { makeLabelSprite } from '../../../drawing/labels';
import { glowMaterial, makeMaterial } from '../../../drawing/materials';
import { headingOf } from '../rules/racer';
import type { Feature, FeatureKind, RaceTrack } from '../tracks/track';
import { Instances } from './instances';
import { makeRoad, makeWake, RAINBOW_COLORS } from './road';

/**
 * Unit shapes, stretched by the size given with each instance: for a box that is its full extent,
 * for a ball its radius.
 */
const BOX = new BoxGeometry(1, 1, 1);
const BALL = new IcosahedronGeometry(1, 1);
const paint = makeMaterial('#FFFFFF');
/**
 * A basic material ignores lights, so the balls keep their full colour in shade.
 */
const shine = new MeshBasicMaterial({ color: '#FFFFFF' });

const TRACK_FEATURE_NAMES: Partial<Record<FeatureKind, string>> = {
  rainbow: '🌈 Радужный мост',
  logb: '🪵 Бревенчатый мост',
  bridge: '🌉 Эстакада',
  draw: '⚠️ Разводной мост',
  tunnel: '🚇 Туннель',
};
const LABEL_HEIGHT: Partial<Record<FeatureKind, number>> = { tunnel: 10.5, draw: 5 };

/** All that stands on and beside one track, to be shown or hidden together. Thousands of pieces in a few draws. */
export function dressTrack(track: RaceTrack): Group {
  const group = new Group();
  const boxes = new Instances();
  const balls = new Instances();
  if (track.water) setBuoys(track, balls);
  else for (const feature of track.feats) dressFeature(track, feature, group, boxes, balls);
  drawStartLine(track, boxes);
  raiseGantry(track, group, boxes);
  const solid = boxes.mesh(BOX, paint);
  solid.castShadow = true;
  group.add(
    track.water ? makeWake(track) : makeRoad(track),
    solid,
    balls.mesh(BALL, shine),
    ...layPads(track),
  );
  scene.add(group);
  return group;
}

/** A place beside sample `i`, so high over the surface. */
function beside({ S, Nr, H, y }: RaceTrack, i: number, off: number, lift: number) {
  // H adds the rise of a bridge at this sample, so pieces climb with the road. A negative off lies
  // to the left.
  return { x: S[i]!.x + off * Nr[i]!.x, y: y + H[i]! + lift, z: S[i]!.z + off * Nr[i]!.z };
}

function setBuoys(track: RaceTrack, balls: Instances): void {
  // Samples lie about 0.7 m apart, so a pair of buoys floats every 7 m or so. With steps of ten, i
  // / 10 stays whole and its parity alternates the colours: white at 0, orange at 10.
  for (let i = 0; i < track.N; i += 10)
    for (const off of [-track.w - 0.4, track.w + 0.4])
      balls.add(
        { ...beside(track, i, off, 0), y: 0.62 },
        [0.32, 0.32, 0.32],
        (i / 10) % 2 === 1 ? '#FF8A1F' : '#FFFFFF',
      );
}

function dressFeature(
  track: RaceTrack,
  { k, i0, i1 }: Feature,
  group: Group,
  boxes: Instances,
  balls: Instances,
): void {
  const name = TRACK_FEATURE_NAMES[k];
  if (name) {
    const label = makeLabelSprite(name);
    // The label hangs over the first sample, where a bridge has not begun to rise, so the lift
    // counts from the foot of the ramp.
    const { x, y, z } = beside(track, i0, 0, LABEL_HEIGHT[k] ?? 4.5);
    label.position.set(x, y, z);
    label.scale.multiplyScalar(2);
    group.add(label);
  }
  const posts = {
    logb: { every: 5, size: [0.35, 1.3, 0.35], color: '#6B4423' },
    bridge: { every: 4, size: [0.3, 1.2, 0.3], color: '#FFC93C' },
  } as const;
  for (const side of [-1, 1]) {
    const off = side * (track.w + 0.6);
    // Steps of six move the colour on by one per ball: i = 100 gives floor(16.7) % 7 = 2, and i =
    // 106 gives 3.
    if (k === 'rainbow')
      for (let i = i0; i <= i1; i += 6)
        balls.add(beside(track, i, off, 0.7), [0.35, 0.35, 0.35], RAINBOW_COLORS[Math.floor(i / 6) % 7]!);
    else if (k === 'logb' || k === 'bridge') {
      const { every, size, color } = posts[k];
      // Lifting by half the height puts the foot of the post on the road surface.
      for (let i = i0; i <= i1; i += every) boxes.add(beside(track, i, off, size[1] / 2), size, color);
    }
  }
}

/** Three rows of squares. */
function drawStartLine(track: RaceTrack, boxes: Instances): void {
  const { w, Tn } = track;
  // Squares are about 1.05 m wide, then fitted to the road: for w = 8, 16 / 1.05 rounds to 15
  // squares of 1.07 m.
  const count = Math.max(8, Math.round((2 * w) / 1.05));
  const width = (2 * w) / count;
  const yaw = headingOf(track, 0);
  for (let row = 0; row < 3; row++)
    for (let k = 0; k < count; k++) {
      const { x, y, z } = beside(track, 0, -w + width * (k + 0.5), 0.06);
      // Rows lie at -0.5, 0 and 0.5 m along the road; being 0.5 m deep, they touch without
      // overlapping.
      const along = 0.5 * (row - 1);
      const place = { x: x + along * Tn[0]!.x, y, z: z + along * Tn[0]!.z };
      boxes.add(place, [width, 0.02, 0.5], (row + k) % 2 === 0 ? '#26324A' : '#FFFFFF', yaw);
    }
}

function raiseGantry(track: RaceTrack, group: Group, boxes: Instances): void {
  const yaw = headingOf(track, 0);
  const reach = track.w + 1.2;
  const grey = makeMaterial('#9CA3AF');
  const posts = new Instances();
  // Centred at 2.5 m and 5 m tall, the posts reach from the road up to the beam's middle.
  for (const off of [-reach, reach]) posts.add(beside(track, 0, off, 2.5), [0.18, 5, 0.18], '#FFFFFF');
  group.add(posts.mesh(new CylinderGeometry(1, 1, 1, 10), grey));
  boxes.add(beside(track, 0, 0, 5), [2 * reach, 0.7, 0.3], '#E0503C', yaw);
  const label = makeLabelSprite('🏁 СТАРТ · ФИНИШ');
  const { x, y, z } = beside(track, 0, 0, 5.9);
  label.position.set(x, y, z);
  label.scale.multiplyScalar(1.6);
  group.add(label);
}

/**
 * Three segments make a triangle with its tip towards +x. The first turn lays it flat, the second
 * points the tip to +z, which is forward at yaw 0.
 */
const arrow = new CircleGeometry(0.62, 3).rotateX(-Math.PI / 2).rotateY(-Math.PI / 2);
/** Each part of a boost pad: its shape, colour, glow, size and how far ahead of the middle it lies. */
const PAD_PARTS = [
  { shape: BOX, look: glowMaterial('#FFC93C', 0.8), size: [2.6, 0.03, 2.2], ahead: 0, lift: 0.06 },
  { shape: arrow, look: glowMaterial('#FF8A1F', 0.6), size: [1.4, 1, 1], ahead: -0.5, lift: 0.09 },
  { shape: arrow, look: glowMaterial('#FF8A1F', 0.6), size: [1.4, 1, 1], ahead: 0.4, lift: 0.09 },
] as const;

function layPads(track: RaceTrack): InstancedMesh[] {
  return PAD_PARTS.map(({ shape, look, size, ahead, lift }) => {
    const pads = new Instances();
    for (const pad of track.pads) {
      // The fractions stay below 1, so i is a valid sample: 0.3 of 1544 gives 463.
      const i = Math.round(pad * track.N);
      const { x, y, z } = beside(track, i, 0, lift);
      const place = { x: x + ahead * track.Tn[i]!.x, y, z: z + ahead * track.Tn[i]!.z };
      pads.add(place, size, '#FFFFFF', headingOf(track, i));
    }
    return pads.mesh(shape, look);
  });
}

/** While a race runs, the pads pulse. */
export function pulsePads(time: number): void {
  // The strength swings between 0.2 and 0.8, and the index shifts the sine by one radian per part.
  for (const [i, { look }] of PAD_PARTS.entries())
    (look as MeshLambertMaterial).emissiveIntensity = 0.5 + 0.3 * Math.sin(6 * time + i);
}
