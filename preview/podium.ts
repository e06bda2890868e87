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
  shownModel: Avatar<SkinnedParts | RubiParts> | null = null;
  private shownKey = '';
  private yaw: number;
  private autoTurn: boolean;
  private dragX: number | null = null;
  private moved = false;

  /** With a start angle the hero stands still until it is first let go. */
  constructor(
    private readonly scene: Scene,
    startYaw: number | null,
    private readonly turnSpeed = TURN_SPEED,
  ) {
    this.yaw = startYaw ?? 0.35;
    this.autoTurn = startYaw === null;
  }

  /** Builds only what differs from the hero on show. */
  show(hero: string, look: Look = {}): void {
    const key = hero + JSON.stringify(look);
    if (key === this.shownKey) return;
    this.shownKey = key;
    if (this.shownModel) disposeHero(this.shownModel);
    if (hero === 'rubi') {
      this.shownModel = makeRubi(2);
    } else {
      const avatar = buildAvatar({ ...heroLook(hero), ...look });
      addOutlines(avatar.g);
      playClip(avatar.parts, 'interact', 0);
      this.shownModel = avatar;
    }
    this.scene.add(this.shownModel.g);
  }

  update(dt: number): void {
    if (!this.shownModel) return;
    if (this.autoTurn) this.yaw += this.turnSpeed * dt;
    this.shownModel.g.rotation.y = this.yaw;
    if (isRubi(this.shownModel)) animateRubi(this.shownModel, false, false, 0, dt, false, 0);
    else this.animate(this.shownModel.parts as SkinnedParts, dt);
  }

  private animate(parts: SkinnedParts, dt: number): void {
    if (parts.cur === 'interact' && !parts.acts.get('interact')?.isRunning()) playClip(parts, 'idle', 0.3);
    if (parts.danceT && parts.danceT > 0) {
      parts.danceT -= dt;
      if (parts.danceT <= 0) playClip(parts, 'idle', 0.3);
    }
    kidUpdate(parts, dt);
  }

  press(x: number): void {
    this.dragX = x;
    this.moved = false;
    this.autoTurn = false;
  }

  move(x: number): void {
    if (this.dragX === null) return;
    this.yaw += (x - this.dragX) * DRAG_TURN;
    if (Math.abs(x - this.dragX) > TAP_PIXELS) this.moved = true;
    this.dragX = x;
  }

  release(): void {
    this.dragX = null;
    if (!this.moved) this.dance();
    this.turnAgainLater();
  }

  /** Turns the hero without a pointer. */
  turn(angle: number): void {
    this.autoTurn = false;
    this.yaw += angle;
    this.turnAgainLater();
  }

  dance(): void {
    if (!this.shownModel || isRubi(this.shownModel)) return;
    const parts = this.shownModel.parts as SkinnedParts;
    playClip(parts, 'dance', 0.2);
    parts.danceT = DANCE_TIME;
  }

  private turnAgainLater(): void {
    setTimeout(() => {
      this.autoTurn = true;
    }, REST_BEFORE_TURNING);
  }
}
