/*
 * These tests drive building end to end: planning a placement or a break, applying edits, and the
 * exchange between a guest's page and the host's. They work on the real module state (`solid`,
 * `myEdits`, `WNET`, `PLOT`, the open wishes), while drawing, sound of the sparks, child messages
 * and the main page are replaced by recorders. A test picks a role through `WNET`, calls the code,
 * then reads `sent`, `posted`, `said` or `solid`. Where furniture moves, `confirm` has to run in
 * between, as the message to the room waits until the main page has saved the report.
 */
import type { Material } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { blockKey, keepGeneratedBlocks, noBuildColumns, setBlock, solid } from '../core/blocks';
import { WNET } from '../core/net';
import { peerGet } from '../core/peer';
import { P } from '../core/player';
import { W } from '../core/world_record';
import { FURN, setFurniture } from '../furniture/state';
import { BLOCK_MATS } from '../voxel/block_materials';
import { firstBlock } from './aim';
import { planBreak, planPlace } from './build_plan';
import { doorTarget, toggleDoor } from './doors';
import { applyEdit, applyEdits, myEdits } from './edits';
import { hostEdits, setHostEdits } from './host_edits';
import { kept } from './kept_first';
import { BUILD_PALETTE, choicesFor, FURNITURE_CHOICE } from './palette';
import { PLOT } from './plots';
import { receiveBlock, receiveBuilt, receiveSync } from './received_edits';

/**
 * `vi.mock` factories are lifted above the imports, so what they use has to be created by
 * `vi.hoisted` to exist by then.
 */
const { posted, queued, rebuild, said } = vi.hoisted(() => ({
  /** Reports that the main page is to confirm. */
  queued: [] as number[],
  posted: [] as { t: string; edits: unknown }[],
  rebuild: vi.fn(),
  said: [] as string[],
}));
vi.mock('../voxel/chunk_mesher', () => ({ rebuildDirtyChunks: rebuild }));
vi.mock('../core/parent', () => ({
  postToParent(message: (typeof posted)[0] & { n?: number }) {
    // A copy is kept because the wishes in a report are live objects: `askHostAgain` later changes
    // their `host` and `asked`.
    posted.push(structuredClone(message));
    // A report has a number when something waits for it to be saved; the others have nothing to
    // confirm.
    if (message.n) queued.push(message.n);
  },
}));
vi.mock('../core/hud', () => ({ showMsg: (text: string) => said.push(text) }));
vi.mock('../drawing/sparks', () => ({ sparkBurst() {} }));

/**
 * Messages arrive here through JSON, so fields that were undefined, such as `off`, are gone.
 */
const sent: Record<string, unknown>[] = [];
/**
 * Works while the last report posted is a `wishes` one.
 */
const lastWish = () => (posted.at(-1) as unknown as { wishes: { n: number }[] }).wishes.at(-1)!.n;
/**
 * The queue is emptied before the callbacks run, so a report that they post waits for the next
 * `confirm`.
 */
const confirm = () => queued.splice(0).forEach(kept);

/** Grass at height 2 under everything; what the generator left is kept once. */
for (let x = -12; x <= 12; x++) for (let z = -12; z <= 12; z++) setBlock(x, 2, z, 'grass');
// Has to follow the loop: edits are compared with this record. Without grass in it, emptying 2,2,2
// would equal the generated state and would not count as an edit.
keepGeneratedBlocks();

// Open wishes, the peers, `FURN` and the flag that the child was warned are not reset here. A test
// that touches them has to leave them as the next ones need them.
beforeEach(() => {
  // Height 2 is passed over and filled again below, which also brings back grass that a test has
  // broken.
  for (const [key] of [...solid]) if (!key.includes(',2,')) solid.delete(key);
  for (let x = -12; x <= 12; x++) for (let z = -12; z <= 12; z++) setBlock(x, 2, z, 'grass');
  myEdits.clear();
  noBuildColumns.clear();
  // Emptied in place, since the mocks hold these same arrays.
  posted.length = sent.length = said.length = 0;
  rebuild.mockClear();
  P.pos.set(0, 2.5, 0);
  BLOCK_MATS.set('brick', {} as Material);
  const ws = { readyState: 1, send: (text: string) => sent.push(JSON.parse(text)) } as unknown as WebSocket;
  vi.stubGlobal('WebSocket', { OPEN: 1 });
  // By default the page is a guest's: it has an id and is neither host nor in the shared world.
  // Tests turn on `host` or `pub` to change the role.
  Object.assign(WNET, { ws, id: 'me', host: false, pub: false });
  // The answers given to guests have to go too: boris uses number 1 in two tests, and a remembered
  // answer would simply be repeated.
  setHostEdits();
  W.village = { X0: -3, Z0: -3, CW: 6, RW: 5, n: 30 };
  Object.assign(PLOT, { mine: 0, edits: {} });
});

const [DOOR] = BUILD_PALETTE;
const BRICK = BUILD_PALETTE.find(([kind]) => kind === 'brick');
const at = (x: number, y: number, z: number) => ({ x, y, z });
/**
 * The child looks at the top of a block, so `place` builds at y + 1 while `take` breaks at y
 * itself.
 */
const cellAbove = (x: number, y: number, z: number) => ({ hit: at(x, y, z), free: at(x, y + 1, z) });
/**
 * Gives the edits, the text of a refusal, or null when there is no plan at all.
 */
const place = (x: number, y: number, z: number, choice = BRICK) => {
  const plan = planPlace(cellAbove(x, y, z), choice!);
  return plan && 'refusal' in plan ? plan.refusal : (plan?.edits ?? null);
};
const take = (x: number, y: number, z: number) => {
  const plan = planBreak(cellAbove(x, y, z));
  return 'refusal' in plan ? plan.refusal : plan.edits;
};

test('a ray finds the first block and the empty cell before it', () => {
  expect(firstBlock(at(3, 6, 3), at(0, -1, 0))).toEqual(cellAbove(3, 2, 3));
  // The ray starts inside the grass, and its own cell is not reported as a hit.
  expect(firstBlock(at(3, 2, 3), at(0, 1, 0))).toBeNull();
  expect(firstBlock(at(3, 6, 3), at(0, 1, 0))).toBeNull();
});

test('blocks are placed within reach, on free ground, never on the child', () => {
  expect(place(9, 2, 0)).toEqual([['9,3,0', 'brick']]);
  expect(place(9, 2, 2)).toMatch('Слишком далеко');
  // The body reaches from 2.5 to 4.2, and a cell spans half a block either way. The new cells 3
  // and 4 overlap it; cell 5 begins at 4.5 and is free.
  for (const y of [2, 3]) expect(place(0, y, 0), `height ${y}`).toMatch('на себя');
  expect(place(0, 4, 0)).toEqual([['0,5,0', 'brick']]);
  expect(place(1, 40, 0)).toBeNull();
  noBuildColumns.add('4,4');
  expect(place(4, 2, 4)).toMatch('Здесь строить нельзя');
});

test('a door takes two free cells and goes whole', () => {
  expect(place(3, 2, 0, DOOR)).toEqual([
    ['3,3,0', 'doorC'],
    ['3,4,0', 'doorC'],
  ]);
  setBlock(3, 4, 0, 'brick');
  expect(place(3, 2, 0, DOOR)).toMatch('2 блока свободного места');
  // Its lower half would fit under the child's feet.
  expect(place(0, 1, 0, DOOR)).toMatch('на себя');
  for (const y of [3, 4]) setBlock(5, y, 0, 'doorC');
  // Either half gives the whole door, lowest cell first.
  for (const y of [3, 4])
    expect(take(5, y, 0)).toEqual([
      ['5,3,0', null],
      ['5,4,0', null],
    ]);
});

test('what everybody needs cannot be broken', () => {
  // Ordinary ground at height 2 may go, so the refusals below come from the height or the kind.
  expect(take(3, 2, 3)).toEqual([['3,2,3', null]]);
  setBlock(3, 0, 3, 'stone');
  expect(take(3, 0, 3)).toMatch('трогать нельзя');
  for (const kind of ['portalF', 'path', 'baseY']) {
    setBlock(3, 3, 3, kind);
    expect(take(3, 3, 3), kind).toMatch('трогать нельзя');
  }
});

test('in the shared world a child builds on its own plot alone', () => {
  WNET.pub = true;
  // From here both the own plot and its neighbour are within reach, so the refusals are about the
  // plot and not the distance.
  P.pos.set(-2, 2.5, 3);
  expect(place(3, 2, 3)).toEqual([['3,3,3', 'brick']]);
  expect(place(-2, 2, -1)).toMatch('своём участке');
  expect(take(3, 2, 3)).toMatch('своём участке');
  // Nothing stands there, yet the upper half at height 16 finds no room.
  expect(place(3, 14, 3, DOOR)).toMatch('2 блока свободного места');
  applyEdit('3,3,3', 'brick');
  // Outside the plot the change shows on this page, but `keepInPlot` neither saves nor sends it;
  // hence the single entries below.
  applyEdit('-2,3,0', 'brick');
  expect(PLOT.edits).toEqual({ 0: { '3,3,3': 'brick' } });
  expect(sent).toMatchObject([{ t: 'pb', k: '3,3,3', v: 'brick' }]);
  expect(posted).toMatchObject([{ t: 'plotDraft', draft: { cells: { '3,3,3': 'brick' } } }]);
  const fill = (length: number) =>
    Object.fromEntries(Array.from({ length }, (_, i) => [blockKey(0, 3, i), 'brick']));
  // These cells count towards the limit without standing in `solid`. With 599 kept, one brick
  // makes 600 and fits; a door would make 601.
  PLOT.edits[0] = fill(599);
  expect(place(4, 2, 4)).toHaveLength(1);
  expect(place(4, 2, 4, DOOR)).toMatch('уже 600 блоков');
  PLOT.edits[0] = fill(600);
  expect(place(4, 2, 4)).toMatch('уже 600 блоков');
});

test('own edits are told in the order of their cells, and those taken back are forgotten', () => {
  WNET.host = true;
  applyEdit('1,3,1', 'brick');
  applyEdit('2,2,2', null);
  applyEdit('5,3,5', 'brick');
  // Setting a key again keeps its place in a `Map`, so the glass stays first.
  applyEdit('1,3,1', 'glass');
  // Nothing was generated at this cell, so emptying it removes the edit instead of recording null.
  applyEdit('5,3,5', null);
  expect(posted.findLast(({ t }) => t === 'edits')).toMatchObject({
    edits: [
      ['1,3,1', 'glass'],
      ['2,2,2', null],
    ],
  });
  expect(sent[1]).toEqual({ t: 'block', zone: 'island', k: '2,2,2', v: null });
  // Grass is what was generated here, so the entry disappears.
  applyEdit('2,2,2', 'grass');
  expect([...myEdits.keys()]).toEqual(['1,3,1']);
});

test('a host keeps what guests build, but only edits that can be', () => {
  WNET.host = true;
  const edit = { t: 'block', zone: 'island', k: '1,3,1', v: 'brick' };
  receiveBlock(edit);
  // Another zone is kept for the guests there but not drawn here: the same key in `solid` stays
  // brick.
  receiveBlock({ ...edit, zone: 'gym', v: 'fuchairr2' });
  expect(solid.get('1,3,1')).toBe('brick');
  const kept = { island: { '1,3,1': 'brick' }, gym: { '1,3,1': 'fuchairr2' } };
  expect(hostEdits).toEqual(kept);
  // Each message but the null differs from a good one in a single field, so a failure points to
  // the check concerned.
  for (const wrong of [
    null,
    { ...edit, zone: '__proto__' },
    { ...edit, zone: 'attic' },
    { ...edit, k: '__proto__' },
    { ...edit, k: '1.5,3,1' },
    { ...edit, v: 'toString' },
    { ...edit, v: 'fuchair' },
    { ...edit, v: 7 },
  ])
    receiveBlock(wrong);
  expect(hostEdits).toEqual(kept);
  // A zone named `__proto__`, used as a key, would have written the cell onto the prototype that
  // objects share.
  expect(Object.prototype).not.toHaveProperty('1,3,1');
  receiveBlock({ ...edit, v: undefined });
  expect(solid.has('1,3,1')).toBe(false);
});

test('a guest takes back its own furniture alone, whatever its page says', () => {
  WNET.host = true;
  applyEdit('1,3,1', 'futhroner0');
  const say = (id: string, n: number, v: string | null, w: string | null) => {
    receiveBlock({ zone: 'island', k: w === 'futhroner0' ? '1,3,1' : '3,3,3', id, n, v, w });
    // Counted after the message came in: an answer sent before `confirm` would be included
    // already, and the check below would fail.
    const said = sent.length;
    confirm();
    expect(sent, 'it is answered once it is written down').toHaveLength(said + 1);
    return sent.at(-1);
  };
  // The guest's `w` is right, but the throne belongs to the host. The answer carries what stands
  // there, so that the guest's page can show it again.
  expect(say('boris', 1, null, 'futhroner0')).toMatchObject({ t: 'built', ok: false, v: 'futhroner0' });
  expect(say('boris', 2, 'fubedr0', null)).toMatchObject({ ok: true, owner: 'boris' });
  expect(say('cleo', 1, null, 'fubedr0')).toMatchObject({ ok: false });
  // Without an id and a number there is nobody to answer, so the true state goes out as a plain
  // `block`.
  receiveBlock({ zone: 'island', k: '1,3,1', v: null });
  expect(sent.at(-1)).toEqual({ t: 'block', zone: 'island', k: '1,3,1', v: 'futhroner0' });
  // The host is elsewhere, and knows of nothing there.
  receiveBlock({ zone: 'gym', k: '1,3,1', id: 'boris', n: 3, v: null, w: 'fusofar0' });
  confirm();
  // `standsAt` gives undefined for an unrecorded cell of another zone, and `decide` accepts that
  // only when `w` is no furniture. Otherwise a guest could gain a sofa that never stood there.
  expect(sent.at(-1)).toMatchObject({ n: 3, ok: false });

  // The page changes to a guest's but keeps its record of owners, which `isOthersPiece` consults.
  Object.assign(WNET, { host: false, id: 'boris' });
  expect(take(1, 3, 1)).toMatch('трогать нельзя');
  expect(take(3, 3, 3)).toEqual([['3,3,3', null]]);
  WNET.id = 'cleo';
  expect(take(3, 3, 3)).toMatch('трогать нельзя');
});

test('what everybody needs outlives a dishonest guest, and doors open for all', () => {
  WNET.host = true;
  noBuildColumns.add('4,4').add('5,5');
  BLOCK_MATS.set('doorO', {} as Material);
  // Written to both maps directly: `builtAt` reads `myEdits`, and without that entry the cell
  // would not count as a door.
  solid.set('5,3,5', 'doorC');
  myEdits.set('5,3,5', 'doorC');
  const edits = { '4,2,4': null, '4,3,4': 'brick', '1,0,1': 'brick', '5,3,5': 'doorO' };
  for (const [k, v] of Object.entries(edits)) receiveBlock({ zone: 'island', k, v });
  // The exception for doors needs a door before and after, so opening passes in a closed column
  // while removal does not.
  receiveBlock({ zone: 'island', k: '5,3,5', v: null });
  expect(['4,2,4', '4,3,4', '1,0,1', '5,3,5'].map(key => solid.get(key))).toEqual([
    ...['grass', undefined, undefined, 'doorO'],
  ]);
});

test('a piece set up at a friend’s leaves the stock at once, and comes back when the host refuses', () => {
  setFurniture([], { bed: 2 }, 0);
  // The wish is to name the room without the `dev` part, which `roomHere` cuts off.
  WNET.url = 'ws://server/ws?room=A&dev=secret';
  // With no host present the wish is saved and the bed leaves the stock, but nothing is told to
  // the room.
  applyEdit('1,3,1', 'fubedr0');
  confirm();
  expect(said).toEqual([expect.stringContaining('Хозяина комнаты сейчас нет')]);
  expect([FURN.stock, sent]).toEqual([{ bed: 1 }, []]);
  expect(posted.at(-1)).toMatchObject({
    t: 'wishes',
    wishes: [{ k: '1,3,1', room: 'ws://server/ws?room=A' }],
    moves: [['bed', -1]],
  });

  peerGet('anna').host = true;
  // The host's state lacks the bed, yet it stays in view because its wish is still open. It is
  // told only after the `confirm` below.
  receiveSync({ to: 'me', edits: {} });
  expect([solid.get('1,3,1'), sent]).toEqual(['fubedr0', []]);
  confirm();
  receiveBuilt({ ...sent.at(-1), to: 'me', ok: false, v: 'brick' });
  expect(said.at(-1)).toMatch('снова в запасе');
  expect(posted.at(-1)).toMatchObject({ t: 'wishes', wishes: [], moves: [['bed', 1]] });

  applyEdit('3,3,1', 'fubedr0');
  confirm();
  // Granted, so no piece moves. The stock went 2, 1, back to 2 on the refusal, and is now 1.
  receiveBuilt({ ...sent.at(-1), to: 'me', ok: true });
  expect(posted.at(-1)).toMatchObject({ wishes: [], moves: [] });
  expect(FURN.stock).toEqual({ bed: 1 });

  WNET.ws = null;
  applyEdit('5,3,1', 'brick');
  expect(said.at(-1)).toMatch('Связи с друзьями сейчас нет');
  // Ends the last wish, which would otherwise stay open for the tests that follow.
  receiveBuilt({ zone: 'island', k: '5,3,1', v: 'brick', to: 'me', n: lastWish(), ok: true });
  WNET.peers.clear();
});

test('a host takes down what its guest has given up, and what it cannot take down is paid', () => {
  WNET.host = true;
  const say = (n: number, off: boolean) => {
    receiveBlock({ zone: 'island', k: '3,3,3', id: 'boris', n, v: 'fubedr0', w: null, off });
    confirm();
    return [sent.at(-1)!['ok'], solid.get('3,3,3')];
  };
  expect(say(1, false)).toEqual([true, 'fubedr0']);
  // The bed was granted and still belongs to boris, so it is taken down; `ok` false means that the
  // host does not have it.
  expect(say(1, true)).toEqual([false, undefined]);
  // It was under way for long.
  expect(say(1, false)).toEqual([false, undefined]);
  // Given up before it ever arrived: nothing is undone, and number 2 is noted as refused.
  expect(say(2, true)).toEqual([false, undefined]);
  expect(say(3, false)).toEqual([true, 'fubedr0']);
  // The host replaces the bed with its own. The kind is the same but the owner is not, so the wish
  // stays granted and the guest pays for it.
  applyEdit('3,3,3', null);
  applyEdit('3,3,3', 'fubedr0');
  expect(say(3, true)).toEqual([true, 'fubedr0']);
});

test('a newcomer takes over the host’s buildings at once; in the shared world nobody can rebuild the ground', () => {
  const edits = {
    island: { '1,3,1': 'brick', '2,2,2': null, '3,3,3': 'toString' },
    gym: { '4,3,4': 'brick' },
  };
  receiveSync({ to: 'another', edits });
  expect(myEdits.size).toBe(0);
  // Of the same state, the entry with an unknown kind and the other zone are left out.
  receiveSync({ to: 'me', edits });
  expect([...myEdits]).toEqual([
    ['1,3,1', 'brick'],
    ['2,2,2', null],
  ]);
  expect(rebuild).toHaveBeenCalledTimes(1);
  WNET.pub = true;
  receiveSync({ to: 'me', edits: { island: { '5,2,5': null } } });
  receiveBlock({ zone: 'island', k: '5,2,5', v: null });
  expect(solid.has('5,2,5')).toBe(true);
});

test('a door opens and closes as a whole, never onto the child', () => {
  applyEdits([
    ['1,3,0', 'doorC'],
    ['1,4,0', 'doorO'],
  ]);
  expect(doorTarget()).toMatchObject({ k: '1,3,0', text: '[E] Открыть дверь 🚪' });
  // The halves disagree, and the lowest decides: it is closed, so both open, although the upper
  // one was named.
  toggleDoor('1,4,0');
  const states = () => [solid.get('1,3,0'), solid.get('1,4,0')];
  expect(states()).toEqual(['doorO', 'doorO']);
  // Half a block from the door's middle is within the 0.8 of `standsIn`, so closing is refused.
  P.pos.set(0.5, 2.5, 0);
  toggleDoor('1,3,0');
  expect(states()).toEqual(['doorO', 'doorO']);
  expect(said.at(-1)).toMatch('Отойди');
  P.pos.set(-0.85, 2.5, 0);
  toggleDoor('1,3,0');
  expect(states()).toEqual(['doorC', 'doorC']);
  // The distance is now 1.9, and `doorTarget` wants less than `DOOR_REACH`; at 1.85 the door was
  // still in reach.
  P.pos.set(-0.9, 2.5, 0);
  expect(doorTarget()).toBeNull();
});

test('a child building alone hears once that no more can be kept', () => {
  Object.assign(WNET, { ws: null, id: '' });
  // One call with 5000 edits still fits. Two more go over the limit but give one text, as
  // `isWarned` stays set.
  const many = Array.from({ length: 5000 }, (_, i) => [blockKey(i, 9, 0), 'brick'] as const);
  applyEdits(many);
  expect(said).toEqual([]);
  applyEdit('1,3,1', 'brick');
  applyEdit('2,3,1', 'brick');
  expect(said).toHaveLength(1);
  // Furniture would be gone with them.
  setFurniture([], { bed: 1 }, 0);
  FURN.sel = 'bed';
  expect(place(3, 2, 3, FURNITURE_CHOICE)).toBe(said[0]);
});

test('owned blocks follow the basic ones, a set as its parts', () => {
  // The set unfolds into five kinds in its own place, and the unknown name adds nothing.
  const kinds = choicesFor(['castleSet', 'unknown', 'cloudB']).map(([kind]) => kind);
  expect(kinds.slice(BUILD_PALETTE.length)).toEqual([
    'goldBrick',
    'stainedG',
    'flagB',
    'throneB',
    'crystalLamp',
    'cloudB',
  ]);
});
