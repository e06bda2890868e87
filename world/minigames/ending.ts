import { zoneFacts } from '../../common/zones';
import { turnTowards } from '../core/heading';
import { ability } from '../core/movement';
import { WNET } from '../core/net';
import { orbitDrag, orbitPitch, orbitYaw, setCam } from '../core/orbit';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { setPaused } from '../core/pause';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { sparkBurst } from '../drawing/sparks';
import type { GameRound, MiniGame, Reward } from './game';
import { hideResults, offerNext, openResults } from './results';

const NOTHING: Reward = { n: 0 };
const FIREWORKS = ['#FFC93C', '#E0503C', '#3B9BE0', '#3FA66B', '#8A5CD1', '#F25C9A'] as const;
/** Seconds between two of them. */
const BETWEEN = 0.45;

/** The end of a round on this page: its results, what the main page is told, and the winner's moment. */
export class Ending {
  /** The own child has come through and not walked away yet. */
  isCheering = false;
  /** It came running, and its key or stick is still pushed: that is no step away. */
  #cameRunning = false;
  /** Seconds, by the game and, where each has its own, the level. */
  best: Record<string, number> = {};
  /** The box was opened for the end of the own game, or for that of the round. */
  shown: 'own' | 'all' | null = null;
  #hasReported = false;
  /** Fireworks still to come, and seconds to the next. */
  #fireworks = 0;
  #next = 0;

  constructor(
    readonly game: GameRound,
    readonly own: MiniGame,
  ) {}

  /** A new round has begun. */
  forget(): void {
    this.shown = null;
    this.#hasReported = false;
    this.isCheering = false;
    this.#fireworks = 0;
  }

  /** The main page has been told of this round, maybe by a page that the child has left since. */
  get isReported(): boolean {
    return this.#hasReported || this.game.mine?.paid === true;
  }

  /** Whoever came in a jump lands first. */
  get holdsHero(): boolean {
    return this.isCheering && this.#cameRunning && P.onGround;
  }

  tick(dt: number): void {
    this.#throwFireworks(dt);
    if (!ability.pushing) this.#cameRunning = false;
    else if (!this.#cameRunning) this.isCheering = false;
    if (this.isCheering && !orbitDrag) this.#turnToFace(dt);
    const isOver = this.game.state.phase === 'over';
    const isOwnEnd = !isOver && this.own.isOver?.() === true;
    if (isOver && this.shown !== 'all') this.#open('all');
    else if (isOwnEnd && !this.shown) this.#open('own');
    else if (!isOver && !isOwnEnd && this.shown !== 'own') hideResults();
    if (this.shown) offerNext(this.game.decides, this.own);
  }

  #open(end: 'own' | 'all'): void {
    const { game, own } = this;
    this.shown = end;
    setPaused(false);
    const reward = game.mine ? own.reward() : NOTHING;
    const key = reward.lvl ? `${zone}-${reward.lvl}` : zone;
    openResults({
      title: `${zoneFacts(zone).icon} ${own.overTitle?.() || game.state.log || 'Игра окончена'}`,
      rows: own.results(),
      own: game.me.id,
      reward,
      best: this.best[key],
    });
    sparkBurst({ x: P.pos.x, y: P.pos.y + 2, z: P.pos.z }, FIREWORKS[0]);
    if (!this.isReported) this.#report(reward, key);
  }

  #report(reward: Reward, key: string): void {
    const { n, text, time, lvl, win, real } = reward;
    if (!n && !time && !win) return;
    this.#hasReported = true;
    this.game.send({ a: 'paid', round: this.game.state.round });
    postToParent({
      t: 'mgWin',
      g: zone,
      n,
      text,
      time: time ?? 0,
      lvl: lvl ?? 0,
      real: Math.trunc(real ?? 0),
      win: win ? 1 : 0,
      online: WNET.ws ? 1 : 0,
    });
    if (time && time < (this.best[key] ?? Number.POSITIVE_INFINITY)) this.best[key] = time;
    if (time || win) this.#cheer();
  }

  #cheer(): void {
    this.isCheering = true;
    this.#cameRunning = ability.pushing;
    this.#fireworks = FIREWORKS.length;
    sfx('cheer');
  }

  /** The camera comes round to the hero's face. */
  #turnToFace(dt: number): void {
    const share = Math.min(1, 3 * dt);
    setCam(turnTowards(orbitYaw, P.yaw, share), orbitPitch + Math.min(0, 0.1 - orbitPitch) * share);
  }

  #throwFireworks(dt: number): void {
    this.#next -= dt;
    if (this.#fireworks === 0 || this.#next > 0) return;
    this.#next = BETWEEN;
    this.#fireworks--;
    const side = this.#fireworks % 2 ? 1.6 : -1.6;
    const { x, y, z } = P.pos;
    sparkBurst(
      { x: x + side * Math.cos(P.yaw), y: y + 2, z: z - side * Math.sin(P.yaw) },
      FIREWORKS[this.#fireworks]!,
    );
  }
}
