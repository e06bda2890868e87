/*
 * Joins the camp to the game as a `Place`. `start` sets up the page parts, buildings and
 * mushrooms, `begin` lets the game's time run, and `tick` then carries the state from `camp` into
 * the scene, the texts and the backpack on every frame. What the player does goes the other way,
 * as actions through `camp.send`, and shows only once the state has changed. `tick` relies on
 * `start` having run, since it fills parts and moves models made there.
 */
import { html } from '../../../common/html';
import { showContainers, showLids } from '../../backpack/containers';
import { openGarden, tickBushes } from '../../backpack/gathering';
import { emptyBackpack, tickHunger } from '../../backpack/hunger';
import { startBackpack } from '../../backpack/panel';
import { C3 } from '../../backpack/record';
import { publish } from '../../core/exports';
import { goalAt } from '../../core/goal';
import { addTo, pagePart } from '../../core/hud';
import { setCam } from '../../core/orbit';
import type { Place } from '../../core/place';
import { questPanelShow } from '../../core/quest_panel';
import { forgetAnswer } from '../../core/questions';
import '../../minigames/boxes.css';
import { startLobby } from '../../minigames/lobby';
import { startResults } from '../../minigames/results';
import { showAnimals } from './animals';
import { members } from './automation';
import { renewBench } from './bench';
import { campBuildings } from './buildings';
import { camp, carried } from './camp';
import './camp.css';
import { dayK, showDaylight } from './daylight';
import { showDefences, startDefences } from './defences';
import { stayInClearing } from './edge';
import { campfireBuild, showFire } from './fire';
import { genCamp } from './ground';
import { BENCH, FIRE, MEADOWS, TOWER_SPOTS } from './layout';
import { showLoad, showLogs } from './logs_scene';
import { growMushrooms, tickMushrooms } from './mushrooms';
import { tellEnd, tellLobby, tellStatus } from './news';
import { showTowers } from './owl_tower';
import { isPlaying, PREDATORS } from './state';
import { campTarget, leaveTables } from './targets';
import { showWolves } from './wolves';

const HELP = html`Руби деревья (<b>F</b> или 🪓) и носи брёвна к костру и на склад. Строй забор, колья и вышки с совами.
  Чтобы не проголодаться, собирай ягоды, дои корову и готовь на кухне. В домиках в лесу открывай шкафы, сундуки и сейфы.
  Ночью прогоняй шакалов и медведей: решай задания (<b>E</b>) или бери снаряжение!`;

/** The state is that of the child who plays only once `begin` was called. */
let hasBegun = false;

/** Ten nights at the fire: by day the children gather wood and food, by night they keep beasts away. */
export const place: Place = {
  ground: genCamp,
  layout: () => ({ fireC: FIRE, bench: BENCH, meadows: MEADOWS, towerSpots: TOWER_SPOTS }),
  nature: {},
  start() {
    // `tellStatus` fills this part from `tick`, so it has to be on the page before the first
    // frame.
    addTo('notes', html`<div id="campfire" class="pill"></div>`);
    startBackpack();
    startLobby({
      help: HELP,
      label: 'У костра',
      start: members.lobbyStart,
      // The rules heed the goal only in the lobby, and take any number but 100 as 10.
      choose: n => camp.send({ a: 'goal', n }),
    });
    startResults(members.lobbyStart);
    for (const id of ['crysp', 'buildb']) pagePart(id).hidden = true;
    campfireBuild();
    campBuildings();
    startDefences();
    showContainers();
    growMushrooms();
    openGarden({ kind: 'c3', regrows: 70, sparks: '#5B4BC4', picked: ['+2 ягоды 🍓', 1.5] });
    publish(members);
  },
  begin() {
    hasBegun = true;
    // From further away the trees around the clearing would stand in the picture.
    setCam(0, 0.4, 6);
    questPanelShow(true);
  },
  hearsPeers: camp.hears,
  startRound: members.lobbyStart,
  isPlaying: () => isPlaying(camp.state),
  campfire: {
    y: FIRE.y,
    // While `dayK` has no value yet it counts as 1, which is bright.
    isDark: () => (dayK ?? 1) < 0.5,
    beasts() {
      const { phase, wolves } = camp.state;
      // By day and after the end the list is empty, even if `wolves` still holds some.
      if (phase !== 'night') return [];
      return wolves.map(({ id, k, hp, x, z }) => {
        const { n, icon } = PREDATORS[k];
        return { id, name: n, icon, hp, x, z };
      });
    },
    scare: ({ id }, dmg) => camp.send({ a: 'scare', id, dmg }),
    dropLogs(x, z) {
      camp.send({ a: 'drop', n: 3, x, z });
      // Tells whether a game is running, not whether the three logs were taken up by the state.
      return isPlaying(camp.state);
    },
  },
  tick(dt) {
    stayInClearing();
    // Before `begin` the state stands still, yet everything below is still drawn from it.
    if (hasBegun) camp.tick(dt);
    // Read after `camp.tick`, because the state object itself can be replaced: a start returns a
    // new one. A reference taken earlier could show the old game for a frame.
    const { state } = camp;
    const { phase, gid, build, fire } = state;
    const isDark = phase === 'night' || phase === 'lose';
    showLogs(state.logs);
    showWolves(state.wolves, dt);
    // After a loss the fire gets null instead of 0, and `isDark` keeps the night up behind the
    // results.
    showFire(phase === 'lose' ? null : fire, build.big, isDark, dt);
    showDaylight(isDark, dt);
    showLoad(carried());
    tellStatus(state);
    tellLobby(state);
    tellEnd(state);
    // Each start draws a new `gid`, so a difference means that another game has begun. Noting it
    // at once makes the clearing below happen once a game, not once a frame.
    if (gid !== C3.gid) {
      C3.gid = gid;
      // A task of the last game gives nothing in this one.
      forgetAnswer();
      emptyBackpack();
      showLids();
    }
    showDefences(build);
    showTowers(state);
    showAnimals(state.animals, dt);
    // Hunger waits in the lobby, after the end and while the camp stands still.
    if (isPlaying(state) && !camp.standsStill) tickHunger(dt);
    tickBushes();
    tickMushrooms();
    leaveTables();
    renewBench();
  },
  target: campTarget,
  barsRiding: () => true,
  goals: () => goalAt('fire', '🔥', 'Костёр', FIRE),
};
