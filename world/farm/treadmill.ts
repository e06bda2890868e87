import {
  AdditiveBlending,
  BoxGeometry,
  type BufferGeometry,
  type CanvasTexture,
  Color,
  CylinderGeometry,
  InstancedMesh,
  Matrix4,
  Mesh,
  MeshBasicMaterial,
  MeshLambertMaterial,
  PlaneGeometry,
  SphereGeometry,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { scene } from '../core/graphics';
import { glowMaterial } from '../drawing/materials';
import { paintTexture } from '../drawing/painted_texture';
import { BELT_HEIGHT, type BeltLook, chevronTexture, paintChevrons } from './belts';
import { speedLevelCost, trackGain } from './economy';
import { EGG_HOME } from './layout';
import { type FarmRecord, TOP_SPEED_LEVEL } from './record';

const GREY = '#8A93A5';
const DARK = '#2A3140';
const LAMPS = 16;
const NAMES = [
  'Базовая',
  'Спортивная',
  'Профи',
  'Неоновая',
  'Плазменная',
  'Звёздная',
  'Радужная',
  'Легендарная',
] as const;

interface Treadmill {
  belt: CanvasTexture;
  beltLook: MeshLambertMaterial;
  board: CanvasTexture;
  /** Rails and rollers. */
  frame: MeshLambertMaterial;
  edges: MeshBasicMaterial;
  glow: MeshBasicMaterial;
  lamps: InstancedMesh<BufferGeometry, MeshBasicMaterial>;
}
let trk: Treadmill | null = null;

const flat = (width: number, length: number) => new PlaneGeometry(width, length).rotateX(-Math.PI / 2);

/** Invisible until the treadmill has been improved. */
const addedLight = () =>
  new MeshBasicMaterial({ blending: AdditiveBlending, transparent: true, depthWrite: false, opacity: 0 });

export function buildTreadmill(): void {
  const { trackX, trackZ0, trackLen } = EGG_HOME;
  const x = trackX + 1.5;
  const z = trackZ0 + (trackLen - 1) / 2;
  const belt = chevronTexture(beltLook(0), trackLen / 3);
  const board = paintTexture(256, 128, () => {});
  const beltMaterial = new MeshLambertMaterial({ map: belt, emissive: '#FFFFFF', emissiveMap: belt });
  const frame = glowMaterial(GREY, 0.25);
  const edges = addedLight();
  const glow = addedLight();
  const add = (
    shape: BufferGeometry,
    material: ConstructorParameters<typeof Mesh>[1],
    y: number,
    atZ = z,
  ) => {
    const part = new Mesh(shape, material);
    part.position.set(x, y, atZ);
    scene.add(part);
  };

  add(flat(3.6, trackLen).rotateY(Math.PI), beltMaterial, BELT_HEIGHT);
  const rail = (side: number) => new BoxGeometry(0.22, 0.22, trackLen).translate(side * 1.92, 0, 0);
  const roller = (side: number) =>
    new CylinderGeometry(0.17, 0.17, 3.7, 16)
      .rotateZ(Math.PI / 2)
      .translate(0, 0.02, side * (trackLen / 2 - 0.15));
  add(mergeGeometries([rail(-1), rail(1), roller(-1), roller(1)]), frame, 0.6);
  const strip = (side: number) => flat(0.2, trackLen).translate(side * 1.7, 0, 0);
  add(mergeGeometries([strip(-1), strip(1)]), edges, 0.56);
  add(flat(5.6, trackLen + 1.6), glow, 0.505);
  const screen = new MeshBasicMaterial({ map: board, toneMapped: false });
  add(new PlaneGeometry(3.2, 1.6).rotateY(Math.PI), screen, 2.1, trackZ0 + trackLen - 0.53);

  const lamps = new InstancedMesh(
    new SphereGeometry(0.2, 12, 8),
    new MeshBasicMaterial({ toneMapped: false }),
    LAMPS,
  );
  const step = (trackLen - 1.2) / 7;
  for (let i = 0; i < LAMPS; i++) {
    const side = i < 8 ? trackX - 0.42 : trackX + 3.42;
    lamps.setMatrixAt(i, new Matrix4().makeTranslation(side, 0.88, trackZ0 + 0.3 + (i % 8) * step));
  }
  scene.add(lamps);
  trk = { belt, beltLook: beltMaterial, board, frame, edges, glow, lamps };
}

/** Upgrades lead around the colour circle. */
const hue = (level: number) => Math.round(360 * ((0.061 * level) % 1));

function beltLook(level: number): BeltLook {
  const wide = 10 + Math.min(8, level / 6);
  return level
    ? { ground: `hsl(${hue(level)}, 55%, 13%)`, arrows: `hsl(${hue(level)}, 95%, 50%)`, wide }
    : { ground: '#262A33', arrows: '#4A5163', wide };
}

export const trackProgress = ({ spd, spx }: FarmRecord): number =>
  spd >= TOP_SPEED_LEVEL ? 100 : Math.min(100, Math.round((100 * spx) / speedLevelCost(spd)));

let shown = '';
/** The upgrade that belt and lamps were last painted for. */
let painted = -1;

/** Repaints what no longer fits the record. */
export function updateTrackBoard(farm: FarmRecord): void {
  const { spd, up } = farm;
  const progress = trackProgress(farm);
  const now = `${spd} ${progress} ${up.trk}`;
  if (!trk || now === shown) return;
  shown = now;
  const color = up.trk ? `hsl(${hue(up.trk)}, 90%, 58%)` : GREY;
  if (painted !== up.trk) paintUpgrade(trk, up.trk, color);
  painted = up.trk;
  repaint(trk.board, g => paintBoard(g, farm, progress, color));
}

function repaint(texture: CanvasTexture, paint: (g: CanvasRenderingContext2D) => void): void {
  paint((texture.image as HTMLCanvasElement).getContext('2d') as CanvasRenderingContext2D);
  texture.needsUpdate = true;
}

function paintUpgrade(
  { belt, beltLook: material, frame, edges, glow, lamps }: Treadmill,
  level: number,
  color: string,
): void {
  repaint(belt, g => paintChevrons(g, beltLook(level)));
  material.emissiveIntensity = level ? Math.min(1.15, 0.2 + 0.03 * level) : 0.05;
  frame.color.set(color);
  frame.emissive.set(color);
  edges.color.set(color);
  edges.opacity = level ? Math.min(0.95, 0.3 + 0.03 * level) : 0;
  glow.color.set(color);
  glow.opacity = level ? Math.min(0.5, 0.08 + 0.012 * level) : 0;
  for (let i = 0; i < LAMPS; i++) lamps.setColorAt(i, new Color(i < level ? color : DARK));
  if (lamps.instanceColor) lamps.instanceColor.needsUpdate = true;
}

function paintBoard(g: CanvasRenderingContext2D, farm: FarmRecord, progress: number, color: string): void {
  const { spd, up } = farm;
  g.fillStyle = '#0E1118';
  g.fillRect(0, 0, 256, 128);
  g.strokeStyle = color;
  g.lineWidth = 6;
  g.strokeRect(3, 3, 250, 122);
  g.textAlign = 'center';
  const write = (text: string, size: number, y: number, fill: string) => {
    g.font = `bold ${size}px Nunito, sans-serif`;
    g.fillStyle = fill;
    g.fillText(text, 128, y, 236);
  };
  const name = NAMES[Math.min(NAMES.length - 1, Math.floor(up.trk / 12))];
  write(`${name} лента · ур. ${up.trk}`, 20, 28, color);
  write(`⚡ ${spd}${spd >= TOP_SPEED_LEVEL ? ' МАКС' : ''}`, 44, 74, '#FFFFFF');
  g.fillStyle = DARK;
  g.fillRect(24, 84, 208, 14);
  g.fillStyle = color;
  g.fillRect(24, 84, 2.08 * progress, 14);
  write(`+${trackGain(farm)} в секунду`, 16, 117, '#FFFFFF');
}

/** The belt creeps by itself and runs under a runner. */
export function runTreadmill(dt: number, speedLevel: number, isRunning: boolean): void {
  if (trk) trk.belt.offset.y = (trk.belt.offset.y + dt * (isRunning ? 1.2 + 0.16 * speedLevel : 0.25)) % 1;
}
