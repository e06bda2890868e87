/** The child's device asks for little motion. */
export const isCalm = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;
