/*
 * Fixed tables that describe the school's rooms as data: what a room is called, how it is styled
 * and floored, and what belongs to its subject. buildSchoolFloor picks one storey's list by key
 * and pairs its rows by position with the room rectangles, so moving a row moves the room. Board
 * texts, clues and board pictures are keyed by subject instead, and the letters of a picture stand
 * for the block kinds in the last table.
 */
import type { SchoolSubject } from '../layout';

/**
 * Read by index as well as by name: buildSchoolFloor takes the style from slot 3 and the floor
 * block from slot 4, so a new field belongs at the end. Subject and style vary independently: the
 * basement archive has subject 'hist' but style 'lib'.
 */
export type RoomPlan = readonly [
  name: string,
  icon: string,
  subject: SchoolSubject | null,
  style: RoomStyle,
  floor: string,
];

/**
 * Handed to furnishSchoolRoom. Rooms may share a style, as the chemistry and physics rooms share
 * 'lab'.
 */
export type RoomStyle =
  | ('class' | 'eng' | 'rus' | 'lab' | 'geo' | 'bio' | 'hist' | 'art' | 'lib')
  | ('gym' | 'canteen' | 'office' | 'hall' | 'clinic' | 'music' | 'boiler' | 'storage' | 'workshop');

/** The rooms of the ground floor, the first floor and the basement, in the order of `SCHOOL_ROOM_RECTS`. */
export const SCHOOL_PLANS = {
  f0: [
    ['Математика', '➗', 'math', 'class', 'plank'],
    ['Русский язык', '📖', 'rus', 'rus', 'plank2'],
    ['Химия', '🧪', 'chem', 'lab', 'stone'],
    ['Спортзал', '🏀', null, 'gym', 'mat'],
    ['Столовая', '🍽️', null, 'canteen', 'sand'],
    ['География', '🌍', 'geo', 'geo', 'plank2'],
    ['Кабинет директора', '🏆', null, 'office', 'wood'],
    ['Английский', '🔤', 'eng', 'eng', 'plank'],
  ],
  f1: [
    ['Биология', '🌿', 'bio', 'bio', 'plank'],
    ['История', '🏛️', 'hist', 'hist', 'plank2'],
    ['Физика', '⚡', 'phys', 'lab', 'stone'],
    ['Актовый зал', '🎭', null, 'hall', 'wood'],
    ['Рисование', '🎨', 'art', 'art', 'plank'],
    ['Библиотека', '📚', null, 'lib', 'plank2'],
    ['Медпункт', '🩺', null, 'clinic', 'snow'],
    ['Музыка', '🎹', null, 'music', 'wood'],
  ],
  b: [
    ['Котельная', '🔥', null, 'boiler', 'stone'],
    ['Архив', '🗄️', 'hist', 'lib', 'stone'],
    ['Мастерская', '🔧', 'phys', 'workshop', 'plank2'],
    ['Склад', '📦', null, 'storage', 'stone'],
    ['Лаборатория', '⚗️', 'chem', 'lab', 'stone'],
    ['Кладовая', '🧹', null, 'storage', 'stone'],
    ['Столярка', '🔨', null, 'workshop', 'plank2'],
    ['Тайник', '🗝️', null, 'storage', 'stone'],
  ],
} as const satisfies Record<string, readonly RoomPlan[]>;

/**
 * Follows the table: `satisfies` checks the rows without widening the keys to string, so this is
 * 'f0' | 'f1' | 'b', and a new storey joins by itself.
 */
export type StoreyPlan = keyof typeof SCHOOL_PLANS;

/** What is written over the board. */
export const SCHOOL_BOARD_TEXT: Record<SchoolSubject, string> = {
  math: '2 + 2 × 2 = ?',
  rus: 'Мама мыла раму',
  chem: 'H₂O  +  NaCl',
  geo: 'Где север?',
  eng: 'Hello! Good morning!',
  bio: 'Клетка — основа жизни',
  hist: '988 год — Крещение Руси',
  phys: 'F = m · a',
  art: 'Три основных цвета',
  world: 'Наш мир',
};

type Item = readonly [name: string, icon: string];

/** The two things of a room that ask a task, beside its board. */
export const SCHOOL_CLUES: Record<SchoolSubject, readonly [Item, Item]> = {
  math: [
    ['Счёты', '🧮'],
    ['Часы', '⏰'],
  ],
  rus: [
    ['Книга', '📕'],
    ['Словарь', '📚'],
  ],
  chem: [
    ['Колба', '⚗️'],
    ['Микроскоп', '🔬'],
  ],
  geo: [
    ['Глобус', '🌍'],
    ['Компас', '🧭'],
  ],
  eng: [
    ['Плакат', '🎞️'],
    ['Словарь', '📘'],
  ],
  bio: [
    ['Скелет', '💀'],
    ['Лупа', '🔍'],
  ],
  hist: [
    ['Свиток', '📜'],
    ['Меч', '🗡️'],
  ],
  phys: [
    ['Магнит', '🧲'],
    ['Лампа', '💡'],
  ],
  art: [
    ['Кисть', '🖌️'],
    ['Палитра', '🎨'],
  ],
  world: [
    ['Бинокль', '🔭'],
    ['Карта', '🗺️'],
  ],
};

/** A picture beside the board, its upper row first. */
export const SCHOOL_BOARD_PATTERNS: Partial<Record<SchoolSubject, readonly string[]>> = {
  math: ['GWGWGWGWG', 'WGWGWGWGW', 'GWGWGWGWG'],
  rus: ['PPGPPGPPG', 'PGPGPGPGP', 'GPPGPPGPP'],
  chem: ['GYBRLGYBR', 'BLRGYBLRG', 'RGBYLRGBY'],
  geo: ['BBLLBBSBB', 'BLLLSBBLB', 'BBLSBBBLL'],
  eng: ['WWWWRWWWW', 'RRRRRRRRR', 'WWWWRWWWW'],
  bio: ['LLLLLLLLL', 'LGLLGLLGL', 'LLLLLLLLL'],
  hist: ['SSKKSSKKS', 'KSSKKSSKK', 'SKKSSKKSS'],
  phys: ['BBBYBBBYB', 'BYBBBYBBB', 'BBBBYBBBY'],
  art: ['RGBRGBRGB', 'GBRGBRGBR', 'BRGBRGBRG'],
};

/**
 * 'WWWWRWWWW' reads as four snow blocks, one brick and four snow. The key type is plain string, so
 * the compiler does not notice a pattern letter that has no entry here.
 */
export const SCHOOL_PATTERN_BLOCKS: Readonly<Record<string, string>> = {
  W: 'snow',
  R: 'brick',
  B: 'mat',
  L: 'leaf',
  S: 'sand',
  G: 'gold',
  Y: 'lamp',
  K: 'stone',
  P: 'wallG',
};
