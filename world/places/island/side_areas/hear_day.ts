interface Day {
  d: string;
  c: number[];
}

type Kept<D, T> = { [K in keyof D]: D[K] extends T ? K : never }[keyof D];

/** Which field counts what the finds are worth, and what each find of a list adds to it. */
export interface Worth<D> {
  purse: Kept<D, number>;
  finds: readonly (readonly [list: Kept<D, number[]>, each: number])[];
}

/**
 * Takes over what the main page tells of the child's day; fields that are not told stay. What was found after it wrote
 * that is still on its way there, and stays found.
 */
export function hearDay<D extends Day>(day: D, told: Partial<D>, { purse, finds }: Worth<D>): void {
  const news = { ...told };
  if ((told.d ?? day.d) === day.d) {
    news.c &&= news.c.map((open, i) => open || (day.c[i] ?? 0));
    let unheardOf = 0;
    for (const [list, each] of finds) {
      const known = told[list] as number[] | undefined;
      if (!known) continue;
      const late = (day[list] as number[]).filter(i => !known.includes(i));
      Object.assign(news, { [list]: [...known, ...late] });
      unheardOf += late.length * each;
    }
    if (told[purse] !== undefined) Object.assign(news, { [purse]: (told[purse] as number) + unheardOf });
  }
  Object.assign(day, news);
}
