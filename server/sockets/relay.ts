import { isRecord } from '../../common/records';
import { type SocketRule, socketRule } from '../../common/socket_messages';
import { type Frame, type Message, written } from './frames';
import type { Company, Line } from './line';

const ID = /^[a-z0-9]{1,40}$/i;

export interface Member {
  readonly line: Line;
  /** From its first `hello` or `join` on. */
  id: string | null;
}

/** Passes on what each member says to all the others: unchanged, in order. */
export class Relay<M extends Member = Member> {
  readonly members = new Set<M>();

  /** `host`: the player who decides for the room. Where it isn't known, anybody may. */
  constructor(public host: string | null = null) {}

  /** False when the others didn't hear it. */
  pass(from: M, frame: Frame): boolean {
    const rule = socketRule(frame.type);
    if (rule.from === 'server' || rule.to === 'server' || !isHonest(from, frame, rule)) return false;
    const presumes = rule.from === 'host' && this.host !== null && from.id !== this.host;
    if (presumes && !rule.givenBack) return false;
    for (const member of this.members) {
      if (member !== from && (!presumes || member.id === this.host)) member.line.send(frame.bytes);
    }
    return !presumes;
  }

  tell(record: Message, except?: M): void {
    const bytes = written(record);
    for (const member of this.members) if (member !== except) member.line.send(bytes);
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
function isHonest(member: Member, { record }: Frame, { introduces, speaker }: SocketRule): boolean {
  if (introduces) {
    if (typeof record.id !== 'string' || !ID.test(record.id)) return false;
    member.id ??= record.id;
  }
  if (!speaker) return true;
  const named = speaker === 'a.pid' ? isRecord(record.a) && record.a.pid : record[speaker];
  return named === undefined || named === member.id;
}

/**
 * A place in a room that does nothing but pass on: all that a home network needs. `opens`: this page has made the room,
 * and its child decides there, also after a reload.
 */
export function joinRelay(relay: Relay, line: Line, opens = false): Company {
  const member: Member = { line, id: null };
  relay.members.add(member);
  return {
    hear(frame) {
      relay.pass(member, frame);
      if (opens) relay.host ??= member.id;
    },
    leave: () => relay.leave(member),
  };
}
