/*
 * Wraps one game with rounds into a place that the world can run. Each frame moves the shared
 * round on, compares its phase with that of the frame before, and on a change resets the game,
 * starts its clock or clears the ending; then the panels are brought up to date from the new
 * state. A start or a level chosen in the lobby is sent as an action, and shows its effect when a
 * frame next reads the state.
 */
import { html } from '../../common/html';
import { zoneFacts } from '../../common/zones';
import { publish } from '../core/exports';
import { addBefore, addTo, fill, pagePart, setText, showMsg } from '../core/hud';
import { ME } from '../core/me';
import { setCam } from '../core/orbit';
import { setRoundOn } from '../core/panels';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { paused } from '../core/pause';
import type { Place } from '../core/place';
import { P, placeAt } from '../core/player';
import { questPanelShow } from '../core/quest_panel';
import { forgetAnswer } from '../core/questions';
import { sfx } from '../core/sfx';
import { W } from '../core/world_record';
import { QUEUE } from '../net/team_queue';
import { AutoStart } from './auto_start';
import { gameMembers } from './automation';
import './boxes.css';
import { countDown, startBanner } from './countdown';
import { Ending } from './ending';
import type { GameRound, MiniGame } from './game';
import { goalCard } from './goal_card';
import { showLobby, startLobby } from './lobby';
import { startResults } from './results';
import { isEndless } from './rules';
import { holdHandle, leaveZip, tickZip, zip } from './zipline';

const PHASES = {
  lobby: 'Сбор игроков',
  ready: 'Приготовились…',
  play: 'Игра идёт',
  over: 'Итоги',
} as const;

/** How steeply the camera looks down when a round begins. */
const PITCH = 0.35;

/**
 * Makes the place of a game with rounds: what is the same in all of them stands here, in the order of a frame. The game
 * gives the rest.
 */
export function gamePlace(game: GameRound, own: MiniGame): Place {
  const ending = new Ending(game, own);
  const auto = new AutoStart(game);
  const start = () => game.send({ a: 'start' });
  const startRound = own.startRound ?? start;
  /** The phase and round of the last frame. A host who comes back begins to count anew. */
  let seen = { phase: '', round: -1 };
  let hudText = '';
  /** The state is that of the child who plays only once `begin` was called. */
  let hasBegun = false;

  function lookAhead(): void {
    if (own.yaw === undefined) return;
    setCam(own.yaw, PITCH);
    P.yaw = own.yaw + Math.PI;
  }

  // Acts once for each change of phase or round. A round counts as new on its countdown, on
  // another number, or when play is met without its countdown. From ready 2 to play 2 nothing is
  // forgotten; a page that first sees play 2 comes from round -1, so the ending is cleared and
  // `joinLate` stands in for `reset`.
  function noticePhase(): void {
    const { phase, round } = game.state;
    if (phase === seen.phase && round === seen.round) return;
    const wasReady = seen.phase === 'ready' && seen.round === round;
    const isNew = round !== seen.round || phase === 'ready' || (phase === 'play' && !wasReady);
    seen = { phase, round };
    if (isNew) {
      ending.forget();
      // A task of the last round gives nothing in this one.
      forgetAnswer();
    }
    setRoundOn(phase !== 'lobby');
    if (phase === 'ready') {
      leaveZip();
      lookAhead();
      own.reset();
    } else if (phase === 'play') {
      if (!wasReady) own.joinLate?.();
      game.startClock();
      postToParent({ t: 'readable', on: true });
      showMsg('Старт!', 1.5);
      sfx('beep', 1, 2);
    }
  }

  function tellNews(): void {
    const { phase, t, log } = game.state;
    // Endless games also carry a number of seconds, which must not be shown as time left.
    const hasClock = phase === 'play' && !isEndless(game.rules.time(game.state));
    const clock = hasClock && `осталось ${Math.ceil(t)} с`;
    setText(
      pagePart('quest'),
      [zoneFacts(zone).title, PHASES[phase], clock, log].filter(Boolean).join(' · '),
    );
    const hud = own.hud?.() ?? html``;
    // Filled again only when the text differs, so the elements stay in place between changes.
    if (hud.text !== hudText) fill(pagePart('campfire'), hud);
    hudText = hud.text;
    pagePart('campfire').hidden = hudText === '';
  }

  function tellLobby(): void {
    const { phase, score } = game.state;
    if (phase !== 'lobby' || auto.wish || QUEUE.g) return showLobby(null);
    const players = Object.values(score).filter(({ bot }) => !bot);
    const names = players.length > 0 ? players.map(({ name }) => name) : [ME.name];
    showLobby({
      names,
      decides: game.decides,
      levels: own.levels?.() ?? [],
      startText: own.startText?.(),
    });
  }

  // The game's own members come first, so that those below replace them; where both are needed,
  // the member below calls the game's.
  return {
    ...own,
    isGame: true,
    hearsPeers: { ...game.hears, ...own.hearsPeers },
    startRound,
    isPlaying: () => game.rules.isRunning(game.state),
    start() {
      addTo('notes', html`<div id="campfire" class="pill" hidden></div>`);
      startBanner();
      if (own.goal) addBefore('actrow', html`<div id="mggoal" hidden>${goalCard(own.goal)}</div>`);
      startLobby({
        goal: own.goal,
        help: own.help,
        start: startRound,
        choose: lvl => game.send({ a: 'lvl', lvl }),
      });
      startResults(startRound);
      for (const id of ['crysp', 'buildb']) pagePart(id).hidden = true;
      publish(gameMembers(game, ending, auto, startRound));
      own.start?.();
    },
    begin(init) {
      hasBegun = true;
      auto.wish = init.auto;
      // A copy, since the ending writes new best times into it.
      ending.best = { ...init.best };
      lookAhead();
      questPanelShow(true);
      own.begin?.(init);
    },
    carry(dt) {
      own.carry?.(dt);
      tickZip(dt);
    },
    // The zipline goes before all else, then the countdown and the cheering, and only then the
    // game's own wish.
    hold() {
      if (zip) return 'carried';
      return game.state.phase === 'ready' || ending.holdsHero ? 'still' : (own.hold?.() ?? null);
    },
    tick(dt) {
      if (!hasBegun) return;
      holdHandle();
      auto.tick(dt);
      // In such a pause the round still ticks, but by zero seconds, so its clock stands still.
      game.tick(own.waitsInPause && paused && game.isOn ? 0 : dt);
      // Stands after the round's tick and before the game's: `reset` has run before the game's
      // first tick of a countdown, and the ending has forgotten the last round before its own tick
      // asks whether results are due.
      noticePhase();
      const { phase, t } = game.state;
      countDown(phase === 'ready' ? t : null);
      if (own.goal) pagePart('mggoal').hidden = phase !== 'ready';
      own.tick?.(dt);
      tellNews();
      tellLobby();
      ending.tick(dt);
    },
    target: () => (paused ? null : (own.target?.() ?? null)),
    fall() {
      sfx(W.hasWater ? 'splash' : 'bad');
      placeAt(own.fall?.() ?? undefined);
      showMsg(own.fallText ?? 'Ой! Возвращаемся.', 2.5);
      return true;
    },
    clip: () => (ending.isCheering ? 'dance' : null),
  };
}
