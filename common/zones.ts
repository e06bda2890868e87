/** The places of the 3D world: id, Russian title, emoji. Ids are stored in profiles and never change. */
const ZONES = [
  ['island', 'Остров героев', '🏝️'],
  ['winter', 'Зимний лес', '❄️'],
  ['space', 'Космическая станция', '🚀'],
  ['gym', 'Гимнастический зал', '🤸'],
  ['camp', 'Ночи у костра', '🔥'],
  ['bridge', 'Стеклянный мост', '🌉'],
  ['rope', 'Верёвочный парк', '🧗'],
  ['tower', 'Башня героев', '🗼'],
  ['color', 'Цветной пол', '🎨'],
  ['hide', 'Прятки', '🙈'],
  ['snowball', 'Снежки', '❄️'],
  ['td', 'Оборона башнями', '🏰'],
  ['park', 'Парк аттракционов', '🎡'],
  ['race', 'Гоночный парк', '🏁'],
  ['chase', 'Погоня', '🏃'],
  ['prep', 'Комната подготовки', '💪'],
  ['nursery', 'Питомник', '🌈'],
  ['carball', 'Футбол на машинках', '⚽'],
  ['arena', 'Арена героев', '⚔️'],
  ['laser', 'Лазер таг', '🔫'],
  ['train', 'Тренировочный зал героев', '🥊'],
  ['school', 'Побег из школы', '🏫'],
  ['farm', 'Вырасти питомца', '🥚'],
  ['egg1', 'Тропа стражей', '☀️'],
  ['egg2', 'Зима: яйцо стража', '❄️'],
  ['egg3', 'Лего-город: яйцо стража', '🧱'],
  ['egg4', 'Сладкий мир: яйцо стража', '🍭'],
] as const;

export type ZoneId = (typeof ZONES)[number][0];

export const ZONE_IDS: readonly ZoneId[] = ZONES.map(([id]) => id);
export const ZONE_TITLES = Object.fromEntries(ZONES.map(([id, title]) => [id, title])) as Record<
  ZoneId,
  string
>;
export const ZONE_ICONS = Object.fromEntries(ZONES.map(([id, , icon]) => [id, icon])) as Record<
  ZoneId,
  string
>;

/** Any other id means the island. */
export function zoneId(value: unknown): ZoneId {
  return ZONE_IDS.includes(value as ZoneId) ? (value as ZoneId) : 'island';
}

/** Places that stand. The others are being built: the game says "скоро" where they would open. */
const ZONES_BUILT: readonly ZoneId[] = ['island', 'winter', 'space', 'gym'];

export function zoneBuilt(id: ZoneId): boolean {
  return ZONES_BUILT.includes(id);
}

/** Where the shared online world brings all its players together. */
export const PUB_ZONES: readonly ZoneId[] = [
  'island',
  'winter',
  'space',
  'gym',
  'park',
  'race',
  'train',
  'prep',
  'color',
  'egg1',
];
