// @vitest-environment happy-dom
import { Group, Object3D, Scene } from 'three';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Outfit } from '../../../common/look';
import * as graphics from '../../core/graphics';
import { newProfile, setMe } from '../../core/me';
import { ability } from '../../core/movement';
import { setPaused } from '../../core/pause';
import { openPlace, type Place } from '../../core/place';
import { P } from '../../core/player';
import type { Avatar } from '../avatar_parts';
import { PET_MODELS } from '../creatures/looks';
import { callCompanion, companionPet, followHero } from './companion';
import { chaseJumpFactor, isFlying, mountJumpFactor, moveSpeedFactor } from './factors';
import { MOUNT } from './mount';
import { mountToggle, tickMount } from './riding';
import { placeRemoteRider } from './seat';
import { FLIGHT, wingFlightToggle } from './wing_flight';

/**
 * `vi.mock` factories run before the imports, so what they return has to be hoisted too. The code
 * under test reads `heroAvatar` from this very object, which lets each test put in a fresh hero;
 * `page.zone` works the same way.
 */
const hero = vi.hoisted(() => ({ heroAvatar: {} as Avatar }));
vi.mock('../own_hero', () => hero);
vi.mock('../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../drawing/sparks', () => ({ sparkBurst: () => {} }));
const page = vi.hoisted(() => ({ zone: 'island' }));
vi.mock('../../core/params', () => page);
// The `model` marks the pet as awake, for `mountToggle` refuses one without it. `def` comes from
// the real table because `seatHero` works out the height of the back from it.
vi.mock('../creatures/build_pet', () => ({
  buildPet(id: keyof typeof PET_MODELS) {
    const pet = new Group();
    pet.userData = { model: {}, def: PET_MODELS[id], grips: [new Object3D(), new Object3D()] };
    return pet;
  },
}));

interface Situation {
  companion?: string;
  outfit?: Outfit;
  zone?: string;
  place?: Partial<Place>;
  asleep?: boolean;
}

/**
 * Zone and profile must be set before `callCompanion`, which reads both to decide whether there is
 * a pet. That call also resets `MOUNT`, so no ride is left over from an earlier round; `FLIGHT`,
 * the pause and diving are not reset here.
 */
function begin({ companion, outfit = {}, zone = 'island', place = {}, asleep }: Situation): void {
  page.zone = zone;
  openPlace({ ground() {}, ...place });
  setMe({ ...newProfile(), companion: companion ?? null, outfit });
  callCompanion();
  if (asleep) companionPet!.mesh.userData.model = undefined;
}

const said = () => document.querySelector('#msg')?.textContent;
const button = (id: string) => document.querySelector<HTMLElement>(`#${id}`)!;

/** Seconds of frames. */
function wait(seconds: number): void {
  // Ticks at 60 frames a second, so `wait(0.1)` makes 6 frames. `followHero` does nothing during a
  // ride and takes over again once it ends.
  for (let i = 0; i < seconds * 60; i++) {
    tickMount(1 / 60);
    followHero(1 / 60, false);
  }
}

beforeEach(() => {
  // The empty `#msg` makes silence read as '' in the tables below.
  document.body.innerHTML = '<div id="msg"></div><button id="mountb"></button><button id="wingb"></button>';
  vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());
  vi.spyOn(graphics, 'GFX', 'get').mockReturnValue(2);
  hero.heroAvatar = { g: new Group(), parts: {} } as Avatar;
  P.pos.set(10, 5, 20);
  P.vel.set(0, 0, 0);
  P.yaw = 0;
  P.onGround = true;
  FLIGHT.on = false;
  setPaused(false);
});

const BARRED: [string, Partial<Place>][] = [
  ['in a game', { isGame: true }],
  ['where the place says so', { barsRiding: () => true }],
  ['on a treadmill', { hold: () => 'carried' }],
];

describe('getting on', () => {
  const rider = { companion: 'unicorn' };
  // The companion 'constructor' stands for an id that the table of mounts lacks but every plain
  // object inherits: `mountOf` must look at own keys only.
  test.each<[string, Situation, string | undefined]>([
    ['on the unicorn', rider, 'Поехали верхом! Бег быстрее, прыжок выше. R — слезть.'],
    ['on a flying mount', { companion: 'phoenix' }, 'Летим! Пробел — выше, отпусти — снижаемся.'],
    ['without a companion', {}, ''],
    ['with one that carries nobody', { companion: 'fox' }, ''],
    ['with one of a later version', { companion: 'constructor' }, ''],
    ['before its model has come', { ...rider, asleep: true }, 'Спутник ещё просыпается — секунду…'],
    ['in the training hall', { ...rider, zone: 'train' }, 'Здесь питомцы остаются дома.'],
    ['in the arena', { ...rider, zone: 'arena' }, 'Здесь питомцы остаются дома.'],
    ...BARRED.map(([name, place]): [string, Situation, string] => [
      name,
      { ...rider, place },
      'Здесь верхом не поедешь.',
    ]),
  ])('%s', (_, situation, message) => {
    begin(situation);
    mountToggle();
    expect(said()).toBe(message);
    expect(MOUNT.on).toBe(/^(Поехали|Летим)/.test(message ?? ''));
  });
});

describe('taking off on wings', () => {
  const winged = { outfit: { back: 'goldwings' } };
  // Wings work in the training hall although pets stay home there, as `wingFlightToggle` does not
  // ask for the zone.
  test.each<[string, Situation, string]>([
    ['with wings', winged, 'Летим на крыльях! Пробел — выше, отпусти — снижаемся. V — приземлиться.'],
    ['with a jetpack', { outfit: { back: 'jetpack' } }, 'Надень крылья: Лавка героев → вкладка «Крылья».'],
    ['in the training hall', { ...winged, zone: 'train' }, 'Летим на крыльях!'],
    ...BARRED.map(([name, place]): [string, Situation, string] => [
      name,
      { ...winged, place },
      'Здесь летать нельзя.',
    ]),
  ])('%s', (_, situation, message) => {
    begin(situation);
    wingFlightToggle();
    expect(said()).toContain(message);
    expect(FLIGHT.on).toBe(message.startsWith('Летим'));
    // Taking off lifts the upward speed from 0 to 6; a refusal must leave it alone.
    expect(P.vel.y).toBe(FLIGHT.on ? 6 : 0);
  });

  test('never while riding, but a mount takes a flying hero', () => {
    begin({ ...winged, companion: 'pegasus' });
    mountToggle();
    wingFlightToggle();
    expect(said()).toBe('Сначала слезь с питомца (R).');
    mountToggle();
    expect(said()).toBe('Спрыгнули. Спасибо, дружок!');
    wingFlightToggle();
    mountToggle();
    // `mountToggle` does not end the flight itself. The next `tickMount` does, so a frame has to
    // pass before the check.
    wait(0.1);
    expect([MOUNT.on, FLIGHT.on]).toEqual([true, false]);
  });
});

test.each([
  ['a pause', () => setPaused(true)],
  ['a dive', () => Object.assign(ability, { underWater: true })],
  ['something in the hands', () => openPlace({ ground() {}, barsRiding: () => true })],
])('%s ends ride and flight without a word', (_, happen) => {
  // Both ways of travel go through the same `rideBarred`, asked anew by `tickMount` every frame.
  // The message must still be the one from the start, since ending this way shows none.
  for (const start of [mountToggle, wingFlightToggle]) {
    begin({ companion: 'unicorn', outfit: { back: 'wings' } });
    start();
    const message = said();
    happen();
    wait(0.1);
    expect([MOUNT.on, FLIGHT.on, said()]).toEqual([false, false, message]);
    // The second round would be refused at the start if these stayed set; `begin` opens a new
    // place but touches neither.
    setPaused(false);
    ability.underWater = false;
  }
});

test.each<[string, Situation, () => void, { speed: number; jump: number; flies: boolean }]>([
  ['on foot', {}, () => {}, { speed: 1, jump: 1, flies: false }],
  ['on the unicorn', { companion: 'unicorn' }, mountToggle, { speed: 1.55, jump: 1.15, flies: false }],
  ['on the sky dragon', { companion: 'skydragon' }, mountToggle, { speed: 2.1, jump: 1, flies: true }],
  [
    'on dragon wings',
    { outfit: { back: 'dragonwings' } },
    wingFlightToggle,
    { speed: 1.75, jump: 1, flies: true },
  ],
])('speed and jump %s', (_, situation, start, { speed, jump, flies }) => {
  begin(situation);
  start();
  // `isFlying` is false for anyone on the ground, and `mountToggle` does not lift the hero off it.
  // Without this line the sky dragon would fail, and the unicorn would prove nothing.
  P.onGround = false;
  expect([moveSpeedFactor(), mountJumpFactor(), isFlying()]).toEqual([speed, jump, flies]);
});

test('practice for the chase lifts jumps in it alone', () => {
  begin({});
  setMe({ ...newProfile(), csk: { run: 0, jump: 500, stealth: 0 } });
  expect(chaseJumpFactor()).toBe(1);
  openPlace({ ground() {}, isChase: true });
  // A jump skill of 500 gives 1 + 0.35 * 500 / 1000 = 1.175.
  expect(chaseJumpFactor()).toBeCloseTo(1.175);
});

describe('on the back', () => {
  test.each([
    ['unicorn', 0.94, 0],
    ['skydragon', 0.975 + 0.3, -0.55],
  ])('of the %s the hero gets up softly and holds on', (companion, height, ahead) => {
    begin({ companion });
    mountToggle();
    // One frame brings `MOUNT.k` to 7 / 60, about 0.117, so the hero has risen by only that share
    // of the full height.
    tickMount(1 / 60);
    const { position } = hero.heroAvatar.g;
    expect(position.y - P.pos.y).toBeLessThan(0.3);
    // The gap to 1 shrinks by that share each frame and drops below 0.004 after 45 frames, where
    // `k` snaps to 1. These 90 frames are ample.
    wait(1.5);
    expect(position.y - P.pos.y).toBeCloseTo(height);
    // With a yaw of 0 the seat's offset lies wholly along z.
    expect(position.z - P.pos.z).toBeCloseTo(ahead);
    const { mesh } = companionPet!;
    // Height is left out because a flying mount hovers and bobs.
    expect(Math.hypot(mesh.position.x - P.pos.x, mesh.position.z - P.pos.z)).toBeCloseTo(0);
    expect(hero.heroAvatar.reach).toBe(mesh.userData.grips);

    mountToggle();
    // `k` must run all the way back to 0 for the pet to regain the size of a follower.
    wait(2);
    expect(mesh.scale.x).toBeCloseTo(0.55);
    expect(hero.heroAvatar.reach).toBeNull();
  });

  test('other players sit as high, once their companion has its model', () => {
    begin({ companion: 'skydragon' });
    const { mesh } = companionPet!;
    // A quarter turn moves the seat's offset from z to x, hence -0.55 in x below. The zone differs
    // from the player's own 'island', so the companion is seated but hidden.
    const friend = {
      companion: 'skydragon',
      comp: mesh,
      h: { g: new Group(), parts: {} } as Avatar,
      pos: { x: 1, y: 2, z: 3 },
      yaw: Math.PI / 2,
      zone: 'winter' as const,
    };
    // Others are seated at the full share at once, without the soft way up.
    expect(placeRemoteRider(friend)).toBe(true);
    const { x, y, z } = friend.h.g.position;
    expect([x - 1, y - 2, z - 3]).toEqual([-0.55, expect.closeTo(1.275), expect.closeTo(0)]);
    expect(mesh.visible).toBe(false);
    expect(placeRemoteRider({ ...friend, companion: 'fox' })).toBe(false);
    mesh.userData.model = undefined;
    expect(placeRemoteRider(friend)).toBe(false);
  });
});

test('a companion follows on the ground at any frame rate', () => {
  for (const rate of [30, 144]) {
    begin({ companion: 'fox' });
    for (let i = 0; i < 3 * rate; i++) followHero(1 / rate, true);
    const { position } = companionPet!.mesh;
    expect(position.x).toBeCloseTo(P.pos.x + 0.6);
    expect(position.z).toBeCloseTo(P.pos.z - 1.3);
    expect(position.y - P.pos.y).toBeLessThanOrEqual(0.12);
  }
});

test('buttons show what there is to ride on, and whether it is on', () => {
  // False means hidden, '' offered but off, and 'on' in use. `tickMount` sets the buttons, so each
  // change needs some frames before it shows.
  const shown = () => ['mountb', 'wingb'].map(id => !button(id).hidden && button(id).className);
  begin({ companion: 'fox' });
  wait(0.1);
  expect(shown()).toEqual([false, false]);
  begin({ companion: 'unicorn', outfit: { back: 'wings' } });
  mountToggle();
  wait(0.1);
  expect(shown()).toEqual(['on', '']);
  vi.spyOn(graphics, 'GFX', 'get').mockReturnValue(0);
  wait(0.1);
  expect(shown()).toEqual([false, false]);
});
