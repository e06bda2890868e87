/*
 * Runs car football on this page, from garage to match or school and back. Each frame steps the
 * match unless this page is a guest, then empties its news into sounds, texts and panels, and then
 * brings network, scene and camera up to date. The match only queues what happened; the handlers
 * here decide how it is shown. CB is the state they all share, and its ph tells which screen is
 * due.
 */
import { spread } from '../../../common/random';
import { heroAvatar } from '../../characters/own_hero';
import { postToParent } from '../../core/parent';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import { cbBotDrive } from './bots';
import { cbCamera } from './camera';
import { CB, myTeam, ownCarOf } from './cb';
import { cbHumanInput } from './controls';
import { CARBALL_FIELD } from './layout';
import { beginMatch, tickMatch } from './match';
import { cbHostEvent } from './online/events';
import { cbNetInit, cbNetTick, cbRemoteInput, isGuest } from './online/online';
import { sendEnd } from './online/snapshots';
import { cbOfflineRoster } from './roster';
import { syncCars } from './scene/cars';
import { cbEffects } from './scene/effects';
import { syncPitch } from './scene/pitch';
import { enterSchool } from './school';
import { cbGaragePanel, lineUp } from './screens/garage';
import { cbBigText, cbHud, showDriving } from './screens/hud';
import { cbLessonCard } from './screens/lessons';
import { showPanel } from './screens/panel';
import { cbResultHtml, graduateHtml } from './screens/results';
import { CAR_HEIGHT, type Car, type News, type Team } from './state';

const CHEER_COLORS = ['#FFC93C', '#FF5A36', '#7FF0FF', '#FFFFFF', '#7CFF9B', '#FF7AD9'] as const;
/** Milliseconds between the end and its panel. */
const LAST_LOOK = 2200;

/** One frame of car football, in the garage and on the pitch. */
export function cbTick(dt: number): void {
  if (CB.ph === 'lobby') showInGarage();
  if (!isGuest()) tickMatch(CB, dt, drive);
  // The queue is emptied before the first item is told, so news added by a handler waits for the
  // next frame.
  for (const news of CB.news.splice(0)) tell(news);
  cbNetTick(dt, performance.now());
  cbSyncMeshes(dt);
  cbEffects(CB, dt);
  // The camera step moves the hero to the car, where its figure would otherwise be seen.
  heroAvatar.g.visible = false;
  cbCamera(dt);
  if (CB.ph === 'play' || CB.ph === 'goal') cbHud();
}

function cbSyncMeshes(dt: number): void {
  syncPitch(CB, dt);
  syncCars(CB, dt);
}

function showInGarage(): void {
  const car = ownCarOf(CB);
  if (!car) return;
  const { x, z, floor } = CARBALL_FIELD;
  const place = { x: x - 5, y: floor + CAR_HEIGHT, z, yaw: Math.PI / 2, pitch: 0, roll: 0 };
  // Done anew each frame in the garage. The earlier place is overwritten too, so the picture does
  // not slide in from where the car last was.
  Object.assign(car, place, { was: place, vx: 0, vy: 0, vz: 0 });
}

/**
 * The order matters: a car that is neither the child's nor remote is a bot's.
 */
function drive(car: Car, h: number): void {
  if (car.human) cbHumanInput(car);
  else if (car.remote) cbRemoteInput(car);
  else cbBotDrive(CB, car, h);
}

export function cbStart(): void {
  cbOfflineRoster(CB);
  beginMatch(CB);
  showStart();
}

function showStart(): void {
  // Kept apart from cbStart because an online match begins with this alone, without the offline
  // roster.
  showDriving(true);
  sfx('whoosh');
}

function tell(news: News): void {
  if (news.t === 'sound') sfx(news.name, news.volume);
  else if (news.t === 'count') tellCount(news.n);
  else if (news.t === 'goal') tellGoal(news.team);
  else TELL[news.t]();
}

/**
 * The type asks for a handler for each remaining kind of news, so a new kind without one does not
 * compile.
 */
const TELL: Record<Exclude<News['t'], 'sound' | 'count' | 'goal'>, () => void> = {
  kick: () => sparkBurst(CB.ball, '#FFE9A8'),
  quiet: () => cbBigText(''),
  overtime() {
    cbBigText('⚡ Овертайм', 'Следующий гол решает!', 2.2);
    sfx('whoosh');
  },
  end: cbEnd,
  lesson: () => cbLessonCard(CB.train, toGarage),
  schoolGoal() {
    cbBigText('⚽ ГОЛ!', '', 1.4);
    sfx('cheer');
  },
  graduate: cbSchoolDone,
};

function tellCount(n: number): void {
  // Zero is the starting signal; numbers above it are the countdown.
  if (n > 0) cbBigText(String(n), '', 0.9);
  else cbBigText('ПОЕХАЛИ!', '', 1);
  sfx(n > 0 ? 'click' : 'whoosh');
}

function tellGoal(team: Team): void {
  // Passes the goal on for the other pages, which get the cheer and the sparks through the
  // callbacks of playOnline.
  cbHostEvent(['goal']);
  cheerGoal(team === myTeam());
  burstOverBall();
}

function cheerGoal(isOurs: boolean): void {
  if (isOurs) cbBigText('⚽ ГОЛ!', 'Ура!', 2.4);
  else cbBigText('😮 Гол соперников', 'Не сдаёмся!', 2.4);
  sfx('cheer');
  sfx('win', 0.7);
}

function burstOverBall(): void {
  const burst = (color: string) => sparkBurst({ ...CB.ball, y: CB.ball.y + 1 }, color);
  // Six bursts, from 0 to 600 milliseconds. Each reads the ball's place when it fires, so the
  // sparks follow a ball that still moves.
  for (const [i, color] of CHEER_COLORS.entries()) setTimeout(burst, i * 120, color);
}

/** Fireworks over the pitch. */
function celebrate(): void {
  for (let i = 0; i < 8; i++)
    setTimeout(() => {
      const at = {
        x: CARBALL_FIELD.x + spread(15),
        y: 6 + 6 * Math.random(),
        z: CARBALL_FIELD.z + spread(10),
      };
      // Eight bursts share six colours, so the seventh starts again with the first.
      sparkBurst(at, CHEER_COLORS[i % CHEER_COLORS.length]!);
    }, i * 150);
}

/** Shows and reports the result, on every page of the match. */
function cbEnd(): void {
  const { score, cfg, net, myGoals } = CB;
  const mine = score[myTeam()];
  const theirs = score[myTeam() === 0 ? 1 : 0];
  const won = mine > theirs;
  const draw = mine === theirs;
  cbBigText(won ? '🏆 ПОБЕДА!' : draw ? '🤝 Ничья' : 'Матч окончен', `${mine} : ${theirs}`);
  cbHud();
  sfx(won ? 'win' : 'good');
  sfx('cheer');
  if (won) celebrate();
  if (net?.host) sendEnd(CB);
  // The garage tells them; the main page counts them too.
  cfg.wins += Number(won);
  cfg.goals += myGoals;
  // A win counts 1, a draw 0.5 and a loss 0. An online match is reported as level 2 whatever the
  // child has set for bots.
  postToParent({
    t: 'cbResult',
    win: won ? 1 : draw ? 0.5 : 0,
    goals: myGoals,
    me: mine,
    op: theirs,
    lvl: net ? 2 : cfg.lvl,
    mode: cfg.mode,
  });
  setTimeout(() => {
    // The child may have left or started again meanwhile; the panel must not cover the garage or a
    // new match.
    if (CB.ph === 'over') showPanel(cbResultHtml(won, draw, mine, theirs), AFTERWARDS, true);
  }, LAST_LOOK);
}

const AFTERWARDS = {
  again() {
    cbBigText('');
    cbStart();
  },
  garage: toGarage,
  exit: () => postToParent({ t: 'exit' }),
};

/** Out of a match or the school. */
function toGarage(): void {
  // The phase changes first of all, which also holds back a result panel that is still waiting for
  // its time.
  Object.assign(CB, { train: null, ph: 'lobby', myGoals: 0 });
  cbBigText('');
  // Without a lesson the card has nothing to show; the same call serves after the school.
  cbLessonCard(null, toGarage);
  showDriving(false);
  lineUp();
  openGarage();
}

export function openGarage(): void {
  cbGaragePanel({ match: cbStart, school: cbSchoolStart });
}

function cbSchoolStart(): void {
  enterSchool(CB);
  showDriving(true, false);
  cbLessonCard(CB.train, toGarage);
  sfx('whoosh');
}

function cbSchoolDone(): void {
  // Must be read before the next line marks the school as done, or no graduation would count as
  // the first.
  const isFirst = !CB.cfg.tut;
  CB.cfg.tut = 1;
  cbLessonCard(null, toGarage);
  showDriving(false);
  postToParent({ t: 'cbTut' });
  sfx('win');
  sfx('cheer');
  celebrate();
  showPanel(graduateHtml(isFirst), AFTERWARDS, true);
}

/** The visit came with a team: the match is played with it. */
export function playOnline(): void {
  cbNetInit({ garage: openGarage, start: showStart, goal: cheerGoal, burst: burstOverBall, end: cbEnd });
}
