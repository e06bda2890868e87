import { isRecord } from '../../common/records';
import { type SocketRule, socketRule } from '../../common/socket_messages';
import { type Frame, type Message, written } from './frames';
import { type Company, isGone, type Line, send } from './line';

const ID = /^[a-z0-9]{1,40}$/i;

const TWICE = 'Этот игрок уже вошёл сюда с другого устройства';

/** What tells a child who comes back from somebody who only knows its id. The others never see it. */
interface Proof {
  /** Empty when the page doesn't tell. */
  readonly device: string;
  /** The child can only come back from there: its place is kept while it is away. */
  readonly isLasting?: boolean;
}

export interface Member extends Proof {
  readonly line: Line;
  /** From its first `hello` or `join` on. */
  id: string | null;
}

/** Passes on what each member says to all the others: unchanged, in order. */
export class Relay<M extends Member = Member> {
  readonly members = new Set<M>();
  /** Decides as long as nobody has said to be the host: some never say who they are. */
  opener: M | null = null;
  /** Where those play who can only come back from there. */
  readonly #devices = new Map<string, string>();

  /**
   * `host`: the player who decides for the room. Where it isn't known, anybody may. `expected`: the devices of players
   * who are still to come.
   */
  constructor(
    public host: string | null = null,
    readonly expected: ReadonlyMap<string, string> = new Map(),
  ) {}

  /** False when the others didn't hear it. */
  pass(from: M, frame: Frame): boolean {
    const rule = socketRule(frame.type);
    if (rule.from === 'server' || rule.to === 'server') return false;
    if (rule.introduces && from.id === null && !this.#introduce(from, frame.record.id)) return false;
    if (!isHonest(from, frame, rule)) return false;
    const presumes = rule.from === 'host' && !this.#decides(from);
    if (presumes && !rule.givenBack) return false;
    for (const member of this.members) {
      if (member !== from && (!presumes || this.#decides(member))) member.line.send(frame.bytes);
    }
    return !presumes;
  }

  #decides(member: M): boolean {
    if (this.host !== null) return member.id === this.host;
    return this.opener === null || this.opener === member;
  }

  tell(record: Message, except?: M): void {
    const bytes = written(record);
    for (const member of this.members) if (member !== except) member.line.send(bytes);
  }

  /** Lets a member speak for the child of that id. Whoever did so before on another connection makes room. */
  #introduce(member: M, id: unknown): boolean {
    if (typeof id !== 'string' || !ID.test(id)) return false;
    const { line, device, isLasting } = member;
    const isSame = (other: string | undefined) => device !== '' && other === device;
    const others = [...this.members].filter(other => other.id === id && !isSame(other.device));
    const known = this.#devices.get(id) ?? (device && this.expected.get(id));
    if (known ? !isSame(known) : !others.every(({ line: old }) => isGone(old))) {
      send(line, { t: 'err', msg: TWICE });
      line.end();
      return false;
    }
    for (const other of others) other.line.end();
    if (isLasting) this.#devices.set(id, device);
    member.id = id;
    return true;
  }

  leave(member: M): void {
    this.members.delete(member);
    if (this.opener === member) this.opener = null;
    if (member.id === null) return;
    // A page that was loaded anew is often back before its old connection ends.
    for (const other of this.members) if (other.id === member.id) return;
    this.tell({ t: 'left', id: member.id });
  }
}

/** Nobody speaks for another, or before saying who it is. */
function isHonest(member: Member, { record }: Frame, { speaker }: SocketRule): boolean {
  if (!speaker) return true;
  const named = speaker === 'a.pid' ? isRecord(record.a) && record.a.pid : record[speaker];
  return named === undefined || named === member.id;
}

/**
 * A place in a room that does nothing but pass on: all that a home network needs. `opens`: this page has made the room,
 * and its child decides there, also after a reload.
 */
export function joinRelay(relay: Relay, line: Line, proof: Proof, opens = false): Company {
  const member: Member = { ...proof, line, id: null };
  relay.members.add(member);
  if (opens) relay.opener = member;
  return {
    hear(frame) {
      relay.pass(member, frame);
      if (opens) relay.host ??= member.id;
    },
    leave: () => relay.leave(member),
  };
}
