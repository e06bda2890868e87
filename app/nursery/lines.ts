/*
 * Holds the fixed tables of pet kinds: lines that grow through three stages, and rare pets that
 * are bought for medals. A pet record keeps just the id of its row, and nuLine turns that id back
 * into the row, trying the ordinary lines first and the rare ones after. Callers tell the two
 * kinds apart by the img field or by the p_ prefix of the id, so both marks have to hold for each
 * new row.
 */
import type { ModelName } from '../../common/creature_models';
import type { PetModelSpec } from '../../common/messages/pets';

interface Line {
  /**
   * Saved in a pet's l. Renaming an id orphans the pets that hold the old one: shownPets then
   * leaves them out.
   */
  id: string;
  ic: string;
  n: string;
  /** Colours the pet's glow and label. */
  col: string;
  trait: string;
  /** The name is feminine: she has grown, not he. */
  fem?: true;
}

/**
 * A pet's st, 0 to 2, indexes m. In these rows the first two stages share one model, and nuPetDef
 * sets them apart by height, 0.8 and then 1.2.
 */
export interface PetLine extends Line {
  /** The models of the three stages. Pictures have the same names. */
  m: readonly [baby: ModelName, teenager: ModelName, adult: ModelName];
}

/**
 * Has no stages: nuPetDef takes def as it is and nuImg takes img, without looking at st.
 */
export interface RarePet extends Line {
  img: string;
  /** The price, paid once, and the daily gift, both in medals. */
  p: number;
  gift: number;
  def: PetModelSpec & { m: ModelName };
}

/**
 * Indexed by st; a rare pet gets its own word in stageName instead.
 */
export const NU_STAGE = ['Малыш', 'Подросток', 'Взрослый'] as const;

/** Profiles hold the ids. */
export const NU_LINES: readonly PetLine[] = [
  {
    id: 'mush',
    ic: '🍄',
    n: 'Грибочек',
    m: ['B_Mushnub', 'B_Mushnub', 'B_Mushnub_Evolved'],
    col: '#58B7E0',
    trait: 'Находит лесные дары: каждый день приносит 1 «звёздный корм».',
  },
  {
    id: 'bee',
    ic: '🐝',
    n: 'Пчёлка',
    fem: true,
    m: ['F_Armabee', 'F_Armabee', 'F_Armabee_Evolved'],
    col: '#FFC93C',
    trait: 'Трудяга: приносит на половину больше медалей.',
  },
  {
    id: 'alp',
    ic: '👑',
    n: 'Альпака-король',
    m: ['F_Alpaking', 'F_Alpaking', 'F_Alpaking_Evolved'],
    col: '#E8B84A',
    trait: 'Королевский налог: к подарку добавляется 5, 10 или 20 медалей.',
  },
  {
    id: 'gob',
    ic: '🗝️',
    n: 'Гоблин-король',
    m: ['F_Goleling', 'F_Goleling', 'F_Goleling_Evolved'],
    col: '#8FBF3A',
    trait: 'Хитрец: каждый день с шансом 15% приносит артефакт в коллекцию.',
  },
  {
    id: 'drag',
    ic: '🐉',
    n: 'Дракончик',
    m: ['F_Dragon', 'F_Dragon', 'F_Dragon_Evolved'],
    col: '#FF8A1F',
    trait: 'Огнедышащий: игры с ним дают вдвое больше радости и опыта.',
  },
  {
    id: 'glub',
    ic: '💜',
    n: 'Светляк',
    m: ['F_Glub', 'F_Glub', 'F_Glub_Evolved'],
    col: '#9B7BFF',
    trait: 'Мечтатель: приносит жемчуг для подводного мира (1, 2 или 3 в день).',
  },
  {
    id: 'cact',
    ic: '🌵',
    n: 'Кактусёнок',
    m: ['B_Cactoro', 'B_Cactoro', 'G_Cactoro'],
    col: '#6BC46B',
    trait: 'Добрая колючка: если он ухожен, остальные питомцы получают +5 опыта.',
  },
  {
    id: 'ghost',
    ic: '👻',
    n: 'Призрачок',
    m: ['F_Ghost', 'F_Ghost', 'F_Ghost_Skull'],
    col: '#6D4AA8',
    trait: 'Ночной проказник: вечером (после 17:00) подарок вдвое больше.',
  },
];

/**
 * Each id must begin with p_, since nuIsPrem tests nothing else; without it a rare pet would gain
 * experience in nuXp. The trait repeats gift as prose, 400 for the unicorn, so a new amount has to
 * be written in both places.
 */
export const NU_PREM: readonly RarePet[] = [
  {
    id: 'p_uni',
    ic: '🦄',
    n: 'Радужный единорог',
    img: 'unicorn',
    col: '#FF7AC8',
    p: 500_000,
    gift: 400,
    trait: 'Радужная грива и звёздный след. Приносит 400 медалей в день.',
    def: {
      m: 'A_Horse_White',
      h: 2,
      horn: true,
      mat: { Hair: '#F25C9A', Hooves: '#FFD84D', Muzzle: '#FFC2DD' },
    },
  },
  {
    id: 'p_ice',
    ic: '🦅',
    n: 'Изумрудный феникс',
    img: 'nu_icephx',
    col: '#3FD8A0',
    p: 600_000,
    gift: 500,
    trait: 'Птица возрождения. Приносит 500 медалей и звёздный корм в день.',
    def: { m: 'F_Pigeon', role: 'phoenix', h: 1.7, lift: 0.3, hue: 0.55 },
  },
  {
    id: 'p_star',
    ic: '🌟',
    n: 'Звёздный дракон',
    img: 'skydragon',
    col: '#8A5CD1',
    p: 750_000,
    gift: 650,
    trait: 'Дракон небесных островов. Приносит 650 медалей и 3 жемчужины в день.',
    def: { m: 'F_Dragon_Evolved', h: 1.8, lift: 0.1, hue: 0.5 },
  },
  {
    id: 'p_fire',
    ic: '🔥',
    n: 'Огненный король',
    img: 'nu_goldalp',
    col: '#FF5A1F',
    p: 900_000,
    gift: 800,
    trait: 'Король огненной альпаки. Приносит 800 медалей в день.',
    def: { m: 'F_Alpaking_Evolved', role: 'fire', h: 1.8, lift: 0.3, fire: true },
  },
  {
    id: 'p_moon',
    ic: '🌙',
    n: 'Лунный призрак',
    img: 'nu_moonghost',
    col: '#7FA8FF',
    p: 1_000_000,
    gift: 1000,
    trait: 'Властелин ночи. Приносит 1000 медалей в день, а вечером вдвое больше.',
    def: { m: 'F_Ghost_Skull', h: 1.8, lift: 0.3, hue: 0.6 },
  },
];

/**
 * Undefined for an ordinary line too, which lets nuPetDef go on to the staged models and buyRare
 * stop before it calls buy.
 */
export const rarePet = (id: string): RarePet | undefined => NU_PREM.find(row => row.id === id);

/** None for the id of a later version. */
export const nuLine = (id: string): PetLine | RarePet | undefined =>
  NU_LINES.find(row => row.id === id) ?? rarePet(id);
