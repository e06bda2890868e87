import { orElse } from '../../common/readers';
import { socketRule } from '../../common/socket_messages';
import { words } from '../rules/words';
import type { Frame } from './frames';
import { type Company, type Line, send } from './line';
import type { Member, Relay } from './relay';

const readName = orElse(words(16), '');
const readHero = orElse(words(20), '');

/** A child in a shared world. */
export interface Guest extends Member {
  name: string;
  hero: string;
  since: number;
  /** The last of each, for those who come later. */
  hello: Buffer | null;
  base: Buffer | null;
}

/** Who it is, also after the page was loaded anew. Brothers and sisters share a device. */
export const playerOf = (guest: Guest): string => `${guest.device} ${guest.id}`;

/** What a shared world does besides passing on what the children say. */
export interface Duty {
  arrive?(guest: Guest): void;
  /** The child has said who it is. */
  meet?(guest: Guest): void;
  leave?(guest: Guest): void;
  /** True when the record was for this duty. */
  hear(guest: Guest, frame: Frame): boolean;
  tick?(): void;
}

/** One shared world. The children in it see each other. */
export class World {
  readonly duties: Duty[] = [];

  constructor(
    readonly code: string,
    readonly relay: Relay<Guest>,
    readonly emptied: (world: World) => void,
  ) {}

  join(line: Line, device: string, now: number): Company {
    const guest: Guest = {
      line,
      device,
      since: now,
      id: null,
      name: '',
      hero: '',
      hello: null,
      base: null,
    };
    const { members } = this.relay;
    send(line, { t: 'room', pub: true, code: this.code, players: members.size + 1 });
    for (const { hello, base } of members) {
      if (hello) line.send(hello);
      if (base) line.send(base);
    }
    members.add(guest);
    this.#count();
    for (const duty of this.duties) duty.arrive?.(guest);
    return { hear: frame => this.#hear(guest, frame), leave: () => this.#leave(guest) };
  }

  #hear(guest: Guest, frame: Frame): void {
    const { from } = socketRule(frame.type);
    // Only among friends may one build anywhere and steal creatures, and nobody decides for strangers.
    if (from === 'friend' || from === 'host') return;
    if (this.duties.some(duty => duty.hear(guest, frame))) return;
    if (!this.relay.pass(guest, frame)) return;
    if (frame.type === 'base') guest.base = frame.bytes;
    if (frame.type !== 'hello') return;
    const isNew = guest.hello === null;
    guest.hello = frame.bytes;
    guest.name = readName(frame.record.name);
    guest.hero = readHero(frame.record.hero);
    if (isNew) for (const duty of this.duties) duty.meet?.(guest);
  }

  #leave(guest: Guest): void {
    this.relay.leave(guest);
    for (const duty of this.duties) duty.leave?.(guest);
    if (this.relay.members.size === 0) this.emptied(this);
    else this.#count();
  }

  #count(): void {
    this.relay.tell({ t: 'cnt', code: this.code, n: this.relay.members.size });
  }
}
