import {
  anyRecord,
  decimal,
  flag,
  later,
  listOf,
  mapOf,
  orNull,
  type Read,
  type Reader,
  recordOf,
  text as upTo,
  whole as within,
} from '../readers';
import { type Conversation, maybe, text, the, whole } from './protocol';

const state = the(anyRecord);

/** The pet farm and the trail of the guardians. On both, null means a fresh farm. */
export const FARM = {
  start: { farm: state },
  toGame: { farmSave: { farm: state }, raceEv: { ev: whole } },
} as const satisfies Conversation;

const id = upTo(48);
const line = upTo(300);
const count = within(0);
const yes: Reader<true> = value => (value === true ? value : undefined);

/** The model of a pet, its height and how high it floats; then what makes it look different. */
const readPetModel = recordOf({
  m: id,
  h: decimal(0.1, 5),
  ...later({
    role: id,
    lift: decimal(0, 5),
    hue: decimal(0, 1),
    horn: yes,
    fire: yes,
    mat: mapOf(id, id),
  }),
});
export type PetModelSpec = Read<typeof readPetModel>;

const readShownPet = recordOf({
  u: id,
  l: id,
  n: line,
  ic: id,
  col: id,
  st: within(0, 2),
  /** Its stage in words. */
  stn: line,
  /** Rare, and: the name is feminine. */
  prem: flag,
  fem: flag,
  food: count,
  joy: count,
  fed: count,
  pl: count,
  /** Fed and played with today; then its gift is ready until it is taken. */
  cared: flag,
  gift: flag,
  xp: count,
  days: count,
  trait: line,
  def: readPetModel,
  /** What it still needs to grow; empty for the grown. */
  next: line,
});
export type ShownPet = Read<typeof readShownPet>;

/** All that the meadow shows of the nursery. The rules stay on the main page. */
const readNurseryInfo = recordOf({
  medals: within(),
  star: count,
  streak: recordOf({ n: count, reward: count, claimed: flag, freeze: count }),
  /** `p` of `n` is done for `r` medals. */
  tasks: listOf(recordOf({ id, t: line, n: count, p: count, r: count, claimed: flag })),
  chest: recordOf({ open: flag, ready: flag }),
  egg: recordOf({ price: count, left: count, can: flag }),
  prem: listOf(recordOf({ id, ic: id, n: line, p: count, own: flag, can: flag, trait: line })),
  foods: listOf(recordOf({ id, ic: id, n: line, sub: line })),
  pets: listOf(readShownPet),
});
export type NurseryInfo = Read<typeof readNurseryInfo>;

/** Which pet something has just happened to. */
const pet = orNull(id);
const readNurseryEvent = recordOf(later({ fed: pet, evo: pet, play: pet, gift: pet, hatch: pet }));
export type NurseryEvent = Read<typeof readNurseryEvent>;

const nu = the(readNurseryInfo);

/** The nursery's meadow. */
export const NURSERY = {
  start: { nu },
  toWorld: { nuState: { nu, ev: maybe(readNurseryEvent) } },
  toGame: {
    nuFeed: { u: text, f: text },
    nuStar: { u: text },
    nuPlay: { u: text },
    nuGift: { u: text },
    nuClaim: { id: text },
    nuChest: {},
    nuEgg: {},
    nuPrem: { id: text },
    nuStreak: {},
  },
} as const satisfies Conversation;
