/** What a hero can learn for good. Ids are stored in profiles and never change. */
export type PerkId =
  | 'speed'
  | 'double'
  | 'glider'
  | 'magnet'
  | 'baseplus'
  | `basex${1 | 2 | 3 | 4}`
  | 'trail'
  | 'goldkart'
  | 'portal'
  | 'legend';
