/*
 * Checks how a visit gets its network mode and how that mode changes on the way between zones. The
 * modes are plain values and the clock, connection and known rooms come in through a made-up
 * moment, so no server or timer is needed. Starting modes are built with the same functions that
 * are tested, and tables of wishes are then run against them. Each outcome is compared by zone,
 * network, guest role, automatic start and notice.
 */
import { expect, test } from 'vitest';
import type { WorldMessage } from '../../common/messages/messages';
import type { ZoneId } from '../../common/zones';
import type { WorldVisitArgs } from '../core/screens';
import {
  ALONE,
  changeZone,
  firstMode,
  homeRoom,
  isGuest,
  joinShared,
  keepRoom,
  type Moment,
  type NetworkMode,
} from './network_mode';

const DAY: Moment = {
  now: 310_000 * 7,
  online: true,
  id: 'u1',
  server: 'ws://s',
  device: 'd1',
  // Two addresses are known as rooms of the child, and anything else gives null. That decides who
  // is host: the known ones come back with host true, a friend's with host false.
  ownRoom: url => ({ 'ws://own': {}, 'ws://team': { match: 2 } })[url] ?? null,
};
const OFFLINE = { ...DAY, online: false };
/**
 * The two moments sit on either side of closing time: 299,999 after DAY the trail is still open,
 * and one millisecond later it is shut.
 */
const DUSK = { ...DAY, now: DAY.now + 299_999 };
const NIGHT = { ...DAY, now: DAY.now + 300_000 };

const shared = (zone: string) => ({
  url: `ws://s/ws?world=${zone}&dev=d1`,
  host: false,
  id: 'u1',
  pub: true,
});
/**
 * Room codes contain Cyrillic letters, so the expected address must hold them encoded.
 */
const room = (code: string) => `ws://s/ws?room=${encodeURIComponent(code)}&dev=d1`;

// Several rows settle which wish wins. A given address beats pub, and online: true beats a given
// address and asks for a new room with a hint. In carball, which is not shared, pub leads to the
// shared island's network instead. A room of one's own keeps its match number.
test.each<[WorldVisitArgs, ZoneId, NetworkMode['net']]>([
  [{}, 'island', null],
  [{ host: true, pub: true }, 'island', shared('island')],
  [{ pub: true }, 'winter', shared('winter')],
  [{ pub: true }, 'carball', shared('island')],
  [
    { net: { url: 'ws://friend:47800' }, pub: true },
    'island',
    { url: 'ws://friend:47800', host: false, id: 'u1' },
  ],
  [{ net: { url: 'ws://own' } }, 'camp', { url: 'ws://own', host: true, id: 'u1' }],
  [{ net: { url: 'ws://team' } }, 'school', { url: 'ws://team', host: true, id: 'u1', match: 2 }],
  [
    { online: true, net: { url: 'ws://x' } },
    'park',
    { url: 'ws://s/ws?room=NEW&game=park&dev=d1', host: true, id: 'u1', hint: 'Создаём комнату на сервере…' },
  ],
])('a visit launched with %j in %s', (launch, zone, net) => {
  expect(firstMode(launch, zone, DAY).net).toEqual(net);
});

const SHARED = joinShared(ALONE, 'island', DAY);
const HOST = firstMode({ online: true }, 'island', DAY);
const GUEST = firstMode({ net: { url: 'ws://friend' } }, 'island', DAY);
const MATCH = { code: 'СОВА-42', host: true, n: 3 };
/**
 * The child enters a team game from the shared island, so leaving it later must lead back to
 * everybody and not to playing alone.
 */
const TEAM = changeZone(SHARED, { zone: 'snowball', match: MATCH }, DAY).mode;

type Wish = Partial<WorldMessage<'zone'>>;
/**
 * What a row leaves out is expected too: no zone means the one asked for, no auto means null, and
 * no toast means that nothing is said.
 */
interface Expected {
  zone?: ZoneId;
  net: unknown;
  guest: boolean;
  auto?: object;
  toast?: string;
}

// The rows cover what a mode must remember. Going from the shared island to carball drops the
// network, yet returning joins it again. For the colour team, the match overrides the automatic
// start: level 1 with 1 becomes level 4 with 9. At night the wish for egg1 ends in farm and keeps
// the network the child already had.
test.each<[string, NetworkMode, Wish, Moment, Expected]>([
  ['alone', ALONE, { zone: 'gym' }, DAY, { net: null, guest: false }],
  ['a host takes the room along', HOST, { zone: 'carball' }, DAY, { net: HOST.net, guest: false }],
  ['so does a guest', GUEST, { zone: 'carball' }, DAY, { net: GUEST.net, guest: true }],
  ['to everybody in another place', SHARED, { zone: 'gym' }, DAY, { net: shared('gym'), guest: true }],
  ['where nobody shares', SHARED, { zone: 'carball' }, DAY, { net: null, guest: false }],
  [
    'back from there',
    changeZone(SHARED, { zone: 'carball' }, DAY).mode,
    { zone: 'island' },
    DAY,
    { net: shared('island'), guest: true },
  ],
  [
    'a team of the colour floor',
    SHARED,
    { zone: 'color', match: { code: 'ЛИСА-10', host: false, n: 9, lvl: 4 }, auto: { lvl: 1, n: 1 } },
    DAY,
    { net: { url: room('ЛИСА-10'), host: false, id: 'u1', match: 9 }, guest: true, auto: { lvl: 4, n: 9 } },
  ],
  [
    'the shared island does not answer',
    SHARED,
    { zone: 'island', alone: true },
    DAY,
    {
      net: null,
      guest: false,
      toast: 'Нет связи с общим островом — играем одни. Строить можно где угодно!',
    },
  ],
  [
    'the shared island has refused the child',
    SHARED,
    { zone: 'island', alone: true, refused: true },
    DAY,
    { net: null, guest: false, toast: 'Играем одни. Строить можно где угодно!' },
  ],
  ['after the team game', TEAM, { zone: 'island' }, DAY, { net: shared('island'), guest: true }],
  [
    'bots',
    SHARED,
    { zone: 'color', auto: { lvl: 2, n: 5 } },
    DAY,
    { net: null, guest: false, auto: { lvl: 2, n: 5 } },
  ],
  ['the trail at dusk', ALONE, { zone: 'egg1' }, DUSK, { net: shared('egg1'), guest: true }],
  [
    'the trail at night',
    SHARED,
    { zone: 'egg1' },
    NIGHT,
    { zone: 'farm', net: SHARED.net, guest: true, toast: '🌙 Ночь — трасса закрыта, откроется утром' },
  ],
  [
    'the trail offline',
    ALONE,
    { zone: 'egg1' },
    OFFLINE,
    { zone: 'farm', net: null, guest: false, toast: '🌐 Тропа стражей работает только с интернетом' },
  ],
  [
    'who was on the trail stays with everybody',
    changeZone(ALONE, { zone: 'egg1' }, DAY).mode,
    { zone: 'island' },
    DAY,
    { net: shared('island'), guest: true },
  ],
])('%s', (_, mode, wish, moment, { zone, net, guest, auto = null, toast }) => {
  // The default zone merely satisfies the type; the rows name their own, which replaces it.
  const move = changeZone(mode, { zone: 'island', ...wish }, moment);
  expect(move.zone).toBe(zone ?? wish.zone);
  expect(move.mode.net).toEqual(net);
  expect(isGuest(move.mode)).toBe(guest);
  expect(move.mode.auto).toEqual(auto);
  expect(move.toast).toBe(toast);
});

test('a new room is found again by its code, still as its host', () => {
  // The hint about creating the room must be cleared once the code is known, while the host role
  // and id stay.
  expect(keepRoom(HOST, 'СОВА-42', DAY).net).toEqual({
    url: room('СОВА-42'),
    host: true,
    id: 'u1',
    hint: null,
  });
  // Without a network there is no room to keep, and the very same object must come back, not a
  // copy.
  expect(keepRoom(ALONE, 'СОВА-42', DAY)).toBe(ALONE);
});

// With no network addresses the host still connects through the machine's own loopback address,
// and the text shown for others has a word in place of the missing one, with the port kept.
test('a home without a network still has a room', () => {
  expect(homeRoom({ port: 47_801, ips: [] }, 'u1', 'island')).toMatchObject({
    url: 'ws://127.0.0.1:47801',
    lan: 'адрес:47801',
    host: true,
  });
});
