/*
 * Gathers operations and records from all over the program into one object, which publishHook puts
 * on window. Many entries are passed on untouched. Others are wrapped: getters read a variable
 * anew at each access, some functions supply the clock or the random source, and some screens are
 * imported only when they are called for, which makes those entries asynchronous.
 */
import { WARDROBE } from '../common/goods/accessories';
import { COMPANIONS } from '../common/goods/companions';
import { RACKS, WR } from '../common/goods/garments';
import { SKINS } from '../common/goods/skins';
import type { AccessorySlot } from '../common/look';
import { NET } from './campfire/connection';
import { engDaily } from './content/english/eng_daily';
import { colorQ } from './content/math/arithmetic';
import { mathDaily } from './content/math/math_daily';
import { BOOKS, bookQs } from './content/reading/books';
import { rusDaily } from './content/russian/rus_daily';
import { readWordQ } from './content/russian/word_questions';
import { schoolQ } from './content/school/school_quiz';
import { sortsFor, worldQuiz } from './content/world/world_quiz';
import { frameGive } from './core/frames';
import { L } from './core/levels';
import { tempSweep } from './core/loans';
import { S } from './core/profile';
import { migrateShop } from './core/record/upgrade';
import { arrival, go } from './core/router';
import { nuD } from './nursery/days';
import { NU_LINES, NU_PREM } from './nursery/lines';
import { feed, nurseryInfo, nuS, openNursery, takeGift } from './nursery/nursery';
import { nuCareMark, nuNew, nuStageCheck } from './nursery/pets';
import type { NurseryPet } from './nursery/record';
import { updCheck } from './parents/update_notice';
import { UPD } from './parents/update_state';
import { cloudApply } from './services/cloud_restore';
import { CLOUD, cloudPayload, cloudSave } from './services/cloud_save';
import { adminGive } from './services/granting';
import { cloudSync } from './services/player_sync';
import { cloudNewCode } from './services/recovery_code';
import { actsFor } from './shell/practice/acts';
import { buildPractice } from './shell/practice/practice_set';
import { applySkin } from './shop/skins';
import { tourSend } from './world_launcher/tournament';

/** Programs outside know a garment as [id, name, price, icon]. */
const garmentRows = Object.entries(WR).map(([category, { items, ...rack }]) => [
  category,
  { ...rack, items: items.map(({ id, n, p, ic }) => [id, n, p, ic]) },
]);

/**
 * The main page's operations and records, for driving the game by program, also by programs outside this project: each
 * stays under its name. Nothing inside calls them.
 */
const hook = {
  /** Who waits for it finds the screen. */
  go(...step: Parameters<typeof go>) {
    // The step has to come first: arrival is an imported variable, read only after it, so the
    // caller gets the value as this step left it.
    go(...step);
    return arrival;
  },
  // An import follows its variable, but a plain property would keep whatever S held when this
  // object was built.
  get S() {
    return S;
  },
  // Null without a connection. Otherwise each access makes a new shallow copy with the role added:
  // setting a field on it doesn't touch the connection, while ws and state are still the same
  // objects.
  get NET() {
    return NET && { role: 'client', ...NET };
  },
  /** Neither saves nor redraws. */
  setAge(age: number): void {
    S.age = age;
    S.adj = {};
  },
  migrateShop,
  L,
  mathDaily,
  rusDaily,
  engDaily,
  worldQuiz,
  sortsFor,
  readWordQ,
  colorQ,
  bookQs,
  BOOKS,
  actsFor,
  buildPractice,
  schoolQ,
  cloudSave,
  cloudApply,
  cloudNewCode,
  cloudPayload,
  CLOUD,
  cloudSync,
  tempSweep,
  // The module is loaded at the first call and reused afterwards. The caller has to await the
  // promise before looking for the screen.
  renderEvents: async () => (await import('./contests/events')).renderEvents(),
  tourSend,
  adminGive,
  adminOnline: async (password: string) => (await import('./admin/admin')).adminOnline(password),
  updCheck,
  UPD,
  SKINS,
  WARDROBE,
  COMPANIONS,
  WR: { ...RACKS, ...Object.fromEntries(garmentRows) },
  renderShop: async (tab?: string, item?: string, slot?: AccessorySlot) =>
    (await import('./shop/shop')).renderShop(tab, item, slot),
  applySkin,
  frameGive,
  renderNursery: async (tab?: string) => (await import('./nursery/screen/screen')).renderNursery(tab),
  NU_LINES,
  NU_PREM,
  nuS,
  // Record and clock are both read at each call, so a page left open overnight is asked about the
  // new day.
  nuD: () => nuD(nuS(), new Date()),
  nuTouch: openNursery,
  // The inner function takes its clock and random source as arguments; here a caller gives just
  // the line, and a stage when it isn't 0.
  nuNew: (line: string, stage: NurseryPet['st'] = 0) => nuNew(line, stage, new Date(), Math.random),
  nuFed: feed,
  nuGift: takeGift,
  nuStageCheck,
  nuCareMark: (pet: NurseryPet) => nuCareMark(pet, new Date()),
  nuInfoX: nurseryInfo,
};

/**
 * Optional, because the property exists only after publishHook has run. Its type is taken from
 * hook itself, so a new entry needs no second declaration.
 */
declare global {
  interface Window {
    __LVT?: typeof hook;
  }
}

export function publishHook(): void {
  window.__LVT = hook;
}
