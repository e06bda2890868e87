import type { NurseryInfo, ShownPet } from '../../common/messages/pets';
import { linesLeft, NU_EGG, owns } from './arrivals';
import { nuD } from './days';
import { NU_FOOD } from './food';
import { chestReady, NU_TASKS, streakReward, taskProgress } from './goals';
import { NU_PREM } from './lines';
import { giftReady, growthLeft, lineOf, nuCared, nuIsPrem, nuPetDef, shownPets, stageName } from './pets';
import type { NurseryPet, NurseryRecord } from './record';

/** All that the meadow shows, as it stands now. `stars` are today's right first answers. */
export function nuInfo(nu: NurseryRecord, medals: number, stars: number, now: Date): NurseryInfo {
  const day = nuD(nu, now);
  const left = linesLeft(nu).length;
  return {
    medals: Math.trunc(medals),
    star: nu.star,
    streak: {
      n: nu.streak.n,
      reward: streakReward(nu),
      claimed: day.sclaim > 0,
      freeze: nu.streak.freeze,
    },
    tasks: NU_TASKS.map(task => {
      const { id, t, n, r } = task;
      return { id, t, n, r, p: taskProgress(task, day, stars), claimed: day.claimed.includes(id) };
    }),
    chest: { open: day.chest > 0, ready: chestReady(day) },
    egg: { price: NU_EGG, left, can: medals >= NU_EGG },
    prem: NU_PREM.map(({ id, ic, n, p, trait }) => ({
      id,
      ic,
      n,
      p,
      own: owns(nu, id),
      can: medals >= p,
      trait,
    })),
    foods: NU_FOOD.map(food => ({ ...food })),
    pets: shownPets(nu).map(pet => showPet(pet, now)),
  };
}

function showPet(pet: NurseryPet, now: Date): ShownPet {
  const { u, l, st, food = 60, joy = 60, fed, pl, xp, days } = pet;
  const { n, ic, col, trait, fem = false } = lineOf(pet);
  return {
    u,
    l,
    n,
    ic,
    col,
    st,
    fem,
    food,
    joy,
    fed,
    pl,
    xp,
    days,
    trait,
    stn: stageName(pet),
    prem: nuIsPrem(pet),
    cared: nuCared(pet),
    gift: giftReady(pet, now),
    def: nuPetDef(pet),
    next: nextStage(pet),
  };
}

function nextStage(pet: NurseryPet): string {
  const needs = growthLeft(pet);
  if (!needs) return '';
  const stage = pet.st === 0 ? 'подростка' : 'взрослого';
  return `до ${stage}: опыт ${Math.min(pet.xp, needs.xp)}/${needs.xp}, дней ${Math.min(pet.days, needs.days)}/${needs.days}`;
}
