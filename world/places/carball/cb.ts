import type { Online } from './online/record';
import { type Car, type Match, newMatch } from './state';

/** The one match of this page, or the one that it sees. `net` is there in an online match alone. */
export const CB: Match & { net: Online | null } = { ...newMatch(), net: null };

/** The car that the child at this page drives. */
export const ownCarOf = ({ cars }: Match): Car | undefined => cars.find(({ human }) => human);

export const myTeam = () => ownCarOf(CB)?.team ?? 0;
