import { CAR_KINDS, type CarKind } from './kinds';
import { type Car, cbNewCar, type Match, type Settings, type Team } from './state';

const TEAMS = [0, 1] as const;
const BOT_NAMES = ['Вжик', 'Турбо', 'Искра', 'Ракета', 'Молния', 'Бублик'] as const;
const BOT_COLORS = [
  ['#3B9BE0', '#8A5CD1'],
  ['#FF8A1F', '#E0503C'],
] as const;

/** What the bot at a place of a team drives and is called. */
export function botAt(team: Team, slot: number): { kind: CarKind; col: string; name: string } {
  return {
    kind: CAR_KINDS[(slot + 2 * team + 1) % 3]!,
    col: BOT_COLORS[team][slot]!,
    name: `🤖 ${BOT_NAMES[(3 * team + slot) % 6]}`,
  };
}

export function ownCar({ car, col }: Settings): Car {
  return Object.assign(cbNewCar('c00', 0, true, car, col), { name: 'Ты' });
}

/** The child and as many bots as both teams need. */
export function cbOfflineRoster(match: Match): void {
  const { cfg } = match;
  match.cars = TEAMS.flatMap(team =>
    Array.from({ length: cfg.mode }, (_, slot) => {
      if (team === 0 && slot === 0) return ownCar(cfg);
      const { kind, col, name } = botAt(team, slot);
      return Object.assign(cbNewCar(`c${team}${slot}`, team, false, kind, col), { slot, name });
    }),
  );
}
