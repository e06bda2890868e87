/*
 * Finds the one thing in the camp that the hero can act on from where it stands, as a prompt with
 * an action. The finders are asked in turn and the first that answers wins, so their order is
 * their priority. The deeds written here change no camp data themselves: they send a message
 * through camp.send and add sound and text on the spot. Wolves, and logs that are not free, put a
 * question in between, and its answer decides which message goes out.
 */
import { containerTarget } from '../../backpack/containers';
import { gatherTarget } from '../../backpack/gathering';
import { kitchenMenu } from '../../backpack/kitchen';
import { showMsg } from '../../core/hud';
import { closeMenu, menuFor } from '../../core/list_menu';
import { isNearOnMap } from '../../core/near';
import { paused } from '../../core/pause';
import { P } from '../../core/player';
import { askQuestion } from '../../core/questions';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import { sparkBurst } from '../../drawing/sparks';
import { BACK } from './actions';
import { animalTarget } from './animals';
import { benchMenu } from './bench';
import { camp, carried } from './camp';
import { BENCH, FIRE, KITCHEN } from './layout';
import { mushroomTarget } from './mushrooms';
import { isPlaying, PREDATORS } from './state';

/**
 * Smaller than the reach that keeps a menu open, so a step back from 2.5 to 3 does not shut what
 * was just opened.
 */
const TABLE_REACH = 2.6;
/** Whoever goes further away from a table has left its menu. */
const MENU_REACH = 4;

/**
 * With a log on the back beside the fire, feeding is offered even when a wolf stands just as near.
 */
export function campTarget(): Target | null {
  if (paused || !isPlaying(camp.state)) return null;
  return (
    feedTarget() ??
    wolfTarget() ??
    logTarget() ??
    benchTarget() ??
    kitchenTarget() ??
    containerTarget('c3') ??
    animalTarget() ??
    gatherTarget() ??
    mushroomTarget()
  );
}

function feedTarget(): Target | null {
  const logs = carried();
  if (logs === 0 || !isNearOnMap(FIRE.x, FIRE.z, 3.2)) return null;
  return {
    kind: 'feed',
    text: '[E] Подкинуть дрова в костёр',
    // The text names the load counted when the target was made, not what is left after the message
    // is sent.
    act() {
      camp.send({ a: 'feed' });
      sparkBurst({ ...FIRE, y: FIRE.y + 1 }, '#FFC93C');
      sfx('good');
      showMsg(`В костёр: ${logs} ${logs === 1 ? 'бревно' : 'бревна'}!`, 2);
    },
  };
}

/** The one closest to the hero, if it can reach one. */
function nearest<T extends { x: number; z: number }>(things: readonly T[], reach: number): T | undefined {
  const away = ({ x, z }: T) => Math.hypot(x - P.pos.x, z - P.pos.z);
  // The filter makes a new list, so sorting leaves the camp's own order alone. With nothing in
  // reach the first element is undefined.
  return things.filter(thing => away(thing) < reach).sort((a, b) => away(a) - away(b))[0];
}

function wolfTarget(): Target | null {
  const near = nearest(camp.state.wolves, 2.6);
  if (!near) return null;
  return {
    kind: 'wolf',
    text: `[E] Прогнать ${PREDATORS[near.k].nA} — реши задание`,
    // Only the id is kept for the answer, so the deed does not hang on a wolf object from an
    // earlier list.
    act: () => askQuestion('campwolf', 0, right => wolfAnswered(near.id, right)),
  };
}

function wolfAnswered(id: number, right: boolean): void {
  camp.send(right ? { a: 'scare', id, dmg: 2 } : { a: 'miss' });
  if (right) showMsg('Есть! Зверь испугался!', 2);
  else showMsg('Зверь не испугался! Ещё раз!', 2.5);
}

function logTarget(): Target | null {
  // A full back gives false before the logs are looked at, and the check below treats that like no
  // log in reach.
  const near = carried() < BACK && nearest(camp.state.logs, 1.8);
  if (!near) return null;
  const { id, free } = near;
  return free
    ? { kind: 'log', text: '[E] Взять бревно', act: () => takeLog(id, 2) }
    : {
        kind: 'log',
        text: '[E] Взять бревно — реши задание',
        act: () => askQuestion('camplog', 0, right => logAnswered(id, right)),
      };
}

function logAnswered(id: number, right: boolean): void {
  if (right) return takeLog(id, 2.5);
  camp.send({ a: 'miss' });
  showMsg('Не вышло — попробуй другое бревно.', 2.5);
}

function takeLog(id: number, seconds: number): void {
  camp.send({ a: 'pick', id });
  sfx('pop');
  showMsg('Бревно на спине! Неси к костру.', seconds);
}

function benchTarget(): Target | null {
  if (!isNearOnMap(BENCH.x, BENCH.z, TABLE_REACH)) return null;
  const logs = carried();
  const work = logs > 0 ? `сдать брёвна (${logs}) и строить` : 'строить забор, вышки, колья';
  return { kind: 'c3', text: `[E] Столярный пункт — ${work}`, act: benchMenu };
}

const kitchenTarget = (): Target | null =>
  isNearOnMap(KITCHEN.x, KITCHEN.z, TABLE_REACH)
    ? { kind: 'c3', text: '[E] Кухня — приготовить еду', act: kitchenMenu }
    : null;

/** Other menus go with the child wherever it walks. */
export function leaveTables(): void {
  // For a menu that is not one of these two, the text is no key of this table, so nothing is
  // closed.
  const table = { bench: BENCH, kitchen: KITCHEN }[String(menuFor)];
  if (table && !isNearOnMap(table.x, table.z, MENU_REACH)) closeMenu();
}
