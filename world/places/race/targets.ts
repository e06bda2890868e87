/*
 * Decides what the player can do near the race kiosks and builds the menu behind that offer.
 * During a race there is no target; beside a kiosk a shared race goes before the menu, and away
 * from the kiosks the garage decides. The menu reads the stored level when it opens, so a change
 * of track stores the new level and opens the menu afresh.
 */
import { RACE_KIND_IDS, type RaceKind } from '../../../common/goods/race_cars';
import { closeMenu, openMenu } from '../../core/list_menu';
import { isNearOnMap } from '../../core/near';
import { P } from '../../core/player';
import type { Target } from '../../core/target';
import { GATHER_SECS, peersHere } from '../../riding_together/company';
import { garageTarget } from './garage/menu';
import { raceSelCar } from './garage/state';
import { KIOSKS, type Level, RACE_TRACKS } from './layout';
import { RACE, raceStart } from './race';
import { LAPS, RACE_KINDS } from './rules/kinds';
import { company } from './together';
import { raceLevelGet, raceLevelSet } from './track_level';

const NEAR_KIOSK = 2.8;

export function raceTarget(): Target | null {
  if (RACE.cur) return null;
  const kind = RACE_KIND_IDS.find(each => isNearOnMap(KIOSKS[each].x, KIOSKS[each].z, NEAR_KIOSK));
  if (!kind) return garageTarget(P.pos);
  return (
    company.target(kind) ?? {
      kind: 'race',
      text: `[E] ${RACE_KINDS[kind].title} на «${raceSelCar(kind).n}» — одному или вместе`,
      act: () => raceMenu(kind),
    }
  );
}

function raceMenu(kind: RaceKind): void {
  // The entries below keep this value, so the solo race starts on the track that the menu shows.
  const level = raceLevelGet(kind);
  const { name, about } = RACE_TRACKS[level];
  const hasFriends = peersHere().length > 0;
  openMenu(
    RACE_KINDS[kind].title,
    [
      {
        ic: '🛣️',
        n: `Трасса: ${name}`,
        sub: `${about} · нажми, чтобы сменить`,
        go() {
          // Goes round the three levels: 1 to 2, 2 to 3, and 3 back to 1.
          raceLevelSet(kind, ((level % 3) + 1) as Level);
          raceMenu(kind);
        },
      },
      {
        ic: '🙂',
        n: 'Гонка одному',
        sub: `С ботами · ${LAPS} круга · старт сразу`,
        go() {
          closeMenu();
          raceStart(kind, level);
        },
      },
      {
        ic: '👫',
        n: 'Гонка вместе',
        sub: hasFriends
          ? `Позовём всех в Гоночном парке · старт через ${GATHER_SECS} с · свободные места займут боты`
          : 'Сейчас здесь больше никого нет — позови друга (общий остров или комната по коду)',
        off: !hasFriends,
        go() {
          closeMenu();
          // No level is passed here: the company was given raceLevelGet to look it up.
          company.gather(kind);
        },
      },
    ],
    'race',
  );
}
