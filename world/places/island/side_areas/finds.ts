import { type BufferGeometry, Group, type Material, Mesh } from 'three';
import { showMsg } from '../../../core/hud';
import { isNear } from '../../../core/near';
import { sfx } from '../../../core/sfx';
import type { Point } from '../../../core/world_record';
import { sparkBurst } from '../../../drawing/sparks';

interface FindsLook {
  places: readonly Point[];
  shape: BufferGeometry;
  material: Material;
  reach: number;
  color: string;
  /** Moves one at the time. */
  move(mesh: Mesh, home: Point, time: number, i: number): void;
  /** Counts it, tells the main page, and gives the message and its seconds. */
  take(i: number): readonly [text: string, seconds: number];
}

/** Small things that lie about, each to be taken once a day by coming near. */
export class Finds extends Group {
  constructor(private readonly look: FindsLook) {
    super();
    for (const { x, y, z } of look.places) {
      const mesh = new Mesh(look.shape, look.material);
      mesh.position.set(x, y, z);
      this.add(mesh);
    }
  }

  show(taken: readonly number[]): void {
    for (const [i, mesh] of this.children.entries()) mesh.visible = !taken.includes(i);
  }

  tick(time: number): void {
    const { places, reach, color, move, take } = this.look;
    for (const [i, place] of places.entries()) {
      const mesh = this.children[i] as Mesh;
      if (!mesh.visible) continue;
      move(mesh, place, time, i);
      const { x, y, z } = mesh.position;
      if (!isNear({ x, y: y - 1, z }, reach)) continue;
      mesh.visible = false;
      sparkBurst(mesh.position, color);
      sfx('coin');
      showMsg(...take(i));
    }
  }
}
