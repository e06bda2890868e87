import { oneOf, orElse, text, textLike } from '../../../../common/readers';
import { CAR_KINDS, TRAIL_IDS } from '../kinds';
import { botAt } from '../roster';
import type { Team } from '../state';
import type { Entry, Join } from './record';

export const readKind = orElse(oneOf(CAR_KINDS), 'buggy');
export const readColor = orElse(textLike(/^#[0-9a-f]{6}$/i), '#E0503C');
export const readTrail = orElse(oneOf(TRAIL_IDS), 'fire');
const readName = text(14);

/** Ready players take turns between the teams; bots fill what is left. Players come first, then blue bots. */
export function cbOnlineRoster(joined: Iterable<Join>): Entry[] {
  const players = [...joined].filter(({ ready }) => ready);
  const size = players.length >= 3 ? 2 : 1;
  const entries: Entry[] = [];
  const inTeam = (team: Team) => entries.filter(entry => entry.team === team).length;
  for (const [i, { id, name, car, col, trail }] of players.entries()) {
    const team = (i % 2) as Team;
    const slot = inTeam(team);
    if (slot === size) continue;
    entries.push({
      id,
      team,
      slot,
      human: true,
      name: readName(name) || 'Игрок',
      kind: readKind(car),
      col: readColor(col),
      trail: readTrail(trail),
    });
  }
  for (const team of [0, 1] as const)
    for (let slot = inTeam(team); slot < size; slot++) {
      const trail = team === 0 ? 'ice' : 'fire';
      entries.push({ id: `b${team}${slot}`, team, slot, human: false, trail, ...botAt(team, slot) });
    }
  return entries;
}
