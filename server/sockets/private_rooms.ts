import type { Game } from '../game';
import { Refusal } from '../rules/refusal';
import { Tally } from '../rules/tally';
import { type Company, type Line, send } from './line';
import { joinRelay, Relay } from './relay';
import { makeCode, readCode } from './room_codes';
import type { Teammate } from './team_queue';

const MINUTE = 60_000;
/** Every change of place loads the page anew, and a matched team comes to an empty room. */
const KEPT_EMPTY = 5 * MINUTE;
const PLACES = 40;
const MOST_ROOMS = 2000;
/** A whole school may sit behind one address. */
const MOST_OF_ADDRESS = 300;
/** More than a child can type, too few to find strangers' rooms. */
const WRONG_CODES_A_MINUTE = 60;
/** Seconds. Whoever is silent for longer has lost the connection and may need the place for the next one. */
const HOLDS_PLACE = 4;

interface Room {
  relay: Relay;
  game: string;
  places: number;
  /** The address that opened it; null for a matched team's. */
  opener: string | null;
  /** Where players have come from. */
  known: Set<string>;
  emptySince: number;
}

/** Rooms that friends enter by a code. */
export class PrivateRooms {
  readonly #rooms = new Map<string, Room>();
  readonly #wrongCodes: Tally;

  constructor(readonly game: Pick<Game, 'now' | 'chance'>) {
    const reason = 'Слишком много неверных кодов. Подожди минуту';
    this.#wrongCodes = new Tally(game.now, MINUTE, WRONG_CODES_A_MINUTE, reason);
  }

  open(line: Line, game: string, address: string, device = ''): Company {
    if (!/^[a-z0-9]{0,16}$/i.test(game)) throw new Refusal(404, 'Такой игры нет');
    const own = [...this.#rooms.values()].filter(room => room.opener === address).length;
    if (own >= MOST_OF_ADDRESS) {
      throw new Refusal(429, 'Сейчас открыто слишком много комнат. Попробуй ещё раз через пять минут');
    }
    const code = this.#add({ game, places: PLACES, opener: address });
    send(line, { t: 'room', code, players: 1 });
    return this.#enter(this.#rooms.get(code)!, line, address, device, true);
  }

  /** A room for a team that was matched: it has a place for each of them. */
  openForTeam(game: string, team: readonly Teammate[]): string {
    return this.#add({ game, places: team.length, opener: null }, team);
  }

  join(line: Line, typed: string, address: string, device = ''): Company {
    this.tick();
    const code = readCode(typed);
    const room = this.#rooms.get(code);
    // Who guesses codes must not shut the others behind the same address out of the rooms that they play in.
    const isOfTeam = [...(room?.relay.expected.values() ?? [])].includes(device);
    const isOwn = isOfTeam || room?.known.has(address);
    if (!isOwn) this.#wrongCodes.check(address);
    if (!room) {
      this.#wrongCodes.add(address);
      throw new Refusal(404, 'Комнаты с таким кодом нет');
    }
    const { members } = room.relay;
    // A stranger may have taken the place of a child of the team who comes back.
    const rivals = [...members].filter(member => !isOfTeam || member.device === device);
    const present = rivals.filter(member => member.line.silence <= HOLDS_PLACE);
    if (present.length >= room.places) throw new Refusal(409, 'Комната заполнена');
    send(line, { t: 'room', code, players: members.size + 1, game: room.game });
    return this.#enter(room, line, address, device);
  }

  /** Forgets the rooms that stayed empty. */
  tick(): void {
    const now = this.game.now();
    for (const [code, room] of this.#rooms) {
      if (room.relay.members.size === 0 && now - room.emptySince > KEPT_EMPTY) this.#rooms.delete(code);
    }
  }

  #add(room: Pick<Room, 'game' | 'places' | 'opener'>, team: readonly Teammate[] = []): string {
    if (this.#rooms.size >= MOST_ROOMS) this.#forgetOldest();
    const code = makeCode(this.game.chance, taken => this.#rooms.has(taken));
    const relay = new Relay(team[0]?.id, new Map(team.map(({ id, device }) => [id!, device])));
    this.#rooms.set(code, { ...room, relay, known: new Set(), emptySince: this.game.now() });
    return code;
  }

  /** Of the empty ones: where somebody is, the room stays. */
  #forgetOldest(): void {
    let oldest = '';
    let since = Number.POSITIVE_INFINITY;
    for (const [code, { relay, emptySince }] of this.#rooms) {
      if (relay.members.size > 0 || emptySince >= since) continue;
      oldest = code;
      since = emptySince;
    }
    this.#rooms.delete(oldest);
  }

  #enter(room: Room, line: Line, address: string, device: string, opens = false): Company {
    room.known.add(address);
    const company = joinRelay(room.relay, line, { device, isLasting: device !== '' }, opens);
    return {
      hear: company.hear,
      leave: () => {
        company.leave();
        room.emptySince = this.game.now();
      },
    };
  }
}
