// @vitest-environment happy-dom
import { Group } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { skipClock } from '../../../core/clock';
import { WNET } from '../../../core/net';
import * as parent from '../../../core/parent';
import { setPaused } from '../../../core/pause';
import { P } from '../../../core/player';
import { questionDone } from '../../../core/questions';
import { startBossBar, tickBossBar } from './bar';
import { BOSS, RAID_NEWS, tickBoss } from './raid';
import { bossTarget } from './strike';

vi.mock('../../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../../core/graphics', async () => ({ scene: new Group(), GFX: 0 }));
vi.mock('../../../drawing/sparks', () => ({ sparkBurst: () => {} }));
// Its removeLabelled still detaches the object, so a boss that goes does leave the scene.
vi.mock('../../../drawing/labels', () => ({
  makeLabelSprite: () => new Group(),
  removeLabelled: (object: Group) => object.removeFromParent(),
}));

/**
 * Records what would go to the parent page, which is how medals are paid, and sends nothing.
 */
const posted = vi.spyOn(parent, 'postToParent').mockImplementation(() => {});
const sent: unknown[] = [];
/**
 * Looked up at each call, because beforeEach replaces the whole page.
 */
const message = () => document.getElementById('msg')!.textContent;
const bar = () => document.getElementById('bossbar')!;

/** The device's clock is an hour slow. */
const now = Date.now() + 3_600_000;
/**
 * A full record of a yeti with 61 seconds left by the server's clock; fields overrides single
 * values.
 */
const boss = (id: string, fields: object = {}) => ({
  id,
  kind: 'yeti',
  hp: 30,
  max: 30,
  until: now + 61_000,
  ...fields,
});
/**
 * Hands the message straight to the handler, as if the server had sent it. Its now lets raid work
 * out that the server is an hour ahead.
 */
const news = (b: unknown, fields: object = {}) =>
  RAID_NEWS['boss']!({ t: 'boss', b, next: now, now, gone: false, ...fields });
/**
 * The tag in the name has to come out as plain text in the message.
 */
const win = (id: string) =>
  RAID_NEWS['bossWin']!({ t: 'bossWin', id, next: now, top: [{ name: '<b>Аня', n: 3 }] });

/**
 * One whole try: the clock skips the rest after the last one, act asks the question, and
 * questionDone answers it. meanwhile runs between question and answer.
 */
function strike(right = true, meanwhile = () => {}): void {
  skipClock(4);
  bossTarget()!.act();
  meanwhile();
  questionDone(right);
}

// BOSS outlives each test. Taking the boss away leaves its id and the hits, which only a new id
// resets; that is why tests that count hits bring ids of their own.
beforeEach(() => {
  document.body.innerHTML = '<i id="notes"></i><i id="msg"></i>';
  sent.length = 0;
  const ws = { readyState: WebSocket.OPEN, send: (text: string) => sent.push(JSON.parse(text)) };
  // Has to precede news(null), since the handler ignores news while pub is false.
  Object.assign(WNET, { pub: true, ws });
  startBossBar();
  news(null);
  posted.mockClear();
  P.pos.set(0, 0, -10);
  setPaused(false);
});

// Medals are 20 plus 5 for each hit, at most 60: 1 hit gives 25, 8 give exactly 60, and 21 would
// give 125. No hit pays nothing. 1, 8 and 21 also cover the forms of the Russian plural.
test.each([
  [0, 0, 'В следующий раз бей вместе со всеми!'],
  [1, 25, '+25 медалей за 1 удар!'],
  [8, 60, '+60 медалей за 8 ударов!'],
  [21, 60, '+60 медалей за 21 удар!'],
])('%i hits are worth %i medals', (hits, n, says) => {
  news(boss(`hits${hits}`));
  for (let i = 0; i < hits; i++) strike();
  expect(sent).toHaveLength(hits);
  win(`hits${hits}`);
  expect(message()).toBe(`🎉 Босс побеждён! ${says} Лучший герой: <b>Аня.`);
  // Other kinds of posts are left out of the comparison.
  const paid = posted.mock.calls.map(([post]) => post).filter(({ t }) => t === 'bossWin');
  expect(paid).toEqual(n ? [{ t: 'bossWin', n, id: `hits${hits}` }] : []);
});

// Each row changes the boss while the question is still open. The answer must then neither reach
// the server nor count for a boss that has taken its place.
test.each([
  ['beaten', () => win('late')],
  ['gone', () => news(null, { gone: true })],
  ['replaced by another', () => news(boss('next'))],
  [
    'out of touch',
    () => {
      // Closing the connection alone leaves the boss standing; the tick notices it and takes the
      // boss away.
      WNET.ws = null;
      tickBoss(0.1, true);
    },
  ],
])('an answer for a boss that is %s meanwhile counts no hit', (_, meanwhile) => {
  news(boss('late'));
  strike(true, meanwhile);
  expect([sent, BOSS.myHits, message()]).toEqual([[], 0, 'Босса уже нет. Жди следующего!']);
});

test('the call speaks of a cloud as of a she', () => {
  // 'giant' is just an id here; the kind is still the default yeti.
  news(boss('giant'));
  expect(message()).toContain('Снежный йети напал на остров! Бегите к нему ');
  news(boss('storm', { kind: 'cloud' }));
  expect(message()).toContain('Туча-Грозовуча напала на остров! Бегите к ней ');
});

test('a miss counts nothing, and the next try waits', () => {
  news(boss('miss'));
  strike(false);
  // Acts without skipping the clock, so it falls into the rest after the wrong answer.
  bossTarget()!.act();
  expect([sent, message()]).toEqual([[], 'Отдышись секунду…']);
});

test('whoever comes back to the same boss keeps the hits', () => {
  news(boss('same'));
  strike();
  const { ws } = WNET;
  WNET.ws = null;
  // Removes the model but not BOSS.id. When the same id returns, land builds the model anew and
  // stops before it resets the hits.
  tickBoss(0.1, true);
  expect(bossTarget()).toBeNull();
  WNET.ws = ws;
  news(boss('same', { hp: 12 }));
  expect([BOSS.myHits, bossTarget()?.kind]).toEqual([1, 'boss']);
});

test('the hits that the server remembers are paid too', () => {
  news(boss('known'));
  // The second message sets the hits to 3 and the strike makes 4: 20 + 5 * 4 = 40 medals.
  news(boss('known'), { mine: 3 });
  strike();
  win('known');
  expect(posted).toHaveBeenCalledWith({ t: 'bossWin', n: 40, id: 'known' });
});

test('a victory that the child has missed is paid, and the next boss stays', () => {
  news(boss('next'));
  strike();
  // missed stands in for the own count, so 2 hits pay 30. Such a win returns before it would clear
  // the present boss, whose one hit has to remain.
  RAID_NEWS['bossWin']!({ t: 'bossWin', id: 'missed', next: now, top: [], missed: 2 });
  expect(posted).toHaveBeenCalledWith({ t: 'bossWin', n: 30, id: 'missed' });
  expect([BOSS.b?.id, BOSS.myHits]).toEqual(['next', 1]);
});

// Up to 60 minutes ahead the message names the start of the hour; beyond that it counts: 645
// minutes are 10 hours and 45.
test.each([
  [45, 'в начале часа'],
  [645, 'через 10 ч 45 мин'],
])('a boss that flies away %i minutes before the next tells when that one comes', (minutes, when) => {
  news(null, { gone: true, next: now + minutes * 60_000 });
  expect(message()).toBe(`Босс улетел… Следующий прилетит ${when}.`);
});

test('the bar tells life and time by the clock of the server', () => {
  const shown = (b: unknown, next = 0) => {
    news(b, { next });
    // 2 seconds outlast the bar's wait of 1, so it redraws even when null follows null and only
    // next has changed.
    tickBossBar(2);
    return bar().querySelector('p')!.textContent;
  };
  // 61 seconds are left, so the clock reads 1:01, or 1:00 if a second passes before the bar is
  // drawn.
  expect(shown(boss('bar', { hp: 7, top: [{ name: '"><i>', n: 4 }] }))).toMatch(
    /Снежный йети · ❤️ 7\/30 · ⏱ 1:0[01]/,
  );
  expect(bar().title).toBe('Больше всех ударов: "><i> 4');
  // An unknown kind, even one named like a built-in property, has to get the stone giant's title,
  // and a max of 0 an empty bar.
  expect(shown(boss('empty', { kind: '__proto__', max: 0 }))).toContain('Каменный великан');
  expect(bar().querySelector('b')!.style.width).toBe('0%');
  // Minutes are rounded up: 74.5 become 75, and half a minute becomes 1. A time already past reads
  // as "soon", while 0 means unknown and brings the general timetable.
  expect(shown(null, now + 74.5 * 60_000)).toBe('👹 Босс прилетит через 1 ч 15 мин');
  expect(shown(null, now + 30_000)).toBe('👹 Босс прилетит через 1 мин');
  expect(shown(null, now - 1)).toBe('👹 Босс прилетит совсем скоро!');
  expect(shown(null)).toBe('👹 Босс прилетает каждый час с 8 до 22');
});

test('outside the shared island nobody brings a boss', () => {
  // Set after beforeEach has cleared the boss, so a record in BOSS.b could only come from the news
  // below.
  WNET.pub = false;
  news(boss('fake'));
  win('fake');
  expect([BOSS.b, posted.mock.calls]).toEqual([null, []]);
});
