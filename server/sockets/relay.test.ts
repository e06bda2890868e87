/*
 * Checks which records a Relay passes on, to whom, and which connection may speak for an id.
 * Members join over fake lines through joinRelay and say hello, then a test compares what the
 * lines have heard. The host matters in many cases: it is given to the relay, taken from the page
 * that opened the room, or left unknown so that anybody decides. The last group varies device,
 * line state and expected team to see who is taken for the host.
 */
import { describe, expect, test } from 'vitest';
import { FakeLine, frame } from '../../tests/fake_line';
import { joinRelay, Relay } from './relay';

const meet = (...ids: string[]) => meetIn(new Relay(), ids);

/**
 * They enter in order, so an earlier line hears the hello of each later one, but not the other way
 * round.
 */
const meetIn = (relay: Relay, ids: readonly string[]) => ids.map(id => enter(relay, id));

/** Somebody says to be that child. */
function enter(relay: Relay, id: string, device = `${id}'s`, opens = false) {
  const line = new FakeLine();
  const company = joinRelay(relay, line, { device, isLasting: device !== '' }, opens);
  company.hear(frame({ t: 'hello', id }));
  return { line, ...company };
}

test.each([
  ['a position', { t: 'pos', id: 'anna', x: 1 }, true],
  ['a type it does not know', { t: 'dance' }, true],
  ['a record about somebody else', { t: 'caught', thief: 'boris', owner: 'anna' }, true],
  ['a dropped egg, whose id is its own', { t: 'egy', id: 'k3j2h1', k: 4 }, true],
  ['the position of another', { t: 'pos', id: 'boris', x: 1 }, false],
  ['a second introduction under another name', { t: 'hello', id: 'boris' }, false],
  ['a theft in the name of another', { t: 'steal', owner: 'boris', thief: 'clara', idx: 0 }, false],
  ["another's move in a game", { t: 'mact', g: 'hide', a: { a: 'start', pid: 'boris' } }, false],
  ['the own move in a game', { t: 'mact', g: 'hide', a: { a: 'start', pid: 'anna' } }, true],
  ['a match', { t: 'match', code: 'СОВА-42' }, false],
  ['an error', { t: 'err', msg: 'Игра закрыта' }, false],
  ['the leaving of another', { t: 'left', id: 'boris' }, false],
  ['a building on a plot', { t: 'pb', slot: 3, k: '1,3,1', v: 'stone' }, false],
])('%s', (_, record, reaches) => {
  const [anna, boris] = meet('anna', 'boris');
  anna!.hear(frame(record));
  expect(boris!.line.heard.some(heard => JSON.stringify(heard) === JSON.stringify(record))).toBe(reaches);
  // Nothing comes back to the speaker, not even an error for a refused record: the one entry is
  // the hello of boris, who came second.
  expect(anna!.line.heard).toEqual([{ t: 'hello', id: 'boris' }]);
});

test.each([
  ["a matched team's host", 'anna', 'anna', true],
  ['another of the team', 'anna', 'boris', false],
  ['anybody among friends', null, 'boris', true],
])('%s starts and tells the match', (_, host, speaker, reaches) => {
  const team = meetIn(new Relay(host), ['anna', 'boris', 'clara']);
  // The listener is clara, who is never the host, so a record given back to the host alone doesn't
  // count as passed on.
  const [from, to] = [team[speaker === 'anna' ? 0 : 1]!, team[2]!];
  for (const t of ['lts', 'ltn', 'cbw', 'cbs', 'cbn', 'are', 'mg', 'camp']) {
    from.hear(frame({ t }));
    expect(to.line.last(t) !== undefined).toBe(reaches);
  }
});

test('the others give a lost round back to the host alone, and prove nothing else to it', () => {
  const [anna, boris, clara] = meetIn(new Relay('anna'), ['anna', 'boris', 'clara']);
  for (const t of ['mg', 'camp', 'sync']) boris!.hear(frame({ t }));
  // The first two entries are the hellos of boris and clara. `sync` is missing, as it isn't among
  // the types that are given back.
  expect(anna!.line.heard.slice(2)).toEqual([{ t: 'mg' }, { t: 'camp' }]);
  expect(clara!.line.heard).toEqual([]);
});

test('whoever opens a room decides there, also after a reload', () => {
  const relay = new Relay();
  const anna = enter(relay, 'anna', 'phone', true);
  const boris = enter(relay, 'boris');
  const clara = enter(relay, 'clara');
  // Her first hello made 'anna' the host by name, and that outlasts the connection. Leaving clears
  // the opener, yet boris still can't decide.
  anna.leave();
  boris.hear(frame({ t: 'mg', s: 'won' }));
  expect(clara.line.last('mg')).toBeUndefined();
  enter(relay, 'anna', 'phone').hear(frame({ t: 'mg', s: 'play' }));
  expect(clara.line.last('mg')).toEqual({ t: 'mg', s: 'play' });
});

test('whoever opens a room decides there without a name too', () => {
  const relay = new Relay();
  // It never says hello, so the host stays null and the relay goes by the connection itself.
  const opener = joinRelay(relay, new FakeLine(), { device: '' }, true);
  const [anna, boris] = meetIn(relay, ['anna', 'boris']);
  anna!.hear(frame({ t: 'state', s: 'won' }));
  expect(boris!.line.last('state')).toBeUndefined();
  opener.hear(frame({ t: 'state', s: 'day' }));
  expect(boris!.line.last('state')).toEqual({ t: 'state', s: 'day' });
});

test('nobody speaks before saying who it is', () => {
  const relay = new Relay();
  const [first, second] = [new FakeLine(), new FakeLine()];
  joinRelay(relay, first, { device: '' });
  // A position doesn't introduce its speaker, so the id of this member is still null and 'ghost'
  // doesn't match it.
  joinRelay(relay, second, { device: '' }).hear(frame({ t: 'pos', id: 'ghost' }));
  expect(first.heard).toEqual([]);
});

test('a page that is back before its old connection ends has not left', () => {
  // Both pages of anna give the same device, so the second is let in without ending the first.
  const [old, again, boris] = meet('anna', 'anna', 'boris');
  old!.leave();
  expect(boris!.line.last('left')).toBeUndefined();
  again!.leave();
  expect(boris!.line.last('left')).toEqual({ t: 'left', id: 'anna' });
});

describe('who says to be the host', () => {
  const team = () => new Relay('anna', new Map([['anna', 'phone']]));
  const friends = () => new Relay();
  /** What has become of the host's line when the other comes. */
  type Before = 'there' | 'silent' | 'away' | 'expected';

  // The columns: the kind of room, the device of the first anna, what has become of her, the
  // device of the second, and whether the second is let in.
  test.each<[string, () => Relay, string, Before, string, boolean]>([
    ['is a stranger', friends, 'phone', 'there', 'tablet', false],
    ['is a stranger who names no device', friends, 'phone', 'there', '', false],
    ['is a stranger while the host loads its page anew', friends, 'phone', 'away', 'tablet', false],
    ['is a stranger without a device meanwhile', friends, 'phone', 'away', '', false],
    ['is a stranger once the line is dead', friends, 'phone', 'silent', 'tablet', false],
    ['is a stranger before the team has come', team, 'phone', 'expected', 'tablet', false],
    ['has a second page', friends, 'phone', 'there', 'phone', true],
    ['is back', friends, 'phone', 'away', 'phone', true],
    ['comes to its team', team, 'phone', 'expected', 'phone', true],
    ['comes to its team with an older page', team, 'phone', 'expected', '', true],
    ['has an older page, and is there', friends, '', 'there', '', false],
    ['has an older page, and is back', friends, '', 'away', '', true],
    ['has an older page, and has lost its line', friends, '', 'silent', '', true],
  ])('%s', (_, open, own, before, device, isIn) => {
    const relay = open();
    const host = before === 'expected' ? undefined : enter(relay, 'anna', own, true);
    const boris = enter(relay, 'boris');
    if (before === 'silent') host!.line.silence = 9;
    if (before === 'away') host!.leave();
    const other = enter(relay, 'anna', device);
    // Only the host's `mg` gets to boris, so hearing it proves that the newcomer was accepted as
    // anna.
    other.hear(frame({ t: 'mg', s: 'won' }));
    expect(boris.line.last('mg') !== undefined).toBe(isIn);
    expect([other.line.ended, other.line.last('err') !== undefined]).toEqual([!isIn, !isIn]);
    if (before === 'there') expect(host!.line.ended).toBe(false);
  });

  test('without a proof makes room for the true one', () => {
    const relay = team();
    // With no device to compare and nobody else holding the id, it gets in, but no device is
    // remembered for it. The expected phone then matches and ends this line.
    const stranger = enter(relay, 'anna', '');
    const anna = enter(relay, 'anna', 'phone');
    expect([stranger.line.ended, anna.line.ended]).toEqual([true, false]);
  });
});
