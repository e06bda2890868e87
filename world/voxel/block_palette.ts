/** Kinds that neither hide their neighbours' faces nor darken the corners beside them. */
export const SEE_THROUGH: ReadonlySet<string> = new Set([
  'glassR',
  'glassO',
  'glassY',
  'glassG',
  'glassB',
  'glassP',
  'glass',
  'ice',
  'glassT',
  'net',
  'crystalB',
  'vanish',
  'doorO',
  'stainedG',
]);

/** Kinds whose picture has holes: so have their shadows. */
export const HOLED: ReadonlySet<string> = new Set(['net', 'doorO']);
