/*
 * Builds the furniture shop as rows for the list menu: first the levels, then the pieces of one
 * level. A chosen row reopens the menu with other arguments, puts a stocked piece into the hand
 * through `FURN.sel`, or asks the main page for a purchase. Medals and stock are only read here,
 * when the rows are made, so an open list keeps its old numbers until it is built again.
 */
import {
  FURN_BY_ID,
  type FurnitureId,
  type FurnitureTier,
  type PieceFacts,
} from '../../common/goods/furniture';
import { camera, renderer, scene } from '../core/graphics';
import { showMsg } from '../core/hud';
import { closeMenu, type MenuRow, openMenu } from '../core/list_menu';
import { postToParent } from '../core/parent';
import { buildFurniture } from './models';
import { FURN, furnStockTotal, stockOf } from './state';

const TIERS = [1, 2, 3, 4] as const;
const FURN_TIERS = { 1: 'Простая', 2: 'Уютная', 3: 'Дорогая', 4: 'Роскошная' } as const;
const TIER_ICONS = { 1: '🪑', 2: '🛋️', 3: '🎹', 4: '👑' } as const;

/**
 * Until connectHand has run, a chosen piece is still selected and the menu still closes, but
 * nothing is taken in hand.
 */
let takeInHand = (): void => {};

/** Building takes the chosen piece in its hand. */
export function connectHand(take: () => void): void {
  takeInHand = take;
}

const piecesOf = (tier: FurnitureTier) => [...FURN_BY_ID.values()].filter(piece => piece.tier === tier);

/** The four levels, or the pieces of one: those in stock to place, or all to buy. */
export function furnitureMenu(tier?: FurnitureTier, buys = false): void {
  if (!tier) {
    const title = `🛋️ Мебель · 🏅 ${FURN.medals} · в запасе: ${furnStockTotal()}`;
    return openMenu(title, TIERS.map(tierRow), 'furn');
  }
  FURN.tier = tier;
  const title = `🛋️ ${FURN_TIERS[tier]} мебель · 🏅 ${FURN.medals}${buys ? ' · покупка' : ''}`;
  // A piece that is out of stock is not dropped from the list to place: it shows as a row to buy.
  // With `buys`, stocked pieces become rows to buy as well, which is how a second one is bought.
  const rows = piecesOf(tier).map(piece =>
    !buys && stockOf(piece.id) > 0 ? placeRow(piece) : buyRow(piece),
  );
  openMenu(title, [BACK, switchRow(tier, buys), ...rows], 'furn');
}

function tierRow(tier: FurnitureTier): MenuRow {
  const pieces = piecesOf(tier);
  // A level needs at least one piece, because Math.min of nothing is Infinity.
  const prices = pieces.map(({ p }) => p);
  const stock = pieces.reduce((sum, { id }) => sum + stockOf(id), 0);
  return {
    ic: TIER_ICONS[tier],
    n: `${FURN_TIERS[tier]} мебель`,
    sub: `${pieces.length} вещей · ${Math.min(...prices)}–${Math.max(...prices)} медалей · в запасе: ${stock}`,
    go: () => furnitureMenu(tier),
  };
}

const BACK: MenuRow = {
  ic: '←',
  n: 'Назад к уровням',
  sub: Object.values(FURN_TIERS).join(' · '),
  go: () => furnitureMenu(),
};

function switchRow(tier: FurnitureTier, buys: boolean): MenuRow {
  const go = () => furnitureMenu(tier, !buys);
  return buys
    ? { ic: '🪑', n: 'Вернуться к запасу', sub: 'Выбрать вещь из запаса и ставить', go }
    : { ic: '🛒', n: 'Купить ещё', sub: 'Каждая покупка — одна вещь. Убрал вещь — она снова в запасе', go };
}

const walkable = ({ pass }: PieceFacts) => (pass ? ' · по нему можно ходить' : '');

const pictureOf = (id: FurnitureId) => `img/furniture/${id}.webp`;

function placeRow(piece: PieceFacts): MenuRow {
  const { id, n, ic } = piece;
  const stock = stockOf(id);
  return {
    ic,
    img: pictureOf(id),
    n: `${n} ×${stock}${id === FURN.sel ? ' — выбрано' : ''}`,
    sub: `В запасе: ${stock} · нажми и ставь кликом (повернётся к тебе)${walkable(piece)}`,
    go() {
      FURN.sel = id;
      takeInHand();
      closeMenu();
      showMsg(`${ic} ${n} (в запасе ${stock}): кликни, куда поставить. ⛏️ — убрать обратно в запас.`, 3.5);
      // Its shapes and its look are ready before the first one is placed.
      renderer.compile(buildFurniture(id), camera, scene);
    },
  };
}

/** Never shut: the main page refuses what cannot be paid, and says so. */
function buyRow(piece: PieceFacts): MenuRow {
  const { id, n, ic, p } = piece;
  const stock = stockOf(id);
  // Zero or less when the medals suffice: a price of 30 with 25 medals leaves 5 missing, with 40
  // it gives -10 and no hint.
  const missing = p - FURN.medals;
  return {
    ic,
    img: pictureOf(id),
    n: n + (stock > 0 ? ` (в запасе ${stock})` : ''),
    sub: `Купить за ${p} 🏅${missing > 0 ? ` · не хватает ${missing}` : ''}${walkable(piece)}`,
    // Only the id is sent, and neither medals nor stock change here.
    go: () => postToParent({ t: 'furnBuy', id }),
  };
}
