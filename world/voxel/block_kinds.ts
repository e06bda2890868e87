/*
 * Holds the table of painted block kinds and sorts them by their material options.
 * makeBlockMaterials goes through the rows to paint a tile and build a material for each, while
 * the sets and the list at the end are worked out from the same rows when the module loads. So a
 * change to a row's options also moves its kind between the groups: a kind without options is
 * tiled, one with "transparent" is see-through, and one with "alphaTest" is holed. A kind that
 * merely shines, such as "gold", is in none of the three.
 */
import { DoubleSide, type MeshLambertMaterialParameters } from 'three';
import {
  brickJoints,
  doorFrame,
  doorPanel,
  flagCross,
  glassHighlight,
  grassRim,
  logRings,
  netGrid,
  type OverlayPainter,
  plankLine,
  rainbowBands,
  roofTiles,
  stainedPanes,
  throneBorder,
  tileBorder,
  trampolineSquares,
} from './block_overlays';

/**
 * Read by position, so a row with options but no overlay needs `undefined` in between, as "gold"
 * has. The kind must be unique, since a later row would replace the earlier material in the map.
 * The seed fixes where the specks fall and may be shared: "grassS" has the colours and seed of
 * "dirt", so its ground matches under the rim. In "appleL" one colour fills two of four places and
 * so gets about half the specks.
 */
type PaintedKind = readonly [
  /** Letters and digits. What begins with "fu" is furniture, with "door" a door. */
  kind: string,
  base: string,
  /** A colour named twice is met twice as often. */
  specks: readonly string[],
  seed: number,
  overlay?: OverlayPainter,
  options?: MeshLambertMaterialParameters,
];

/**
 * Light of the block's own colour, added whatever the lamps do, so the block stays visible in the
 * dark; it does not light its neighbours. The second number scales it: 1 gives the whole colour,
 * 0.25 a quarter.
 */
const shining = (emissive: string, emissiveIntensity: number) => ({ emissive, emissiveIntensity });
/**
 * Opacity has its effect only together with `transparent`, and that flag also puts the kind into
 * SEE_THROUGH. With 0.55, as for "glass", a little less than half of what lies behind comes
 * through.
 */
const clear = (opacity: number) => ({ transparent: true, opacity });
/**
 * The two parts share no option, so neither overwrites the other. "crystalB" gets an opacity of
 * 0.75 and a glow of 0.4, and counts as see-through but not as holed.
 */
const stained = (opacity: number, emissive: string, emissiveIntensity: number) => ({
  ...clear(opacity),
  ...shining(emissive, emissiveIntensity),
});
/**
 * For tiles with an empty base, where only the overlay leaves paint. Points with an alpha below
 * 0.4 are dropped and write no depth, so things behind the holes are still drawn. Both sides show,
 * since one looks through at the back of the far face; in a single pass, because three.js would
 * otherwise draw transparent double-sided things twice, backs first.
 */
const WITH_HOLES = { transparent: true, alphaTest: 0.4, side: DoubleSide, forceSinglePass: true };

/** Every block kind with a painted tile. "grassS" is the side of "grass" and lies in no cell. */
export const PAINTED_KINDS: readonly PaintedKind[] = [
  ['grass', '#6CC24A', ['#5AAE3C', '#7FD35A', '#4F9E35'], 1],
  ['dirt', '#9A6B45', ['#86593A', '#AD7C52'], 2],
  ['sand', '#F2DC9B', ['#E6CE89', '#FBE8B3'], 3],
  ['stone', '#9CA3AF', ['#8B929E', '#B1B7C2'], 4],
  ['wood', '#8B5A2B', ['#744A22', '#9C6A36'], 5],
  ['leaf', '#3FA34D', ['#338A40', '#52B85E'], 6],
  ['plank', '#D9A066', ['#C48B52', '#E8B67E'], 7, plankLine],
  ['plank2', '#CF9658', ['#BD8249', '#E0AA70'], 17, plankLine],
  ['gold', '#FFC93C', ['#F2B21F', '#FFE08A'], 8, undefined, shining('#5A3A00', 0.25)],
  ['snow', '#F7FBFF', ['#E6F0FA', '#FFFFFF'], 9],
  ['ice', '#A8DDF5', ['#C4E9FA', '#8FD0EE'], 10, undefined, clear(0.9)],
  ['pine', '#2F7A4A', ['#26663D', '#3A8C57', '#E9F3FF'], 11],
  ['metal', '#8C95A8', ['#7A8396', '#A3ABBC'], 12, tileBorder],
  ['glass', '#9FD8FF', ['#BDE6FF'], 13, tileBorder, clear(0.55)],
  ['lamp', '#FFE9A8', ['#FFF5D1'], 14, tileBorder, shining('#FFD24D', 0.6)],
  ['mat', '#3B7FD8', ['#346FC0', '#4A8CE3'], 15, tileBorder],
  ['wallG', '#EDE7FB', ['#E0D8F7'], 16],
  ['beam', '#E8C08A', ['#D9AE74'], 18],
  ['tramp', '#E0503C', ['#26324A'], 19, trampolineSquares],
  ['path', '#C9A77A', ['#B8966A', '#D8B88C'], 20],
  ['baseR', '#F07A6A', ['#E0503C'], 21, tileBorder],
  ['baseB', '#6FB6F0', ['#3B9BE0'], 22, tileBorder],
  ['baseG', '#6FCB8C', ['#3FA66B'], 23, tileBorder],
  ['baseY', '#FFD66B', ['#FFC93C'], 24, tileBorder],
  ['portalF', '#5B4BC4', ['#7B61D9', '#3D2F8F'], 25, undefined, shining('#3D2F8F', 0.4)],
  ['rainbowB', '#E0503C', ['#E0503C'], 30, rainbowBands, shining('#402060', 0.15)],
  ['cloudB', '#FFFFFF', ['#F1F5FF', '#E6EEFF'], 31],
  ['glowB', '#7FF0FF', ['#B8F7FF', '#5BD8F0'], 32, tileBorder, shining('#3FD8F0', 0.8)],
  ['candyB', '#FF7A45', ['#FFB08A', '#E0503C', '#FFD24D'], 33, undefined, shining('#FF5A1F', 0.45)],
  ['crystalB', '#B388FF', ['#D2B8FF', '#8A5CD1'], 34, tileBorder, stained(0.75, '#8A5CD1', 0.4)],
  ['brick', '#C2553F', ['#A94634'], 26, brickJoints('#E8D5C4')],
  ['grassS', '#9A6B45', ['#86593A', '#AD7C52'], 2, grassRim],
  ['doorC', '#8B5A2B', ['#7A4E26', '#9A6436'], 70, doorPanel],
  ['doorO', 'rgba(0,0,0,0)', ['rgba(0,0,0,0)'], 71, doorFrame, WITH_HOLES],
  ['roofR', '#C0392B', ['#A93226', '#D0503C'], 72, roofTiles('rgba(60,10,5,.45)')],
  ['roofB', '#2F5FA8', ['#284F8C', '#3B6FBF'], 73, roofTiles('rgba(5,15,40,.45)')],
  ['goldBrick', '#FFC93C', ['#E8AE1F'], 40, brickJoints('#FFF1B8'), shining('#8A5A00', 0.25)],
  ['stainedG', '#8A5CD1', ['#8A5CD1'], 41, stainedPanes, stained(0.8, '#402060', 0.3)],
  ['flagB', '#E0503C', ['#C0392B'], 42, flagCross],
  ['throneB', '#B8352A', ['#9C2A20'], 43, throneBorder],
  ['crystalLamp', '#E8FDFF', ['#7FF0FF', '#B8F7FF'], 44, tileBorder, shining('#7FF0FF', 1)],
  ['glassR', '#FF9AA8', ['#FFB8C2', '#FF7A8C'], 140, glassHighlight, stained(0.66, '#FF3B5C', 0.22)],
  ['glassO', '#FFC48A', ['#FFD6A8', '#FFAE66'], 141, glassHighlight, stained(0.66, '#FF8A1F', 0.22)],
  ['glassY', '#FFF08A', ['#FFF6B0', '#FFE766'], 142, glassHighlight, stained(0.66, '#FFD400', 0.22)],
  ['glassG', '#9AF0B0', ['#B8F7C8', '#78E394'], 143, glassHighlight, stained(0.66, '#22C55E', 0.22)],
  ['glassB', '#9AD0FF', ['#B8E0FF', '#74BDFF'], 144, glassHighlight, stained(0.66, '#2B84F0', 0.22)],
  ['glassP', '#D0A8FF', ['#E0C4FF', '#BC8CFF'], 145, glassHighlight, stained(0.66, '#8A5CD1', 0.22)],
  ['glassT', '#C4F0FF', ['#DDF7FF', '#A9E3F8'], 40, glassHighlight, stained(0.6, '#5BC0FF', 0.12)],
  ['poolT', '#2A9FD6', ['#3BB0E6', '#1F8CC0'], 41, tileBorder],
  ['tileW', '#F4F7FB', ['#E6ECF4'], 42, tileBorder],
  ['tileB', '#CFE6F7', ['#BFDDF2'], 43, tileBorder],
  ['lava', '#FF5A1F', ['#FFB02E', '#E0301C', '#FFD24D'], 44, undefined, shining('#FF4A10', 0.75)],
  ['vanish', '#9EE6B8', ['#C8F5D8', '#7CD39A'], 45, tileBorder, stained(0.85, '#3FA66B', 0.3)],
  ['net', 'rgba(0,0,0,0)', ['rgba(0,0,0,0)'], 46, netGrid, WITH_HOLES],
  ['mat2', '#6A5ACD', ['#7B6BDB', '#5A4ABD'], 47, tileBorder],
  ['c0', '#E0503C', ['#EA6A58'], 50, tileBorder, shining('#E0503C', 0.25)],
  ['c1', '#3B9BE0', ['#5AAEEA'], 51, tileBorder, shining('#3B9BE0', 0.25)],
  ['c2', '#3FA66B', ['#5ABB84'], 52, tileBorder, shining('#3FA66B', 0.25)],
  ['c3', '#FFC93C', ['#FFD868'], 53, tileBorder, shining('#FFC93C', 0.25)],
  ['c4', '#8A5CD1', ['#A07AE0'], 54, tileBorder, shining('#8A5CD1', 0.25)],
  ['c5', '#F25C9A', ['#F77EB0'], 55, tileBorder, shining('#F25C9A', 0.25)],
  ['logw', '#9A6436', ['#865630', '#AD7440'], 60, logRings],
  ['wood2', '#7A4E26', ['#6A421F', '#8B5A2B'], 61],
  ['appleL', '#3FA34D', ['#338A40', '#E0503C', '#E0503C', '#52B85E'], 62],
  ['berryB', '#2F8A45', ['#3B9BE0', '#5B4BC4', '#2A7A3D', '#3B9BE0'], 63],
];

/**
 * Asks whether the option is truthy, so an `alphaTest` of 0 would count as none. "net" has both
 * options and lands in both sets, "glass" only in the transparent one, "lamp" in neither. Called
 * while the module loads, so the table has to stand above the calls.
 */
const kindsWith = (option: 'transparent' | 'alphaTest'): ReadonlySet<string> =>
  new Set(PAINTED_KINDS.filter(([, , , , , options]) => options?.[option]).map(([kind]) => kind));

/** Kinds that neither hide their neighbours' faces nor darken the corners beside them. */
export const SEE_THROUGH = kindsWith('transparent');

/** Kinds whose picture has holes: so have their shadows. */
export const HOLED = kindsWith('alphaTest');

/**
 * Kinds that differ in nothing but their picture. Chunks draw all of them at once, each picture being a
 * layer of one texture.
 */
export const TILED_KINDS: readonly string[] = PAINTED_KINDS.filter(([, , , , , options]) => !options).map(
  ([kind]) => kind,
);
