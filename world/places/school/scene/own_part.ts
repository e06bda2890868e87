import { leaveHeroOut } from '../../../characters/own_hero';
import { showMsg } from '../../../core/hud';
import { orbitPitch, orbitYaw, setCam, turnOrbit } from '../../../core/orbit';
import { P, placeAt } from '../../../core/player';
import { sfx } from '../../../core/sfx';
import { leaveZip } from '../../../minigames/zipline';
import { game, ownPlayer } from '../game';
import { SCHOOL } from '../layout';
import type { SchoolPlayer } from '../state';
import { closeSafePad } from './code_pad';
import { skipLog } from './news';
import { isSneaking, SC } from './own_view';

/** What the page has seen of the own player; null before it has seen any of this round. */
let seen: Pick<SchoolPlayer, 'tp' | 'hid'> | null = null;
let hasCheered = false;

export const hasPlayed = (): boolean => seen !== null;

const FLOOR_TOP = 0.5;
/** Before the school, on the grass. */
const OUTSIDE = -1.6;
/** How steeply the camera looks down from a hiding place. */
const LOOKOUT = 1;
/** Faster than this is heard, in metres a second; what is faster still is no run but a leap by the stairs. */
const LOUD = 3.6;
const LEAP = 40;
/** Seconds between two reports that say nothing new. */
const REPORT_EVERY = 1.5;

export function forgetOwnPart(): void {
  seen = null;
  hasCheered = false;
  pitchOutside = null;
  Object.assign(SC, { ballCd: 0, sneak: false });
}

/** Takes the hero where the round has put the own player. */
export function followOwnPart(dt: number): void {
  const own = game.isOn ? ownPlayer() : undefined;
  const isHiding = own !== undefined && own.hid >= 0;
  leaveHeroOut(isHiding);
  if (own) noticeChange(own);
  if (!hasCheered && ownPlayer()?.esc) {
    hasCheered = true;
    // The wall over the door would hide its face.
    placeAt({ ...P.pos, z: OUTSIDE });
    if (own) {
      showMsg('Ты на свободе! 🎉 Жди друзей…', 4);
      skipLog();
    }
  }
  tiltCamera(isHiding, dt);
  reportNoise(own, isHiding, dt);
}

/** How the child looked around before it hid. */
let pitchOutside: number | null = null;

function tiltCamera(isHiding: boolean, dt: number): void {
  if (isHiding) {
    pitchOutside ??= orbitPitch;
    turnOrbit(0, (LOOKOUT - orbitPitch) * Math.min(1, dt * 4));
  } else if (pitchOutside !== null) {
    setCam(orbitYaw, pitchOutside);
    pitchOutside = null;
  }
}

function noticeChange({ tp, hid }: SchoolPlayer): void {
  const before = seen ?? { tp, hid: -1 };
  seen = { tp, hid };
  if (tp > before.tp) {
    closeSafePad();
    goToStart();
    sfx('portal');
  } else if (hid !== before.hid) {
    if (hid >= 0) enter(hid);
    else leave(before.hid);
  }
}

function goToStart(): void {
  leaveZip();
  placeAt();
  setCam(0, orbitPitch);
  P.yaw = Math.PI;
}

function enter(i: number): void {
  const { x, z } = SCHOOL.lockers[i]!;
  placeAt({ x, y: FLOOR_TOP, z });
  sfx('place');
  showMsg('Тсс… ты в шкафчике. Директор не видит тебя 🤫', 2.5);
}

function leave(i: number): void {
  const { x, z, nx, nz } = SCHOOL.lockers[i]!;
  placeAt({ x: x + 1.3 * nx, y: FLOOR_TOP, z: z + 1.3 * nz });
}

const last = { x: 0, z: 0 };
const told = { noisy: false, sneaks: false, ago: REPORT_EVERY };

/** Others judge by the reports how loud the own child is. */
function reportNoise(own: SchoolPlayer | undefined, isHiding: boolean, dt: number): void {
  const speed = Math.hypot(P.pos.x - last.x, P.pos.z - last.z) / Math.max(dt, 0.001);
  last.x = P.pos.x;
  last.z = P.pos.z;
  SC.noisy = own !== undefined && !isHiding && speed > LOUD && speed < LEAP;
  if (!own) return;
  const sneaks = isSneaking();
  told.ago += dt;
  if (SC.noisy === told.noisy && sneaks === told.sneaks && told.ago < REPORT_EVERY) return;
  Object.assign(told, { noisy: SC.noisy, sneaks, ago: 0 });
  game.send({ a: 'nz', v: SC.noisy, sn: sneaks });
}
