import { ConeGeometry, CylinderGeometry, Group, type Material, Mesh, type MeshLambertMaterial } from 'three';
import { type Box, bothSides, boxesMesh } from '../../../drawing/box_model';
import { markFigure } from '../../../drawing/figures';
import { makeLabelSprite, removeLabelled } from '../../../drawing/labels';
import { glowMaterial, makeMaterial } from '../../../drawing/materials';
import type { CarKind } from '../kinds';
import type { Car } from '../state';

type Part = 'body' | 'glass' | 'accent' | 'dark' | 'light';

interface Shape extends Partial<Record<Part, readonly Box[]>> {
  /** Its radius, and where it stands beside, over and before the middle. */
  wheel: readonly [radius: number, x: number, y: number, z: number];
}

const box = (width: number, height: number, depth: number, x: number, y: number, z: number): Box => ({
  size: [width, height, depth],
  at: [x, y, z],
});

/** In metres from the ground under the middle; the nose is at +z. */
const SHAPES: Record<CarKind, Shape> = {
  monster: {
    body: [box(1.9, 0.7, 3.3, 0, 1.05, 0), box(1.5, 0.12, 1.5, 0, 2, -0.2)],
    glass: [box(1.6, 0.6, 1.6, 0, 1.65, -0.2)],
    accent: [box(1.95, 0.2, 0.3, 0, 1, 1.7)],
    light: bothSides(box(0.2, 0.2, 0.2, 0.6, 1.1, 1.72)),
    wheel: [0.78, 1.15, 0.78, 1.15],
  },
  mini: {
    body: [box(1.7, 0.55, 2.9, 0, 0.6, 0), box(1.4, 0.1, 1.4, 0, 1.45, -0.1)],
    glass: [box(1.4, 0.55, 1.4, 0, 1.15, -0.1)],
    accent: [box(0.7, 0.2, 0.4, 0, 1.55, -0.1)],
    light: bothSides(box(0.2, 0.18, 0.2, 0.55, 0.65, 1.46)),
    wheel: [0.45, 0.95, 0.45, 0.95],
  },
  buggy: {
    body: [box(1.9, 0.5, 3.4, 0, 0.62, 0), box(1.3, 0.08, 1.3, 0, 1.4, -0.1)],
    glass: [box(1.3, 0.5, 1.3, 0, 1.12, -0.1)],
    accent: [box(2, 0.08, 0.7, 0, 1.25, -1.5)],
    dark: bothSides(box(0.1, 0.5, 0.1, 0.8, 0.95, -1.5)),
    light: bothSides(box(0.22, 0.18, 0.2, 0.6, 0.7, 1.72)),
    wheel: [0.52, 1, 0.52, 1.1],
  },
};

const TEAM_COLORS = ['#3B9BE0', '#FF8A1F'] as const;
const NAME_COLORS = ['#BDE6FF', '#FFD9A8'] as const;
const NAME_HEIGHT = 3.4;
/** Read from half the pitch away. */
const NAME_SIZE = 1.7;

/** What all cars share. Only the paint of the body is a car's own. */
const shared = new Map<string, Material>();

function look(name: string, make: () => Material): Material {
  const material = shared.get(name) ?? make();
  shared.set(name, material);
  return material;
}

const dark = () => look('dark', () => makeMaterial('#26324A'));

export interface CarModel {
  /** Stands where the car is; `inner` leans and turns over. */
  g: Group;
  inner: Group;
  wheels: Group[];
  flame: Mesh;
  paint: MeshLambertMaterial;
}

export function cbCarModel({ kind, col, team, human, name }: Car): CarModel {
  const { wheel, ...parts } = SHAPES[kind];
  const paint = glowMaterial(col, 0.06);
  const looks: Record<Part, Material> = {
    body: paint,
    dark: dark(),
    accent: look(`accent ${team}`, () => glowMaterial(TEAM_COLORS[team], 0.5)),
    light: look('light', () => glowMaterial('#FFF4A0', 0.9)),
    glass: look('glass', () => {
      const glass = glowMaterial('#BDE6FF', 0.2);
      return Object.assign(glass, { transparent: true, opacity: 0.85 });
    }),
  };
  const g = markFigure(new Group(), 2.1, 1.8);
  const inner = new Group();
  g.add(inner);
  for (const [part, boxes] of Object.entries(parts)) inner.add(boxesMesh(looks[part as Part], boxes));
  const wheels = makeWheels(...wheel);
  const flame = makeFlame();
  inner.add(...wheels, flame);
  const label = human ? null : makeLabelSprite(name, NAME_COLORS[team], true);
  if (label) {
    label.position.y = NAME_HEIGHT;
    label.scale.multiplyScalar(NAME_SIZE);
    g.add(label);
  }
  return { g, inner, wheels, flame, paint };
}

function makeWheels(radius: number, x: number, y: number, z: number): Group[] {
  const disc = (r: number, width: number) => new CylinderGeometry(r, r, width, 18).rotateZ(Math.PI / 2);
  const tyre = disc(radius, 0.4);
  const hub = disc(radius / 2, 0.44);
  const silver = look('hub', () => makeMaterial('#C3CAD6'));
  return [-1, 1].flatMap(side =>
    [-1, 1].map(end => {
      const wheel = new Group();
      wheel.add(new Mesh(tyre, dark()), new Mesh(hub, silver));
      for (const mesh of wheel.children) mesh.castShadow = true;
      wheel.position.set(side * x, y, end * z);
      return wheel;
    }),
  );
}

function makeFlame(): Mesh {
  const cone = new ConeGeometry(0.4, 1.6, 10).rotateX(-Math.PI / 2);
  const flame = new Mesh(
    cone,
    look('flame', () => glowMaterial('#FFB347', 1)),
  );
  flame.position.set(0, 0.8, -2.5);
  flame.visible = false;
  return flame;
}

export function removeCarModel({ g, paint }: CarModel): void {
  g.traverse(part => {
    if (part instanceof Mesh) part.geometry.dispose();
  });
  paint.dispose();
  removeLabelled(g);
}
