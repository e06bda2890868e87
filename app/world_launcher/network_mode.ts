import type { WorldMessage } from '../../common/messages/messages';
import type { AutoPlay, Net } from '../../common/messages/visit';
import { isNight } from '../../common/trail';
import { type ZoneId, zoneFacts } from '../../common/zones';
import type { WorldVisitArgs } from '../core/screens';
import { nearbyLabel } from './together/games';

/** With whom a visit plays, and how its pages connect. */
export interface NetworkMode {
  /** What the next page is told; null when the child plays alone. */
  readonly net: Net | null;
  /** The shared online world, once the visit has been there: from other places the child comes back to it. */
  readonly pubNet: Net | null;
  /** Ready-made opponents or a matched team on the colour floor. */
  readonly auto: AutoPlay | null;
}

export const ALONE: NetworkMode = { net: null, pubNet: null, auto: null };

/** What decides beside the child's wish. */
export interface Moment {
  /** Milliseconds since 1970. */
  readonly now: number;
  /** There is a connection, and the parents allow the shared world. */
  readonly online: boolean;
  /** The child's own id among the players. */
  readonly id: string;
  /** Where the game server's sockets are, and how it knows this device. */
  readonly server: string;
  readonly device: string;
  /** What this child's pages are told of the room at that address, if it decides there. */
  ownRoom(url: string): Pick<Net, 'match'> | null;
}

/** In the world of others nothing is built for good. */
export const isGuest = ({ net }: Pick<NetworkMode, 'net'>): boolean => net !== null && !net.host;

/** Where a room is entered by its code. By the device the server knows who comes back. */
export const roomUrl = ({ server, device }: Pick<Moment, 'server' | 'device'>, code: string): string =>
  `${server}/ws?room=${encodeURIComponent(code)}&dev=${device}`;

const sharedWorld = (zone: ZoneId, { id, server, device }: Moment): Net => ({
  url: `${server}/ws?world=${zone}&dev=${device}`,
  host: false,
  id,
  pub: true,
});

/** Goes to the shared world of a zone; a zone without one is reached from the shared island. */
export function joinShared(mode: NetworkMode, zone: ZoneId, moment: Moment): NetworkMode {
  const net = sharedWorld(zoneFacts(zone).shared ? zone : 'island', moment);
  return { ...mode, net, pubNet: net };
}

/** How a visit begins. Hosting at home is prepared by the desktop program and comes before all of these. */
export function firstMode(launch: WorldVisitArgs, zone: ZoneId, moment: Moment): NetworkMode {
  const alone: NetworkMode = { ...ALONE, auto: launch.auto ?? null };
  const { id, server, device } = moment;
  if (launch.online) {
    const url = `${server}/ws?room=NEW&game=${zone}&dev=${device}`;
    return { ...alone, net: { url, host: true, id, hint: 'Создаём комнату на сервере…' } };
  }
  if (launch.net?.url) {
    const { url } = launch.net;
    // Without its host a room of friends stands still.
    const own = moment.ownRoom(url);
    return { ...alone, net: { url, host: own !== null, id, ...own } };
  }
  return launch.pub ? joinShared(alone, zone, moment) : alone;
}

/** This computer's own room, which others of the home network find at its address. */
export function homeRoom(
  { port, ips }: { port: number; ips: readonly string[] },
  id: string,
  zone: ZoneId,
): Net {
  const lan = `${ips[0] ?? 'адрес'}:${port}`;
  const opened = zone === 'island' ? 'Остров открыт' : 'Игра открыта';
  return {
    url: `ws://127.0.0.1:${port}`,
    lan,
    host: true,
    id,
    hint: `${opened} для друзей! На другом компьютере: «Играть с друзьями» → «Дома по Wi-Fi» → «${nearbyLabel(zone)}». С планшета: http://${lan}`,
  };
}

/** A room that was just made has a code by which all later pages of the visit come back to it. */
export function keepRoom(mode: NetworkMode, code: string, moment: Moment): NetworkMode {
  return mode.net ? { ...mode, net: { ...mode.net, url: roomUrl(moment, code), hint: null } } : mode;
}

/** Told once at the beginning, not by each page. */
export const withoutHint = (mode: NetworkMode): NetworkMode =>
  mode.net?.hint ? { ...mode, net: { ...mode.net, hint: null } } : mode;

interface Move {
  mode: NetworkMode;
  /** Where the child comes to, which may not be where it wanted. */
  zone: ZoneId;
  toast?: string;
}

/** The child goes to another zone. The first rule that fits holds. */
export function changeZone(mode: NetworkMode, wish: Partial<WorldMessage<'zone'>>, moment: Moment): Move {
  const zone = wish.zone ?? 'island';
  const { match } = wish;
  // The own buildings come only with a page that plays alone, and only such a page keeps new ones.
  if (wish.alone)
    return {
      zone,
      mode: ALONE,
      toast: `${wish.refused ? 'Играем' : 'Нет связи с общим островом — играем'} одни. Строить можно где угодно!`,
    };
  if (match?.code) {
    const { code, host, n, lvl } = match;
    const net = { url: roomUrl(moment, code), host, id: moment.id, match: n };
    return { zone, mode: { ...mode, net, auto: lvl ? { lvl, n } : null } };
  }
  if (wish.auto) return { zone, mode: { ...mode, net: null, auto: wish.auto } };

  if (zone === 'egg1') {
    const toFarm = (toast: string): Move => ({ zone: 'farm', mode, toast });
    if (isNight(moment.now)) return toFarm('🌙 Ночь — трасса закрыта, откроется утром');
    if (!moment.online) return toFarm('🌐 Тропа стражей работает только с интернетом');
    const net = sharedWorld(zone, moment);
    return { zone, mode: { net, pubNet: mode.pubNet ?? net, auto: null } };
  }

  // Who has a room of friends takes it along into every zone.
  if (!mode.pubNet) return { zone, mode: { ...mode, auto: null } };
  const net = zoneFacts(zone).shared ? sharedWorld(zone, moment) : null;
  return { zone, mode: { ...mode, net, auto: null } };
}
