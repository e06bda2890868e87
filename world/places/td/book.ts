import { Group, type Sprite } from 'three';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import { makeLabelSprite } from '../../drawing/labels';
import { brick, join, paintedMesh } from '../../drawing/painted';
import { BOOK, FLOOR } from './layout';

let label: Sprite;

/** The open book on its stand, where tasks bring coins. */
export function showBook(): void {
  const shape = join([
    brick([0.5, 1.1, 0.5], '#8B5A2B', { at: [0, 0.55, 0] }),
    brick([0.9, 0.12, 0.7], '#3B9BE0', { at: [0, 1.18, 0], turn: [-0.35, 0, 0] }, 0.3),
    brick([0.8, 0.04, 0.6], '#FFFFFF', { at: [0, 1.26, 0.03], turn: [-0.35, 0, 0] }),
  ]);
  label = makeLabelSprite('📖 Книга знаний: +20 монет', '#FFE9A8', true);
  const book = new Group().add(paintedMesh(shape), label);
  book.position.set(BOOK.x, FLOOR, BOOK.z);
  scene.add(book);
}

/** From here on the label has its full size and height. Nearer, it would leave the picture. */
const FAR = 14;

export function tickBook(): void {
  const share = Math.min(1, Math.hypot(P.pos.x - BOOK.x, P.pos.z - BOOK.z) / FAR);
  const size = 0.55 + 0.45 * share;
  label.scale.set(5 * size, 0.62 * size, 1);
  label.position.y = 1.6 + 2.6 * share;
}
