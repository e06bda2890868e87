import { Group, Sprite } from 'three';
import { camera, scene } from '../../../core/graphics';
import { isNearOnMap } from '../../../core/near';
import { P } from '../../../core/player';
import { makeLabelSprite, showFromAfar } from '../../../drawing/labels';
import { game } from '../game';
import { distance } from '../grid';
import { type Floor, SCHOOL, type SchoolProp, type SchoolRoom, type Spot, schoolFloorOf } from '../layout';
import { Sign } from './sign';
import { buildGlobeMesh, buildSafeMesh, type SafeMesh } from './things';

const KNOWN = '#7CFF9B';
/** How far a safe's door opens, in radians. */
const OPEN = 1.9;
/** Farther along z a safe is not drawn. */
const FAR = 55;
/** Wide enough to be read on a phone from behind the hero. */
const SIGN_WIDTH = 3.6;

/** A safe with its tasks. */
class SafeView {
  readonly #safe: SafeMesh = buildSafeMesh();
  readonly #sign: Sign;
  readonly #clues: Sign[];

  constructor(
    readonly room: SchoolRoom,
    floor: Group,
  ) {
    const { x, z, dz } = room.safe!;
    const { g } = this.#safe;
    g.position.set(x, 1.5, z);
    g.rotation.y = dz < 0 ? Math.PI : 0;
    floor.add(g);
    this.#sign = new Sign(floor, { x, y: 3.4, z }, SIGN_WIDTH);
    this.#clues = room.clues!.map(
      ({ x, z }, i) => new Sign(floor, { x, y: i === 0 ? 3.85 : 2.4, z }, SIGN_WIDTH),
    );
  }

  tick(dt: number): void {
    const safe = game.state.safes[this.room.id];
    const isOpen = safe?.open === true;
    if (isOpen) this.#sign.show('🔓 Открыт', KNOWN);
    else this.#sign.show('🔐 Сейф', '#FFE9A8');
    this.#clues.forEach((sign, i) => {
      const { ic, name } = this.room.clues![i]!;
      const digit = safe?.clue[i] ?? null;
      if (digit === null) sign.show(`${ic} ${name}`, '#FFFFFF');
      else sign.show(`✅ цифра ${i + 1}: ${digit}`, KNOWN);
    });
    const { g, door, light } = this.#safe;
    g.visible = Math.abs(g.position.z - P.pos.z) < FAR;
    door.rotation.y += ((isOpen ? -OPEN : 0) - door.rotation.y) * Math.min(1, dt * 5);
    light(isOpen);
  }
}

interface FloorView {
  group: Group;
  signs: Sprite[];
  safes: SafeView[];
}

const floors = new Map<Floor, FloorView>();

/** Signs and safes of a floor are made when the child first comes there: each sign is a picture of its own. */
function makeFloor(g: Floor): FloorView {
  const group = new Group();
  const isHere = ({ z }: { z: number }) => schoolFloorOf(z) === g;
  const props = SCHOOL.props.filter(isHere).map(makeProp);
  const signs = props.filter(prop => prop instanceof Sprite);
  group.add(...props);
  if (g === 0) group.add(makeExitSign());
  const rooms = SCHOOL.rooms.filter(room => room.g === g && room.safe);
  scene.add(group);
  return { group, signs, safes: rooms.map(room => new SafeView(room, group)) };
}

/** Over the locked door to freedom; it is seen from the other end of the school, where all begin. */
let exitSign: Sprite | null = null;

function makeExitSign(): Sprite {
  exitSign = makeLabelSprite('🚪 ВЫХОД — нужны все ключи', '#7CFF9B', true);
  exitSign.position.set(SCHOOL.exit.x, 4.6, 2.6);
  showFromAfar(exitSign, 6);
  return exitSign;
}

function makeProp(prop: SchoolProp) {
  const object = prop.t === 'globe' ? buildGlobeMesh() : makeLabelSprite(prop.text, prop.color, true);
  object.position.copy(prop);
  return object;
}

export function tickFloor(dt: number): void {
  const here = schoolFloorOf(P.pos.z);
  const floor = floors.get(here) ?? makeFloor(here);
  floors.set(here, floor);
  for (const each of floors.values()) each.group.visible = each === floor;
  for (const sign of floor.signs) sign.visible = !isInTheWay(sign.position);
  for (const safe of floor.safes) safe.tick(dt);
  if (exitSign) exitSign.visible = !game.state.open && !isInTheWay(exitSign.position);
}

/** Over the hero, or between it and the camera, a sign would hide who comes. */
function isInTheWay({ x, z }: Spot): boolean {
  return isNearOnMap(x, z, 2.4) || distance(camera.position, { x, z }) < distance(camera.position, P.pos);
}
