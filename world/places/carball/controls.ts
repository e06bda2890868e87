import { clamp } from '../../../common/numbers';
import { held, keyState, pushBack, pushRight } from '../../core/controls';
import { keepPointer, showMsg } from '../../core/hud';
import { CB } from './cb';
import type { Car } from './state';

/** Keys, stick and touch buttons drive the child's car. */
export function cbHumanInput(car: Car): void {
  const { inp } = car;
  inp.thr = clamp(-pushBack(), -1, 1);
  inp.st = clamp(pushRight(), -1, 1);
  inp.pit = inp.thr;
  inp.boost = held('ShiftLeft', 'ShiftRight');
  const jumps = held('Space');
  // A quick frame may end before a step has used the press up.
  inp.jumpEdge ||= jumps && !car.jp;
  car.jp = jumps;
}

export function toggleBallCamera(byKey: boolean): void {
  const { cfg } = CB;
  cfg.ballcam = !cfg.ballcam;
  const text = cfg.ballcam ? '🎯 Камера следит за мячом' : '📷 Камера за машиной';
  showMsg(byKey ? `${text} (C)` : text, 1.5);
}

/** The right thumb rests on the boost and rolls over to the jump without letting go. */
export function startThumbButtons(boost: HTMLElement, camera: HTMLElement, jump: HTMLElement): void {
  let rolled = false;
  const roll = (on: boolean) => {
    if (on === rolled) return;
    rolled = on;
    keyState['Space'] = on;
  };
  boost.addEventListener('pointerdown', event => {
    event.preventDefault();
    keepPointer(boost, event);
    keyState['ShiftLeft'] = true;
  });
  boost.addEventListener('pointermove', ({ clientX, clientY }) => {
    if (!keyState['ShiftLeft']) return;
    const { left, right, top, bottom } = jump.getBoundingClientRect();
    roll(clientX > left && clientX < right && clientY > top && clientY < bottom);
  });
  for (const end of ['pointerup', 'pointercancel'])
    boost.addEventListener(end, () => {
      keyState['ShiftLeft'] = false;
      roll(false);
    });
  camera.addEventListener('pointerdown', event => {
    event.preventDefault();
    toggleBallCamera(false);
  });
}
