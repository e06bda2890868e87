import { WNET, wsSend } from '../../core/net';
import { orbitYaw } from '../../core/orbit';
import { P } from '../../core/player';
import { LT, ltAuthority } from './lt';
import { showNews } from './news';
import { ahead, chest, ltAutoAim, ltFire, mayFire, pullTrigger } from './shots';
import type { Fighter } from './state';

/** The own child shoots: at whom it looks, else at whom its hero faces. */
export function fire(): void {
  const { me } = LT;
  if (!me || !mayFire(LT, me)) return;
  const target = ltAutoAim(LT, me, orbitYaw + Math.PI) ?? ltAutoAim(LT, me, P.yaw);
  if (target) P.yaw = Math.atan2(target.pos.x - me.pos.x, target.pos.z - me.pos.z);
  me.yaw = P.yaw;
  if (ltAuthority()) ltFire(LT, me);
  else askHost(me, target);
}

/** The beam is seen at once; the host decides whether it hits. */
function askHost(me: Fighter, target: Fighter | null): void {
  if (!pullTrigger(LT, me)) return;
  const from = chest(me);
  const to = target ? chest(target) : ahead(me);
  showNews(['b', LT.fs.indexOf(me), from.x, from.y, from.z, to.x, to.y, to.z]);
  wsSend({ t: 'ltf', id: WNET.id, ti: target ? LT.fs.indexOf(target) : -1 });
}
