import { showMsg } from '../../core/hud';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import { ltBeam } from './beams';
import { ltGunColor } from './guns';
import { baseOf } from './layout';
import { LT } from './lt';
import { type Bonus, type Fighter, LT_STUN_SECS, LT_TEAM_COLORS, type LtEvent } from './state';

const SHIELD = '#5CC8FF';
const TAKEN: Readonly<Record<Bonus, string>> = {
  fast: '⚡ Быстрый огонь и бег!',
  shield: '🛡️ Щит от одного попадания!',
  inv: '👻 Невидимость на 4 секунды!',
};

const colorOf = (who: Fighter | undefined) => LT_TEAM_COLORS[who?.team ?? 0];
const above = ({ pos: { x, y, z } }: Fighter) => ({ x, y: y + 1.4, z });

/** Shows and sounds what has happened. */
export function showNews(event: LtEvent): void {
  if (event[0] === 'say') return showMsg(event[1], 3);
  if (event[0] === 'end') return;
  const who = LT.fs[event[1]];
  if (event[0] === 'b') {
    const [, , x, y, z, toX, toY, toZ] = event;
    const color = who?.me ? ltGunColor(LT.cfg.gun) : who ? colorOf(who) : '#FFFFFF';
    ltBeam({ x, y, z }, { x: toX, y: toY, z: toZ }, color);
    if (who?.me) sfx('click');
  } else if (who && event[0] === 'h') showHit(who, LT.fs[event[2]]);
  else if (who && event[0] === 'sh') {
    sparkBurst(above(who), SHIELD);
    if (who.me) showMsg('🛡️ Щит принял удар!', 2);
  } else if (who && event[0] === 'goal') {
    sparkBurst({ ...baseOf(who.team), y: 3 }, colorOf(who));
    sfx('chest');
    if (who.me) showMsg('💎 Ты донёс кристалл! +3', 3);
  } else if (who?.me && event[0] === 'gem') showMsg('💎 Кристалл у тебя! Неси на свою базу!', 3);
  else if (who?.me && event[0] === 'bonus') {
    showMsg(TAKEN[event[2]], 2.5);
    sfx('chest');
  }
}

function showHit(who: Fighter, by: Fighter | undefined): void {
  sparkBurst(above(who), colorOf(by));
  if (who.me) {
    showMsg(`⚡ Тебя выключили на ${LT_STUN_SECS} с!`, 2);
    sfx('bad');
  } else if (by?.me) sfx('chest');
}
