/*
 * Turns messages about the trail into changes of the shared EGG state and of what the scene shows.
 * An entry of the table pairs the readers for a message's fields with the function that applies
 * them, mostly through helpers for nests, plots, drops and traps. Nests travel as indexes into
 * NEST_SPOTS and plots as slots. Messages that bring a whole new picture clear the old one first,
 * and set EGG.ex before they mark the legendary nest, because the size of that egg depends on it.
 */
import {
  decimal,
  later,
  listOf,
  oneOf,
  orElse,
  text,
  textLike,
  tupleOf,
  whole,
} from '../../../common/readers';
import { TRAIL_PLOTS } from '../../../common/trail';
import { heard, type PeerHandlers } from '../../core/heard';
import { showMsg } from '../../core/hud';
import { wsSend } from '../../core/net';
import { sfx } from '../../core/sfx';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import { EXCLUSIVE_PETS, PET_KINDS } from '../../farm/pets';
import { MOST_PADS, TOP_PET_LEVEL } from '../../farm/record';
import { clearDrops, layDrop, removeDrop } from './carrying';
import { clearAfterNightfall } from './day';
import { EGG_TRAIL_END, NEST_SPOTS } from './map';
import { clearLegendary, setNestTaken, showLegendaryEgg } from './nests';
import { type PadReport, sendPlotPets, showOwner, showPlotPets } from './other_plots';
import { applyPlot } from './own_plot';
import { EGG, NONE } from './state';
import { addTrap, countTraps, removeTrap } from './traps';

/**
 * Takes the whole numbers from 0 to count - 1, so that what passes is a valid index: below(3)
 * takes 0, 1 and 2.
 */
const below = (count: number) => oneOf(Array.from({ length: count }, (_, i) => i));
const slot = oneOf(TRAIL_PLOTS);
const k = below(NEST_SPOTS.length);
/**
 * Both numbers fall back to -1, which the handlers test with >= 0 before they look anything up.
 */
const ex = orElse(below(EXCLUSIVE_PETS.length), NONE);
const lg = orElse(k, NONE);
const id = textLike(/^[a-z0-9]{1,12}$/);
const place = decimal(-200, EGG_TRAIL_END);
/**
 * A level that can't be read counts as 1, so it doesn't cost the pet its place on the pad.
 */
const pet = tupleOf(oneOf(PET_KINDS), whole(0, 4), orElse(whole(1, TOP_PET_LEVEL), 1));
/** By pad: what doesn't fit leaves its pad empty. */
const pets = listOf(orElse<PadReport>(pet, null), MOST_PADS);

/**
 * Needs a real nest number, as -1 has no entry and would throw. Nests come three to a world, so
 * nest 7 leads to world 2.
 */
function worldOf(nest: number): string {
  const { ic, n } = EGG_WORLDS[NEST_SPOTS[nest]!.w]!;
  return `${ic} ${n}`;
}

/** What the server and the others tell of the trail. It stands before there is a connection. */
export const TRAIL_NEWS: PeerHandlers = {
  egm: heard({ slot }, news => {
    // The slot has to be stored first: applyPlot reads it from EGG and does nothing while it is
    // null.
    EGG.slot = news.slot;
    applyPlot();
    // After a lost connection the server knows nothing of them.
    sendPlotPets();
  }),
  egb: heard({ slot, ...later({ name: text(40) }) }, news => showOwner(news.slot, news.name)),
  egp: heard({ slot, pets }, news => showPlotPets(news.slot, news.pets)),
  egi: heard({ taken: listOf(k), ex, lg }, news => {
    clearAfterNightfall();
    for (const nest of news.taken) setNestTaken(nest, true);
    // Must be known before the legendary egg is shown, since drawing the nest picks the giant's
    // size from it.
    EGG.ex = news.ex;
    if (news.lg >= 0) showLegendaryEgg(news.lg);
    // After a lost connection the server doesn't know who has it.
    if (EGG.carry) wsSend({ t: 'egt', k: EGG.carry.n.k });
  }),
  egs: heard({ k, taken: Boolean }, news => setNestTaken(news.k, news.taken)),

  egk: heard({ id, x: place, z: place }, trap => addTrap(trap.id, trap.x, trap.z, false)),
  egx: heard({ id }, trap => removeTrap(trap.id)),
  egy: heard({ id, k, x: place, y: place, z: place, dl: orElse(whole(0, 60_000), 0), ex }, news => {
    // An egg that already lies here under this id is left alone, so hearing of it twice doesn't
    // lay it twice.
    if (EGG.drops.some(drop => drop.id === news.id)) return;
    setNestTaken(news.k, true);
    layDrop({ ...news, n: EGG.nests[news.k]! }, news.dl);
  }),
  egu: heard({ id }, news => {
    const drop = EGG.drops.find(each => each.id === news.id);
    if (drop) removeDrop(drop);
  }),

  egl: heard({ k }, news => {
    // This message brings no giant. A number left from an earlier one would draw the new egg at
    // giant size.
    EGG.ex = NONE;
    showLegendaryEgg(news.k);
    showMsg(`🌟 Появилось ЛЕГЕНДАРНОЕ яйцо! ${worldOf(news.k)} — успей забрать!`, 7);
    sfx('portal');
  }),
  egw: heard({ name: orElse(text(40), '') }, ({ name }) =>
    showMsg(`🌟 ${name || 'Игрок'} забрал(а) легендарное яйцо!`, 5),
  ),
  egr: heard({ ex, lg }, news => {
    clearAfterNightfall();
    clearDrops();
    countTraps();
    // The old mark goes before the nests are filled again, so they are redrawn as ordinary ones;
    // the new mark follows once EGG.ex is up to date.
    clearLegendary();
    for (const nest of EGG.nests) setNestTaken(nest.k, false);
    EGG.ex = news.ex;
    if (news.lg >= 0) showLegendaryEgg(news.lg);
    sayMorning(news.lg, news.ex);
    sfx('portal');
  }),
};

/**
 * Without a legendary egg the giant isn't looked at. Nest 7 with giant -1 announces a legendary
 * egg in world 2, and nest 7 with giant 0 announces the exclusive one there.
 */
function sayMorning(legendary: number, giant: number): void {
  if (legendary < 0) return showMsg('🌅 Утро! Все яйца снова на местах.', 5);
  const where = worldOf(legendary);
  showMsg(
    giant >= 0
      ? `🌟🐋 ЭКСКЛЮЗИВ! Появилось ГИГАНТСКОЕ яйцо: ${where} — внутри редчайший питомец!`
      : `🌅 Утро! Яйца обновились. 🌟 Появилось ЛЕГЕНДАРНОЕ яйцо: ${where}!`,
    8,
  );
}
