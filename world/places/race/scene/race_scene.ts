/*
 * Draws one race from its run: the child's vehicle and hero, the bots, the item boxes, the rockets
 * and the oil. The constructor builds vehicles and boxes, draw carries the present state of the
 * run over to them, and remove has to end it. Geometries and materials belong to the module and
 * are shared from race to race. The hero, the companion pet and the camera are only borrowed, so
 * whatever draw changes on them has to be put back by remove.
 */
import {
  BoxGeometry,
  type BufferGeometry,
  CircleGeometry,
  ConeGeometry,
  InstancedMesh,
  Matrix4,
  Mesh,
  SphereGeometry,
  type Sprite,
  Vector3,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import type { RaceCar } from '../../../../common/goods/race_cars';
import { animateCharacter } from '../../../characters/animator';
import { disposeHero } from '../../../characters/avatar';
import type { Avatar } from '../../../characters/avatar_parts';
import { buildHero } from '../../../characters/hero_model';
import { wearAsOneSkin } from '../../../characters/one_skin';
import { heroAvatar } from '../../../characters/own_hero';
import { companionPet } from '../../../characters/riding/companion';
import { worldClock } from '../../../core/clock';
import { scene } from '../../../core/graphics';
import { makeLabelSprite, removeLabelled } from '../../../drawing/labels';
import { glowMaterial, makeMaterial } from '../../../drawing/materials';
import { emitSparkle } from '../../../drawing/sparkles';
import { carVehicle } from '../garage/state';
import type { RaceBot } from '../rules/bots';
import { rocketPlace } from '../rules/items';
import { SPIN_TIME, surfaceAt } from '../rules/racer';
import type { RaceRun } from '../rules/state';
import type { RaceTrack } from '../tracks/track';
import { raceVehicle, type Vehicle, vehiclePlace, vehicleRemove } from '../vehicles/vehicle';
import { drawbridgeSet } from './bridge_scene';
import { SpeedFeel } from './speed';
import { pulsePads } from './track_scene';

/**
 * Ties a bot to what shows it. The bot is the run's own object, so its position is read afresh at
 * each draw.
 */
interface Driver {
  bot: RaceBot;
  vehicle: Vehicle;
  /** None until its turn to be built has come. */
  rider: Avatar | null;
  name: Sprite;
}

const violet = glowMaterial('#6246E8', 0.5);
violet.color.set('#8E7BFF');
// The clear walls write no depth, or they could blot out things behind them that are drawn later.
Object.assign(violet, { transparent: true, opacity: 0.35, depthWrite: false });
/** Bright edges tell a box from the flowers beside the road, and from the water. */
const edge = glowMaterial('#FFFFFF', 0.6);
const yellow = glowMaterial('#FFC93C', 0.8);
const oil = makeMaterial('#15121F', { transparent: true, opacity: 0.85 });
const bubble = makeMaterial('#9FE0FF', { transparent: true, opacity: 0.28, depthWrite: false });
const cube = new BoxGeometry(1.3, 1.3, 1.3);
/**
 * The bars are centred on the cube's edges and stand out from its walls by 0.045, so the faces do
 * not flicker.
 */
const frame = frameOf(1.3, 0.09);
const ball = new SphereGeometry(0.4, 10, 8);
const disc = new CircleGeometry(2.6, 24).rotateX(-Math.PI / 2);
const shell = new SphereGeometry(2.2, 20, 14);
/**
 * A cone points up; the quarter turn points it along +z, the axis that lookAt aims at its target.
 */
const dart = new ConeGeometry(0.22, 0.9, 10).rotateX(Math.PI / 2);
const red = glowMaterial('#E0503C', 0.5);
const orange = glowMaterial('#FF8A1F', 0.5);

const matrix = new Matrix4();

/** The twelve edges of a cube. */
function frameOf(size: number, width: number): BufferGeometry {
  // The two values of a and b give four bars for each of three directions. Each bar is one width
  // longer than the cube, which fills the corners.
  const sides = [-size / 2, size / 2];
  const bars = sides.flatMap(a =>
    sides.flatMap(b => [
      new BoxGeometry(size + width, width, width).translate(0, a, b),
      new BoxGeometry(width, size + width, width).translate(a, 0, b),
      new BoxGeometry(width, width, size + width).translate(a, b, 0),
    ]),
  );
  return mergeGeometries(bars);
}

/** How steeply the road rises at a sample. */
function slopeAt({ H, N, L }: RaceTrack, i: number): number {
  // N is added before the remainder is taken, as the index would be negative near the start: at i
  // = 1 the sample behind is N - 3.
  const rise = H[(i + 4) % N]! - H[(i + N - 4) % N]!;
  // The two heights lie eight samples apart, a way of 8 * L / N. With L = 600 and N = 300 that is
  // 16, so a rise of 1.6 gives atan(0.1), about 0.1 radians.
  return Math.atan((rise * N) / (8 * L));
}

/** One race as it is seen. `remove` takes all of it out of the scene and gives the hero back. */
export class RaceScene {
  readonly #own: Vehicle;
  readonly #drivers: Driver[];
  /** The parts of the item boxes: what shines inside, the walls, the edges. */
  readonly #boxes: readonly InstancedMesh[];
  readonly #shield = new Mesh(shell, bubble);
  /**
   * Keyed by the rocket and patch objects themselves, so a mesh lives as long as its object stays
   * in the run's lists.
   */
  readonly #flying = new Map<object, Mesh>();
  readonly #feel = new SpeedFeel();
  /** The road comes in steps; the vehicle rolls over them. */
  #height: number | null = null;

  constructor(run: RaceRun, car: RaceCar) {
    this.#own = carVehicle(car);
    this.#shield.position.y = 0.9;
    // As a child of the vehicle the shield follows its place and tilt by itself.
    this.#own.g.add(this.#shield);
    this.#drivers = run.bots.map(bot => {
      const vehicle = raceVehicle({ kind: run.kind, color: bot.color, body: bot.body });
      const name = makeLabelSprite(`🤖 ${bot.nm}`);
      name.scale.set(3.2, 0.4, 1);
      name.position.y = 2.7;
      vehicle.g.add(name);
      return { bot, vehicle, rider: null, name };
    });
    const count = run.items.boxes.length;
    this.#boxes = [
      new InstancedMesh(ball, yellow, count),
      new InstancedMesh(cube, violet, count),
      new InstancedMesh(frame, edge, count),
    ];
    // The boxes get new matrices at each draw, but three.js does not renew the bounding sphere by
    // itself; culling by an old one could hide boxes in view.
    for (const mesh of this.#boxes) mesh.frustumCulled = false;
    scene.add(...this.#boxes);
  }

  /** How high over the road the child sits. */
  get seat(): number {
    return this.#own.seat;
  }

  /**
   * With five bots the first five calls seat one rider each; until its turn a vehicle is seen
   * empty.
   */
  draw(run: RaceRun, dt: number): void {
    this.#drawOwn(run, dt);
    for (const driver of this.#drivers) drawDriver(driver, run, dt);
    // A hero takes longer than a frame has: never two in one.
    const next = this.#drivers.find(({ rider }) => !rider);
    if (next) next.rider = seat(next, run.kind === 'kart' ? 'drive' : 'idle');
    this.#drawBoxes(run);
    this.#drawFlying(run);
    if (run.T.draw) drawbridgeSet(run.t);
    pulsePads(worldClock);
    this.#feel.draw(run, dt);
  }

  #drawOwn(run: RaceRun, dt: number): void {
    const { me, T } = run;
    // The shown height closes 14 * dt of the distance to the road: at dt = 0.02 that is 28
    // percent. The cap at 1 prevents overshooting in frames longer than 1/14 s. The first draw, or
    // a dt of 0, takes the road's height at once.
    const surface = surfaceAt(T, me.idx);
    this.#height =
      this.#height === null || dt === 0
        ? surface
        : this.#height + (surface - this.#height) * Math.min(1, 14 * dt);
    const { g, seat: seatHeight, grips, flame } = this.#own;
    vehiclePlace(this.#own, me.x, this.#height, me.z, me.yaw, dt);
    // Forward is +z, and a positive turn about x dips the front, so a climb needs the minus sign.
    const pitch = -slopeAt(T, me.idx);
    g.rotation.x = pitch;
    g.rotation.z = me.lean;

    const hero = heroAvatar.g;
    // The hero is not moved as a part of the vehicle here, so it gets the same place and angles by
    // hand.
    hero.position.set(me.x, this.#height + seatHeight, me.z);
    // With this order the pitch tilts the hero about its own sideways axis. In the default order
    // it would be the world's x axis, which is wrong as soon as the road turns.
    hero.rotation.order = 'YXZ';
    hero.rotation.set(pitch, me.yaw, me.lean);
    heroAvatar.reach = grips;
    if (companionPet) companionPet.mesh.visible = false;

    this.#shield.visible = me.shield > 0;
    bubble.opacity = 0.2 + 0.08 * Math.sin(8 * worldClock);
    leaveSparks(run, flame, dt);
  }

  #drawBoxes({ items, t }: RaceRun): void {
    for (const [i, { x, z, h, off }] of items.boxes.entries()) {
      // off is a time on the race clock, and the box is gone until then. Scaling to zero hides one
      // instance while the others keep their numbers.
      if (off > t) matrix.makeScale(0, 0, 0);
      else {
        // makeRotationY rewrites the whole matrix, so the position has to be set after it. The x
        // inside the sine lets boxes bob out of step.
        matrix.makeRotationY(2 * worldClock);
        matrix.setPosition(x, h + 1.2 + 0.15 * Math.sin(2 * worldClock + x), z);
      }
      for (const mesh of this.#boxes) mesh.setMatrixAt(i, matrix);
    }
    // Without this flag the changed matrices would not be uploaded for drawing.
    for (const mesh of this.#boxes) mesh.instanceMatrix.needsUpdate = true;
  }

  /** Rockets in the air and oil on the road. */
  #drawFlying(run: RaceRun): void {
    const { proj, oil: patches } = run.items;
    // A Map allows its current entry to be deleted during the walk. Only the mesh goes; its
    // geometry and material serve the next rocket or patch.
    for (const [thing, mesh] of this.#flying) {
      if ((proj as object[]).includes(thing) || (patches as object[]).includes(thing)) continue;
      mesh.removeFromParent();
      this.#flying.delete(thing);
    }
    for (const rocket of proj) {
      // The colour is settled when the mesh is made: red if the rocket has a to, otherwise orange.
      const mesh = this.#meshOf(rocket, () => new Mesh(dart, rocket.to ? red : orange));
      const { x, y, z } = rocketPlace(run, rocket);
      const { x: fromX, y: fromY, z: fromZ } = mesh.position;
      // Aims along the way flown since the last draw: from x = 1 to x = 3 the target is x = 5.
      // This must precede the move, which overwrites the old position. A fresh mesh stands at the
      // origin, so the very start of a flight is left out.
      if (rocket.t > 0.02) mesh.lookAt(2 * x - fromX, 2 * y - fromY, 2 * z - fromZ);
      mesh.position.set(x, y, z);
      if (Math.random() < 0.6) emitSparkle(x, y, z, '#FFC93C', 0.5, 0.5);
    }
    for (const patch of patches) {
      const mesh = this.#meshOf(patch, () => new Mesh(disc, oil));
      mesh.position.set(patch.x, patch.y + 0.09, patch.z);
    }
  }

  /**
   * Makes the mesh and adds it to the scene at the first request for a thing; later requests
   * return the same one.
   */
  #meshOf(thing: object, make: () => Mesh): Mesh {
    let mesh = this.#flying.get(thing);
    if (!mesh) {
      mesh = make();
      this.#flying.set(thing, mesh);
      scene.add(mesh);
    }
    return mesh;
  }

  remove(): void {
    // Taken off before the vehicle goes, since its shell and bubble are shared with later races.
    this.#shield.removeFromParent();
    vehicleRemove(this.#own);
    for (const { vehicle, rider, name } of this.#drivers) {
      if (rider) disposeHero(rider);
      removeLabelled(name);
      vehicleRemove(vehicle);
    }
    for (const mesh of this.#boxes) {
      mesh.removeFromParent();
      // Frees the buffers of the instances only; the shared shapes and materials remain usable.
      mesh.dispose();
    }
    for (const mesh of this.#flying.values()) mesh.removeFromParent();
    this.#feel.stop();
    heroAvatar.reach = null;
    // Pitch and lean are cleared, while the yaw stays so that the hero keeps facing the same way.
    heroAvatar.g.rotation.set(0, heroAvatar.g.rotation.y, 0);
    if (companionPet) companionPet.mesh.visible = true;
  }
}

function drawDriver({ bot, vehicle }: Driver, { T, t }: RaceRun, dt: number): void {
  const { p, yaw, i, h } = bot.at;
  // A full spin leaves the turn at 0, half of SPIN_TIME gives half a circle, and near 0 the circle
  // is complete, so the bot returns to its heading without a jump.
  const turn = bot.spin > 0 ? (2 * Math.PI * (SPIN_TIME - bot.spin)) / SPIN_TIME : 0;
  vehiclePlace(vehicle, p.x, p.y + h + (T.water ? 0.02 : 0), p.z, yaw + turn, dt);
  vehicle.g.rotation.x = -slopeAt(T, i);
  // Multiplying by dt makes this about four sprays a second, whatever the frame rate.
  if (T.water && t > 0 && Math.random() < 4 * dt) spray(p.x, p.y, p.z, yaw);
}

/** The rider sits still: its pose is taken once. */
function seat({ bot, vehicle }: Driver, clip: string): Avatar {
  const rider = buildHero(bot.hero);
  wearAsOneSkin(rider);
  rider.anim = clip;
  rider.reach = vehicle.grips;
  rider.g.position.y = vehicle.seat;
  vehicle.g.add(rider.g);
  // The pose is taken once, outside of rendering, so the world matrices have to be brought up to
  // date by hand.
  vehicle.g.updateMatrixWorld(true);
  animateCharacter(rider, false, false, 0, 0.5);
  return rider;
}

const behind = new Vector3();

function spray(x: number, y: number, z: number, yaw: number): void {
  // Forward is (sin yaw, cos yaw), so this point lies 0.9 behind: at yaw 0 it is z - 0.9.
  behind.set(x - 0.9 * Math.sin(yaw), y + 0.2, z - 0.9 * Math.cos(yaw));
  for (let i = 0; i < 3; i++)
    emitSparkle(
      behind.x,
      behind.y,
      behind.z,
      '#BDE6FF',
      0.7,
      0.6,
      Math.random() - 0.5,
      1.6,
      Math.random() - 0.5,
    );
}

/** The flames of a boost, and the water that a fast board throws up. */
function leaveSparks({ me, T }: RaceRun, flame: boolean, dt: number): void {
  const y = surfaceAt(T, me.idx);
  const isBoosted = me.boost > 0;
  // Bursts a second: 25 in a boost, 6 with only the vehicle's flame, otherwise none. At 60 frames
  // a second a boost gives a chance of about 0.42 a frame.
  if (Math.random() < (isBoosted ? 25 : flame ? 6 : 0) * dt) {
    const x = me.x - 1.2 * Math.sin(me.yaw);
    const z = me.z - 1.2 * Math.cos(me.yaw);
    for (let i = 0; i < 3; i++)
      emitSparkle(
        x,
        y + 0.4,
        z,
        i === 1 ? '#FFC93C' : '#FF8A1F',
        0.8,
        0.5,
        Math.random() - 0.5,
        0.8,
        Math.random() - 0.5,
      );
  }
  if (T.water && me.v > 5 && Math.random() < 8 * dt) spray(me.x, y, me.z, me.yaw);
}
