import { html } from '../../common/html';
import type { Goal } from '../core/goal';
import { addTo, onTap, pagePart, setText, showMsg } from '../core/hud';
import { orbitYaw } from '../core/orbit';
import { paused } from '../core/pause';
import { place } from '../core/place';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { currentGoals } from './goals';

/** Seconds between two looks at where the goal is now: crystals are taken, creatures walk. */
const LOOK_EVERY = 0.3;
const ARRIVED = 4;
/** Who stands below a cliff or a tower has not yet arrived on it. */
const SAME_FLOOR = 3;

export const GUIDE = {
  /** The id of what the arrow points at. */
  target: null as string | null,
  /** Keeps its last place when it is gone. */
  tgt: null as Goal | null,
  /** Seconds until the next look at where it is. */
  tt: 0,
  /** The card is open, or on its way. */
  shown: false,
};

/** How far the sign is turned. It grows past a full turn, so that the sign never spins back. */
let turned = 0;

export function guidePoint(goal: Goal): void {
  if (!document.getElementById('guidearrow')) build();
  GUIDE.target = goal.id;
  GUIDE.tgt = goal;
  showGoal(goal, '…');
  pagePart('guidearrow').hidden = false;
  showMsg(`Стрелка показывает путь: ${goal.n}`, 3);
}

function build(): void {
  addTo(
    'notes',
    html`<button type="button" id="guidearrow" title="Нажми, чтобы убрать стрелку"><i>⬆</i><em>—</em><b></b></button>`,
  );
  onTap(pagePart('guidearrow'), guideClear);
}

function guideClear(): void {
  GUIDE.target = GUIDE.tgt = null;
  pagePart('guidearrow').hidden = true;
}

export function guideTick(dt: number): void {
  if (!GUIDE.tgt) return;
  GUIDE.tt -= dt;
  if (GUIDE.tt <= 0) {
    GUIDE.tt = LOOK_EVERY;
    GUIDE.tgt = currentGoals().find(({ id }) => id === GUIDE.target) ?? GUIDE.tgt;
  }
  // On a ride or in a race nobody can follow it.
  const isCarried = place.hold?.() === 'carried';
  pagePart('guidearrow').hidden = isCarried;
  if (paused || isCarried) return;
  const goal = GUIDE.tgt;
  const [dx, dz] = [goal.pos.x - P.pos.x, goal.pos.z - P.pos.z];
  const distance = Math.hypot(dx, dz);
  if (distance < ARRIVED && Math.abs((goal.pos.y ?? P.pos.y) - P.pos.y) < SAME_FLOOR) {
    showMsg(`✅ Ты на месте: ${goal.n.replace(/!$/, '')}!`, 3);
    sfx('good');
    return guideClear();
  }
  const angle = orbitYaw - Math.PI - Math.atan2(dx, dz);
  turned += Math.atan2(Math.sin(angle - turned), Math.cos(angle - turned));
  (pagePart('guidearrow').firstElementChild as HTMLElement).style.rotate = `${turned.toFixed(2)}rad`;
  showGoal(goal, `${Math.round(distance)} м`);
}

function showGoal({ ic, n }: Goal, distance: string): void {
  const [, name, metres] = pagePart('guidearrow').children as unknown as HTMLElement[];
  setText(name, `${ic} ${n}`);
  setText(metres, distance);
}
