export const PROP_KINDS = ['chair', 'vase', 'ball', 'box', 'plant'] as const;
export type PropKind = (typeof PROP_KINDS)[number];

export const PROP_NAMES: Readonly<Record<PropKind, string>> = {
  chair: 'стул',
  vase: 'ваза',
  ball: 'мяч',
  box: 'коробка',
  plant: 'цветок',
};

/** After the last one the hero is itself again. */
export const nextProp = (prop: PropKind | null): PropKind | null =>
  PROP_KINDS[prop === null ? 0 : PROP_KINDS.indexOf(prop) + 1] ?? null;

/** What another page says it is. What this one doesn't know is no disguise. */
export const knownProp = (prop: string | null): PropKind | null =>
  PROP_KINDS.find(kind => kind === prop) ?? null;
