/*
 * Joins the parts of the island into one object: ground builds the blocks, start sets up models
 * and buttons, begin brings in the given state, and tick moves everything on. The parts share
 * their state through modules such as myBase and carrying rather than through this object. What
 * the hero can do at a spot is asked through target and lastTarget.
 */
import { tickBushes } from '../../backpack/gathering';
import { startBackpack } from '../../backpack/panel';
import { worldTime } from '../../core/clock';
import { publish } from '../../core/exports';
import type { Place } from '../../core/place';
import { P } from '../../core/player';
import { members } from './automation';
import { startBossBar, tickBossBar } from './boss/bar';
import { BOSS, RAID_NEWS, tickBoss } from './boss/raid';
import { bossTarget } from './boss/strike';
import { bringHome, swapTarget, takeTarget } from './bringing_home';
import { carrying, tickCarried } from './carrying';
import { islandGoals } from './goals';
import { genIsland } from './ground/ground';
import { SKY_CEILING, SKY_Y } from './ground/side_layout';
import { genVillage } from './ground/village';
import { startBaseHud } from './hud';
import { startMeadow, tickMeadow } from './meadow';
import { myBase, renderMyBase, sendBase, settleBase, tickBase } from './my_base';
import { NEIGHBOURS, tickNeighbours } from './neighbours';
import { npcFace, npcTarget, spawnNpcs } from './npcs';
import { makeOwl, owlTarget, tickOwl } from './owl';
import { startPin, tickPin } from './pin';
import { seaApply, seaDive, seaTarget, seaTick, startSea } from './sea/sea';
import { isUnderWater, sunUnderWater } from './sea/under_water';
import { skyApply, skyTarget, skyTick, startSky } from './sky/sky_island';
import { makeStall, shopTarget, tickStall } from './stall';
import { islTarget } from './targets';
import { catchThieves, stealTarget, THEFT } from './theft';
import { restoreTreasures, startTreasures } from './treasures';
import { awaitUnicornChest, tickUnicornChest, unicornTarget } from './unicorn_chest';
import { catchTarget, tickWalkers } from './walkers';

/** Creatures to catch and to keep, the owl, the stall and those who have something to tell. */
export const place: Place = {
  ground() {
    genIsland();
    // After the island, as the bridge to the village looks at the blocks that already stand in its
    // way.
    genVillage();
  },
  nature: {},
  start() {
    startBaseHud();
    makeOwl();
    makeStall();
    spawnNpcs();
    startBackpack();
    startTreasures();
    startMeadow();
    startPin();
    startBossBar();
    // Puts up the sign and the beam of the base; settleBase draws them again together with the
    // creatures.
    renderMyBase();
    startSky();
    startSea();
    publish(members);
  },
  ceiling: SKY_CEILING,
  // Both hands hold the creature.
  barsRiding: () => carrying !== null,
  hearsPeers: { ...NEIGHBOURS, ...THEFT, ...RAID_NEWS },
  seen: () => ({ base: myBase.i, carry: carrying?.type ?? null }),
  introduce: sendBase,
  begin({ pets, treasures, uni, sky, sea }) {
    settleBase(pets);
    restoreTreasures(treasures);
    awaitUnicornChest(uni);
    skyApply(sky);
    seaApply(sea);
  },
  hears: {
    // The same function as in begin, so a later state is applied the same way as the first.
    skyState: ({ sky }) => skyApply(sky),
    seaState: ({ sea }) => seaApply(sea),
  },
  isUnderWater,
  fall: seaDive,
  sun: () => (isUnderWater() ? sunUnderWater() : null),
  tick(dt) {
    npcFace(dt);
    tickCarried();
    tickWalkers(dt);
    bringHome();
    tickBase(dt);
    tickNeighbours();
    catchThieves(dt);
    tickOwl();
    tickStall();
    skyTick(worldTime);
    seaTick(dt);
    tickMeadow(dt);
    tickBushes();
    // After tickMeadow, so that a new look of the pin finds the animals where this frame has put
    // them.
    tickPin(dt);
    tickUnicornChest(dt);
    tickBoss(dt, carrying === null);
    tickBossBar(dt);
  },
  // The first that is not null wins and those after it are not asked, so the order decides between
  // two things in reach: a creature to catch goes before the shop or the owl.
  target: () =>
    catchTarget() ??
    swapTarget() ??
    takeTarget() ??
    stealTarget() ??
    islTarget() ??
    shopTarget() ??
    owlTarget() ??
    skyTarget() ??
    seaTarget(),
  lastTarget: () => bossTarget() ?? npcTarget() ?? unicornTarget(),
  mood() {
    // A boss goes before the sea, and the sea before the height.
    if (BOSS.b) return 'boss';
    if (isUnderWater()) return 'sea';
    // Starts above 84, some way below the sky island at 96, so the mood changes before the hero
    // lands there.
    return P.pos.y > SKY_Y - 12 ? 'sky' : null;
  },
  goals: islandGoals,
};
