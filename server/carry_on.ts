/** Does what may fail without ending the games: a full disk, say. What is left undone waits for the next time. */
export function carryOn(work: () => void): void {
  try {
    work();
  } catch (error) {
    console.error(error);
  }
}
