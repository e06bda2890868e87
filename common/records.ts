/** Is it a plain record, whatever its fields hold? Neither null nor a list is one. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The record that a text holds; null for any other text. */
export function parseRecord(text: string): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : null;
  } catch {
    return null;
  }
}

/**
 * A table of rows by their ids, which may be asked with any text from outside. With the ids named, as in
 * `byId<FoodId, Food>`, a row that is missing doesn't compile.
 */
export const byId = <Id extends string, Row>(rows: Readonly<Record<Id, Row>>): ReadonlyMap<string, Row> =>
  new Map(Object.entries<Row>(rows));
