import { showMsg } from '../core/hud';
import { isNear } from '../core/near';
import { postToParent } from '../core/parent';
import { paused } from '../core/pause';
import { P } from '../core/player';
import { W } from '../core/world_record';
import { owlMesh } from '../voxel/landmarks';

let owlGreeted = false;

/** The owl looks at the hero, and speaks first when they meet. */
export function tickOwl(): void {
  if (!W.owl || !owlMesh) return;
  owlMesh.rotation.y = Math.atan2(P.pos.x - W.owl.x, P.pos.z - W.owl.z);
  if (owlGreeted || paused || !isNear(W.owl, 3)) return;
  owlGreeted = true;
  owlSpeaks();
}

export function owlTarget() {
  return W.owl && isNear(W.owl, 2.5) ? ({ kind: 'owl', text: '[E] Поговорить с совой' } as const) : null;
}

export function owlSpeaks(): void {
  showMsg(
    'Сова Ума: «Угу! Лови чудиков на дорожке — решай задания. Чудики на базе приносят медали, а кристаллы и сундуки — ещё больше!»',
    7,
  );
  postToParent({
    t: 'speak',
    text: 'Угу! Лови чудиков на дорожке, решай задания. Чудики на базе приносят медали!',
  });
}
