export const RAINBOW_PALETTE = ['#E0503C', '#FF8A1F', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1'] as const;
