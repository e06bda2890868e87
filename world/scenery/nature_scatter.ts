/*
 * Decides which models stand where in a zone and returns them as placements, without drawing
 * anything. scatterNature looks up the zone's dressing, lets it sow through a new Sower and hands
 * back what that gathered. The steps share the Sower's row of draws and its used columns, so an
 * earlier step takes room from later ones and a change to it moves what follows. Blocks, water
 * level and places are read while sowing, so the ground must be built before.
 */
import type { ZoneId } from '../../common/zones';
import { solid, topBlockAt } from '../core/blocks';
import { W } from '../core/world_record';
import { type Accept, type Placement, Sower } from './nature_sower';

type IsTaken = (x: number, z: number) => boolean;

interface Dressing {
  size: readonly [width: number, depth: number];
  sow(sower: Sower, isTaken: IsTaken): void;
}

/**
 * The names must be keys of the kit: an unknown one still takes its column but is not drawn. How a
 * name begins also sets its scale.
 */
const FLOWERS = ['flower_purpleA', 'flower_redA', 'flower_yellowA', 'flower_yellowB'];
const GRASS = ['grass', 'grass_large'];
const BUSHES = ['plant_bush', 'plant_bushLarge', 'plant_bushSmall'];
const MUSHROOMS = ['mushroom_red', 'mushroom_redGroup', 'mushroom_tanGroup'];
const SMALL_ROCKS = ['rock_smallA', 'rock_smallC'];
const LARGE_ROCKS = ['rock_largeA', 'rock_largeC'];
const LOGS = ['log', 'log_stack'];
const PALMS = ['tree_palmTall', 'tree_palmBend'];
const LILIES = ['lily_large', 'lily_small'];
const PINES = ['tree_pineRoundA', 'tree_pineRoundC', 'tree_pineTallA'];
const TREES = ['tree_oak', 'tree_detailed', 'tree_default', 'tree_fat', 'tree_cone'];

const onGrass: Accept = ({ t }) => t === 'grass';

/** On the ground, not on a tree's tip or a snowman, and where no crystal would hang among the branches. */
const onOpenSnow: Accept = ({ t, y }, x, z) =>
  t === 'snow' &&
  solid.kindAt(x, y - 1, z) === 'dirt' &&
  W.crystalSpots.every(spot => Math.hypot(spot.x - x, spot.z - z) > 2.5);

/** What grows and lies in each place. Every line draws from the same row of numbers: their order is the picture. */
const DRESSINGS: { readonly [zone in ZoneId]?: Dressing } = {
  island: {
    size: [112, 112],
    sow(sower) {
      // Without a room only the column itself must be free, so flowers may stand side by side.
      sower.strew(FLOWERS, 170, onGrass);
      sower.strew(GRASS, 230, onGrass);
      sower.strew(BUSHES, 45, onGrass, 1);
      sower.strew(MUSHROOMS, 24, onGrass, 1);
      sower.strew(SMALL_ROCKS, 30, onGrass, 1);
      sower.strew(LARGE_ROCKS, 8, onGrass, 2);
      sower.strew(['stump_round'], 10, onGrass, 1);
      sower.strew(LOGS, 6, onGrass, 2);
      sower.strew(['crop_pumpkin'], 8, onGrass, 1);
      // Sand below the water line is sea bed and gets no palms. A room of 4 asks for 9 by 9 unused
      // columns.
      sower.strew(PALMS, 16, ({ t, y }) => t === 'sand' && y >= W.water, 4);
      floatLilies(sower);
    },
  },
  winter: {
    size: [80, 80],
    sow: sower => sower.strew(PINES, 30, onOpenSnow, 3),
  },
  camp: {
    size: [90, 90],
    sow(sower) {
      sower.strew(MUSHROOMS, 30, onGrass, 1);
      sower.strew(['stump_round', 'log', ...SMALL_ROCKS], 30, onGrass, 1);
      sower.strew(GRASS, 120, onGrass);
    },
  },
  park: {
    size: [96, 96],
    sow(sower, isTaken) {
      const isBusy: IsTaken = (x, z) =>
        z >= 76 ||
        (x >= 4 && x <= 36 && z >= 10 && z <= 32) ||
        (x >= 34 && x <= 58 && z >= 56) ||
        (x >= 74 && x <= 92 && z >= 54 && z <= 72) ||
        isTaken(x, z);
      // The border passes over the busy areas without a check; only the strewing after it keeps
      // off them.
      plantBorder(sower, () => false);
      strewPark(sower, isBusy);
    },
  },
  race: {
    size: [126, 106],
    sow(sower, isTaken) {
      const isBusy: IsTaken = (x, z) => z < 13 || (x >= 76 && z >= 8) || isTaken(x, z);
      plantBorder(sower, isBusy);
      strewPark(sower, isBusy);
    },
  },
  nursery: {
    size: [72, 72],
    sow(sower) {
      const inGarden: Accept = (top, x, z) => {
        const away = Math.hypot(x - 36, z - 36);
        const onPath = Math.abs(x - 36) < 3 && z > 45;
        // The ring of trees begins at a radius of 28, which leaves a gap beyond the 25 here. The
        // path is x from 34 to 38, beyond z 45.
        return onGrass(top, x, z) && away > 6.5 && away < 25 && !onPath;
      };
      sower.strew(FLOWERS, 170, inGarden);
      sower.strew(GRASS, 220, inGarden);
      sower.strew(BUSHES, 22, inGarden, 1);
      plantRing(sower);
    },
  },
};

/** `isTaken` tells the columns that the park's rides or the race park's tracks need. */
export function scatterNature(zone: ZoneId, isTaken: IsTaken = () => false): readonly Placement[] {
  const dressing = DRESSINGS[zone];
  if (!dressing) return [];
  const sower = new Sower(zone, ...dressing.size);
  dressing.sow(sower, isTaken);
  return sower.placements;
}

/** On the water, three columns off the land. */
function floatLilies(sower: Sower): void {
  const isLand = (x: number, z: number) => (topBlockAt(x, z)?.y ?? -1) >= W.water;
  let left = 22;
  // The limit on attempts ends the search where the shore is short; there are then fewer than 22
  // lilies.
  for (let attempt = 0; attempt < 3000 && left > 0; attempt++) {
    const x = Math.floor(sower.draw() * sower.width);
    const z = Math.floor(sower.draw() * sower.depth);
    if (!topBlockAt(x, z) || isLand(x, z) || !sower.isClear(x, z, 1)) continue;
    // Only the columns exactly three away are asked, so a lily may also float right beside the
    // land if that reaches far enough.
    if (!(isLand(x + 3, z) || isLand(x - 3, z) || isLand(x, z + 3) || isLand(x, z - 3))) continue;
    sower.put(LILIES, x, W.water + 0.37, z);
    left--;
  }
}

function plantTree(sower: Sower, x: number, z: number, room: number): void {
  const top = topBlockAt(x, z);
  // Blocks are centred on whole numbers, so half a block more is the upper face. An unfit column
  // is passed over without a new try.
  if (top?.t === 'grass' && sower.isClear(x, z, room)) sower.put(TREES, x, top.y + 0.5, z);
}

/** Trees along the four edges. */
function plantBorder(sower: Sower, isBusy: IsTaken): void {
  const { draw, width, depth } = sower;
  for (let k = 0; k < 70; k++) {
    const side = k % 4;
    const along = draw();
    // The sides take turns, so 70 tries give 18, 18, 17 and 17. With a width of 96, side 1 lands
    // on x from 92 to 95.
    const x = Math.round(side === 0 ? 1 + 3 * draw() : side === 1 ? width - 4 + 3 * draw() : along * width);
    const z = Math.round(side === 2 ? depth - 4 + 3 * draw() : side === 3 ? 10 + 3 * draw() : along * depth);
    if (!sower.isNearPlace(x, z) && !isBusy(x, z)) plantTree(sower, x, z, 3);
  }
}

function strewPark(sower: Sower, isBusy: IsTaken): void {
  const isFree: Accept = (top, x, z) => onGrass(top, x, z) && !isBusy(x, z);
  sower.strew(FLOWERS, 90, isFree);
  sower.strew(BUSHES, 40, isFree, 1);
  sower.strew(GRASS, 90, isFree);
}

/** A wood around the garden. */
function plantRing(sower: Sower): void {
  for (let i = 0; i < 90; i++) {
    const angle = 6.28 * sower.draw();
    // The radius stays below 35, which keeps x and z from 1 to 71, inside the 72 columns.
    const radius = 28 + 7 * sower.draw();
    const x = Math.round(36 + radius * Math.cos(angle));
    const z = Math.round(36 + radius * Math.sin(angle));
    plantTree(sower, x, z, 2);
  }
}
