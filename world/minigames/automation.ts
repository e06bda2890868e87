/*
 * Bundles a running minigame round into one object so that a program can drive it from outside.
 * Reads and writes under MG go through getters and setters to the live round, its ending and the
 * auto-start, so nothing is copied and each read shows the present state. Actions pass to the
 * round through mgSend.
 */
import { worldClock } from '../core/clock';
import { zone } from '../core/params';
import { place } from '../core/place';
import { QUEUE } from '../net/team_queue';
import type { AutoStart } from './auto_start';
import type { Ending } from './ending';
import type { GameRound } from './game';
import type { AnyState } from './state';
import { zip } from './zipline';

/** The round of the visited game, for trying it by program. */
export const gameMembers = <State extends AnyState, Action>(
  game: GameRound<State, Action>,
  ending: Ending,
  auto: AutoStart,
  lobbyStart: () => void,
) => ({
  MG: controllerView(game, ending, auto),
  mgSend: (action: Action) => game.sendRead(action),
  lobbyStart,
});

const controllerView = <State extends AnyState, Action>(
  game: GameRound<State, Action>,
  ending: Ending,
  auto: AutoStart,
) => ({
  on: true,
  g: zone,
  // This hands out the round's own state object, so changing a field of it changes the running
  // game without the setter.
  get s() {
    return game.state;
  },
  set s(state) {
    game.state = state;
  },
  get solo() {
    return game.solo;
  },
  set solo(isOwn) {
    game.solo = isOwn;
  },
  get freeze() {
    return place.hold?.() === 'still';
  },
  get zip() {
    return zip;
  },
  get prop() {
    return place.seen?.().prop ?? null;
  },
  /** When play began, by the world's clock. */
  get t0() {
    // With the clock at 100 and 30 elapsed this gives 70.
    return worldClock - game.elapsed;
  },
  get best() {
    return ending.best;
  },
  set best(times) {
    ending.best = times;
  },
  get over() {
    // Three answers: 'local' for the own ending, true for everybody's, false for neither.
    return ending.shown === 'own' ? 'local' : ending.shown === 'all';
  },
  get rewarded() {
    return ending.isReported;
  },
  get auto() {
    return auto.wish;
  },
  get hallQ() {
    return QUEUE.g?.startsWith('color:') ?? false;
  },
  /** On a course: the child has come through. */
  get localDone() {
    return (game.mine as { done?: boolean } | undefined)?.done === true;
  },
});
