import { type Fields, type ReadFields, recordOf, textLike } from '../../common/readers';
import { isRecord } from '../../common/records';
import { Refusal } from '../rules/refusal';

export interface Route {
  /** Reads a body; JSON when nothing else is said. */
  read?(body: Buffer): Promise<unknown>;
  /** Bytes of a body. */
  longest: number;
  ownerOnly: boolean;
  answer(given: unknown, address: string): unknown;
}
/** By method and path. */
export type Routes = readonly (readonly [string, Route])[];

export const KB = 1024;

export const device = textLike(/^[a-z0-9]{16,40}$/);
export const key = textLike(/^[a-z0-9]{16,40}:[\w-]{1,64}$/);

/**
 * What `answer` gets has passed the readers of `fields`; `address` tells limits who asks. It gives what the reply holds
 * besides its `ok`, if anything, or the whole reply as a Buffer.
 */
export function route<F extends Fields>(
  fields: F,
  answer: (asked: ReadFields<F>, address: string) => unknown,
  longest = 4 * KB,
): Route {
  return { longest, ownerOnly: false, answer: (given, address) => answer(readAll(fields, given), address) };
}

export const ownerRoute: typeof route = (...parts) => ({ ...route(...parts), ownerOnly: true });

function readAll<F extends Fields>(fields: F, given: unknown): ReadFields<F> {
  const read = recordOf(fields)(given);
  if (read) return read;
  const wrong = Object.entries(fields).find(([name, reads]) => !recordOf({ [name]: reads })(given))?.[0];
  throw new Refusal(400, isRecord(given) ? `Поле «${wrong}» заполнено неверно` : 'Запрос не читается');
}
