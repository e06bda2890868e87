import { AR_SKILLS } from '../../../common/goods/fighting_skills';
import type { ArenaView } from '../../../common/messages/sports';
import { connectAnimator } from '../../characters/animator';
import { heroAvatar } from '../../characters/own_hero';
import { publish } from '../../core/exports';
import { goalAt } from '../../core/goal';
import { pagePart, showMsg } from '../../core/hud';
import { setCam } from '../../core/orbit';
import type { Place } from '../../core/place';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { W } from '../../core/world_record';
import { sparkBurst } from '../../drawing/sparks';
import { arAnimTick } from '../../fighting/blows';
import { dressFighter, rankOf } from '../../fighting/gear';
import { arApplyCfg, progress } from '../../fighting/progress';
import { QUEUE } from '../../net/team_queue';
import { membersOf } from './automation';
import { buildTrainHall } from './ground';
import { GYM, trainingClip } from './gym';
import { gymBuildMachines, type Machines } from './machines';
import { gymActTarget, gymMenu, isTraining } from './menu';
import { gymTick } from './training';

let machines: Machines;

/** Four machines for four skills. The arena is through the portal on the ring. */
export const place: Place = {
  ground: buildTrainHall,
  start() {
    machines = gymBuildMachines();
    pagePart('buildb').hidden = true;
    connectAnimator({ poseArms: figure => arAnimTick(figure) });
    publish(membersOf(machines));
  },
  begin({ ar }) {
    arApplyCfg(ar);
    // Out of the corner, into the hall.
    P.yaw = Math.PI / 4;
    setCam(P.yaw + Math.PI, 0.3);
  },
  hears: { arInfo: ({ ar }) => arInfoApply(ar) },
  // Who waits for a duel is fetched: the portal would send the child back.
  goals: () => (QUEUE.g ? [] : goalAt('ar', '⚔️', 'Портал на Арену (на ринге)', { x: 30, z: 20 })),
  carry: dt => gymTick(machines, dt),
  tick() {
    dressFighter(heroAvatar, progress.lv);
  },
  target: gymActTarget,
  hold: () => (GYM.open ? 'carried' : null),
  clip: trainingClip,
};

/** The answer to a wish to train. The feast is for a level that was really gained. */
function arInfoApply(news: Partial<ArenaView> | null): void {
  const before = progress.lv;
  arApplyCfg(news);
  if (!isTraining()) return;
  const i = GYM.cur;
  gymMenu(i);
  const [old, level] = [before[i]!, progress.lv[i]!];
  if (level <= old) return;
  sfx('win', 0.6);
  const { x, z } = W.gymSt![i]!;
  sparkBurst({ x, y: 3, z }, '#FFD84D');
  const rank = rankOf(level);
  const { icon, name } = AR_SKILLS[i]!;
  // Heroes without bones wear none.
  if (heroAvatar.parts.bones && rank && rank !== rankOf(old))
    showMsg(`${icon} ${name}: теперь у тебя ${rank.name} повязки!`, 4);
}
