import { CanvasTexture, type Group, Mesh, NearestFilter, PlaneGeometry, SRGBColorSpace } from 'three';
import { RACE_KIND_IDS, type RaceKind } from '../../../../common/goods/race_cars';
import { scene } from '../../../core/graphics';
import { litBoxes } from '../../../drawing/box_model';
import { makeLabelSprite } from '../../../drawing/labels';
import { makeMaterial } from '../../../drawing/materials';
import {
  KIOSKS,
  LAKES,
  LEVELS,
  type Level,
  RACE_LAND_THEMES,
  RACE_LAND_Z,
  RACE_PARK_END,
  type Theme,
} from '../layout';
import { RACE_KINDS } from '../rules/kinds';
import { buildRaceTracks } from '../tracks/tracks';
import { addDrawbridge } from './bridge_scene';
import { dressTrack } from './track_scene';

type Rgb = readonly [r: number, g: number, b: number];

const SAND: Rgb = [0xf2, 0xdc, 0x9b];
/** The colour of each square metre. */
const GROUNDS: Record<Theme, (x: number, z: number) => Rgb> = {
  rain: (x, z) => (isEven(x >> 2, z >> 2) ? [0x6c, 0xc2, 0x4a] : [0x3f, 0xa3, 0x4d]),
  forest(x, z) {
    if ((7 * x + 13 * z) % 11 === 0) return [0x9a, 0x6b, 0x45];
    return isEven(x, z) ? [0x3f, 0xa3, 0x4d] : [0x37, 0x94, 0x44];
  },
  city: (x, z) => (isEven(x >> 2, z >> 2) ? [0x9c, 0xa3, 0xaf] : [0x8c, 0x95, 0xa8]),
};
const isEven = (a: number, b: number) => ((a + b) & 1) === 0;

const X0 = -4;
const X1 = 504;

/** The lands have no blocks to stand on, only a painted plane. */
function layGround(level: Level): void {
  const z0 = level === 1 ? 40 : RACE_LAND_Z[level] - 6;
  const z1 = level === 3 ? RACE_PARK_END + 4 : RACE_LAND_Z[(level + 1) as 2 | 3] - 6;
  const canvas = document.createElement('canvas');
  canvas.width = X1 - X0;
  canvas.height = z1 - z0;
  const g = canvas.getContext('2d') as CanvasRenderingContext2D;
  const picture = g.createImageData(canvas.width, canvas.height);
  const colorAt = GROUNDS[RACE_LAND_THEMES[level]];
  const lake = LAKES[level - 1]!;
  for (let z = z0; z < z1; z++)
    for (let x = X0; x < X1; x++) {
      const isLake = x >= lake.x0 && x <= lake.x1 && z >= lake.z0 && z <= lake.z1;
      picture.data.set(isLake ? SAND : colorAt(x, z), 4 * ((z - z0) * canvas.width + x - X0));
    }
  for (let i = 3; i < picture.data.length; i += 4) picture.data[i] = 255;
  g.putImageData(picture, 0, 0);
  const map = new CanvasTexture(canvas);
  map.colorSpace = SRGBColorSpace;
  map.magFilter = NearestFilter;
  map.anisotropy = 4;
  const plane = new Mesh(flat(X1 - X0, z1 - z0), makeMaterial('#FFFFFF', { map }));
  plane.position.set((X0 + X1) / 2, 0.49, (z0 + z1) / 2);
  plane.receiveShadow = true;
  scene.add(plane);
}

const flat = (width: number, depth: number) => new PlaneGeometry(width, depth).rotateX(-Math.PI / 2);

const water = makeMaterial('#3BA4E8', {
  ...{ emissive: '#3BA4E8', emissiveIntensity: 0.15, transparent: true, opacity: 0.82 },
});

export function shimmerLakes(time: number): void {
  water.emissiveIntensity = 0.12 + 0.04 * Math.sin(1.5 * time);
}

function fillLakes(): void {
  for (const { x0, x1, z0, z1 } of LAKES) {
    const lake = new Mesh(flat(x1 - x0 + 1, z1 - z0 + 1), water);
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

type ShownTracks = Record<'land' | 'wake', Record<Level, Group>>;
let shown: ShownTracks;

/** Everything in the park that is not made of blocks. */
export function raceBuild(): void {
  for (const level of LEVELS) layGround(level);
  fillLakes();
  const tracks = buildRaceTracks();
  const dress = (set: 'land' | 'wake') =>
    Object.fromEntries(LEVELS.map(level => [level, dressTrack(tracks[set][level])])) as Record<Level, Group>;
  shown = { land: dress('land'), wake: dress('wake') };
  for (const level of LEVELS) {
    const track = tracks.land[level];
    if (track.draw) addDrawbridge(track, track.draw, shown.land[level]);
  }
  raceTrackShow('land', 2);
  raceTrackShow('wake', 2);
  for (const kind of RACE_KIND_IDS) buildKiosk(kind);
  addSign('🏁 Гоночный парк', 74, 9, -2, 1.6);
}

/** Only one track of each kind is seen at a time. */
export function raceTrackShow(set: 'land' | 'wake', level: Level): void {
  for (const each of LEVELS) shown[set][each].visible = each === level;
}
