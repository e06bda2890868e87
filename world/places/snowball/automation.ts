/*
 * Bundles the snowball objects under fixed names for use from outside. The accessors added to `SB`
 * hold nothing themselves: `shots` lists the present balls and `fp` passes through to
 * `FIRST_PERSON.isWanted`.
 */
import { withMore } from '../../core/exports';
import { FIRST_PERSON } from '../../minigames/first_person';
import { balls } from './balls';
import { SB } from './throwing';

export const members = {
  SB: withMore(SB, {
    get shots() {
      return balls.map(({ mesh, speed, life, gold }) => ({ m: mesh, v: speed, life, gold }));
    },
    get fp() {
      return FIRST_PERSON.isWanted;
    },
    set fp(isWanted) {
      FIRST_PERSON.isWanted = isWanted;
    },
  }),
  balls,
  FIRST_PERSON,
};
