import type { CanvasTexture, MeshLambertMaterial } from 'three';
import { FURN_BY_ID } from '../../common/goods/furniture';
import { onTap, pagePart } from '../core/hud';
import { ME } from '../core/me';
import { furnitureMenu } from '../furniture/menu';
import { FURN } from '../furniture/state';
import { BLOCK_MATS } from '../voxel/block_materials';
import './hotbar.css';
import { type Choice, choicesFor, FURNITURE_CHOICE, isSpecial } from './palette';

export const BREAK = -1;
const FURNITURE = -2;

/** The blocks to choose from, in the order of the bar. */
export let BUILD: readonly Choice[] = [];
/** A place in `BUILD`, or one of the tools before it. */
export let hotbarSlot = 0;

/** Fills the bar anew: the child may own more blocks now. */
export function renderHotbar(): void {
  BUILD = choicesFor(ME.blocks);
  const furniture = slotButton(FURNITURE, 'Мебель', 'tool furnb', FURN_BY_ID.get(FURN.sel ?? '')?.ic ?? '🛋️');
  onTap(furniture, () => furnitureMenu());
  pagePart('hotbar').replaceChildren(
    choosing(BREAK, slotButton(BREAK, 'Ломать', 'tool', '⛏️')),
    furniture,
    ...BUILD.map(([kind, name, swatch], i) => {
      const digit = i < 10 ? String((i + 1) % 10) : '';
      const look = isSpecial(kind) ? 'special' : '';
      return choosing(i, slotButton(i, name, look, blockPicture(kind, swatch), element('small', digit)));
    }),
  );
  selectSlot(hotbarSlot < BUILD.length ? hotbarSlot : 0);
}

/** What a tap would place; nothing while the pickaxe is chosen. */
export const chosen = (): Choice | undefined =>
  hotbarSlot === FURNITURE ? FURNITURE_CHOICE : BUILD[hotbarSlot];

/** The furniture menu has put a piece in the hand. */
export function holdFurniture(): void {
  selectSlot(FURNITURE);
  renderHotbar();
}

export function selectSlot(slot: number): void {
  hotbarSlot = slot;
  for (const button of pagePart('hotbar').querySelectorAll<HTMLElement>('.slot'))
    button.classList.toggle('on', button.dataset.s === String(slot));
  pagePart('hotbar').querySelector('.on:not(.tool)')?.scrollIntoView({ block: 'nearest', inline: 'center' });
}

function slotButton(slot: number, name: string, look: string, ...content: (Node | string)[]): HTMLElement {
  const button = element('button', ...content);
  button.className = `slot ${look}`.trim();
  button.dataset.s = String(slot);
  button.title = name;
  button.ariaLabel = name;
  return button;
}

function choosing(slot: number, button: HTMLElement): HTMLElement {
  onTap(button, () => selectSlot(slot));
  return button;
}

/** Tiles and bricks are both red: the block's own picture lies over its colour. */
function blockPicture(kind: string, swatch: string): HTMLElement {
  const picture = document.createElement('canvas');
  picture.style.background = swatch;
  const material = BLOCK_MATS.get(kind === 'door' ? 'doorC' : kind) as MeshLambertMaterial;
  const tile = (material.map as CanvasTexture).image as HTMLCanvasElement;
  picture.width = tile.width;
  picture.height = tile.height;
  picture.getContext('2d')?.drawImage(tile, 0, 0);
  return picture;
}

function element(name: string, ...content: (Node | string)[]): HTMLElement {
  const made = document.createElement(name);
  made.append(...content);
  return made;
}
