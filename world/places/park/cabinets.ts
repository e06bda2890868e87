/*
 * Furnishes the arcade hall. setUpCabinets builds each game's cabinet with a painted screen, a
 * label and a solid body, and records in CABINETS where to stand and which material lights the
 * screen. pulseScreens later goes through that list to vary the brightness, so it has no effect
 * before the cabinets are set up.
 */
import { Group, Mesh, type MeshLambertMaterial, PlaneGeometry } from 'three';
import { ARC_GAMES, ARCADE_GAME_IDS, type ArcadeGameId } from '../../arcade/cabinets';
import { addBody } from '../../core/bodies';
import { scene } from '../../core/graphics';
import { makeLabelSprite } from '../../drawing/labels';
import { makeMaterial } from '../../drawing/materials';
import { brick, join, onBothSides, paintedMesh, pillar } from '../../drawing/painted';
import { paintTexture } from '../../drawing/painted_texture';
import { LAWN } from './layout';

interface ArcadeCabinet {
  id: ArcadeGameId;
  /** Where one stands to play. */
  spot: readonly [x: number, z: number];
  /**
   * Each cabinet has a material of its own; with a shared one all screens would take the
   * brightness set last.
   */
  screen: MeshLambertMaterial;
}

export const CABINETS: ArcadeCabinet[] = [];

/** Two rows that face each other across the hall. */
export function setUpCabinets(): void {
  for (const [i, id] of ARCADE_GAME_IDS.entries()) {
    // Five to a row, 5.5 apart: game 7 is in column 2 of the second row, at x 20. There is room
    // for ten, as an eleventh would land on the place of the sixth.
    const x = 9 + (i % 5) * 5.5;
    // side is the direction along z in which the front looks. The second row is turned by half a
    // circle to match it, and the spot to play is shifted the same way.
    const [z, side] = i < 5 ? [15.6, 1] : [27.4, -1];
    const map = paintTexture(256, 192, g => paintScreen(g, id));
    const screen = makeMaterial('#FFFFFF', {
      map,
      emissive: '#FFFFFF',
      emissiveMap: map,
      emissiveIntensity: 0.7,
    });
    const picture = new Mesh(new PlaneGeometry(1.2, 0.9), screen);
    // The dark frame in cabinetShape has its face at about 0.57, so the picture lies just before
    // it. Both lean by -0.15; with different angles they would cut into each other.
    picture.position.set(0, 1.75, 0.6);
    picture.rotation.x = -0.15;
    const { icon, title, color } = ARC_GAMES[id];
    const label = makeLabelSprite(`${icon} ${title}`, '#FFE9A8');
    label.position.y = 3.5;
    label.scale.set(3.2, 0.4, 1);
    const cabinet = new Group().add(paintedMesh(cabinetShape(color)), picture, label);
    cabinet.position.set(x, 0.5, z);
    cabinet.rotation.y = side === 1 ? 0 : Math.PI;
    scene.add(cabinet);
    addBody({ x, y: LAWN, z }, [1.6, 2.8, 1.7]);
    // The player stands 1.4 in front of the cabinet's middle: at z 17 for the first row and at z
    // 26 for the second.
    CABINETS.push({ id, spot: [x, z + side * 1.4], screen });
  }
}

/**
 * The front is on the side of positive z, with the screen frame, the desk, the stick and the
 * buttons; setUpCabinets counts on this when it turns a row.
 */
const cabinetShape = (color: string) =>
  join([
    brick([1.5, 2.6, 1.1], color, { at: [0, 1.3, 0] }),
    brick([1.56, 0.3, 1.2], '#1B2033', { at: [0, 2.7, 0.04] }),
    brick([1.34, 1.04, 0.1], '#1B2033', { at: [0, 1.74, 0.52], turn: [-0.15, 0, 0] }),
    brick([1.5, 0.14, 0.55], '#1B2033', { at: [0, 1.08, 0.72], turn: [0.15, 0, 0] }),
    pillar(0.03, 0.03, 0.24, '#C9D0E0', { at: [-0.4, 1.25, 0.72] }, 0, 8),
    brick([0.12, 0.12, 0.12], '#FFFFFF', { at: [-0.4, 1.4, 0.72] }),
    pillar(0.08, 0.08, 0.07, '#E0503C', { at: [0.15, 1.18, 0.74] }, 0.3, 12),
    pillar(0.08, 0.08, 0.07, '#FFC93C', { at: [0.42, 1.18, 0.74] }, 0.3, 12),
    ...onBothSides(x => [brick([0.08, 2.6, 1.2], '#FFFFFF', { at: [x * 0.76, 1.3, 0.02] })]),
  ]);

function paintScreen(g: CanvasRenderingContext2D, id: ArcadeGameId): void {
  const { icon, title } = ARC_GAMES[id];
  g.fillStyle = '#101428';
  g.fillRect(0, 0, 256, 192);
  g.textAlign = 'center';
  g.fillStyle = '#FFE14D';
  g.font = 'bold 84px sans-serif';
  g.fillText(icon, 128, 100);
  g.font = 'bold 22px Nunito, sans-serif';
  // The last number is the greatest width: a longer title is squeezed into 244 of the 256 pixels
  // instead of running off the screen.
  g.fillText(title, 128, 170, 244);
}

/** Out of step, as if each invited by itself. */
export function pulseScreens(clock: number): void {
  // The brightness swings between 0.35 and 0.85. The length of the id shifts the phase, so games
  // whose ids are equally long pulse together.
  for (const { id, screen } of CABINETS)
    screen.emissiveIntensity = 0.6 + 0.25 * Math.sin(3 * clock + id.length);
}
