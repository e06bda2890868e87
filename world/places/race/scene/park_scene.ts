/*
 * Puts up the scenery of the race park and shows one track at a time. raceBuild lays the first
 * ground, the lakes, the kiosks and the sign; raceTrackShow adds a level's ground and a track's
 * group when they are first needed. Both kinds are remembered, so a later race on the same track
 * only switches its group back on.
 */
import { CanvasTexture, type Group, Mesh, NearestFilter, PlaneGeometry, SRGBColorSpace } from 'three';
import { RACE_KIND_IDS, type RaceKind } from '../../../../common/goods/race_cars';
import { scene } from '../../../core/graphics';
import { litBoxes } from '../../../drawing/box_model';
import { makeLabelSprite } from '../../../drawing/labels';
import { makeMaterial } from '../../../drawing/materials';
import {
  KIOSKS,
  LAKES,
  type Level,
  RACE_LAND_THEMES,
  RACE_LAND_Z,
  RACE_PARK_END,
  type Theme,
} from '../layout';
import { RACE_KINDS } from '../rules/kinds';
import type { RaceTrack } from '../tracks/track';
import { addDrawbridge } from './bridge_scene';
import { dressTrack } from './track_scene';

/** Colours are written as the picture holds them: 0xAABBGGRR. */
const SAND = 0xff9bdcf2;
/** The colour of each square metre. */
const GROUNDS: Record<Theme, (x: number, z: number) => number> = {
  // Shifting by 2 makes tiles of four metres: x from 0 to 3 gives 0, x from 4 to 7 gives 1. The
  // shift rounds down, so the pattern runs on evenly below zero.
  rain: (x, z) => (isEven(x >> 2, z >> 2) ? 0xff4ac26c : 0xff4da33f),
  forest(x, z) {
    // Scatters brown spots, one in 11 cells along each row: at z = 0 they fall on x = 0, 11, 22.
    if ((7 * x + 13 * z) % 11 === 0) return 0xff456b9a;
    return isEven(x, z) ? 0xff4da33f : 0xff449437;
  },
  city: (x, z) => (isEven(x >> 2, z >> 2) ? 0xffafa39c : 0xffa8958c),
};
/**
 * The lowest bit also works for negative sums, where % 2 would give -1 for odd ones.
 */
const isEven = (a: number, b: number) => ((a + b) & 1) === 0;

const X0 = -4;
const X1 = 504;

const laid = new Set<Level>();

/** The lands have no blocks to stand on, only a painted plane. */
function layGround(level: Level): void {
  if (laid.has(level)) return;
  laid.add(level);
  // Level 1 begins at 40. A later level begins 6 before its own z, which is where the ground of
  // the level before ends, so the planes meet without overlapping.
  const z0 = level === 1 ? 40 : RACE_LAND_Z[level] - 6;
  const z1 = level === 3 ? RACE_PARK_END + 4 : RACE_LAND_Z[(level + 1) as 2 | 3] - 6;
  const canvas = document.createElement('canvas');
  canvas.width = X1 - X0;
  canvas.height = z1 - z0;
  const g = canvas.getContext('2d') as CanvasRenderingContext2D;
  const picture = g.createImageData(canvas.width, canvas.height);
  // A view of the same bytes as 32-bit numbers, so that one write sets all four channels of a
  // pixel.
  const pixels = new Uint32Array(picture.data.buffer);
  const colorAt = GROUNDS[RACE_LAND_THEMES[level]];
  const lake = LAKES[level - 1]!;
  for (let z = z0; z < z1; z++)
    for (let x = X0; x < X1; x++) {
      const isLake = x >= lake.x0 && x <= lake.x1 && z >= lake.z0 && z <= lake.z1;
      // Row 0 is z0 and column 0 is X0. With a width of 508, x = 0 in the second row is pixel 508
      // + 4 = 512.
      pixels[(z - z0) * canvas.width + x - X0] = isLake ? SAND : colorAt(x, z);
    }
  g.putImageData(picture, 0, 0);
  const map = new CanvasTexture(canvas);
  map.colorSpace = SRGBColorSpace;
  // Keeps the square metres sharp from close by instead of blurring them together.
  map.magFilter = NearestFilter;
  map.anisotropy = 4;
  const plane = new Mesh(flat(X1 - X0, z1 - z0), makeMaterial('#FFFFFF', { map }));
  plane.position.set((X0 + X1) / 2, 0.49, (z0 + z1) / 2);
  plane.receiveShadow = true;
  scene.add(plane);
}

/**
 * A PlaneGeometry stands upright; the quarter turn lays it down facing up, with the top row of its
 * picture at the smaller z.
 */
const flat = (width: number, depth: number) => new PlaneGeometry(width, depth).rotateX(-Math.PI / 2);

const water = makeMaterial('#3BA4E8', {
  emissive: '#3BA4E8',
  emissiveIntensity: 0.15,
  transparent: true,
  opacity: 0.82,
});

export function shimmerLakes(time: number): void {
  // All lakes share this material, so one number moves them all. The glow swings between 0.08 and
  // 0.16.
  water.emissiveIntensity = 0.12 + 0.04 * Math.sin(1.5 * time);
}

function fillLakes(): void {
  for (const { x0, x1, z0, z1 } of LAKES) {
    // x1 and z1 still belong to the lake, hence the + 1: from 10 to 19 the water is 10 wide.
    const lake = new Mesh(flat(x1 - x0 + 1, z1 - z0 + 1), water);
    // The water lies 0.07 above the painted ground, enough to keep the two planes from flickering,
    // and the sand shows through it.
    lake.position.set((x0 + x1) / 2, 0.56, (z0 + z1) / 2);
    scene.add(lake);
  }
}

const KIOSK_COLORS: Record<RaceKind, string> = { scoot: '#3FA66B', kart: '#E0503C', wake: '#3B9BE0' };

function buildKiosk(kind: RaceKind): void {
  const { x, z } = KIOSKS[kind];
  const color = KIOSK_COLORS[kind];
  const kiosk = litBoxes([
    { size: [2.4, 1.2, 1.2], at: [0, 0.6, 0], color },
    { size: [2.5, 0.1, 1.3], at: [0, 1.24, 0], color: '#FFFFFF' },
    { size: [2.8, 0.2, 1.6], at: [0, 2.6, 0], color: '#FFFFFF' },
    { size: [2.9, 0.26, 0.1], at: [0, 2.5, -0.8], color },
    ...[-1.2, 1.2].map(a => ({ size: [0.1, 1.4, 0.1], at: [a, 1.9, 0.5], color: '#9CA3AF' }) as const),
  ]);
  kiosk.position.set(x, 0.5, z);
  scene.add(kiosk);
  addSign(RACE_KINDS[kind].title, x, 4, z);
}

function addSign(text: string, x: number, y: number, z: number, size = 1): void {
  const sign = makeLabelSprite(text, '#FFFFFF', true);
  sign.position.set(x, y, z);
  sign.scale.multiplyScalar(size);
  scene.add(sign);
}

/** Everything in the park that is not made of blocks. */
export function raceBuild(): void {
  // The mist hides the others from the lobby.
  layGround(1);
  fillLakes();
  for (const kind of RACE_KIND_IDS) buildKiosk(kind);
  addSign('🏁 Гоночный парк', 74, 9, -2, 1.6);
}

const dressed = new Map<RaceTrack, Group>();

/** Only the track that is raced on is seen. Each is dressed for its first race. */
export function raceTrackShow(track: RaceTrack, level: Level): void {
  // Has to come first: a known track is merely switched on below, and the one shown before would
  // otherwise stay in sight.
  raceTrackHide();
  layGround(level);
  const known = dressed.get(track);
  if (known) {
    known.visible = true;
    return;
  }
  const group = dressTrack(track);
  // The bridge joins the track's group and so is shown and hidden with it.
  if (track.draw) addDrawbridge(track, track.draw, group);
  dressed.set(track, group);
}

/**
 * The groups stay in the map and in memory, ready for the next race; the painted grounds stay
 * visible.
 */
export function raceTrackHide(): void {
  for (const group of dressed.values()) group.visible = false;
}
