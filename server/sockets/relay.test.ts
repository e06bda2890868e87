import { expect, test } from 'vitest';
import { FakeLine, frame } from '../../tests/fake_line';
import { joinRelay, Relay } from './relay';

const meet = (...ids: string[]) => meetIn(new Relay(), ids);

function meetIn(relay: Relay, ids: readonly string[]) {
  return ids.map(id => {
    const line = new FakeLine();
    const company = joinRelay(relay, line);
    company.hear(frame({ t: 'hello', id }));
    return { line, ...company };
  });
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
  expect(anna!.line.heard).toEqual([{ t: 'hello', id: 'boris' }]);
});

test.each([
  ["a matched team's host", 'anna', 'anna', true],
  ['another of the team', 'anna', 'boris', false],
  ['anybody among friends', null, 'boris', true],
])('%s starts and tells the match', (_, host, speaker, reaches) => {
  const team = meetIn(new Relay(host), ['anna', 'boris', 'clara']);
  const [from, to] = [team[speaker === 'anna' ? 0 : 1]!, team[2]!];
  for (const t of ['lts', 'ltn', 'cbw', 'cbs', 'cbn', 'are', 'mg', 'camp']) {
    from.hear(frame({ t }));
    expect(to.line.last(t) !== undefined).toBe(reaches);
  }
});

test('the others give a lost round back to the host alone, and prove nothing else to it', () => {
  const [anna, boris, clara] = meetIn(new Relay('anna'), ['anna', 'boris', 'clara']);
  for (const t of ['mg', 'camp', 'sync']) boris!.hear(frame({ t }));
  expect(anna!.line.heard.slice(2)).toEqual([{ t: 'mg' }, { t: 'camp' }]);
  expect(clara!.line.heard).toEqual([]);
});

test('whoever opens a room decides there, also after a reload', () => {
  const relay = new Relay();
  const enter = (id: string, opens?: boolean) => {
    const line = new FakeLine();
    const company = joinRelay(relay, line, opens);
    company.hear(frame({ t: 'hello', id }));
    return { line, ...company };
  };
  const anna = enter('anna', true);
  const boris = enter('boris');
  const clara = enter('clara');
  anna.leave();
  boris.hear(frame({ t: 'mg', s: 'won' }));
  expect(clara.line.last('mg')).toBeUndefined();
  enter('anna').hear(frame({ t: 'mg', s: 'play' }));
  expect(clara.line.last('mg')).toEqual({ t: 'mg', s: 'play' });
});

test('nobody speaks before saying who it is', () => {
  const relay = new Relay();
  const [first, second] = [new FakeLine(), new FakeLine()];
  joinRelay(relay, first);
  joinRelay(relay, second).hear(frame({ t: 'pos', id: 'ghost' }));
  expect(first.heard).toEqual([]);
});

test('a page that is back before its old connection ends has not left', () => {
  const [old, again, boris] = meet('anna', 'anna', 'boris');
  old!.leave();
  expect(boris!.line.last('left')).toBeUndefined();
  again!.leave();
  expect(boris!.line.last('left')).toEqual({ t: 'left', id: 'anna' });
});
