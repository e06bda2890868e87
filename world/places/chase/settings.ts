import { urlParams } from '../../core/params';

/** A time that the page's address may change, for trying the game. */
const time = (name: string, usual: number) => Number(urlParams.get(name)) || usual;

/** Times are in seconds, speeds in blocks a second. */
export const CHASE = {
  CATCHERS: 2,
  /** Medals that the winners share, and the children that it takes. */
  PRIZE: 1000,
  MIN_REAL: 4,
  /** How near a catcher must come. */
  RADIUS: 1.15,
  /** The catchers count, and the others run away. */
  HEAD: time('head', 8),
  /** So long a runner may stay in one place. */
  STILL: time('still', 120),
  /** Whoever has not been caught by then wins. */
  CAP: time('cap', 600),
  /** From then on nobody can hide, and all catchers hurry. */
  REVEAL: time('reveal', 300),
  HURRY: 1.1,
  RUN: 5.4,
  CATCH_MUL: 1.1,
} as const;
