import { isChampion, petInc } from '../../common/goods/critters';
import type { BasePet } from '../../common/messages/island';
import type { ProfileState } from './profile';
import { BASE_PETS } from './record/world';

/**
 * Creatures that were given to a child while the island may be open. The island knows nothing of them and reports its
 * own list after every change; they join each report until a new page of the world has been told of them.
 */
const untold = new WeakMap<ProfileState, BasePet[]>();

/** One more creature for the child's base. */
export function giveBasePet(record: ProfileState, type: string): void {
  const gift = { type };
  untold.set(record, [...(untold.get(record) ?? []), gift]);
  record.pets = withRoomFor([gift], record.pets ?? []);
}

/** Stores the base as the island reports it. */
export function keepBasePets(record: ProfileState, reported: readonly BasePet[]): void {
  record.pets = withRoomFor(untold.get(record) ?? [], reported.slice(0, BASE_PETS));
}

/** What a new page of the world begins with. */
export function tellBasePets(record: ProfileState): readonly BasePet[] {
  untold.delete(record);
  return record.pets ?? [];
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
