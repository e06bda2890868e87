import { Vector3 } from 'three';
import { zoneFacts } from '../../../common/zones';
import { worldClock } from '../../core/clock';
import { GFX } from '../../core/graphics';
import { pagePart, showMsg } from '../../core/hud';
import { ME } from '../../core/me';
import { zone } from '../../core/params';
import { P } from '../../core/player';
import { sparkBurst } from '../../drawing/sparks';
import { heroAvatar } from '../own_hero';
import { rideBarred } from './barred';
import { companionPet, FOLLOWER_SIZE } from './companion';
import { MOUNT, mountDef } from './mount';
import { FLOAT, seatHero } from './seat';
import { FLIGHT, wornWings } from './wing_flight';

/** Key R and the button with the horse. */
export function mountToggle(): void {
  if (zoneFacts(zone).petsStayHome) return showMsg('Здесь питомцы остаются дома.', 2);
  const above = { ...P.pos, y: P.pos.y + 1 };
  if (MOUNT.on) {
    MOUNT.on = false;
    sparkBurst(above, '#FFFFFF');
    return showMsg(`Спрыгнули. Спасибо, ${ME.companion === 'unicorn' ? 'единорожек' : 'дружок'}!`, 2);
  }
  const def = mountDef();
  if (!def) return;
  // There companions have no model to sit on.
  if (GFX === 0) return showMsg('На простой графике верхом не ездят.', 2.5);
  if (!companionPet?.mesh.userData.model) return showMsg('Спутник ещё просыпается — секунду…', 2);
  if (rideBarred()) return showMsg('Здесь верхом не поедешь.', 2);
  MOUNT.on = true;
  sparkBurst(above, '#FFC93C');
  showMsg(
    def.flies
      ? 'Летим! Пробел — выше, отпусти — снижаемся.'
      : 'Поехали верхом! Бег быстрее, прыжок выше. R — слезть.',
    3.5,
  );
}

const place = new Vector3();

/** Ends what is no longer allowed, and seats the hero. Called once a frame, when he stands at his place. */
export function tickMount(dt: number): void {
  const def = mountDef();
  if (MOUNT.on && (!def || rideBarred())) MOUNT.on = false;
  if (FLIGHT.on && (MOUNT.on || !wornWings() || rideBarred())) FLIGHT.on = false;
  showToggle(pagePart('wingb'), wornWings() !== null, FLIGHT.on);
  showToggle(pagePart('mountb'), def !== null, MOUNT.on);
  heroAvatar.reach = null;
  if (!companionPet) return;

  const aim = Number(MOUNT.on);
  MOUNT.k += (aim - MOUNT.k) * Math.min(1, 7 * dt);
  if (Math.abs(aim - MOUNT.k) < 0.004) MOUNT.k = aim;
  const { mesh } = companionPet;
  mesh.scale.setScalar(FOLLOWER_SIZE + ((def?.scale ?? 1) - FOLLOWER_SIZE) * MOUNT.k);
  mesh.userData.inAir = MOUNT.on && !P.onGround;
  if (!def || MOUNT.k === 0) return;
  // Getting on and off takes a moment: neither of them jumps to the new place.
  seatHero(heroAvatar, mesh, def, P.pos, P.yaw, MOUNT.k);
  if (!MOUNT.on) return;
  const float = def.flies ? FLOAT + 0.06 * Math.sin(3 * worldClock) : 0;
  mesh.position.lerp(place.set(P.pos.x, P.pos.y + float, P.pos.z), MOUNT.k);
  mesh.rotation.y = P.yaw;
  mesh.visible = true;
  heroAvatar.reach = mesh.userData.grips ?? null;
}

/** A button that is offered only where there is something to ride on, and shines while it is on. */
function showToggle(button: HTMLElement, offered: boolean, on: boolean): void {
  const hidden = !offered || GFX === 0;
  if (button.hidden !== hidden) button.hidden = hidden;
  button.classList.toggle('on', on);
}
