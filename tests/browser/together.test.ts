/*
 * Joins two pages through the server and checks that what one player does reaches the other.
 * visitWorld opens a page with the world in a frame, and posted reads what that world has told the
 * page around it. The small helpers run scripts in the frame and look at its records directly. A
 * change has to travel first, so the other side is polled instead of read once. The last test
 * needs no second player: it hands records straight to the socket of one world.
 */
import { expect, test } from 'vitest';
import { seededRandom } from '../../common/random';
import { useGame } from './harness';
import { roomOf, type Visit, visitWorld } from './together';

const game = useGame();

const ANNA = { id: 'anna', name: 'Аня', room: '?room=NEW&game=island', host: true } as const;
const BORIS = { id: 'boris', name: 'Боря' } as const;

/** What a page knows of another player. */
const peer = ({ world }: Visit, id: string) =>
  world.evaluate(`(() => {
    const peer = __world.NET.peers.get('${id}');
    return peer && { name: peer.name, hero: peer.hero, x: Math.round(peer.pos.x), carry: peer.carry };
  })()`);
/**
 * The place is source text that runs inside the world with P, W and NET in reach, so it can be a
 * literal, a call or another player's position. It must yield x, y and z.
 */
const stand = ({ world }: Visit, where: string) =>
  world.evaluate(`(({ P, W, NET }) => { P.pos.copy(${where}); })(__world)`);
const pets = ({ world }: Visit) => world.evaluate('__world.myBase.pets.map(({ type }) => type)');
const see = ({ world }: Visit, text: string) => world.waitForSelector(`#msg:has-text("${text}")`);

test('two friends meet, build, steal, catch each other and meet again after a reload', async () => {
  const anna = await visitWorld(game, { ...ANNA, pets: ['champ1', 'robopes'] });
  // Anna asked for a new room, so its code is known only once her world has reported it. Boris
  // can't be sent there earlier.
  const room = await roomOf(anna);
  const boris = await visitWorld(game, { ...BORIS, room, look: { hero: 'soccer' } });
  await expect.poll(() => peer(anna, 'boris')).toMatchObject({ name: 'Боря', hero: 'soccer' });
  await stand(boris, '{ x: 70, y: 6, z: 60 }');
  await expect.poll(() => peer(anna, 'boris')).toMatchObject({ x: 70 });

  // The record goes out through the socket itself, not through Boris's own building, so Anna's
  // brick shows that her world accepts it from outside.
  await boris.world.evaluate(
    `__world.NET.ws.send(JSON.stringify({ t: 'block', zone: 'island', k: '70,20,60', v: 'brick' }))`,
  );
  await expect.poll(() => anna.world.evaluate(`__world.solid.get('70,20,60')`)).toBe('brick');
  // The host's page is told of the edits by zone. The newest message counts, as earlier ones may
  // lack the brick.
  expect((await anna.posted('hostEdits')).at(-1)).toMatchObject({
    edits: { island: { '70,20,60': 'brick' } },
  });

  // Index 1 is the second of Anna's pets, "robopes". Her list must shrink to "champ1" while Boris
  // is seen carrying the other.
  await stand(boris, '__world.baseSpot(W.bases[0], 1)');
  await boris.world.waitForSelector('#acthint:has-text("Утащить чудика у Аня")');
  await boris.world.press('body', 'e');
  await see(boris, 'Утащил!');
  await stand(boris, '{ x: 70, y: 6, z: 60 }');
  await expect.poll(() => pets(anna)).toEqual(['champ1']);
  expect((await anna.posted('pets')).at(-1)).toMatchObject({ pets: [{ type: 'champ1' }] });
  await expect.poll(() => peer(anna, 'boris')).toMatchObject({ x: 70, carry: 'robopes' });
  // Anna is put where her own world has Boris. That is near enough to catch him, and the pet
  // returns to her list.
  await stand(anna, `NET.peers.get('boris').tpos`);
  await see(boris, 'Хозяин догнал тебя');
  await expect.poll(() => pets(anna)).toEqual(['champ1', 'robopes']);

  await boris.world.evaluate('location.reload()');
  // While the frame loads anew a script in it can fail. The failure is turned into null, which
  // doesn't match, so the poll goes on until the new world knows Anna.
  await expect.poll(() => peer(boris, 'anna').catch(() => null)).toMatchObject({ name: 'Аня' });
  await expect.poll(() => boris.world.evaluate(`__world.solid.get('70,20,60')`)).toBe('brick');
  expect(await peer(anna, 'boris')).toMatchObject({ name: 'Боря' });
});

test('the shared island comes back after the server was gone', async () => {
  const room = '?world=island&dev=0123456789abcdefghij';
  const anna = await visitWorld(game, { id: 'anna', name: 'Аня', room, pub: true });
  const boris = await visitWorld(game, { ...BORIS, room, pub: true });
  await expect.poll(() => peer(anna, 'boris')).toMatchObject({ name: 'Боря' });
  // A plot must have been given to Anna first, because its number is used to work out the cell.
  await expect.poll(() => anna.world.evaluate('__world.PLOT.mine')).toBeGreaterThanOrEqual(0);
  // Joins the plot's corner with height 3 into a key of the kind that solid uses: a corner at 10
  // and 20 would give "10,3,20".
  const cell = await anna.world.evaluate(
    `(({ x, z }) => [x, 3, z].join())(__world.plotOrigin(__world.PLOT.mine))`,
  );
  // All that the pages load while they are open has come.
  for (const { world } of [anna, boris]) await world.waitForSelector('#guidep');
  // The steps inside run while the server is away. The brick has to be laid there, since the end
  // of the test is about an edit made without a connection.
  await game.restart(async () => {
    await see(anna, 'Связь с общим островом прервалась');
    expect(await peer(anna, 'boris')).toBeUndefined();
    expect(await anna.world.isVisible('#online')).toBe(false);
    await anna.world.evaluate(`__world.applyEdit('${cell}', 'brick')`);
  });
  await expect.poll(() => peer(anna, 'boris')).toMatchObject({ name: 'Боря' });
  await expect.poll(() => peer(boris, 'anna')).toMatchObject({ name: 'Аня' });
  expect(await anna.world.textContent('#online')).toMatch(/2/);
  // What was built meanwhile has reached the others, and the server keeps it.
  await expect.poll(() => boris.world.evaluate(`__world.solid.get('${cell}')`)).toBe('brick');
  // Takes the latest draft that Anna's world has reported. Its cells are those the server hasn't
  // confirmed, so an empty object means that the brick has arrived; before the first report the
  // result is undefined and the poll continues.
  const unconfirmed = async () =>
    (await anna.posted('plotDraft')).at(-1) as { draft?: { cells: object } } | undefined;
  await expect.poll(async () => (await unconfirmed())?.draft?.cells).toEqual({});
});

/**
 * Besides the names of real records the list ends with names that every plain object inherits. A
 * lookup by type in such an object would find something for them.
 */
const TYPES =
  'hello pos base left emo fx steal stolen caught giveback kept block sync room cnt err plots plot plotoff plotwipe pb qs match mg mact camp cact chop shot __proto__ constructor toString';
const FIELDS =
  'id name hero outfit look skin companion zone base legend x y z yaw mv air carry prop tool ride pets lock k owner thief idx to ok pet why v edits code players pub n msg mine list slot e g host lvl max min left names s a ask __proto__ constructor';
/**
 * Shown as markup, the picture would fail to load and set window.hacked, which the state below
 * includes.
 */
const IMAGE = '<img src=x onerror="window.hacked=1">';
/**
 * Covers wrong types, huge and tiny numbers, long text and values that fit another field. Adding
 * 1e308 to itself gives Infinity. The computed '__proto__' makes an ordinary property, which JSON
 * keeps; written without brackets it would set the prototype and vanish from the text.
 */
const VALUES: readonly unknown[] = [
  ...[null, true, -1, 0, 1, 3, 1e308, -1e308, 1e-9, '', 'anna', 'boris', 'eve', '__proto__', 'constructor'],
  ...['island', 'champ1', '1,3,1', '70,20,61', 'brick', 'toString', IMAGE, 'Ы'.repeat(5000)],
  ...[[], [null], [[[]]], [{ type: 'champ1' }], {}, { type: 'champ1' }, { island: { '70,20,62': 'evil' } }],
  { ['__proto__']: { polluted: 1 }, look: { hat: IMAGE, topC: 'red;}' }, hat: '__proto__' },
];

/** Records as a stranger might send them: known types and fields with values that don't belong there. */
function hostileRecords(count: number): string[] {
  // The fixed seed gives the same records in the same order on each run, so a failure can be
  // repeated.
  const chance = seededRandom(11);
  const one = <T>(list: readonly T[]) => list[Math.floor(chance() * list.length)] as T;
  const [types, fields] = [TYPES.split(' '), FIELDS.split(' ')];
  return Array.from({ length: count }, () => {
    // Each field is taken with a chance of 0.6. The pairs are joined as text because assigning
    // "__proto__" on an object would change its prototype instead of adding a field.
    const pairs = fields
      .filter(() => chance() < 0.6)
      .map(name => `${JSON.stringify(name)}:${JSON.stringify(one(VALUES))}`);
    return `{"t":${JSON.stringify(one(types))},${pairs.join(',')}}`;
  });
}

test('hostile records change nothing and are never shown as markup', async () => {
  const anna = await visitWorld(game, { ...ANNA, pets: ['robopes'] });
  await roomOf(anna);
  // Gathers what must stay as it was into one string, so a single comparison covers the hero, the
  // base, the ground, the prototype of plain objects and the number of pictures and inline
  // scripts.
  const state = () =>
    anna.world.evaluate(`(({ P, ME, myBase, PLOT, solid, W }) => JSON.stringify([
      P.pos.x, ME.name, ME.perks, myBase.pets, W.spawn, solid.get('56,5,56'), ({}).polluted, window.hacked,
      document.querySelectorAll('img, script:not([src])').length,
    ]))(__world)`);
  const before = await state();
  const stranger = JSON.stringify({ t: 'hello', id: 'mallory', name: IMAGE, hero: 'bunny', zone: 'island' });
  const broken = ['', '[]', 'null', '7', '{', '{"t":{}}', '{"t":"hello"}'];
  // The proper greeting comes last: it shows that the world still takes in a player after all that
  // went before.
  const texts = [...broken, ...hostileRecords(4000), stranger];
  // The events are raised on Anna's own socket, so her world hears them without the server sorting
  // any out. The list of players is opened before the state is read, since names are drawn there.
  await anna.world.evaluate(`(texts => {
    for (const data of texts) __world.NET.ws.dispatchEvent(new MessageEvent('message', { data }));
    __world.run(2);
    document.getElementById('online').click();
    __world.run(0.1);
  })(${JSON.stringify(texts)})`);
  expect(await state()).toBe(before);
  expect(await anna.posted('zone')).toEqual([]);
  // The name was let in, as text.
  expect(await anna.world.textContent('#onlinep')).toContain('img src=x');
});
