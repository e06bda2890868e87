// @vitest-environment happy-dom
import { Color, Fog, Group, PerspectiveCamera, Scene } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import * as graphics from '../../../core/graphics';
import { newProfile, setMe } from '../../../core/me';
import * as parent from '../../../core/parent';
import { P } from '../../../core/player';
import { W } from '../../../core/world_record';
import { SEA_CENTER } from '../ground/side_layout';
import { seaDay } from './day';
import { SEA_DIVE_SPOT, SEA_PEARLS, SEA_RETURN_POS } from './layout';
import { seaApply, seaDive, seaTick } from './sea';
import { isUnderWater, sunUnderWater } from './under_water';

vi.mock('../../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../../../drawing/labels', () => ({ makeLabelSprite: () => new Group() }));

const [CX, CZ] = SEA_CENTER;
const scene = new Scene();
const posted = vi.fn();

beforeEach(() => {
  if (!document.querySelector('#msg')) document.body.innerHTML = '<div id="notes"></div><div id="msg"></div>';
  scene.background = new Color(W.sky);
  scene.fog = new Fog(W.sky, ...W.fog);
  vi.spyOn(graphics, 'scene', 'get').mockReturnValue(scene);
  vi.spyOn(graphics, 'camera', 'get').mockReturnValue(new PerspectiveCamera());
  vi.spyOn(graphics, 'GFX', 'get').mockReturnValue(0);
  vi.spyOn(parent, 'postToParent').mockImplementation(posted);
  posted.mockClear();
  setMe(newProfile());
});

function wait(seconds: number): void {
  for (let i = 0; i < seconds * 20; i++) seaTick(0.05);
}

test.each([
  [5.7, true],
  [5.9, false],
])('%d from the swirl a fall into the water dives: %s', (away, dives) => {
  P.pos.set(SEA_DIVE_SPOT.x, 1, SEA_DIVE_SPOT.z + away);
  expect([seaDive(), isUnderWater()]).toEqual([dives, dives]);
});

test.each([
  ['the water ends at its edge', [CX + 40, -30, CZ], [CX + 34.4, -30, CZ]],
  ['and at its surface', [CX + 7, -8, CZ], [CX + 7, -9, CZ]],
  ['but for the light in the middle', [CX + 6, -8, CZ], Object.values(SEA_RETURN_POS)],
] as [string, [number, number, number], number[]][])('%s', (_, from, to) => {
  P.pos.set(...from);
  seaTick(0.05);
  for (const [i, value] of P.pos.toArray().entries()) expect(value).toBeCloseTo(to[i]!);
});

test('the mist of the sea gives way to that of the zone, which a slow device may have drawn nearer', () => {
  const fog = scene.fog as Fog;
  P.pos.set(CX, -30, CZ);
  wait(3);
  expect([fog.near, fog.far, fog.color.getHexString()]).toEqual([3, 46, '1c7db5']);
  W.fog[1] = 70;
  P.pos.set(CX, 5, CZ);
  wait(3);
  expect([fog.near, fog.far]).toEqual([W.fog[0], 70]);
  expect((scene.background as Color).getHexString()).toBe(new Color(W.sky).getHexString());
});

test.each([-50, -9])('at height %d the sun stands under the island', y => {
  P.pos.set(CX, y, CZ);
  expect(y + sunUnderWater()[1]).toBeLessThan(-8);
});

test('a pearl is counted at once, and not found again', () => {
  seaApply({ pearls: 4, p: [0] });
  for (const i of [0, 1, 1]) {
    const { x, y, z } = SEA_PEARLS[i]!;
    P.pos.set(x, y - 1, z);
    seaTick(0.05);
  }
  expect(posted.mock.calls).toEqual([[{ t: 'seaPearl', i: 1 }]]);
  expect(document.querySelector('#msg')?.textContent).toBe('🦪 Жемчужина! У тебя: 5');
});

test('what is taken while the main page answers stays taken, until the next day', () => {
  const told = () => ({ d: '2026-09-01', c: [0, 0, 0, 0], p: [0], sh: [], pearls: 4 });
  seaApply(told());
  const { x, y, z } = SEA_PEARLS[2]!;
  P.pos.set(x, y - 1, z);
  seaTick(0.05);
  seaDay.c[1] = 1;
  seaApply({ ...told(), pearls: 54 });
  expect(seaDay).toMatchObject({ c: [0, 1, 0, 0], p: [0, 2], pearls: 55 });
  seaApply({ ...told(), p: [0, 2], pearls: 55 });
  expect(seaDay).toMatchObject({ p: [0, 2], pearls: 55 });
  seaApply({ ...told(), d: '2026-09-02', p: [] });
  expect(seaDay).toMatchObject({ c: [0, 0, 0, 0], p: [], pearls: 4 });
});

test('a water companion looks for pearls once, while the hero is down there', () => {
  setMe({ ...newProfile(), companion: 'sinkit' });
  const searchAt = (y: number, seconds: number) => {
    P.pos.set(CX, y, CZ + 8);
    wait(seconds);
  };
  searchAt(-30, 20);
  searchAt(5, 20);
  expect(posted).not.toHaveBeenCalled();
  searchAt(-30, 30);
  expect(posted.mock.calls).toEqual([[{ t: 'seaPet' }]]);
});
