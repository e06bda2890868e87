import { BoxGeometry, Group, Mesh, type Object3D } from 'three';
import { showMsg } from '../../../core/hud';
import { isNearOnMap } from '../../../core/near';
import { P } from '../../../core/player';
import { sfx } from '../../../core/sfx';
import type { Target } from '../../../core/target';
import type { Point } from '../../../core/world_record';
import { makeLabelSprite } from '../../../drawing/labels';
import { makeMaterial } from '../../../drawing/materials';
import { sparkBurst } from '../../../drawing/sparks';

type Size = readonly [width: number, height: number, depth: number];
interface Wood {
  size: Size;
  color: string;
  /** The colour it shines in, and how strongly. */
  glow?: readonly [color: string, intensity: number];
}

export interface ChestLook {
  body: Wood;
  lid: Wood;
  label: string;
}

const LABEL_HEIGHT = 2.1;
const OPEN = -1.1;

/** A chest that opens once a day. Its middle is on the ground. */
export class DayChest extends Group {
  private readonly lid = new Group();
  private readonly label: Object3D;

  constructor({ body, lid, label }: ChestLook) {
    super();
    const [, height, depth] = body.size;
    const box = plank(body);
    box.position.y = height / 2;
    const top = plank(lid);
    // It turns about its back edge.
    top.position.set(0, lid.size[1] / 2, depth / 2);
    this.lid.position.set(0, height, -depth / 2);
    this.lid.add(top);
    this.label = makeLabelSprite(label, '#FFE9A8');
    this.label.position.y = LABEL_HEIGHT;
    this.add(box, this.lid, this.label);
  }

  show(isOpen: boolean): void {
    this.lid.rotation.x = isOpen ? OPEN : 0;
    this.label.visible = !isOpen;
  }
}

function plank({ size, color, glow }: Wood): Mesh {
  const shine = glow && { emissive: glow[0], emissiveIntensity: glow[1] };
  const mesh = new Mesh(new BoxGeometry(...size), makeMaterial(color, shine));
  mesh.castShadow = true;
  return mesh;
}

interface Chests {
  kind: string;
  places: readonly Point[];
  reach: number;
  /** 1 for each that is open today. */
  opened: number[];
  says: { open: string; done: string };
  /** Tells the main page and shows it. */
  open(i: number): void;
}

/** The first chest within reach: to open, or to be told that it has been. */
export function chestTarget({ kind, places, reach, opened, says, open }: Chests): Target | null {
  const i = places.findIndex(({ x, y, z }) => isNearOnMap(x, z, reach) && Math.abs(P.pos.y - y) < 4);
  const chest = places[i];
  if (!chest) return null;
  if (opened[i]) return { kind, text: says.done, act: () => showMsg(says.done, 3) };
  return {
    kind,
    text: says.open,
    act() {
      sfx('chest');
      opened[i] = 1;
      open(i);
      sparkBurst({ ...chest, y: chest.y + 1 }, '#FFE14D');
    },
  };
}
