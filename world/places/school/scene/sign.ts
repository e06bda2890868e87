import type { Object3D, Sprite } from 'three';
import type { Point } from '../../../core/world_record';
import { makeLabelSprite, removeLabelled } from '../../../drawing/labels';

/** A line of text in the scene whose words can change. */
export class Sign {
  #sprite: Sprite | null = null;
  #text = '';

  constructor(
    readonly parent: Object3D,
    readonly at: Point,
    readonly width: number,
    /** What is drawn later covers the others. */
    readonly order = 10,
  ) {}

  /** May be called in every frame: only another text is drawn anew. */
  show(text: string, color: string): this {
    if (text === this.#text) return this;
    this.#text = text;
    if (this.#sprite) removeLabelled(this.#sprite);
    this.#sprite = makeLabelSprite(text, color, true);
    this.#sprite.scale.set(this.width, this.width / 8, 1);
    this.#sprite.position.copy(this.at);
    this.#sprite.renderOrder = this.order;
    this.parent.add(this.#sprite);
    return this;
  }

  set visible(on: boolean) {
    if (this.#sprite) this.#sprite.visible = on;
  }
}
