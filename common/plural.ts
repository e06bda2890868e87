/** The Russian word form that goes with a count: 1 медаль, 3 медали, 5 медалей. */
export function pl(n: number, one: string, few: string, many: string): string {
  // A negative count keeps its sign in both remainders, so it ends at `many`.
  const ten = n % 10;
  const hundred = n % 100;
  // 11 goes on to `many`, while 21 and 101 stop here.
  if (ten === 1 && hundred !== 11) return one;
  // 12 to 14 are kept out, but 22 leaves 2 and 22 and takes `few`.
  if (ten >= 2 && ten <= 4 && (hundred < 12 || hundred > 14)) return few;
  return many;
}

export const medalsW = (n: number): string => `${n} ${pl(n, 'медаль', 'медали', 'медалей')}`;

export const winsW = (n: number): string => `${n} ${pl(n, 'победа', 'победы', 'побед')}`;

export const coinsW = (n: number): string => `${n} ${pl(n, 'монета', 'монеты', 'монет')}`;

export const laserCoinsW = (n: number): string =>
  `${n} ${pl(n, 'лазер-монета', 'лазер-монеты', 'лазер-монет')}`;
