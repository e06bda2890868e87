/*
 * Handles what the world reports from the sea and the sky: chests, finds, purchases and ring runs.
 * Both areas share the same functions, which take an `Area` with the names of its profile fields,
 * its prices and its texts. A report first checks the record of the day or the profile, then
 * changes them, saves, and in most cases sends the area's whole state back to the world. Small
 * finds are the exception: they are saved without an answer. Ring and chest medals go through
 * `pay`, which sets their limits.
 */
import { ARTIFACTS } from '../../common/goods/artifacts';
import { PEARL_FINDERS, SEA_SHOP, SKY_SHOP, tabOf, type Ware } from '../../common/goods/side_areas';
import type { WorldHandlers, WorldMessageType } from '../../common/messages/messages';
import type { SeaRecord, SkyRecord } from '../../common/messages/side_areas';
import { medalsW } from '../../common/plural';
import { pick } from '../../common/random';
import { type ArtifactSource, giveArtifact } from '../core/artifacts';
import { addCarrots } from '../core/medals';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { paidToday } from './day_records';
import { pay } from './rewards';
import { tourSend } from './tournament';
import { keepBest } from './victories';
import { send } from './visit';

/** The world under the sea and the island in the sky go by the same rules; here is what differs. */
interface Area {
  /** What the profile calls its day, its currency, and the reward for the whole collection. */
  day: 'seaDay' | 'skyDay';
  /**
   * These names are used as keys of the profile `S`, so they must match its fields.
   */
  purse: 'pearls' | 'feathers';
  all: 'seaAll' | 'skyAll';
  /** Each chest's chance of an artifact while one is missing, and its medals otherwise. */
  chests: readonly (readonly [chance: number, medals: number])[];
  /** The mark of its artifacts, and how they are announced. */
  collection: 'sea' | 'sky';
  source: ArtifactSource;
  shop: readonly Ware[];
  /** The rings' name among the best times, and the seconds below which nobody can be through. */
  rings: 'reef' | 'rings';
  /**
   * In seconds; a run of exactly this time still counts.
   */
  fastest: number;
  says: Record<'chest' | 'collected' | 'tooFew' | 'bought' | 'rings' | 'fullDay', string>;
  tell(): void;
}

/**
 * The place in `chests` is the index the world reports and the key under which the day notes it as
 * opened, so the order must agree with the world's.
 */
const SEA: Area = {
  day: 'seaDay',
  purse: 'pearls',
  all: 'seaAll',
  chests: [
    [0.4, 20],
    [0.4, 20],
    [0.4, 20],
    // The captain's.
    [0.75, 50],
  ],
  collection: 'sea',
  source: 'chest',
  shop: SEA_SHOP,
  rings: 'reef',
  fastest: 15,
  says: {
    chest: '💎 Сундук',
    collected: '🌊 Вся морская коллекция собрана! +500 медалей',
    tooFew: 'Не хватает жемчуга: нужно',
    bought: '🌊 Новая вещь!',
    rings: '🐬 Заплыв',
    fullDay: 'Сегодня за заплыв уже максимум медалей — рекорд всё равно записан!',
  },
  // The state is built anew at each call, so call it after the changes are made.
  tell: () => send({ t: 'seaState', sea: seaInfo() }),
};

const SKY: Area = {
  day: 'skyDay',
  purse: 'feathers',
  all: 'skyAll',
  chests: [
    [0.5, 20],
    [0.5, 20],
    [0.5, 20],
  ],
  collection: 'sky',
  source: 'sky',
  shop: SKY_SHOP,
  rings: 'rings',
  fastest: 20,
  says: {
    chest: '☁️ Небесный сундук',
    collected: '☁️ Вся небесная коллекция собрана! +500 медалей',
    tooFew: 'Не хватает перьев: нужно',
    bought: '☁️ Новая вещь!',
    rings: '☁️ Кольца ветра',
    fullDay: 'Сегодня за кольца уже максимум медалей — рекорд всё равно записан!',
  },
  tell: () => send({ t: 'skyState', sky: skyInfo() }),
};

/**
 * In seconds, for both areas; a run of exactly 200 is already refused.
 */
const SLOWEST = 200;
const WHOLE_COLLECTION = 500;

/** What both records tell. */
function areaInfo({ day, rings, shop }: Area) {
  // `m` holds the medals `pay` has counted on this day record. Here these are the ring medals
  // alone, since `sideChest` names no day.
  const { d, c, m } = paidToday(day);
  // Narrowed to this shop's wares, in the shop's order; `S.owned` holds things from elsewhere too.
  const owned = shop.map(({ id }) => id).filter(id => S.owned.includes(id));
  return { d, c, best: S.mgBest?.[rings] ?? 0, owned, ringsToday: m };
}

export function seaInfo(): SeaRecord {
  const { p, sh, pg = 0 } = paidToday('seaDay');
  return { ...areaInfo(SEA), p, sh, pg, pearls: S.pearls ?? 0 };
}

export function skyInfo(): SkyRecord {
  return { ...areaInfo(SKY), f: paidToday('skyDay').f, feathers: S.feathers ?? 0 };
}

/**
 * Each chest opens once a day. It gives an artifact still missing with its chance, else medals: at
 * 0.4, a draw of 0.39 finds one and 0.4 pays 20. Once nothing is missing it is medals whatever the
 * draw. An index without a chest is ignored without an answer.
 */
function openChest(area: Area, i: number): void {
  const { c } = paidToday(area.day);
  const chest = area.chests[i];
  if (!chest || c[i]) return;
  c[i] = 1;
  const [chance, medals] = chest;
  const missing = missingArtifacts(area);
  if (missing.length > 0 && Math.random() < chance) {
    giveArtifact(area.source, pick(missing));
    // Must follow `giveArtifact`, because it looks again at what is missing in the profile.
    rewardCollection(area);
  } else pay('sideChest', { n: medals, text: paid => `${area.says.chest}: +${medalsW(paid)}` });
  save();
  area.tell();
}

function missingArtifacts({ collection }: Area) {
  const found = S.artifacts ?? [];
  return ARTIFACTS.filter(row => row[collection] && !found.includes(row.id)).map(({ id }) => id);
}

function rewardCollection(area: Area): void {
  // The flag in the profile lets the collection be paid once and not again on later calls.
  if (S[area.all] || missingArtifacts(area).length > 0) return;
  S[area.all] = true;
  addCarrots(WHOLE_COLLECTION);
  // Delayed, so that it does not come at the same moment as the news of the artifact.
  setTimeout(toast, 3500, area.says.collected);
}

/** One of `count` things that lie about, each to be taken once a day. The world counts them itself. */
function take({ purse }: Area, taken: number[], i: number, count: number, worth: number): void {
  if (i < 0 || i >= count || taken.includes(i)) return;
  // `taken` must be the day record's own array: the push is what marks the thing as taken, and a
  // copy would let it be taken again.
  taken.push(i);
  S[purse] = (S[purse] ?? 0) + worth;
  save();
}

function findPearls(): void {
  const day = paidToday('seaDay');
  const pearls = PEARL_FINDERS.get(S.companion);
  // Without a finder the day is not marked, so a child who changes to a water companion later can
  // still get the pearls.
  if (!pearls || day.pg) return;
  day.pg = 1;
  S.pearls = (S.pearls ?? 0) + pearls;
  sWin();
  toast(`🫧 Твой спутник нашёл жемчуг: +${pearls}`);
  save();
  SEA.tell();
}

function buy({ shop, purse, says, tell }: Area, wanted: string): void {
  const ware = shop.find(({ id }) => id === wanted);
  if (!ware) return;
  if (S.owned.includes(ware.id)) return toast('Это уже у тебя — надень в Лавке героев');
  // Nothing is written until the price is covered: 40 pearls for a ware of 40 leave 0 and buy it,
  // 39 change nothing.
  const left = (S[purse] ?? 0) - ware.price;
  if (left < 0) return toast(`${says.tooFew} ${ware.price}`);
  S[purse] = left;
  S.owned.push(ware.id);
  sWin();
  toast(`${says.bought} Надень в Лавке героев → «${tabOf(ware.id)}»`);
  save();
  tell();
}

function finishRings({ rings, fastest, says, tell }: Area, { n, time }: { n: number; time: number }): void {
  if (time < fastest || time >= SLOWEST) return;
  // `pay` cuts `n` to 24 a run and 72 a day, so after three full runs the fourth gives 0. `reef`
  // and `rings` have no `full` text in the rewards table, so that case is told here.
  const paid = pay(rings, { n, text: medals => `${says.rings}: +${medalsW(medals)}` });
  if (paid === 0) toast(says.fullDay);
  // Paid or not, a run within the time limits goes to the best times and the tournament.
  keepBest(rings, time);
  tourSend(rings, 0, time);
  save();
  tell();
}

type Reports = Extract<WorldMessageType, `sea${string}` | `sky${string}`>;

/** What the world reports from both. */
export const SIDE_AREAS: Pick<WorldHandlers, Reports> = {
  seaChest: ({ i }) => openChest(SEA, i),
  // The day record is fetched at each report, not kept, so a new day starts with its own list.
  seaPearl: ({ i }) => take(SEA, paidToday('seaDay').p, i, 12, 1),
  seaShell: ({ i }) => take(SEA, paidToday('seaDay').sh, i, 6, 3),
  seaPet: findPearls,
  seaBuy: ({ id }) => buy(SEA, id),
  seaRings: run => finishRings(SEA, run),
  skyChest: ({ i }) => openChest(SKY, i),
  skyFeather: ({ i }) => take(SKY, paidToday('skyDay').f, i, 10, 1),
  skyBuy: ({ id }) => buy(SKY, id),
  skyRings: run => finishRings(SKY, run),
};
