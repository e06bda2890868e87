import { postToParent } from '../../core/parent';
import { P, placeAt } from '../../core/player';
import { tell } from './events';
import { AR_START_OFFSET, arFighter } from './fighter';
import { ARENA_RING } from './layout';
import { AR, botFoe, freshBot, type Verdict } from './state';

const COUNTDOWN = 3.4;
const ROUND = 60;
const PAUSE = 2.6;
const WINS = 2;
/** Then comes the result. */
const BOWS = 1.8;
/** Health that differs by less than this share is the same. */
const EVEN = 0.02;

const mySide = (): Verdict => (AR.net && !AR.net.host ? 'client' : 'host');

export function arBeginSolo(): void {
  AR.foe = botFoe(AR.cfg.bot);
  arMatchReset();
}

export function arMatchReset(): void {
  AR.score = [0, 0];
  AR.round = 1;
  arRoundStart();
}

function arRoundStart(): void {
  const { foe, cfg } = AR;
  if (!foe) return;
  AR.me = arFighter(cfg.lv);
  const side = mySide() === 'host' ? -1 : 1;
  placeAt({ x: ARENA_RING.x + side * AR_START_OFFSET, y: 2, z: ARENA_RING.z });
  P.yaw = (-side * Math.PI) / 2;
  Object.assign(foe, { hp: foe.mhp, st: foe.d.mst, ko: false, blk: false });
  Object.assign(foe, { atkK: null, atkT: 0, dashT: 0, stun: 0 });
  if (foe.bot) {
    Object.assign(foe.bot, freshBot());
    foe.bot.pos.set(ARENA_RING.x + AR_START_OFFSET, ARENA_RING.y, ARENA_RING.z);
  }
  Object.assign(AR, { ph: 'count', cdT: COUNTDOWN, cdn: 99, clock: ROUND, verdict: null });
  AR.counted = [0, 0];
  tell({ e: 'roundStart' });
}

export function countDown(dt: number): void {
  AR.cdT = Math.max(0, AR.cdT - dt);
  const n = Math.ceil(AR.cdT);
  if (n !== AR.cdn && n <= 3) tell({ e: 'count', n });
  AR.cdn = n;
  if (AR.cdT === 0) AR.ph = 'fight';
}

/** The pause after a round: then comes the next one, or the end. */
export function rest(dt: number): void {
  AR.koT -= dt;
  if (AR.koT > 0) return;
  if (Math.max(...AR.score) >= WINS) return arEnd();
  AR.round++;
  arRoundStart();
}

/**
 * One of the two is knocked out. In a duel blows can cross on the way: then the news of the foe's fall comes after the
 * own one, or after the time was up, and still counts.
 */
export function arKnockOut(isMe: boolean): void {
  const { me, foe, ph, net } = AR;
  const fallen = isMe ? me : foe;
  const isLateNews = ph === 'ko' && net !== null && !isMe;
  if (!me || !foe || !fallen || fallen.ko || (ph !== 'fight' && !isLateNews)) return;
  fallen.ko = true;
  fallen.hp = 0;
  if (isMe) tell({ e: 'fell' });
  if (me.ko && foe.ko) endRound('Оба упали!');
  else endRound(isMe ? 'Нокаут!' : 'Победа в раунде!', isMe ? 'bad' : 'win');
}

/** Who is healthier, told by the page that decides it. */
export function verdictNow(): Verdict {
  const { me, foe } = AR;
  if (!me || !foe) return 'draw';
  const lead = me.hp / me.d.mhp - foe.hp / (foe.mhp || 100);
  if (Math.abs(lead) < EVEN) return 'draw';
  return lead > 0 ? 'host' : 'client';
}

export function arTimeUp(verdict: Verdict): void {
  if (AR.ph !== 'fight') return;
  AR.verdict = verdict;
  if (verdict === 'draw') endRound('Время вышло!');
  else endRound(verdict === mySide() ? 'Победа в раунде!' : 'Проиграл раунд');
}

function endRound(text: string, sound?: 'win' | 'bad'): void {
  if (AR.ph === 'fight') Object.assign(AR, { ph: 'ko', koT: PAUSE });
  countPoints();
  tell({ e: 'roundOver', text, sound });
}

/** From all that is known of the round, so that both pages of a duel come to the same score. */
function countPoints(): void {
  const { me, foe, score, counted, verdict } = AR;
  const isKnockOut = me?.ko || foe?.ko;
  const won = isKnockOut ? foe?.ko : verdict === mySide();
  const lost = isKnockOut ? me?.ko : verdict !== null && verdict !== 'draw' && verdict !== mySide();
  AR.counted = [Number(won), Number(lost)];
  AR.score = [score[0] - counted[0] + AR.counted[0], score[1] - counted[1] + AR.counted[1]];
}

/** 1 for a match that was won, 0.5 for a draw, 0 for a lost one. */
export function outcome(): 1 | 0.5 | 0 {
  const [mine, theirs] = AR.score;
  return mine > theirs ? 1 : mine === theirs ? 0.5 : 0;
}

function arEnd(): void {
  Object.assign(AR, { ph: 'over', koT: BOWS });
  postToParent({ t: 'arResult', win: outcome(), online: AR.net ? 1 : 0, lvl: AR.cfg.bot });
  tell({ e: 'over' });
}
