import { isChampion, petInc } from '../../common/goods/critters';
import type { BasePet } from '../../common/messages/island';
import type { ProfileState } from './profile';
import { BASE_PETS } from './record/world';

/**
 * What the open island knows. It reports its own list after every change; what was given to the child meanwhile, perhaps
 * in another window, joins each report until a new page of the world has been told of it.
 */
const known = new WeakMap<ProfileState, readonly BasePet[]>();

/** One more creature for the child's base. */
export function giveBasePet(record: ProfileState, type: string): void {
  record.pets = withRoomFor([{ type }], record.pets ?? []);
}

/** Stores the base as the island reports it. */
export function keepBasePets(record: ProfileState, reported: readonly BasePet[]): void {
  const pets = reported.slice(0, BASE_PETS);
  record.pets = withRoomFor(beyond(known.get(record) ?? record.pets, record.pets), pets);
  known.set(record, pets);
}

/** What a new page of the world begins with. */
export function tellBasePets(record: ProfileState): readonly BasePet[] {
  const pets = record.pets ?? [];
  known.set(record, pets);
  return pets;
}

/** The creatures that the first list doesn't have, or not so often. */
function beyond(first: readonly BasePet[] = [], second: readonly BasePet[] = []): BasePet[] {
  const left = first.map(({ type }) => type);
  return second.filter(({ type }) => {
    const at = left.indexOf(type);
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}

/** In a full base the creature that earns least gives way to a gift, a champion last of all. */
function withRoomFor(gifts: readonly BasePet[], pets: readonly BasePet[]): BasePet[] {
  const worth = ({ type }: BasePet) => (isChampion(type) ? Number.POSITIVE_INFINITY : petInc(type));
  const staying = [...pets];
  while (staying.length > 0 && staying.length + gifts.length > BASE_PETS) {
    const least = Math.min(...staying.map(worth));
    staying.splice(
      staying.findIndex(pet => worth(pet) === least),
      1,
    );
  }
  return [...staying, ...gifts].slice(-BASE_PETS);
}
