/*
 * Names what the world is told about the island at its start and what it reports back, each field
 * with its reader. A list that doesn't fit arrives empty.
 */
import { listOf, type Read, recordOf, text as upTo } from '../readers';
import { type Conversation, flag, list, text, textOrNone, whole } from './protocol';

/** A creature on the child's base. */
export const readBasePets = listOf(recordOf({ type: upTo(48) }), 100);
export type BasePet = Read<typeof readBasePets>[number];

const ids = list(listOf(upTo(48), 1000));

/**
 * An empty table such as `wood` still admits its message, which then arrives with `t` alone.
 */
export const ISLAND = {
  start: {
    pets: list(readBasePets),
    /** The unicorn's daily chest is still to be found. */
    uni: flag,
    treasures: ids,
    secrets: ids,
  },
  toGame: {
    pets: { pets: list(readBasePets) },
    income: { n: whole },
    wood: {},
    uniChest: {},
    setComp: { id: textOrNone },
    secret: { id: text, name: textOrNone, ic: textOrNone, total: whole },
    fruit: {},
    treasure: { id: text },
    artifact: { src: textOrNone },
    bossWin: { n: whole, id: text },
    campWin: { n: whole },
  },
} as const satisfies Conversation;
