/*
 * Works out what a tap in build mode would do, without changing the world. planBreak and planPlace
 * test an aim against reach, the borders of the child's plot and the places that must stay free,
 * and return a plan with its edits, or a refusal with the words to show. Placing also looks at the
 * hero's body, the room left on the plot and the stock of furniture. The checks run in order, so
 * the first that fails is the one the child hears about.
 */
import { furnKind } from '../../common/goods/furniture';
import { MOST_PLOT_CELLS } from '../../common/plot';
import { blockKey, noBuildColumns, solid } from '../core/blocks';
import { WNET } from '../core/net';
import { P } from '../core/player';
import type { Point } from '../core/world_record';
import { furnitureMenu } from '../furniture/menu';
import { FURN, stockOf } from '../furniture/state';
import type { Aim } from './aim';
import { doorColumn } from './doors';
import { type Edit, whyNoMorePieces } from './edits';
import { isOthersPiece } from './guest_wishes';
import { type Choice, FURNITURE_CHOICE } from './palette';
import { inMyPlot, PLOT, PLOT_IS_FULL } from './plots';

/** What a tap would do. The preview shows it, the tap does it. */
export interface BuildPlan {
  /**
   * Each edit is a cell's key and its new kind; null empties the cell.
   */
  edits: readonly Edit[];
  /** Where sparks fly, and in which colour. */
  at: Point;
  color: string;
  text?: string;
}

/** Why a tap would do nothing, and for how many seconds that is told. */
export interface Refusal {
  refusal: string;
  seconds: number;
  /** What the child is offered instead. */
  offer?: () => void;
}

const REACH = 9;
const HIGHEST = 40;
const DOOR_COLOR = '#8B5A2B';
/** What everybody needs stays as it is. */
const LASTING = new Set(['portalF', 'baseR', 'baseB', 'baseG', 'baseY', 'path']);

const refuse = (refusal: string, seconds: number): Refusal => ({ refusal, seconds });
const keyOf = ({ x, y, z }: Point) => blockKey(x, y, z);
const isReserved = ({ x, z }: Point) => noBuildColumns.has(`${x},${z}`);
/** Nobody may change it, guests as little as the child itself. */
export const isFixed = (cell: Point, kind: string | null | undefined): boolean =>
  isReserved(cell) || cell.y <= 0 || LASTING.has(kind ?? '');
/**
 * Outside the shared world no cell is foreign, so the plot checks refuse nothing there.
 */
const isForeign = ({ x, y, z }: Point) => WNET.pub && !inMyPlot(x, y, z);

export function planBreak({ hit }: Aim): BuildPlan | Refusal {
  if (isTooFar(hit)) return TOO_FAR;
  if (isForeign(hit)) return refuse('Ломать можно только на своём участке 🏡', 2);
  const key = keyOf(hit);
  const kind = solid.get(key);
  if (isFixed(hit, kind) || isOthersPiece(key, kind)) return refuse('Этот блок трогать нельзя.', 2);
  // A door fills more than one cell. All cells of its column go in one plan, so that no half is
  // left standing.
  const door = doorColumn(key);
  if (door.length > 0) return { edits: door.map(cell => [cell, null]), at: hit, color: DOOR_COLOR };
  return { edits: [[key, null]], at: hit, color: '#FFFFFF' };
}

/** None where the place is too high. */
export function planPlace({ hit, free }: Aim, [kind, , swatch]: Choice): BuildPlan | Refusal | null {
  if (isTooFar(hit)) return TOO_FAR;
  if (isForeign(free))
    return refuse('Строить можно только на своём участке 🏡 — нажми 🏡, чтобы перенестись.', 2.5);
  const isDoor = kind === 'door';
  const built = Object.keys(PLOT.edits[PLOT.mine] ?? {}).length;
  // Counts the cells this edit would add. With one cell left on the plot a block still fits, but a
  // door, which needs two, is refused.
  if (WNET.pub && built + (isDoor ? 2 : 1) > MOST_PLOT_CELLS) return refuse(PLOT_IS_FULL, 2.5);
  if (isReserved(free)) return refuse('Здесь строить нельзя.', 2);
  const above = { ...free, y: free.y + 1 };
  if (touchesHero(free) || (isDoor && touchesHero(above))) return refuse('Не ставь блок на себя!', 2);
  // Null, not a refusal: the tap does nothing and no message is shown.
  if (free.y > HIGHEST) return null;
  if (kind === FURNITURE_CHOICE[0]) return planPiece(free);
  if (!isDoor) {
    // A swatch that isn't a hex colour can't tint the sparks, so they fall back to gold.
    const color = swatch.startsWith('#') ? swatch : '#FFC93C';
    return { edits: [[keyOf(free), kind]], at: free, color };
  }
  // The upper half is checked by itself: the lower cell may be free and on the plot while the one
  // above is built on or past its border.
  if (solid.has(keyOf(above)) || isForeign(above))
    return refuse('Двери нужно 2 блока свободного места в высоту.', 2.5);
  return {
    edits: [free, above].map(cell => [keyOf(cell), 'doorC']),
    at: above,
    color: DOOR_COLOR,
    text: 'Дверь готова! Подойди и нажми E — откроется.',
  };
}

/** The piece in the hand, its front towards the child. */
function planPiece(at: Point): BuildPlan | Refusal {
  const { sel, tier } = FURN;
  // With no piece chosen the text is empty, so buildClick shows no message and goes straight to
  // the offer, which opens the menu.
  if (!sel) return { ...refuse('', 0), offer: () => furnitureMenu() };
  if (stockOf(sel) <= 0)
    return {
      ...refuse('Эта вещь закончилась — купи ещё в меню 🛋️', 2.5),
      offer: () => furnitureMenu(tier),
    };
  const isFull = whyNoMorePieces();
  if (isFull) return refuse(isFull, 8);
  // The direction from the piece to the hero, rounded to quarter turns. A hero on the +x side
  // gives 1; on the -x side -1, which adding 4 and taking the remainder turns into 3. The result
  // is always 0 to 3.
  const quarters = Math.round(Math.atan2(P.pos.x - at.x, P.pos.z - at.z) / (Math.PI / 2));
  const kind = furnKind(sel, (quarters + 4) % 4);
  return { edits: [[keyOf(at), kind]], at, color: FURNITURE_CHOICE[2] };
}

const TOO_FAR = refuse('Слишком далеко — подойди ближе.', 2);

/**
 * Measured over the ground only; height doesn't count.
 */
const isTooFar = ({ x, z }: Point) => Math.hypot(x - P.pos.x, z - P.pos.z) > REACH;

/**
 * The cells the hero's body takes up. Standing at y 5 it covers 4.5 to 6.8, so cells 5 and 6 are
 * refused, while 4 and 7 are free to build in.
 */
function touchesHero({ x, y, z }: Point): boolean {
  const { pos } = P;
  return (
    Math.abs(x - pos.x) < 0.8 && Math.abs(z - pos.z) < 0.8 && y >= Math.round(pos.y) - 0.5 && y <= pos.y + 1.8
  );
}
