/** What laser coins buy. */
export type LaserItem = readonly [id: string, name: string, price: number, colour: string];

/**
 * These prices do not go through `priced`: 2500 stays 2500. `satisfies` checks the columns without
 * widening the ids.
 */
export const LT_GUNS = [
  ['g0', 'Красный лазер', 0, '#FF3355'],
  ['g1', 'Неон-голубой', 2500, '#33E0FF'],
  ['g2', 'Кислотный', 4000, '#9CFF2E'],
  ['g3', 'Розовая комета', 6500, '#FF4FD8'],
  ['g4', 'Золотой луч', 12000, '#FFD43B'],
  ['g5', 'Радужный луч', 25000, '#FF8AD8'],
] as const satisfies readonly LaserItem[];

/**
 * The first suit costs 0, like the first gun, and prices are again final as written.
 */
export const LT_SUITS = [
  ['s0', 'Камуфляж отряда', 0, '#2F5FA8'],
  ['s1', 'Лесной камуфляж', 3500, '#4B6B34'],
  ['s2', 'Городской камуфляж', 6000, '#8A8F99'],
  ['s3', 'Космический скафандр', 9000, '#F4F6FB'],
  ['s4', 'Золотой скафандр', 16000, '#FFC93C'],
  ['s5', 'Скафандр-призрак', 30000, '#BFE8FF'],
] as const satisfies readonly LaserItem[];
/**
 * Column 0 of the rows, so 's0' to 's5'.
 */
export type SuitId = (typeof LT_SUITS)[number][0];
