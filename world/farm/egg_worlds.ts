/*
 * Holds the worlds of the trail as one constant table: what each asks of the hero, who guards it,
 * which eggs it has and what can hatch there. Elsewhere an egg is little more than two numbers,
 * its world and its tier, and eggTier turns them back into a name, a time and odds. The odds
 * belong to the tier but the pool to the world, so the three eggs of a world share the same kinds
 * and differ in how likely each rarity is. Since those numbers are places in the arrays, moving an
 * entry would change eggs that are already saved.
 */
import type { PetKind } from './pets';

/**
 * One entry for each rarity, 0 to 4. Place i of a tier's odds belongs to place i of its world's
 * pool, so both use this type. It fixes the length alone: that the odds add up to 100 is checked
 * by a test, and a rarity with a chance above 0 also needs at least one kind in its row.
 */
type Five<T> = readonly [T, T, T, T, T];

/**
 * The time is only the starting point. hatchSeconds takes a tenth off for each `spd` upgrade,
 * rounds, and stops at 5: an egg of 20 seconds needs 20 * 0.9 ** 3 = 14.58, so 15, at level 3. The
 * longest entry, 1_209_600, is fourteen days.
 */
export interface EggTier {
  /**
   * Shown to the child as it stands, also as the subject of a sentence ("… лежит в инкубаторе"),
   * so it has to be in the nominative singular.
   */
  n: string;
  /**
   * A hex colour. Several tiers share one, as '#FFC93C' does in three worlds, so it can't serve to
   * tell eggs apart.
   */
  c: string;
  /** Seconds in an incubator that nobody has improved. */
  t: number;
  /** The chances of the five rarities in percent. */
  odds: Five<number>;
}

/**
 * The table keeps its worlds in rising order of `need`, from 0 to 1000. The last value equals the
 * last speed level, so a world that asked for more could not be reached. A new world belongs at
 * the end, because saved eggs count their worlds from the start. Rarity isn't fixed to a kind:
 * 'bigalien' stands under rarity 1 in 'egg7', 3 in 'egg11' and 2 in 'egg13', and its income
 * follows the rarity it hatched with.
 */
interface EggWorld {
  /**
   * Counts from 1 while saved eggs count from 0, so an egg with `w: 2` comes from 'egg3'. The
   * tests print it when the odds of a world don't add up.
   */
  id: string;
  n: string;
  /**
   * Goes before the speed in SPEED_NEEDS and before the world's name in the text of the next goal.
   */
  ic: string;
  /** The speed level that its stretch of the trail asks for. */
  need: number;
  /** Blocks around the nests. */
  pad: string;
  /**
   * Set for the first four worlds only. It repeats `pad` in the first two and differs from it in
   * the next two, so neither can stand in for the other.
   */
  stone?: string;
  /**
   * `kind` decides whether there is a `def`: a robot has none, so code must check `kind` before it
   * reads the model. `name` lies outside the choice and can be read for both. Of the models, only
   * the one in 'egg4' sets `role` and `hue`, so both may be undefined; `h` runs from 2.3 to 4.6.
   */
  guard: { name: string } & (
    | { kind: 'robot' }
    | { kind: 'model'; def: { m: string; role?: string; h: number; hue?: number } }
  );
  /**
   * Given for the first world alone; whoever reads it must cope with undefined.
   */
  sky?: string;
  /** The guard's speed for each tier, where `need` doesn't tell it. */
  gs?: readonly [number, number, number];
  /**
   * Exactly three, and an egg's tier is its place here, 0 to 2. Within each world the later tiers
   * take longer and never have a smaller chance of rarity 4: in 'egg2' the times are 30, 90 and
   * 240 seconds and the chances 0, 0 and 5.
   */
  tiers: readonly [EggTier, EggTier, EggTier];
  /** What hatches, by rarity. A kind may stand under several. */
  pool: Five<readonly PetKind[]>;
}

/** Stretch after stretch of the trail. Saved eggs name their world and their tier by the places in here. */
export const EGG_WORLDS: readonly EggWorld[] = [
  {
    id: 'egg1',
    n: 'Лето',
    ic: '☀️',
    need: 0,
    pad: 'plank',
    stone: 'plank',
    guard: { kind: 'model', name: 'Пчёлка-хранительница', def: { m: 'F_Armabee', h: 2.3 } },
    sky: '#9ED8FF',
    gs: [4.6, 5.4, 6.2],
    tiers: [
      { n: 'Лесное яйцо', c: '#7FD05A', t: 20, odds: [80, 20, 0, 0, 0] },
      { n: 'Золотое яйцо', c: '#FFC93C', t: 60, odds: [10, 65, 25, 0, 0] },
      { n: 'Радужное яйцо', c: '#F25C9A', t: 180, odds: [0, 15, 55, 28, 2] },
    ],
    pool: [
      ['banakot', 'arbuzozavr', 'kaktusenok', 'tortozavr', 'chicken', 'cow', 'pigeon'],
      ['robopes', 'akulapchela', 'fox', 'donkey'],
      ['kosmokit', 'drakonchik', 'deer'],
      ['unicorn', 'skydragon', 'phoenix', 'stag'],
      ['pegasus'],
    ],
  },
  {
    id: 'egg2',
    n: 'Зима',
    ic: '❄️',
    need: 5,
    pad: 'snow',
    stone: 'snow',
    guard: { kind: 'model', name: 'Снежный великан', def: { m: 'G_Yeti', h: 3.8 } },
    tiers: [
      { n: 'Ледяное яйцо', c: '#9FE0FF', t: 30, odds: [55, 40, 5, 0, 0] },
      { n: 'Морозное яйцо', c: '#7FA8FF', t: 90, odds: [0, 40, 50, 10, 0] },
      { n: 'Яйцо северного сияния', c: '#C9A8FF', t: 240, odds: [0, 5, 50, 40, 5] },
    ],
    pool: [
      ['husky', 'snowfox', 'chicken', 'bunny'],
      ['wolf', 'fox', 'deer', 'shiba'],
      ['yeti', 'snowalpaca', 'drakonchik', 'stag'],
      ['skydragon', 'unicorn', 'phoenix'],
      ['pegasus'],
    ],
  },
  {
    id: 'egg3',
    n: 'Лего-город',
    ic: '🧱',
    need: 10,
    pad: 'c3',
    stone: 'c4',
    guard: { kind: 'robot', name: 'Робот-строитель' },
    tiers: [
      { n: 'Красный кубик', c: '#E0503C', t: 40, odds: [30, 50, 20, 0, 0] },
      { n: 'Синий кубик', c: '#3B9BE0', t: 120, odds: [0, 20, 55, 25, 0] },
      { n: 'Золотой кубик', c: '#FFC93C', t: 300, odds: [0, 0, 40, 50, 10] },
    ],
    pool: [
      ['tortozavr', 'arbuzozavr', 'chicken', 'kaktusenok', 'birb', 'spiky'],
      ['dino', 'frog', 'robopes', 'alien'],
      ['kosmokit', 'drakonchik', 'ninja', 'bigbirb'],
      ['unicorn', 'phoenix', 'skydragon'],
      ['pegasus'],
    ],
  },
  {
    id: 'egg4',
    n: 'Сладкий мир',
    ic: '🍭',
    need: 15,
    pad: 'snow',
    stone: 'c5',
    guard: {
      kind: 'model',
      name: 'Королева конфет',
      def: { m: 'F_Alpaking_Evolved', role: 'candy', h: 3.4, hue: 0.88 },
    },
    tiers: [
      { n: 'Леденцовое яйцо', c: '#FF8AC4', t: 50, odds: [10, 40, 45, 5, 0] },
      { n: 'Карамельное яйцо', c: '#FFB347', t: 150, odds: [0, 10, 45, 40, 5] },
      { n: 'Конфетное чудо-яйцо', c: '#C07CFF', t: 360, odds: [0, 0, 20, 55, 25] },
    ],
    pool: [
      ['mushkid', 'tortozavr', 'chicken', 'cow', 'bunny'],
      ['pinkalpaca', 'fox', 'akulapchela', 'bull'],
      ['mushking', 'pinkalpaca', 'kosmokit', 'horse'],
      ['unicorn', 'skydragon', 'phoenix', 'stag'],
      ['pegasus'],
    ],
  },
  {
    id: 'egg5',
    n: 'Пустыня',
    ic: '🏜️',
    need: 30,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Кактус-страж', def: { m: 'G_Cactoro', h: 3.6 } },
    tiers: [
      { n: 'Песчаное яйцо', c: '#F2DC9B', t: 3600, odds: [0, 10, 45, 40, 5] },
      { n: 'Яйцо оазиса', c: '#4FD1A5', t: 7200, odds: [0, 0, 30, 55, 15] },
      { n: 'Яйцо скарабея', c: '#FFB347', t: 18_000, odds: [0, 0, 10, 60, 30] },
    ],
    pool: [
      ['tortozavr', 'chicken', 'frog', 'donkey'],
      ['fox', 'deer', 'akulapchela', 'bull', 'cactoro'],
      ['kosmokit', 'drakonchik', 'ninja', 'horse'],
      ['unicorn', 'skydragon', 'phoenix', 'stag'],
      ['pegasus'],
    ],
  },
  {
    id: 'egg6',
    n: 'Вулкан',
    ic: '🌋',
    need: 60,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Лавовый демон', def: { m: 'G_Demon', h: 4 } },
    tiers: [
      { n: 'Угольное яйцо', c: '#5A3A30', t: 10_800, odds: [0, 5, 45, 45, 5] },
      { n: 'Огненное яйцо', c: '#FF5A1F', t: 28_800, odds: [0, 0, 25, 55, 20] },
      { n: 'Магмовое яйцо', c: '#FFB02E', t: 43_200, odds: [0, 0, 5, 60, 35] },
    ],
    pool: [
      ['tortozavr', 'chicken', 'frog', 'spiky'],
      ['fox', 'deer', 'akulapchela', 'demon', 'bluedemon'],
      ['kosmokit', 'drakonchik', 'ninja', 'fdemon'],
      ['unicorn', 'skydragon', 'phoenix', 'orc'],
      ['pegasus'],
    ],
  },
  {
    id: 'egg7',
    n: 'Космос',
    ic: '🚀',
    need: 120,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Пришелец-страж', def: { m: 'G_Alien', h: 4 } },
    tiers: [
      { n: 'Лунное яйцо', c: '#C9D2DE', t: 43_200, odds: [0, 0, 40, 50, 10] },
      { n: 'Яйцо кометы', c: '#7FE0FF', t: 86_400, odds: [0, 0, 20, 55, 25] },
      { n: 'Яйцо галактики', c: '#B28CFF', t: 129_600, odds: [0, 0, 0, 55, 45] },
    ],
    pool: [
      ['tortozavr', 'chicken', 'frog', 'alien'],
      ['fox', 'deer', 'akulapchela', 'bigalien'],
      ['kosmokit', 'drakonchik', 'ninja', 'bigbirb'],
      ['unicorn', 'skydragon', 'phoenix', 'ftribal'],
      ['pegasus'],
    ],
  },
  {
    id: 'egg8',
    n: 'Радужный мир',
    ic: '🌈',
    need: 250,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Радужный голем', def: { m: 'F_Goleling_Evolved', h: 3.6 } },
    tiers: [
      { n: 'Яйцо-конфетти', c: '#FF8AC4', t: 86_400, odds: [0, 0, 30, 55, 15] },
      { n: 'Яйцо-радуга', c: '#7FD05A', t: 172_800, odds: [0, 0, 10, 60, 30] },
      { n: 'Яйцо-чудо', c: '#FFFFFF', t: 259_200, odds: [0, 0, 0, 50, 50] },
    ],
    pool: [
      ['tortozavr', 'chicken', 'frog', 'pigeon'],
      ['fox', 'deer', 'akulapchela', 'bunny', 'shiba'],
      ['kosmokit', 'drakonchik', 'ninja', 'horse'],
      ['unicorn', 'skydragon', 'phoenix', 'stag', 'ftribal'],
      ['pegasus', 'tribal'],
    ],
  },
  {
    id: 'egg9',
    n: 'Золотое царство',
    ic: '👑',
    need: 500,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Золотой идол', def: { m: 'G_Tribal', h: 4.4 } },
    tiers: [
      { n: 'Золотое зёрнышко', c: '#FFE08A', t: 172_800, odds: [0, 0, 15, 60, 25] },
      { n: 'Королевское яйцо', c: '#FFC93C', t: 345_600, odds: [0, 0, 0, 60, 40] },
      { n: 'Яйцо бесконечности', c: '#FF5CA8', t: 604_800, odds: [0, 0, 0, 35, 65] },
    ],
    pool: [
      ['tortozavr', 'chicken', 'frog'],
      ['fox', 'deer', 'akulapchela', 'monkroose'],
      ['kosmokit', 'drakonchik', 'ninja', 'orc'],
      ['unicorn', 'skydragon', 'phoenix', 'orcskull', 'ftribal'],
      ['pegasus', 'tribal'],
    ],
  },
  {
    id: 'egg10',
    n: 'Джунгли',
    ic: '🌴',
    need: 650,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Король джунглей', def: { m: 'G_Monkroose', h: 4.2 } },
    tiers: [
      { n: 'Лиановое яйцо', c: '#5FD16A', t: 259_200, odds: [0, 0, 10, 60, 30] },
      { n: 'Яйцо орхидеи', c: '#FF6FB5', t: 432_000, odds: [0, 0, 0, 60, 40] },
      { n: 'Яйцо древа жизни', c: '#B8F26A', t: 604_800, odds: [0, 0, 0, 40, 60] },
    ],
    pool: [
      ['spiky', 'pigeon', 'frog'],
      ['monkroose', 'bunny', 'fox'],
      ['orc', 'dino', 'bigfish'],
      ['stag', 'orcskull', 'phoenix'],
      ['tribal'],
    ],
  },
  {
    id: 'egg11',
    n: 'Подводное царство',
    ic: '🌊',
    need: 750,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Акула-страж', def: { m: 'G_Fish', h: 4.2 } },
    tiers: [
      { n: 'Жемчужное яйцо', c: '#9FE8FF', t: 345_600, odds: [0, 0, 10, 60, 30] },
      { n: 'Яйцо кораллов', c: '#FF8A7A', t: 518_400, odds: [0, 0, 0, 60, 40] },
      { n: 'Яйцо глубин', c: '#3B6BFF', t: 691_200, odds: [0, 0, 0, 40, 60] },
    ],
    pool: [
      ['birb', 'pigeon', 'frog'],
      ['bigfish', 'alien', 'shiba'],
      ['kosmokit', 'bigbirb', 'horse'],
      ['skydragon', 'ftribal', 'bigalien'],
      ['tribal'],
    ],
  },
  {
    id: 'egg12',
    n: 'Призрачный замок',
    ic: '🏰',
    need: 850,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Призрак замка', def: { m: 'F_Ghost', h: 4.4 } },
    tiers: [
      { n: 'Туманное яйцо', c: '#C9B8FF', t: 432_000, odds: [0, 0, 5, 60, 35] },
      { n: 'Яйцо с привидением', c: '#8AA0FF', t: 604_800, odds: [0, 0, 0, 55, 45] },
      { n: 'Яйцо королевы теней', c: '#5A3AA0', t: 777_600, odds: [0, 0, 0, 35, 65] },
    ],
    pool: [
      ['bluedemon', 'birb', 'chicken'],
      ['demon', 'bull', 'ninja'],
      ['fdemon', 'orc', 'cactoro'],
      ['orcskull', 'stag', 'phoenix'],
      ['tribal'],
    ],
  },
  {
    id: 'egg13',
    n: 'Страна монстров',
    ic: '👾',
    need: 1000,
    pad: 'plank2',
    guard: { kind: 'model', name: 'Орк-вождь', def: { m: 'G_Orc_Skull', h: 4.6 } },
    tiers: [
      { n: 'Яйцо монстрика', c: '#7FD05A', t: 518_400, odds: [0, 0, 0, 60, 40] },
      { n: 'Яйцо великана', c: '#FF9A3C', t: 691_200, odds: [0, 0, 0, 40, 60] },
      { n: 'Яйцо повелителя', c: '#FF3CA0', t: 1_209_600, odds: [0, 0, 0, 20, 80] },
    ],
    pool: [
      ['spiky', 'birb', 'bunny'],
      ['monkroose', 'demon', 'alien'],
      ['orc', 'bigalien', 'bigbirb'],
      ['orcskull', 'ftribal', 'stag'],
      ['tribal'],
    ],
  },
];

/**
 * An egg without a world counts as one of the first world, so eggTier(undefined, 2) is the one of
 * 180 seconds. The places must exist: an unknown world throws here, while an unknown tier returns
 * undefined in spite of the type and fails only where it is used. openFarm drops saved eggs with
 * an unknown world such as 99, which keeps them from getting this far.
 */
export const eggTier = (world: number | undefined, tier: number): EggTier =>
  EGG_WORLDS[world ?? 0]!.tiers[tier]!;
