// @vitest-environment happy-dom
import { Group } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { FakeRoom } from '../../../tests/fake_room';

// Vitest hoists these mocks above the imports, so the modules that join loads later get silent
// sounds and bare groups for labels and pets.
vi.mock('../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../drawing/labels', () => ({
  makeLabelSprite: () => new Group(),
  removeLabelled: (g: Group) => g.removeFromParent(),
}));
vi.mock('../../characters/creatures/build_pet', () => ({ buildPet: () => new Group() }));

/**
 * Four bases stand 20 apart along x, each 5 wide and 4 deep: base 1 spans x 20 to 25.
 */
const BASES = [0, 1, 2, 3].map(i => ({
  i,
  x0: 20 * i,
  x1: 20 * i + 5,
  z0: 0,
  z1: 4,
  y: 1,
  spots: [],
  color: '#E0503C',
}));

let room: FakeRoom;
let now = 0;

// The clock stands at 10,000 throughout a test, so an unanswered theft never reaches its
// three-second limit.
beforeEach(() => {
  document.body.innerHTML = '<div id="msg"></div>';
  room = new FakeRoom();
  now = 10_000;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
});

/**
 * The room is given the empty place object before the island's module is loaded; filling that same
 * object afterwards lets the room see its functions.
 */
async function join(id: string, pets: string[] = [], pub = false) {
  const place = {};
  const page = await room.join(id, { place, pub });
  const { W } = await import('../../core/world_record');
  W.bases = BASES;
  const { place: island } = await import('./place');
  Object.assign(place, island);
  const { myBase, settleBase } = await import('./my_base');
  const { P } = await import('../../core/player');
  const carrying = await import('./carrying');
  const { bringHome } = await import('./bringing_home');
  const theft = await import('./theft');
  settleBase(pets.map(type => ({ type })));
  // At z 50 the hero is 46 beyond the edge of every base, so nothing can be pulled at until a test
  // moves it.
  P.pos.set(50, 1, 50);
  page.sendHello(true);
  island.introduce?.();
  page.sendPos(true);
  room.deliver();
  return {
    ...page,
    ...theft,
    P,
    myBase,
    bringHome,
    // A getter, because the list changes after join has returned; a plain value would keep the
    // state of that moment.
    get pets() {
      return myBase.pets.map(({ type }) => type);
    },
    get carried() {
      return carrying.carrying?.type ?? null;
    },
    /** Walks to the first creature of a base and pulls at it. */
    steal(base: number) {
      // Half a unit inside the corner: base 1 gives x 20.5. With no target there, nothing is sent.
      P.pos.set(20 * base + 0.5, 1, 0.5);
      theft.stealTarget()?.act();
    },
  };
}

/**
 * The middle of base 0; adding 20 to x gives the middle of base 1.
 */
const home = { x: 2.5, y: 1, z: 2 };

test('two players never keep the same base', async () => {
  const anna = await join('anna');
  const boris = await join('boris');
  expect([anna.myBase.i, boris.myBase.i]).toEqual([0, 1]);
});

test('a stolen creature lives with the thief who brings it home', async () => {
  const anna = await join('anna', ['champ1', 'robopes', 'banakot']);
  const boris = await join('boris');
  // The first that can be taken: a champion stays.
  boris.P.pos.set(1.5, 1, 0.5);
  // A held key says it many times.
  for (let i = 0; i < 5; i++) boris.stealTarget()?.act();
  // Only the first of the five tries was sent, because the others found it unanswered; a second
  // one would have taken banakot as well.
  room.deliver();
  expect([anna.pets, boris.carried]).toEqual([['champ1', 'banakot'], 'robopes']);
  boris.P.pos.set(20 + home.x, home.y, home.z);
  const { setPaused } = await import('../../core/pause');
  setPaused(false);
  boris.bringHome();
  room.deliver();
  // Ten seconds are twice the limit for a missing creature, so a theft still on Anna's list would
  // come back here unless Boris were seen carrying it.
  anna.catchThieves(10);
  expect([anna.pets, boris.pets, boris.carried]).toEqual([['champ1', 'banakot'], ['robopes'], null]);
});

test('whoever catches the thief gets it back', async () => {
  const anna = await join('anna', ['robopes']);
  const boris = await join('boris');
  boris.steal(0);
  room.deliver();
  // Anna must hear that Boris carries something, since catchThieves passes over peers without a
  // load.
  boris.sendPos(true);
  room.deliver();
  expect(anna.pets).toEqual([]);
  anna.P.pos.copy(boris.P.pos);
  // No frames run here to move the peers, so each is put at its last reported position, from which
  // the reach is measured.
  for (const peer of anna.WNET.peers.values()) peer.pos.copy(peer.tpos);
  anna.catchThieves(0.1);
  room.deliver();
  expect([anna.pets, boris.carried]).toEqual([['robopes'], null]);
});

test('a creature whose thief is gone comes home', async () => {
  const anna = await join('anna', ['robopes']);
  const boris = await join('boris');
  boris.steal(0);
  room.deliver();
  // Four seconds stay below the limit of five. The six after Boris leaves exceed it even if the
  // first four did not count.
  anna.catchThieves(4);
  expect(anna.pets).toEqual([]);
  boris.leave();
  anna.catchThieves(6);
  expect(anna.pets).toEqual(['robopes']);
});

test('a protected base gives nothing away', async () => {
  const anna = await join('anna', ['robopes']);
  const boris = await join('boris');
  // The lock is compared with Date.now, which keeps running while performance.now is held still.
  anna.myBase.lock = Date.now() + 1000;
  boris.steal(0);
  room.deliver();
  expect([anna.pets, boris.carried]).toEqual([['robopes'], null]);
  // Both players share one document; the refusal replaces the message that Boris got when he began
  // to pull.
  expect(document.querySelector('#msg')?.textContent).toBe('База под защитой — утащить нельзя!');
});

// The rows stop at different steps: the gift of champ1 finds no matching theft, the unasked answer
// is sent back to its owner, and the index 'all' is not a whole number.
test.each([
  ['a gift that was never stolen', { t: 'giveback', owner: 'anna', pet: { type: 'champ1' } }],
  ['a creature that does not exist', { t: 'giveback', owner: 'anna', pet: { type: '__proto__' } }],
  [
    'an answer to no question',
    { t: 'stolen', to: 'anna', ok: true, owner: 'boris', pet: { type: 'drakonchik' } },
  ],
  ['a theft without a place', { t: 'steal', owner: 'anna', thief: 'boris', idx: 'all' }],
  ['a theft in the name of the owner', { t: 'steal', owner: 'anna', thief: 'anna', idx: 0 }],
])('%s changes nothing', async (_, message) => {
  const anna = await join('anna', ['robopes']);
  anna.hear(message);
  anna.catchThieves(10);
  expect([anna.pets, anna.carried]).toEqual([['robopes'], null]);
});

test('in the shared world nobody steals', async () => {
  const anna = await join('anna', ['robopes'], true);
  // Index 0 does hold a creature, but amongFriends drops the message in a public world before
  // giveAway can look.
  anna.hear({ t: 'steal', owner: 'anna', thief: 'boris', idx: 0 });
  expect(anna.pets).toEqual(['robopes']);
});
