/** What the hero shop asks for each medal of a row's price. */
export const PRICE_X = 20;

/** Rows with the price that the child pays. What has no price, or costs nothing, stays so. */
export const priced = <Row extends { p?: number }>(rows: readonly Row[]): readonly Row[] =>
  rows.map(row => (row.p ? { ...row, p: row.p * PRICE_X } : row));
