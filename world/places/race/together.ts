/*
 * Fits the general company of riders to races: it supplies the ids, the grid size, the texts and
 * the hooks that start a race or note who finished. It reads the state of the current race from
 * RACE, which it shares with the race code. Kart events enter through raceEventStart, which marks
 * the event and gathers riders after a short wait.
 */
import { RACE_KIND_IDS, type RaceKind } from '../../../common/goods/race_cars';
import { showMsg } from '../../core/hud';
import { Company, GATHER_SECS } from '../../riding_together/company';
import { type Level, RACE_TRACKS } from './layout';
import { RACE, raceStart } from './race';
import { RACE_GRID, RACE_KINDS } from './rules/kinds';
import { raceLevelGet } from './track_level';

const title = (kind: RaceKind) => RACE_KINDS[kind].title;
const trackName = (lv: number) => RACE_TRACKS[lv as Level].name;

/** Kart events race on the hardest track. */
const EVENT = { kind: 'kart', lv: 3 } as const;

export const company: Company<RaceKind> = new Company<RaceKind>({
  ids: RACE_KIND_IDS,
  most: RACE_GRID,
  kind: 'race',
  isBusy: () => RACE.cur !== null,
  // The last argument tells the race whether an event is on; RACE.ev is 0 when there is none.
  start: (kind, start) => raceStart(kind, start.lv as Level, start, RACE.ev !== 0),
  level: raceLevelGet,
  awaited: (kind, lv) => (RACE.ev && kind === EVENT.kind && lv === EVENT.lv ? 'Гонщик' : null),
  finished(rider, host) {
    // A finish counts when it comes from the host of the current race and names one of its riders;
    // others are ignored.
    if (RACE.cur?.host === host && RACE.cur.riders.includes(rider)) RACE.cur.finIds.add(rider);
  },
  says: {
    called: kind =>
      `👫 Зовём всех: ${title(kind)}! Старт через ${GATHER_SECS} секунд — или нажми E, чтобы стартовать раньше.`,
    invited: (kind, name) => `👫 ${name} зовёт на гонку: ${title(kind)}! Подойди к будке и нажми E.`,
    joined: name => `👫 Ты едешь в гонке вместе с ${name}! Ждём старта…`,
    newRider: name => `👫 ${name} в гонке с тобой!`,
    countdown: (friends, seconds) => `👫 Ждём гонщиков: с тобой ${friends} · старт через ${seconds} с`,
    alone: 'Никто не успел подойти — гоняем с ботами. В следующий раз получится вместе!',
    started: '🚦 Внимание, старт!',
    startedFor: 2,
    failed: 'Гонка не состоялась — попробуй ещё раз.',
    go: (friends, seconds) => `[E] 🚦 Стартуем! С тобой: ${friends} · старт через ${seconds} с`,
    waiting: '👫 Ты в гонке — ждём старта…',
    join: (kind, { name, lv }) => `[E] 👫 Гонка вместе с ${name} — ${title(kind)} · ${trackName(lv)}`,
  },
});

/** The child came for a kart event: it gathers others, or joins whoever does so first. */
export function raceEventStart(ev: number): void {
  RACE.ev = ev;
  showMsg('🏁 Гонка на картингах! Ждём гонщиков…', 5);
  setTimeout(() => {
    // Much can change in 3.5 seconds: another event may have replaced this one, a race may have
    // begun, or the child may already be gathering or have joined others. Then no second gathering
    // starts.
    if (RACE.ev !== ev || RACE.cur || company.gathering || company.joined) return;
    const text = `👫 Ждём остальных гонщиков: старт через ${GATHER_SECS} с, свободные места займут сильные боты!`;
    company.gather(EVENT.kind, { text, lv: EVENT.lv });
  }, 3500);
}
