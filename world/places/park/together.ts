/*
 * Connects the park's rides and tokens to the shared company of riders, and offers the choice
 * between riding alone and riding together. A solo ride goes straight from the menu to
 * `rideStart`. A shared one goes through `company.gather`, which has `payToken` to take the price
 * and `parkTokens` to return it, and reaches the same `rideStart` through `start`.
 */
import { closeMenu, openMenu } from '../../core/list_menu';
import { Company, GATHER_SECS, peersHere } from '../../riding_together/company';
import { PARK } from './park';
import type { ParkRide } from './rides/ride';
import { PARK_RIDES, RIDE_IDS, type RideId } from './rides/table';
import { rideStart } from './riding';
import { parkTokens, payToken } from './tokens';

const labelOf = (id: RideId) => PARK_RIDES[id].label;

/** Friends who ride together; each has paid when it called or joined. */
export const company = new Company<RideId>({
  ids: RIDE_IDS,
  most: 8,
  kind: 'park',
  isBusy: () => PARK.ride !== null,
  pay: payToken,
  // Returns exactly what `payToken` takes, one token; the two amounts have to stay equal.
  giveBack: () => parkTokens(1),
  start(id, { slot }) {
    // The `!` relies on `PARK.rides` holding a ride for every id in `RIDE_IDS`.
    const ride = PARK.rides.find(one => one.id === id)!;
    // `paid` marks the token as already taken through `pay`; the solo row of the menu passes no
    // such option.
    rideStart(ride, { paid: true, idx: slot });
  },
  says: {
    called: id =>
      `👫 Зовём всех кататься: ${labelOf(id)}! Старт через ${GATHER_SECS} секунд — или нажми E, чтобы поехать раньше.`,
    invited: (id, name) => `👫 ${name} зовёт кататься: ${labelOf(id)}! Подойди к нему и нажми E.`,
    joined: name => `👫 Ты едешь вместе с ${name}! Ждём старта…`,
    newRider: name => `👫 ${name} едет с тобой!`,
    countdown: (friends, seconds) => `👫 Ждём друзей: с тобой ${friends} · старт через ${seconds} с`,
    alone: 'Никто не успел подойти — катаемся сами. В следующий раз получится вместе!',
    together: riders => `🚀 Поехали все вместе! Нас ${riders}.`,
    started: '🚀 Поехали все вместе!',
    startedFor: 2.5,
    failed: 'Поездка не состоялась — жетон вернулся 🎟️',
    go: (friends, seconds) => `[E] 🚀 Поехали! С тобой: ${friends} · старт через ${seconds} с`,
    waiting: '👫 Ты в компании — ждём старта…',
    join: (_id, { name }) => `[E] 👫 Поехать вместе с ${name} — 🎟️ 1 (у тебя ${PARK.tokens})`,
  },
});

export function rideMenu(ride: ParkRide): void {
  // Read once as the menu opens, so a friend who arrives later does not enable the second row
  // until the menu is opened again.
  const isAlone = peersHere().length === 0;
  const choose = (work: () => void) => () => {
    // Closing comes first, so that a menu opened by `work` would not be shut again at once.
    closeMenu();
    work();
  };
  openMenu(
    labelOf(ride.id),
    [
      {
        ic: '🙂',
        n: 'Кататься одному',
        sub: '🎟️ 1 · поехали сразу',
        go: choose(() => rideStart(ride)),
      },
      {
        ic: '👫',
        n: 'Кататься вместе',
        sub: isAlone
          ? 'Сейчас в парке больше никого нет — позови друга (общий остров или комната)'
          : `Позовём всех в парке · старт через ${GATHER_SECS} с · 🎟️ 1`,
        off: isAlone,
        go: choose(() => company.gather(ride.id)),
      },
    ],
    'ride',
  );
}
