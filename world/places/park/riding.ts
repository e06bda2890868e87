import { heroAvatar } from '../../characters/own_hero';
import { companionPet } from '../../characters/riding/companion';
import { pagePart, setText, showMsg } from '../../core/hud';
import { setCam } from '../../core/orbit';
import { setRoundOn } from '../../core/panels';
import { P, placeAt } from '../../core/player';
import { PARK } from './park';
import { freeSeat, mustMoveOn } from './peers';
import { type ParkRide, placesOf } from './rides/ride';
import { PARK_RIDES } from './rides/table';
import { seatBody, seatPose } from './seat_pose';
import { parkReward, payToken } from './tokens';

/** Gets in. Whoever rides with friends has paid before and has its own place among the seats. */
export function rideStart(ride: ParkRide, { paid = false, idx = freeSeat(ride) } = {}): void {
  if (PARK.ride || (!paid && !payToken())) return;
  PARK.ride = { ride, idx: idx % placesOf(ride), t: 0, score: 0, mine: true, pose: seatPose(ride, idx) };
  ride.start?.(idx);
  showButtons(true);
  const advice = ride.id === 'bumper' ? 'Рули стрелками или джойстиком — толкай машинки!' : 'Держись крепче!';
  showMsg(`${PARK_RIDES[ride.id].label}! ${advice}`, 3);
  sitDown();
  const { whole, aside = 0, pitch } = ride.view;
  setCam(whole ? whole.side : P.yaw + Math.PI + aside, pitch);
}

/** On a ride nobody jumps or leaves for another world, and the way out of the park becomes that out of the ride. */
function showButtons(riding: boolean): void {
  document.body.classList.toggle('racing', riding);
  setRoundOn(riding);
  setText(pagePart('exitb'), riding ? 'Сойти' : 'Выйти');
}

/** After the rides have moved in this frame: the child goes with its seat. */
export function rideTick(dt: number): void {
  const trip = PARK.ride;
  if (!trip) return;
  const { ride } = trip;
  const { surprise, dur } = ride;
  const before = trip.t;
  trip.t += dt;
  if (mustMoveOn(trip)) {
    trip.idx = freeSeat(ride, trip.idx);
    if (trip.t < 1) ride.start?.(trip.idx);
  }
  sitDown();
  if (surprise && before < surprise.t && trip.t >= surprise.t) surprise.run();
  if (trip.t >= dur) rideEnd();
}

function sitDown(): void {
  const trip = PARK.ride!;
  trip.pose = seatPose(trip.ride, trip.idx);
  P.pos.copy(trip.pose.feet);
  P.yaw = trip.pose.yaw;
}

/** Called when the hero has been placed for this frame. Its companion waits at the entrance, out of sight. */
export function showRider(): void {
  if (!PARK.ride) return;
  seatBody(heroAvatar.g, PARK.ride.ride, PARK.ride.pose);
  if (companionPet) companionPet.mesh.visible = false;
}

/** At the end of the trip; or sooner, when the child wants to get out: then there is no reward. */
export function rideEnd(isWhole = true): void {
  const trip = PARK.ride;
  if (!trip) return;
  const { ride, score } = trip;
  const { label, medals } = PARK_RIDES[ride.id];
  const [x, z] = ride.at;
  PARK.ride = null;
  showButtons(false);
  heroAvatar.g.visible = true;
  heroAvatar.g.rotation.set(0, 0, 0);
  if (companionPet) companionPet.mesh.visible = true;
  placeAt({ x, y: 1.5, z: z - 1.5 });
  // Back to the ride, which lies behind its entrance.
  P.yaw = 0;
  setCam(Math.PI, 0.35);
  if (!isWhole) return showMsg('Остановка! Захочешь — прокатишься ещё.', 3);
  const result = { coaster: ` Колец: ${score} из 8.`, bumper: ` Столкновений: ${score}.` };
  showMsg(`${label} — было здорово!${result[ride.id as keyof typeof result] ?? ''}`, 3.5);
  parkReward(ride.id, medals, true, label);
}
