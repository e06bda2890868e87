/** What a device keeps of each child beside the profile. */
export const OWN_FEATURES = ['guide', 'arcade'] as const;
export type OwnFeature = (typeof OWN_FEATURES)[number];

/** Children of one device are told apart by their shown names. */
export const ownKey = (feature: OwnFeature, name: string): string => `lorvi-${feature}:${name}`;
