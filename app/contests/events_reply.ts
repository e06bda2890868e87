import {
  flag,
  listOf,
  optional,
  orElse,
  type Read,
  recordOf,
  text,
  textLike,
  whole,
} from '../../common/readers';

const count = orElse(whole(0), 0);
const label = orElse(text(60), '');

const readContest = recordOf({
  /** How much the child has, and its place if that is enough. */
  mine: count,
  my: optional(recordOf({ rank: whole(1) })),
  top: orElse(listOf(recordOf({ name: label, h: label, f: label, v: count, me: optional(flag) })), []),
});
export type Contest = Read<typeof readContest>;

const winners = orElse(listOf(recordOf({ name: label })), []);
const readWeek = recordOf({ week: textLike(/^\d{4}-\d\d-\d\d$/), stars: winners, boss: winners });
export type Week = Read<typeof readWeek>;

export const readEvents = recordOf({
  /** Medals, and days with the dragon, of the first three. */
  prizes: optional(listOf(whole(0))),
  bossDays: optional(listOf(whole(0))),
  /** What it takes to be ranked. */
  min: optional(recordOf({ stars: count, boss: count })),
  ends: whole(0),
  stars: readContest,
  boss: readContest,
  hall: optional(listOf(readWeek)),
});
export type Events = Read<typeof readEvents>;
