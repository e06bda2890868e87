/*
 * Gathers the match, a few values derived from it, and the calls that start, tick and network it
 * into one table of members.
 */
import { withMore } from '../../core/exports';
import { hear } from '../../net/hears';
import { CB, myTeam, ownCarOf } from './cb';
import { cbStart, cbTick, playOnline } from './game';

export const members = {
  CB: withMore(CB, {
    on: true,
    built: true,
    /** The garage shows the child's car. */
    get inited() {
      return CB.cars.length > 0;
    },
    get me() {
      // No own car reads as null, not undefined.
      return ownCarOf(CB) ?? null;
    },
    get myTeam() {
      return myTeam();
    },
  }),
  cbStart,
  cbTick,
  cbNetInit: playOnline,
  cbNet: hear,
};
