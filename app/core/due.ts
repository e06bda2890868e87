const due = new Map<ReturnType<typeof setTimeout>, () => void>();

/** Gives the open profile something in a moment, or as soon as another profile is about to take its place. */
export function giveLater(delay: number, give: () => void): void {
  const timer = setTimeout(() => {
    due.delete(timer);
    give();
  }, delay);
  due.set(timer, give);
}

/** Gives at once what is still to come. */
export function settleDue(): void {
  for (const [timer, give] of [...due]) {
    clearTimeout(timer);
    due.delete(timer);
    give();
  }
}
