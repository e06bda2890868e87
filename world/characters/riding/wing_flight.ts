import { powerOf } from '../../../common/goods/worn_powers';
import { showMsg } from '../../core/hud';
import { ME } from '../../core/me';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import { rideBarred } from './barred';
import { MOUNT } from './mount';

/** The flight on worn wings. */
export const FLIGHT = { on: false };

const TAKE_OFF = 6;

/** The wings on the hero's back, if they can carry him. */
export function wornWings(): string | null {
  const { back } = ME.outfit;
  return back && powerOf(back).wingSpeed ? back : null;
}

/** Key V and the button with the dove. */
export function wingFlightToggle(): void {
  if (FLIGHT.on) {
    FLIGHT.on = false;
    return showMsg('Приземляемся!', 2);
  }
  if (!wornWings()) return showMsg('Надень крылья: Лавка героев → вкладка «Крылья».', 3.5);
  if (MOUNT.on) return showMsg('Сначала слезь с питомца (R).', 2);
  if (rideBarred()) return showMsg('Здесь летать нельзя.', 2);
  FLIGHT.on = true;
  P.onGround = false;
  P.vel.y = Math.max(P.vel.y, TAKE_OFF);
  sparkBurst({ ...P.pos, y: P.pos.y + 1 }, '#FFFFFF');
  sfx('jump', 0.8, 1.35);
  showMsg('Летим на крыльях! Пробел — выше, отпусти — снижаемся. V — приземлиться.', 4);
}
