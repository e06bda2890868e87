/*
 * Shows the garages in the scene: owned vehicles in their bays, shutters before locked bays, and a
 * sign over each. `garageShow` compares the relevant part of the `garage` state with what it
 * showed last and, on a difference, clears everything and builds it anew. The module's lists own
 * what was added, so that `clear` can remove it all.
 */
import { Group, type Mesh } from 'three';
import { RACE_KIND_IDS, type RaceKind } from '../../../../common/goods/race_cars';
import { scene } from '../../../core/graphics';
import { litBoxes } from '../../../drawing/box_model';
import { makeLabelSprite, removeLabelled } from '../../../drawing/labels';
import { BAYS, bayOf, GARAGE_DEPTH, GARAGES } from '../layout';
import { raceVehicle, type Vehicle, vehicleRemove } from '../vehicles/vehicle';
import { GARAGE_TITLES, medals } from './menu';
import { carLevel, garage, ownOf, raceCar } from './state';

const parked: Vehicle[] = [];
const shutters: Mesh[] = [];
let labels = new Group();
let shown = '';

/** Shows what stands in the bays now. Most news of the garages is of something else. */
export function garageShow(): void {
  // The bays are redrawn only when one of these fields changes. Anything new that should show in a
  // bay has to be added here, or its change goes unnoticed; medals and turbo are left out because
  // no sign here shows them.
  const { cars, own, slots, sel, lvl, slotP } = garage;
  const look = JSON.stringify({ cars, own, slots, sel, lvl, slotP });
  if (look === shown) return;
  shown = look;
  clear();
  for (const kind of RACE_KIND_IDS) {
    const own = ownOf(kind);
    for (const bay of BAYS) {
      const id = own[bay];
      // Cars fill the bays in the order they are owned. With one car and two open slots, bay 0
      // holds the car, bay 1 stays empty and bay 2 gets a shutter.
      if (id) park(kind, bay, id);
      else if (bay >= garage.slots[kind]) lock(kind, bay);
    }
    const { x0, z0 } = GARAGES[kind];
    addLabel(GARAGE_TITLES[kind], '#FFFFFF', x0 + 10, 5.4, z0 + GARAGE_DEPTH, 1.2);
  }
  scene.add(labels);
}

function clear(): void {
  // `splice(0)` empties the list and returns its old contents, so nothing can be removed twice.
  for (const vehicle of parked.splice(0)) vehicleRemove(vehicle);
  for (const shutter of shutters.splice(0)) {
    shutter.removeFromParent();
    // Each shutter has a geometry of its own, and three.js keeps its buffers on the graphics card
    // until it is disposed of.
    shutter.geometry.dispose();
  }
  removeLabelled(labels);
  // A fresh group takes the place of the removed one; `garageShow` adds it to the scene once all
  // signs are in it.
  labels = new Group();
}

function addLabel(text: string, color: string, x: number, y: number, z: number, size = 0.8): void {
  const label = makeLabelSprite(text, color);
  label.position.set(x, y, z);
  // Multiplies the scale the sprite already has, which keeps the proportions of its text.
  label.scale.multiplyScalar(size);
  labels.add(label);
}

const doorLine = (kind: RaceKind) => GARAGES[kind].z0 + GARAGE_DEPTH;

function park(kind: RaceKind, bay: number, id: string): void {
  const car = raceCar(id);
  const vehicle = raceVehicle({ kind, color: car.c, body: id, ...(car.st && { style: car.st }) });
  const { x, z } = bayOf(kind, bay);
  vehicle.g.position.set(x, kind === 'wake' ? 0.62 : 0.5, z);
  // Tilts a `wake` board, which is also set a little higher than the other vehicles, at 0.62
  // instead of 0.5.
  if (kind === 'wake') vehicle.g.rotation.x = -0.25;
  scene.add(vehicle.g);
  parked.push(vehicle);
  const mark = garage.sel[kind] === id ? '✅ ' : '';
  const text = `${mark}${car.n} · ур. ${carLevel(id)}`;
  addLabel(text, car.prem ? '#FFD24D' : '#FFFFFF', x, 3.2, doorLine(kind) + 0.7);
}

function lock(kind: RaceKind, bay: number): void {
  const { x } = bayOf(kind, bay);
  // A flat panel with five slats across it. The slats are 0.04 thicker than the panel, so they
  // stand out from its face.
  const shutter = litBoxes([
    { size: [3, 3, 0.1], at: [0, 0, 0], color: '#9CA3AF' },
    ...[-1.2, -0.6, 0, 0.6, 1.2].map(
      y => ({ size: [3, 0.1, 0.14], at: [0, y, 0], color: '#6B7280' }) as const,
    ),
  ]);
  shutter.position.set(x, 2, doorLine(kind));
  scene.add(shutter);
  shutters.push(shutter);
  // A bay without a known price is shown as 0.
  addLabel(`🔒 ${medals(garage.slotP[bay] ?? 0)} медалей`, '#FFFFFF', x, 3.2, doorLine(kind) + 0.7);
}
