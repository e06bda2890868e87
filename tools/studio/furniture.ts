/*
 * Pictures furniture, either many pieces on one sheet or a single piece alone. Both ways build a
 * piece, measure its bounding sphere and aim the shared camera by it, so the framing follows the
 * size of the piece. Pieces are removed after their shots, because the stage is used again.
 */
import { Box3, Sphere, Vector3 } from 'three';
import { FURN_CAT, type FurnitureId } from '../../common/goods/furniture';
import { animateCharacter } from '../../world/characters/animator';
import { buildHero } from '../../world/characters/hero_model';
import { chooseGraphicsLevel, createScene } from '../../world/core/graphics';
import { buildFurniture } from '../../world/furniture/models';
import { lightAsInTheWorld, look, opening, photograph, sheet, stage } from './paper';

const CELL = 300;
const COLUMNS = 7;
const FAR = 12;
/** Pixels across: so a phone shows a piece on the other side of a room. */
const SMALL = 60;

/** Every piece in large beside a hero, and at the sizes of a phone. */
export function furnitureSheet(ids: readonly string[]): string {
  chooseGraphicsLevel('2');
  createScene();
  lightAsInTheWorld();
  stage.podium.scale.set(3, 1, 3);
  const hero = buildHero('soccer', {});
  animateCharacter(hero, false, false, 0, 0.05);
  hero.g.position.set(-0.9, 0, 0.2);
  // The order is that of the catalogue, not of the ids given, and ids it doesn't hold are passed
  // over.
  const pieces = FURN_CAT.filter(([id]) => ids.includes(id));
  const paper = sheet(COLUMNS, Math.ceil(pieces.length / COLUMNS) * 3, CELL);
  pieces.forEach(([id], i) => {
    const piece = buildFurniture(id);
    stage.scene.add(piece);
    const { center, radius } = new Box3().setFromObject(piece).getBoundingSphere(new Sphere());
    // Three rows belong together: piece 8 goes to column 1, row 3, and its other shots to rows 4
    // and 5.
    const [column, row] = [i % COLUMNS, Math.floor(i / COLUMNS) * 3];
    lookAt(center, 0.45, radius);
    paper.take(column, row, id);
    // Five times the reach makes the sphere about 60 of the 300 pixels wide.
    lookAt(center, 0.45, (radius * CELL) / SMALL);
    paper.take(column, row + 1, `${SMALL} px`);
    // Moved only now, as the two shots before aim at the centre measured where it was built.
    piece.position.x = 0.5;
    stage.scene.add(hero.g);
    lookAt(new Vector3(0, 0.9, 0.2), -0.2, 1.5);
    paper.take(column, row + 2);
    hero.g.removeFromParent();
    piece.removeFromParent();
  });
  return paper.picture();
}

/** A piece alone, as the menu shows it. */
export function furniturePicture(id: FurnitureId, side: number): string {
  chooseGraphicsLevel('2');
  createScene();
  lightAsInTheWorld();
  const piece = buildFurniture(id);
  stage.scene.add(piece);
  // Measured by its vertices, which gives a closer box for turned parts.
  const { center, radius } = new Box3().setFromObject(piece, true).getBoundingSphere(new Sphere());
  // What hangs is seen from below.
  lookAt(center, 0.45, radius * 0.92, id === 'chand' ? -0.25 : undefined);
  const picture = photograph(side);
  piece.removeFromParent();
  return picture;
}

/**
 * A negative rise puts the camera below the middle; undefined falls back to 0.42.
 */
function lookAt(middle: Vector3, turn: number, reach: number, rise = 0.42): void {
  const from = new Vector3(Math.sin(turn), rise, Math.cos(turn)).multiplyScalar(FAR).add(middle);
  look(from, middle, opening(reach, FAR));
}
