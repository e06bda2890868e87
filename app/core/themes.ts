/*
 * Holds what differs from hero to hero and answers which of it applies to the open profile. TH
 * reads S.hero on each call, so a new choice shows the next time something is drawn, and CUR and
 * curW take the currency from it. Pictures go another way: avatarHTML decides between hero and
 * logo, and heroPic turns an id into an image element, with its path from heroAddress, or into a
 * drawing. TH and heroPic fall back to the bunny for a missing or unknown id, so their callers
 * need no check.
 */
import { HERO_IDS, type HeroId, isHeroId } from '../../common/heroes';
import { html, type Markup } from '../../common/html';
import { pl } from '../../common/plural';
import { BUSYA, MEDAL_SVG, TILIMORA_SVG } from './pictures';
import { S } from './profile';

/**
 * THEMES is a Record over HeroId, so the compiler demands an entry for each hero and a value for
 * each field here; a new field must be filled in for all of them.
 */
export interface HeroTheme {
  id: HeroId;
  name: string;
  /** The hero word in the accusative. */
  who: string;
  /**
   * The order matters: curW spreads the tuple into pl as its last three arguments, and the top bar
   * shows the third form alone as a title.
   */
  cur: readonly [one: string, few: string, many: string];
  icon: Markup;
  proud: string;
  draw: string;
  tag: string;
  brk: readonly [string, string, string, string];
  brkTitle: string;
  stickers: readonly [string, string];
  award: readonly [string, string, string];
}

/**
 * Spread into each theme, so all heroes share one currency; a theme can differ by giving its own
 * cur and icon after the spread. `as const` keeps cur a tuple of three, where a plain string[]
 * would not fit HeroTheme.
 */
const MEDALS = { cur: ['медаль', 'медали', 'медалей'], icon: MEDAL_SVG } as const;

/** The seven heroes, in the order of their cards. */
export const THEMES: Record<HeroId, HeroTheme> = {
  bunny: {
    id: 'bunny',
    name: 'Зайчик',
    who: 'зайчика',
    ...MEDALS,
    proud: 'Зайчик тобой гордится!',
    draw: 'Нарисуй своего зайчика — какой он у тебя?',
    tag: 'Любит читать и рисовать',
    brk: [
      '🐇 Попрыгай 10 раз, как зайчик',
      '☀️ Потянись 5 раз к солнышку',
      '👂 Покрути головой — «ушками» — влево и вправо',
      '👏 Похлопай в ладоши 10 раз',
    ],
    brkTitle: 'Разомнёмся, как зайчики!',
    stickers: ['🥕', '🐰'],
    award: ['🥕', '🧺', '🏆'],
  },
  gym: {
    id: 'gym',
    name: 'Гимнастка',
    who: 'гимнастку',
    ...MEDALS,
    proud: 'Тренер тобой гордится!',
    draw: 'Нарисуй свою гимнастку — в каком она купальнике?',
    tag: 'Ловкая и смелая',
    brk: [
      '🤸 «Ласточка» на каждой ноге — по 5 секунд',
      '🎀 Покрути руками воображаемую ленту — 10 кругов',
      '🦘 10 прыжков на носочках',
      '🐱 «Кошечка»: прогни и выгни спину 5 раз',
    ],
    brkTitle: 'Разминка, как у гимнасток!',
    stickers: ['🏅', '🎀'],
    award: ['🥉', '🥈', '🥇'],
  },
  rubi: {
    id: 'rubi',
    name: 'Принцесса Руби',
    who: 'принцессу Руби',
    ...MEDALS,
    proud: 'Принцесса Руби тобой гордится!',
    draw: 'Нарисуй принцессу Руби — какое у неё платье и рожки?',
    tag: 'Маленькая демоница с добрым сердцем',
    brk: [
      '👑 Пройдись по залу как принцесса — 10 шагов с ровной спинкой',
      '😈 Покажи «рожки» пальчиками и покрути «хвостиком» — 10 раз',
      '💃 Потанцуй на месте — 20 секунд',
      '🌟 Потянись к звёздочкам — 5 раз',
    ],
    brkTitle: 'Разминка принцессы Руби!',
    stickers: ['👑', '😈'],
    award: ['🥉', '🥈', '🥇'],
  },
  cosmo: {
    id: 'cosmo',
    name: 'Космонавт',
    who: 'космонавта',
    ...MEDALS,
    proud: 'Центр управления полётом тобой гордится!',
    draw: 'Нарисуй своего космонавта и его ракету',
    tag: 'Мечтает о звёздах',
    brk: [
      '🚀 10 прыжков «Старт ракеты!»',
      '🌍 Покружись 3 раза, как планета',
      '🌙 Пройдись «по Луне» — большими медленными шагами',
      '💪 5 приседаний, как на тренировке космонавтов',
    ],
    brkTitle: 'Тренировка космонавта!',
    stickers: ['⭐', '🚀'],
    award: ['⭐', '🪐', '🚀'],
  },
  soccer: {
    id: 'soccer',
    name: 'Футболист',
    who: 'футболиста',
    ...MEDALS,
    proud: 'Тренер команды тобой гордится!',
    draw: 'Нарисуй своего футболиста — какой номер у него на футболке?',
    tag: 'Быстрый и командный',
    brk: [
      '⚽ Поведи «воображаемый мяч» — 10 шагов',
      '🦵 10 махов ногой, как удар по мячу',
      '🏃 Бег на месте — 20 шагов',
      '🙌 «Гол!» — подпрыгни 5 раз с поднятыми руками',
    ],
    brkTitle: 'Разминка футболиста!',
    stickers: ['⚽', '🏆'],
    award: ['⚽', '🥅', '🏆'],
  },
  fire: {
    id: 'fire',
    name: 'Пожарный',
    who: 'пожарного',
    ...MEDALS,
    proud: 'Пожарная часть тобой гордится!',
    draw: 'Нарисуй своего пожарного и его красную машину',
    tag: 'Смелый и надёжный',
    brk: [
      '🧗 «Лезем по лестнице» — 10 шагов руками и ногами',
      '🧯 Покрути «шланг» — 10 кругов руками',
      '🏃 Бег на месте, как по тревоге — 20 шагов',
      '💪 5 приседаний — поднимаем тяжёлый шланг',
    ],
    brkTitle: 'Тренировка пожарных!',
    stickers: ['🚒', '🧯'],
    award: ['🧯', '🚒', '🏆'],
  },
  police: {
    id: 'police',
    name: 'Полицейский',
    who: 'полицейского',
    ...MEDALS,
    proud: 'Весь участок тобой гордится!',
    draw: 'Нарисуй своего полицейского — в фуражке и с жетоном',
    tag: 'Честный и внимательный',
    brk: [
      '👮 Постой «смирно» 10 секунд',
      '🚦 Как регулировщик: руки вверх и в стороны — 10 раз',
      '🏃 Бег на месте — догоняем нарушителя, 20 шагов',
      '🔍 Оглянись влево и вправо, как на посту — 5 раз',
    ],
    brkTitle: 'Разминка на посту!',
    stickers: ['🚓', '⭐'],
    award: ['⭐', '🚓', '🏆'],
  },
};

/** Heroes that have picture files. */
export const HERO_PICS: readonly HeroId[] = HERO_IDS;

/** The theme of the chosen hero; the bunny's until one is chosen. */
export function TH(): HeroTheme {
  // The stored value may be null or an id that no hero has. The check also narrows it to HeroId,
  // so the lookup finds an entry.
  return isHeroId(S.hero) ? THEMES[S.hero] : THEMES.bunny;
}

/** The currency icon of the chosen hero. */
export function CUR(): Markup {
  return TH().icon;
}

/** The currency word for a count: 1 медаль, 3 медали, 5 медалей. */
export function curW(n: number): string {
  return pl(n, ...TH().cur);
}

/** Where a hero's picture lies; `full` is the large one. */
export const heroAddress = (id: HeroId, full = false): string =>
  `img/heroes/${id}${full ? '-full' : ''}.webp`;

/** A hero's picture; `full` is the large one. An unknown hero is drawn as the bunny. */
export function heroPic(hero: string | null, size: number, full = false): Markup {
  // With `??` an empty string would stay and get the drawing below instead of the bunny's picture
  // file.
  const id = hero || 'bunny';
  // The order counts: isHeroId narrows the string first, so that includes and THEMES[id] accept
  // it. HERO_PICS is the whole of HERO_IDS, so the second test matters only once that list is made
  // shorter.
  if (!isHeroId(id) || !HERO_PICS.includes(id)) return BUSYA(size, full ? 'wow' : undefined);
  // For 'fire' with `full` set, src is img/heroes/fire-full.webp. The size sets only width and
  // height and doesn't choose the file.
  return html`<img class="hero-pic" src="${heroAddress(id, full)}" width="${size}" height="${size}" alt="${THEMES[id].name}" decoding="async" draggable="false">`;
}

/** The top bar's picture: the child's hero, or the logo. */
export function avatarHTML(size = 50): Markup {
  // The logo stays at 40, whatever size is asked for.
  return S.hero ? heroPic(S.hero, size) : TILIMORA_SVG(40);
}
