import type { ModelName } from '../../../common/creature_models';

/** How one model is dressed for a creature: the same fox can be red or white. */
export interface CreatureDef {
  /** The model's name in the model data. */
  m: string;
  /** Whom it plays, where the model can be several: shows the parts of that role instead of the usual ones. */
  role?: string;
  /** Height in the world. */
  h: number;
  /** How far its feet hover over the ground. */
  lift?: number;
  /** Where a rider sits, as a share of the height. */
  back?: number;
  /** A golden horn on the node "Head". */
  horn?: true;
  /** Leaves sparkles while it moves. */
  trail?: true;
  /** The material "Hair" glows in all colours in turn. */
  rainbow?: true;
  /** Two feathered wings. */
  wings?: true;
  /** Flames in place of the texture's colours. */
  fire?: true;
  /** Turns the texture's colours by this share of the colour circle. */
  hue?: number;
  /** Takes the texture's colours away; the number multiplies its lightness. */
  gray?: number;
  /** Multiplied into every material's colour. */
  tint?: string;
  /** Colours by the name of the material. */
  mat?: Readonly<Record<string, string>>;
  /** Attacks by itself every few seconds. */
  boss?: true;
}

export const PET_MODELS = {
  banakot: { m: 'B_Cat', h: 1.35 },
  arbuzozavr: { m: 'B_GreenBlob', h: 1.15 },
  kaktusenok: { m: 'B_Cactoro', h: 1.45 },
  robopes: { m: 'B_Dog', h: 1.35 },
  akulapchela: { m: 'F_Armabee', h: 1.3, lift: 0.5 },
  tortozavr: { m: 'B_PinkBlob', h: 1.15 },
  kosmokit: { m: 'F_Glub', h: 1.4, lift: 0.55 },
  drakonchik: { m: 'F_Dragon', h: 1.4, lift: 0.5 },
  unicorn: {
    m: 'A_Horse_White',
    h: 2,
    back: 0.62,
    horn: true,
    trail: true,
    rainbow: true,
    tint: '#F2E8FF',
    mat: { Hair: '#F25C9A', Hooves: '#FFD84D', Muzzle: '#FFC2DD' },
  },
  skydragon: { m: 'F_Dragon_Evolved', h: 1.5, lift: 0, back: 0.5, hue: 0.5 },
  phoenix: { m: 'F_Pigeon', h: 1.4, lift: 0, back: 0.55, fire: true, role: 'phoenix' },
  pegasus: {
    m: 'A_Horse_White',
    h: 2,
    back: 0.62,
    wings: true,
    trail: true,
    tint: '#FFFFFF',
    mat: { Hair: '#9CC8FF', Hooves: '#FFD84D', Muzzle: '#FFE3EE' },
  },
  wolf: { m: 'A_Wolf', h: 1.5, tint: '#F2F6FF' },
  fox: { m: 'A_Fox', h: 1.2 },
  husky: { m: 'A_Husky', h: 1.4 },
  deer: { m: 'A_Deer', h: 1.9 },
  snowfox: {
    m: 'A_Fox',
    role: 'snow',
    h: 1.2,
    tint: '#EAF6FF',
    mat: { Fur: '#F6FBFF', Socks: '#7CC4F2', TailTip: '#7CC4F2' },
  },
  snowalpaca: { m: 'A_Alpaca', h: 1.6, tint: '#EAF6FF' },
  pinkalpaca: { m: 'A_Alpaca', h: 1.6, tint: '#FFC2E6' },
  chicken: { m: 'B_Chicken', h: 1.2 },
  frog: { m: 'G_Frog', h: 1.3 },
  dino: { m: 'G_Dino', h: 1.5 },
  yeti: { m: 'G_Yeti', h: 1.7 },
  mushking: { m: 'G_MushroomKing', h: 1.7 },
  mushkid: { m: 'B_Mushnub', h: 1.2 },
  ninja: { m: 'B_Ninja', h: 1.3 },
  cow: { m: 'A_Cow', h: 1.7 },
  bull: { m: 'A_Bull', h: 1.8 },
  donkey: { m: 'A_Donkey', h: 1.7 },
  horse: { m: 'A_Horse', h: 2 },
  shiba: { m: 'A_ShibaInu', h: 1.3 },
  stag: { m: 'A_Stag', h: 2.1 },
  alien: { m: 'B_Alien', h: 1.3 },
  birb: { m: 'B_Birb', h: 1.2 },
  spiky: { m: 'B_GreenSpikyBlob', h: 1.2 },
  pigeon: { m: 'B_Pigeon', h: 1.2 },
  bigalien: { m: 'G_Alien', h: 1.7 },
  bigbirb: { m: 'G_Birb', h: 1.7 },
  bluedemon: { m: 'G_BlueDemon', h: 1.6 },
  bunny: { m: 'G_Bunny', h: 1.6 },
  bigfish: { m: 'G_Fish', h: 1.7 },
  monkroose: { m: 'G_Monkroose', h: 1.7 },
  orc: { m: 'G_Orc', h: 1.7 },
  orcskull: { m: 'G_Orc_Skull', h: 1.7 },
  tribal: { m: 'G_Tribal', h: 1.9 },
  demon: { m: 'G_Demon', h: 1.7 },
  cactoro: { m: 'G_Cactoro', h: 1.7 },
  fdemon: { m: 'F_Demon', h: 1.4, lift: 0.5 },
  ftribal: { m: 'F_Tribal', h: 1.5, lift: 0.5 },
  champ1: { m: 'F_Dragon_Evolved', h: 1.6, lift: 0.1, back: 0.5, fire: true },
  champ2: { m: 'F_Dragon_Evolved', h: 1.6, lift: 0.1, back: 0.5, gray: 1.4 },
  champ3: { m: 'F_Dragon_Evolved', h: 1.6, lift: 0.1, back: 0.5 },
  rybka: { m: 'B_Fish', h: 1.1, lift: 0.1 },
  kalmar: { m: 'F_Squidle', h: 1.3, lift: 0.5 },
  meduza: { m: 'B_Fish', h: 1.1, lift: 0.1, hue: 0.56 },
  sinkit: { m: 'F_Glub_Evolved', h: 1.6, lift: 0.55, hue: 0.88 },
} as const satisfies Record<string, CreatureDef & { m: ModelName }>;

export type PetId = keyof typeof PET_MODELS;
