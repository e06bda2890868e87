import { Refusal } from '../rules/refusal';
import type { Company } from './line';

/** Connections at once. A whole school may sit behind one address. */
const MOST_OF_ADDRESS = 2000;

/** Gives the function that lets a page into its company, unless its address has too many there already. */
export function limitAddresses() {
  const connected = new Map<string, number>();
  return (address: string, enter: () => Company): Company => {
    const others = connected.get(address) ?? 0;
    if (others >= MOST_OF_ADDRESS)
      throw new Refusal(429, 'Отсюда играет слишком много детей. Попробуй позже');
    const { hear, leave } = enter();
    connected.set(address, others + 1);
    return {
      hear,
      leave() {
        const left = connected.get(address)! - 1;
        if (left > 0) connected.set(address, left);
        else connected.delete(address);
        leave();
      },
    };
  };
}
