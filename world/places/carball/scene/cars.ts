import { scene } from '../../../core/graphics';
import { FLIP_TIME } from '../driving';
import { STEP } from '../match';
import { CAR_HEIGHT, type Car, type Match, shownAt } from '../state';
import { type CarModel, cbCarModel, removeCarModel } from './car_model';

const models = new Map<Car, CarModel>();

export const modelOf = (car: Car) => models.get(car);

/** Shows the cars where they are now; those of an earlier line-up go. */
export function syncCars(match: Match, dt: number): void {
  const { cars, ph } = match;
  for (const [car, model] of models) {
    if (cars.includes(car)) continue;
    removeCarModel(model);
    models.delete(car);
  }
  const share = match.rest / STEP;
  for (const car of cars) {
    const model = models.get(car) ?? addModel(car);
    // The garage shows the child's car alone.
    model.g.visible = ph !== 'lobby' || car.human;
    place(car, model, share);
    const ahead = car.vx * Math.sin(car.yaw) + car.vz * Math.cos(car.yaw);
    for (const wheel of model.wheels) wheel.rotation.x += ahead * dt * 1.6;
  }
}

function addModel(car: Car): CarModel {
  const model = cbCarModel(car);
  models.set(car, model);
  scene.add(model.g);
  return model;
}

function place(car: Car, { g, inner }: CarModel, share: number): void {
  const { x, y, z, yaw, pitch, roll } = shownAt(car, share);
  g.position.set(x, y - CAR_HEIGHT, z);
  g.rotation.y = yaw;
  const flipLeft = Math.min(FLIP_TIME, car.flipT + (1 - share) * STEP);
  const turned = car.flipT > 0 ? 1 - flipLeft / FLIP_TIME : 0;
  const flip = car.flipDir * turned * 2 * Math.PI;
  inner.rotation.x = -pitch + (car.flipAx === 0 ? flip : 0);
  inner.rotation.z = roll + (car.flipAx === 1 ? flip : 0);
}
