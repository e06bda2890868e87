export const RAINBOW_PALETTE = ['#E0503C', '#FF8A1F', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1'] as const;
/** Rides, cars and balloons of the park, the arcade and the toys take turns with them. */
export const PARK_COLORS = ['#E0503C', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1', '#F25C9A'] as const;
