import type { Game } from '../game';
import { cut } from './words';

/** Names with the same key look the same to a child. */
const nameKey = (name: string) => name.normalize('NFKC').trim().replace(/\s+/g, ' ').toLowerCase();

/** Duels and matches show 14 letters of a name, and the number at the end must be among them. */
const LONGEST_NUMBERED = 14;

/** The name under which others see the player: the wanted one, or with a number when somebody else has it. */
export function takeName(
  { database, chance }: Game,
  key: string,
  wanted: string,
): { name: string; nameKey: string } {
  const others = database.query('select 1 from players where name_key = ? and key <> ?');
  // Thousands may share a name: ever longer steps soon find a free number.
  for (let n = 1; ; n += 1 + Math.floor((chance() * n) / 10)) {
    const ending = n > 1 ? ` ${n}` : '';
    const name = ending ? cut(wanted.trim(), LONGEST_NUMBERED - ending.length).trimEnd() + ending : wanted;
    if (!others.get(nameKey(name), key)) return { name, nameKey: nameKey(name) };
  }
}
