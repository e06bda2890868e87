import type { Scene } from 'three';
import type { Look } from '../common/look';
import { buildAvatar, disposeHero } from '../world/characters/avatar';
import type { Avatar, RubiParts, SkinnedParts } from '../world/characters/avatar_parts';
import { heroLook } from '../world/characters/hero_looks';
import { kidUpdate, playClip } from '../world/characters/motion';
import { animateRubi, makeRubi } from '../world/characters/wear/rubi';
import { addOutlines } from './outlines';

const DANCE_TIME = 4;
/** Radians a second. */
const TURN_SPEED = 0.35;
/** Radians per pixel dragged. */
const DRAG_TURN = 0.012;
/** A press with no single move longer than this is a tap. */
const TAP_PIXELS = 2;
const REST_BEFORE_TURNING = 2500;

const isRubi = (model: Avatar<SkinnedParts | RubiParts>): model is Avatar<RubiParts> => !!model.parts.rubi;

/** The hero on show: turns by itself and by dragging, greets in new clothes, dances when tapped. */
export class Podium {
  model: Avatar<SkinnedParts | RubiParts> | null = null;
  private shown = '';
  private yaw: number;
  private turning: boolean;
  private dragX: number | null = null;
  private dragged = false;
  private danceTime = 0;

  /** With a start angle the hero stands still until it is first let go. */
  constructor(
    private readonly scene: Scene,
    startYaw: number | null,
  ) {
    this.yaw = startYaw ?? 0.35;
    this.turning = startYaw === null;
  }

  /** Builds only what differs from the hero on show. */
  show = (hero: string, look: Look = {}): void => {
    const key = hero + JSON.stringify(look);
    if (key === this.shown) return;
    this.shown = key;
    if (this.model) disposeHero(this.model);
    this.danceTime = 0;
    if (hero === 'rubi') {
      this.model = makeRubi(2);
    } else {
      const avatar = buildAvatar({ ...heroLook(hero), ...look });
      addOutlines(avatar.g);
      playClip(avatar.parts, 'interact', 0);
      this.model = avatar;
    }
    this.scene.add(this.model.g);
  };

  update(dt: number): void {
    if (!this.model) return;
    if (this.turning) this.yaw += TURN_SPEED * dt;
    this.model.g.rotation.y = this.yaw;
    if (isRubi(this.model)) animateRubi(this.model, false, false, 0, dt, false, 0);
    else this.animate(this.model.parts as SkinnedParts, dt);
  }

  private animate(parts: SkinnedParts, dt: number): void {
    if (parts.cur === 'interact' && !parts.acts.get('interact')?.isRunning()) playClip(parts, 'idle', 0.3);
    if (this.danceTime > 0) {
      this.danceTime -= dt;
      if (this.danceTime <= 0) playClip(parts, 'idle', 0.3);
    }
    kidUpdate(parts, dt);
  }

  press(x: number): void {
    this.dragX = x;
    this.dragged = false;
    this.turning = false;
  }

  move(x: number): void {
    if (this.dragX === null) return;
    this.yaw += (x - this.dragX) * DRAG_TURN;
    if (Math.abs(x - this.dragX) > TAP_PIXELS) this.dragged = true;
    this.dragX = x;
  }

  release(): void {
    this.dragX = null;
    if (!this.dragged && this.model && !isRubi(this.model)) {
      playClip(this.model.parts as SkinnedParts, 'dance', 0.2);
      this.danceTime = DANCE_TIME;
    }
    setTimeout(() => {
      this.turning = true;
    }, REST_BEFORE_TURNING);
  }
}
