/** What both pages tell of a place of the 3D world, and of the game in it. */
interface ZoneFacts {
  title: string;
  icon: string;
  /** The colour of the portals that lead there. */
  colour?: string;
  /** Everybody who plays online meets there in one world. This is its name, with a number behind it. */
  shared?: string;
  /** How many play together. Children who don't know each other are gathered for it in the shared worlds. */
  team?: number;
  /** What a gathered team must do first. Elsewhere the game starts by itself as soon as all are there. */
  getReady?: string;
  /** Each of its levels gathers a team of its own. */
  levels?: number;
  /** The child carries hand tools. */
  tools?: true;
  /** Companions don't come along. */
  petsStayHome?: true;
  /** The companion cannot be changed there. */
  keepsCompanion?: true;
  /** What there is to do, shown at the start of a visit. The title does when there is none. */
  quest?: string;
  /** Why nobody builds there. */
  noBuilding?: string;
  /** Said at the start of a visit in the place of the usual welcome. */
  welcome?: string;
  /** Its card on the home screen. */
  card?: {
    badge: string;
    /** Where it differs from the portals'. */
    colour?: string;
    /** What playing together and alone means. */
    online?: string;
    solo?: string;
  };
}

const WHERE_HEROES_FIGHT = 'Здесь не строят — тренируйся и дерись!';

/** Ids are stored in profiles and never change. Cards stand on the home screen in this order. */
const ZONES = {
  island: {
    title: 'Остров героев',
    icon: '🏝️',
    tools: true,
    colour: '#6CC24A',
    shared: 'Остров',
    quest:
      'Собирай кристаллы, лови чудиков и строй! На острове 5 секретных мест — пещера, дупло, бункер, небесный остров и корабль. Найди все!',
    welcome: 'Беги к кристаллам и чудикам! Нажми ❔, чтобы узнать управление.',
    card: { badge: '🏝️ Один', colour: '#2FA564' },
  },
  nursery: {
    title: 'Питомник',
    icon: '🌈',
    colour: '#9B7BFF',
    card: { badge: '🐾 Каждый день' },
  },
  carball: {
    title: 'Футбол на машинках',
    icon: '⚽',
    team: 4,
    getReady: 'Выбери машину и нажми «Готов!»',
    colour: '#2A7FD4',
    petsStayHome: true,
    card: {
      badge: '🏎️ Матч',
      online: 'Матч с другими игроками, до 4 человек',
      solo: 'Один, против ботов',
    },
  },
  laser: {
    title: 'Лазер таг',
    icon: '🔫',
    team: 8,
    petsStayHome: true,
    card: { badge: '🔫 Командный бой', colour: '#FF2E88' },
  },
  arena: {
    title: 'Арена героев',
    icon: '⚔️',
    team: 2,
    noBuilding: WHERE_HEROES_FIGHT,
    petsStayHome: true,
    card: { badge: '🥊 Через спортзал', colour: '#D4432A' },
  },
  park: {
    title: 'Парк аттракционов',
    icon: '🎡',
    colour: '#FF7AC8',
    shared: 'Парк',
    keepsCompanion: true,
    noBuilding: 'В парке строить нельзя — здесь катаемся и играем!',
    card: { badge: '🎢 Аттракционы', online: 'Вместе со всеми в Парке аттракционов', solo: 'Один в парке' },
  },
  race: {
    title: 'Гоночный парк',
    icon: '🏁',
    colour: '#FFC93C',
    shared: 'Гонки',
    keepsCompanion: true,
    noBuilding: 'В Гоночном парке строить нельзя — здесь гоняем!',
    card: { badge: '🏎️ Гонки', online: 'Вместе со всеми в Гоночном парке', solo: 'Один с ботами' },
  },
  camp: {
    title: 'Ночи у костра',
    icon: '🔥',
    team: 8,
    tools: true,
    colour: '#FF8A1F',
    card: { badge: '🌲 Выживание', online: 'Соберём команду к костру', solo: 'Один, с помощниками' },
  },
  chase: {
    title: 'Погоня',
    icon: '🏃',
    team: 12,
    colour: '#E0503C',
    card: {
      badge: '⚡ Догонялки',
      online: 'Соберём 12 героев: монеты — при 4+ живых игроках',
      solo: 'Тренировка с ботами',
    },
  },
  bridge: {
    title: 'Стеклянный мост',
    icon: '🌉',
    team: 8,
    colour: '#7FD0FF',
    card: { badge: '🧩 Испытание' },
  },
  rope: {
    title: 'Верёвочный парк',
    icon: '🧗',
    team: 8,
    colour: '#3FA66B',
    card: { badge: '🧗 Паркур' },
  },
  tower: { title: 'Башня героев', icon: '🗼', colour: '#FFC93C', team: 8, card: { badge: '🗼 Паркур' } },
  color: {
    title: 'Цветной пол',
    icon: '🎨',
    team: 30,
    levels: 10,
    colour: '#F25C9A',
    shared: 'Цвета',
    card: { badge: '🎨 Реакция' },
  },
  snowball: {
    title: 'Снежки',
    icon: '❄️',
    team: 8,
    colour: '#BDE6FF',
    card: { badge: '❄️ Битва', colour: '#7FD0FF' },
  },
  td: {
    title: 'Оборона башнями',
    icon: '🏰',
    team: 8,
    colour: '#E0503C',
    card: { badge: '🏰 Стратегия' },
  },
  hide: {
    title: 'Прятки',
    icon: '🙈',
    team: 8,
    colour: '#8A5CD1',
    petsStayHome: true,
    card: { badge: '🙈 Прятки' },
  },
  farm: {
    title: 'Вырасти питомца',
    icon: '🥚',
    colour: '#7FD05A',
    petsStayHome: true,
    card: { badge: '🥚 Ферма' },
  },
  school: {
    title: 'Побег из школы',
    icon: '🏫',
    team: 3,
    colour: '#3B7FD8',
    petsStayHome: true,
    card: {
      badge: '🕵️ Стелс',
      online: 'Команда до 3 героев: ключей больше, выбраться должны все',
      solo: 'Один',
    },
  },
  winter: {
    title: 'Зимний лес',
    icon: '❄️',
    tools: true,
    colour: '#A8DDF5',
    shared: 'Лес',
    quest: 'Зимний лес: найди кристаллы и поднимись на ледяную башню!',
  },
  space: {
    title: 'Космическая станция',
    icon: '🚀',
    tools: true,
    colour: '#8A5CD1',
    shared: 'Космос',
    quest: 'Космос: здесь прыжки выше. Не упади с платформ!',
  },
  gym: {
    title: 'Гимнастический зал',
    icon: '🤸',
    tools: true,
    colour: '#F25C9A',
    shared: 'Зал',
    quest: 'Гимнастический зал: батуты подбрасывают высоко. Доберись до золотой платформы!',
  },
  prep: {
    title: 'Комната подготовки',
    icon: '💪',
    colour: '#7CFF9B',
    shared: 'Подготовка',
    quest: 'Прокачай бег, прыжок и скрытность на трёх станциях. Погоня начинается за аркой!',
  },
  train: {
    title: 'Тренировочный зал героев',
    icon: '🥊',
    colour: '#F25C9A',
    shared: 'Тренировка',
    noBuilding: WHERE_HEROES_FIGHT,
    petsStayHome: true,
  },
  egg1: {
    title: 'Тропа стражей',
    icon: '☀️',
    colour: '#FFC93C',
    shared: 'Тропа',
    petsStayHome: true,
  },
  egg2: { title: 'Зима: яйцо стража', icon: '❄️', colour: '#9FE0FF', petsStayHome: true },
  egg3: { title: 'Лего-город: яйцо стража', icon: '🧱', colour: '#E0503C', petsStayHome: true },
  egg4: {
    title: 'Сладкий мир: яйцо стража',
    icon: '🍭',
    colour: '#FF8AC4',
    petsStayHome: true,
  },
} as const satisfies Record<string, ZoneFacts>;

export type ZoneId = keyof typeof ZONES;
export const ZONE_IDS = Object.keys(ZONES) as readonly ZoneId[];

export const zoneFacts = <Id extends ZoneId>(id: Id): ZoneFacts & (typeof ZONES)[Id] => ZONES[id];

/** Any other id means the island. */
export function zoneId(value: unknown): ZoneId {
  return ZONE_IDS.includes(value as ZoneId) ? (value as ZoneId) : 'island';
}

/** Places whose online wins the ratings count. */
export const WIN_LOC = [
  'chase',
  'race',
  'snowball',
  'hide',
  'color',
  'td',
] as const satisfies readonly ZoneId[];
