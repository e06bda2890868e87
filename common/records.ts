/** Is it a plain record, whatever its fields hold? Neither null nor a list is one. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
