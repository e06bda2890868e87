let last = 0;

/** Numbers that rise, also from one page of the child to its next: what was said twice is done once. */
export function nextNumber(): number {
  last = Math.max(last + 1, Date.now());
  return last;
}
