/** Something worth running to: the guide's arrow leads there. */
export interface Goal {
  id: string;
  /** An emoji. */
  ic: string;
  n: string;
  /** Without a height it is reached from below, too. */
  pos: { x: number; y?: number; z: number };
}

/** One goal, or none while its place is missing. */
export const goalAt = (id: string, ic: string, n: string, pos: Goal['pos'] | null | undefined): Goal[] =>
  pos ? [{ id, ic, n, pos }] : [];
