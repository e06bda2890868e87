/*
 * Turns what happens in a fight into big text, messages, sounds, sparks, rings and shaking.
 * `showEvent` picks the entry of `SHOWS` by the event's `e` and hands it the whole event; an event
 * without an entry passes silently. The entries read positions from `P` and `arFoePos`, and leave
 * health and score as they are.
 */
import { heroAvatar } from '../../characters/own_hero';
import { isCalm } from '../../core/calm';
import { remark, showMsg } from '../../core/hud';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import { arAnimStart } from '../../fighting/blows';
import { botFigure } from './bot_figure';
import { amount, arFloatText, arRing } from './effects';
import type { FightEvent } from './events';
import { AR_MOVES, type MoveKey } from './fighter';
import { arBigText } from './hud';
import { AR, arFoePos } from './state';

const GOLD = '#FFB020';
const SKY = '#7FD0FF';
export const superColour = (k: MoveKey) => (k === 'sk' ? SKY : GOLD);

const above = ({ x, y, z }: { x: number; y: number; z: number }, lift: number) => ({ x, y: y + lift, z });
/**
 * The stronger shake wins instead of adding up: a blow of 0.5 during a shake of 1.4 leaves 1.4.
 * Calm mode leaves the value untouched.
 */
const shake = (strength: number) => {
  if (isCalm) return;
  AR.shake = Math.max(AR.shake, strength);
};
const burstColour = (result: string, k: MoveKey) =>
  result === 'block' ? SKY : AR_MOVES[k].sup ? '#FF4D6A' : GOLD;

type Shows = { [e in FightEvent['e']]?: (event: FightEvent & { e: e }) => void };

/** What is seen and heard of each event. */
const SHOWS: Shows = {
  count({ n }) {
    arBigText(n > 0 ? String(n) : 'В БОЙ!', '', n > 0 ? 0.9 : 1);
    sfx(n > 0 ? 'click' : 'whoosh');
  },
  dash() {
    sfx('whoosh', 0.7);
    sparkBurst(above(P.pos, 0.6), '#BDE6FF');
  },
  move({ k }) {
    const isSuper = AR_MOVES[k].sup === 1;
    arAnimStart(heroAvatar, k);
    sfx(isSuper ? 'win' : 'whoosh', 0.6);
    if (isSuper) arRing(P.pos.x, P.pos.z, superColour(k), 3.2, 0.7, true);
  },
  charging: () => showMsg('⭐ Супер-удар ещё заряжается: бей соперника!', 1.2),
  ready() {
    showMsg('⭐ Супер-удар готов! (X или звезда)', 2);
    sfx('win', 0.4);
  },
  strike({ attack: { k, x, z, yaw, rg } }) {
    if (AR_MOVES[k].sup) {
      arRing(x, z, superColour(k), rg + 1, 0.5);
      sfx('win', 0.5);
    }
    // Sparks fly halfway along the reach. Yaw 0 looks towards +z, so with `rg` 2 they appear at z
    // + 1 and the same x.
    const ahead = rg / 2;
    const lift = k === 'kick' ? 0.7 : 1.2;
    sparkBurst({ x: x + Math.sin(yaw) * ahead, y: P.pos.y + lift, z: z + Math.cos(yaw) * ahead }, '#FFFFFF');
  },
  combo: () => remark('💥 Комбо!', 0.8),
  taken({ result, k, dmg }) {
    // A dodge ends here, before sound, sparks, number and shake; a block goes on and still shows
    // its damage.
    if (result === 'dodge') return remark('💨 Увернулся!', 0.8);
    const isBlock = result === 'block';
    const isSuper = AR_MOVES[k].sup === 1;
    sfx(isBlock ? 'click' : isSuper ? 'bad' : 'hit', isBlock ? 0.8 : 0.9);
    sparkBurst(above(P.pos, 1), burstColour(result, k));
    if (isBlock) arFloatText(P.pos, `🛡️ ${amount(dmg)}`, '#BDE6FF');
    else arFloatText(P.pos, `-${amount(dmg)}`, '#FF7A7A');
    shake(isSuper ? 1.4 : 0.6);
  },
  given({ result, k, dmg }) {
    const at = arFoePos();
    // Without a position there is nowhere to draw, so even the sound and the remark are left out.
    if (!at) return;
    if (result === 'dodge') return remark('Бот увернулся!', 0.8);
    const isBlock = result === 'block';
    const isSuper = AR_MOVES[k].sup === 1;
    if (isBlock) remark('Бот заблокировал!', 0.8);
    sfx(isBlock ? 'click' : isSuper ? 'bad' : 'hit', isBlock ? 0.8 : 0.9);
    sparkBurst(above(at, 1.2), burstColour(result, k));
    arFloatText(at, `${isBlock ? '🛡️ ' : ''}${amount(dmg)}`, '#FFE066');
    shake(isSuper ? 1.4 : isBlock ? 0.2 : 0.5);
  },
  shieldBroke: () => showMsg('Щит сломался!', 1),
  windUp({ k }) {
    const at = arFoePos();
    // The figure's wind-up needs no position, so it is not tied to `at`; the warning ring does,
    // and only supers get one.
    if (botFigure) arAnimStart(botFigure, k);
    if (at && AR_MOVES[k].sup) arRing(at.x, at.z, superColour(k), 3, 0.6, true);
  },
  roundOver({ text, sound }) {
    arBigText(text, AR.score.join(' : '), 2.3);
    if (sound) sfx(sound);
  },
};

export function showEvent(event: FightEvent): void {
  // The compiler can't tell that the entry found under `event.e` takes just this kind of event,
  // hence the cast.
  (SHOWS[event.e] as ((event: FightEvent) => void) | undefined)?.(event);
}
