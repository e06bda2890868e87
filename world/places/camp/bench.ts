/*
 * Builds the workbench menu from the shared camp state: one row hands in logs, the others build.
 * Choosing a row sends an action to the round. While the menu is open, renewBench compares what it
 * would say now with what was last shown, and opens it anew on a difference.
 */
import { showMsg } from '../../core/hud';
import { type MenuRow, menuFor, openMenu } from '../../core/list_menu';
import { camp, carried } from './camp';
import { type Building, CAMP_COSTS, type CampState } from './state';

/** The workbench sells what the store's logs can become. */
export function benchMenu(): void {
  const rows = menuRows();
  shown = outline(rows);
  openMenu(`🔨 Столярный пункт · на складе ${camp.state.wood} 🌲`, rows, 'bench');
}

/** What the open menu says. */
let shown = '';
/**
 * JSON leaves out the `go` functions, so only the stock, texts and flags are compared.
 */
const outline = (rows: readonly MenuRow[]) => JSON.stringify([camp.state.wood, rows]);

/** An open menu tells what has become of the store since, also through others. Called every frame. */
export function renewBench(): void {
  if (menuFor === 'bench' && outline(menuRows()) !== shown) benchMenu();
}

function menuRows(): MenuRow[] {
  const { fence, stakes, towers, big } = camp.state.build;
  // A strength of 0 counts as not built, a weak part as built: 3, 0.5 and 0 give 2.
  const count = (built: readonly (number | boolean)[]) => built.filter(Boolean).length;
  const load = carried();
  return [
    {
      ic: '🌲',
      n: 'Сдать брёвна на склад',
      sub: load > 0 ? `На спине: ${load} → склад` : 'Сначала принеси брёвна',
      off: load === 0,
      go() {
        camp.send({ a: 'deposit' });
        showMsg('Брёвна на складе!', 1.5);
      },
    },
    buildingRow('fence', '🚧', `Забор (участок ${count(fence)}/8)`, fenceNews(fence)),
    buildingRow('stakes', '🔺', `Колья (${count(stakes)}/8)`, {
      ready: stakes.every(Boolean) && 'Все колья стоят',
      offer: `Замедляют зверей вдвое — ${CAMP_COSTS.stakes} 🌲`,
    }),
    buildingRow('tower', '🗼', `Вышка с совой-сторожем (${count(towers)}/2)`, {
      ready: towers.every(Boolean) && 'Обе вышки построены',
      offer: `Сова бросает шишки в зверей. На вышку можно залезть по сетке — ${CAMP_COSTS.tower} 🌲`,
    }),
    buildingRow('big', '🔥', 'Большой костёр', {
      ready: big && 'Уже построен: горит дольше',
      offer: `Огонь гаснет на четверть медленнее — ${CAMP_COSTS.big} 🌲`,
    }),
  ];
}

interface News {
  /** Said when nothing is left to build. */
  ready: string | false;
  offer: string;
}

function fenceNews(fence: CampState['build']['fence']): News {
  // The first part below the full 3 decides the wording: 0 is falsy and reads as building, 1.2 as
  // repairing. With no such part `find` gives undefined, which is why `ready` tests for exactly
  // that.
  const weak = fence.find(strength => strength < 3);
  const work = weak ? 'Починить участок' : 'Построить участок';
  return {
    ready: weak === undefined && 'Забор целый!',
    offer: `${work} — ${CAMP_COSTS.fence} 🌲. Шакалы не проходят, медведь ломает`,
  };
}

const buildingRow = (what: Building, ic: string, n: string, { ready, offer }: News): MenuRow => ({
  ic,
  n,
  sub: ready || offer,
  off: ready !== false || camp.state.wood < CAMP_COSTS[what],
  go: () => camp.send({ a: 'build', what }),
});
