import { isRecord } from '../../common/records';
import { type Frame, type Message, pack } from './frames';
import type { Company, Line } from './line';

const words = (text: string) => new Set(text.split(' '));

/** Pages obey these, so that no page may send them to another. */
const FROM_THE_SERVER = words(
  'room cnt err left plots plot plotoff plotwipe pbk pbr boss bossWin qs match egm egb egi egs egl egw egr',
);
/** These end at the server, which may tell the others in its own words. */
const FOR_THE_SERVER = words('q unq hit pb egt egd egp');

/** Here `id` is who speaks. In other records it may be a thing or somebody else. */
const SIGNED = words(
  'hello join pos base block emo fx shot ride cbj cbi arj arx arp ark ltj ltp ltf wood miss feed',
);
/** One page decides the whole match: in a matched team's room only the one that the server has named. */
const FROM_THE_HOST = words('lts ltn cbw cbs cbn');
const INTRODUCES = words('hello join');
const ID = /^[a-z0-9]{1,40}$/i;

export interface Member {
  readonly line: Line;
  /** From its first `hello` or `join` on. */
  id: string | null;
}

/** Passes on what each member says to all the others: unchanged, in order. */
export class Relay<M extends Member = Member> {
  readonly members = new Set<M>();

  /** `host`: the player who decides for a matched team; none among friends. */
  constructor(readonly host: string | null = null) {}

  /** False when the others didn't hear it. */
  pass(from: M, frame: Frame): boolean {
    if (FROM_THE_SERVER.has(frame.type) || FOR_THE_SERVER.has(frame.type)) return false;
    if (!isHonest(from, frame)) return false;
    if (this.host !== null && FROM_THE_HOST.has(frame.type) && from.id !== this.host) return false;
    const packet = pack(frame.bytes);
    for (const member of this.members) if (member !== from) member.line.send(packet);
    return true;
  }

  tell(record: Message, except?: M): void {
    const packet = pack(record);
    for (const member of this.members) if (member !== except) member.line.send(packet);
  }

  leave(member: M): void {
    this.members.delete(member);
    if (member.id === null) return;
    // A page that was loaded anew is often back before its old connection ends.
    for (const other of this.members) if (other.id === member.id) return;
    this.tell({ t: 'left', id: member.id });
  }
}

/** Nobody speaks for another, or before saying who it is. */
function isHonest(member: Member, frame: Frame): boolean {
  const { id } = frame.record;
  if (INTRODUCES.has(frame.type)) {
    if (typeof id !== 'string' || !ID.test(id)) return false;
    member.id ??= id;
  }
  const speaker = speakerOf(frame);
  return speaker === undefined || speaker === member.id;
}

/** Who a record says it comes from, if it does. */
function speakerOf({ type, record }: Frame): unknown {
  if (SIGNED.has(type)) return record.id;
  if (type === 'steal' || type === 'kept') return record.thief;
  if (type === 'caught') return record.owner;
  if (type === 'mact' || type === 'cact') return isRecord(record.a) ? record.a.pid : undefined;
  return undefined;
}

/** A place in a room that does nothing but pass on: all that a home network needs. */
export function joinRelay(relay: Relay, line: Line): Company {
  const member: Member = { line, id: null };
  relay.members.add(member);
  return {
    hear: frame => void relay.pass(member, frame),
    leave: () => relay.leave(member),
  };
}
