import { type Reader, textOf } from '../readers';
import { isRecord } from '../records';

/**
 * How the main page ("game") and the 3D world in its frame ("world") speak. Tables name every message and its fields;
 * the types of senders and handlers on both pages follow from them. A field is read once, when its message arrives:
 * handlers get the named type, whatever was posted.
 */
export type Field<Arrives, Sent = Arrives> = ((value: unknown) => Arrives) & { sent: () => Sent };
export type FieldTable = Readonly<Record<string, Field<unknown, unknown>>>;
export type MessageTable = Readonly<Record<string, FieldTable>>;

type SentValue<F> = F extends Field<unknown, infer Sent> ? Sent : never;
type Optional<F extends FieldTable> = {
  [name in keyof F]: undefined extends SentValue<F[name]> ? name : never;
}[keyof F];
export type SentFields<F extends FieldTable> = {
  [name in Exclude<keyof F, Optional<F>>]: SentValue<F[name]>;
} & { [name in Optional<F>]?: SentValue<F[name]> };
export type Arrived<Table extends MessageTable, Type extends keyof Table> = { t: Type } & {
  [name in keyof Table[Type]]: ReturnType<Table[Type][name]>;
};
export type AnyPosted<Table extends MessageTable> = {
  [type in keyof Table]: { t: type } & SentFields<Table[type]>;
}[keyof Table];

const field = <Arrives, Sent = Arrives>(read: (value: unknown) => Arrives) => read as Field<Arrives, Sent>;

/** The fraction is dropped; what is no finite number counts as 0. Balances may pass the 32-bit range. */
export const whole = field(value => {
  const number = Math.trunc(Number(value ?? 0));
  return Number.isFinite(number) ? number + 0 : 0;
});
export const decimal = field(value => (Number.isFinite(Number(value)) ? Number(value) : 0));
export const flag = field<boolean, boolean | 0 | 1>(Boolean);
export const option = field<boolean, boolean | 0 | 1 | undefined>(Boolean);
export const text = field(textOf);
/** A text that may be left out; null then, and also when it is empty. */
export const textOrNone = field<string | null, string | number | null | undefined>(
  value => textOf(value) || null,
);
/** Null when it doesn't fit. The sender must name it. */
export const the = <T>(read: Reader<T>) => field<T | null, T | null>(value => read(value) ?? null);
/** The same for a field that may be left out. */
export const maybe = <T>(read: Reader<T>) =>
  field<T | null, T | null | undefined>(value => read(value) ?? null);
/** Empty when it doesn't fit. */
export const list = <T>(read: Reader<T[]>) => field<T[]>(value => read(value) ?? []);

/** What one feature says: to the main page, to the world, and what its new page is told at the start. */
export interface Conversation {
  toGame?: MessageTable;
  toWorld?: MessageTable;
  start?: FieldTable;
}

type Handlers = Readonly<Record<string, (message: never) => void>>;

/** Lets a message in only when the expected window sent it for the other side; strangers leave no trace. */
export function deliver(
  { data, source }: Pick<MessageEvent, 'data' | 'source'>,
  sender: unknown,
  from: 'game' | 'world',
  table: MessageTable,
  handlers: Handlers,
): void {
  if (!sender || source !== sender || !isRecord(data)) return;
  const type = data['t'];
  if (data['from'] !== from || typeof type !== 'string') return;
  if (!Object.hasOwn(table, type) || !Object.hasOwn(handlers, type)) return;
  const message: Record<string, unknown> = { t: type };
  for (const [name, read] of Object.entries(table[type] as FieldTable)) {
    message[name] = read(Object.hasOwn(data, name) ? data[name] : undefined);
  }
  (handlers[type] as (message: Record<string, unknown>) => void)(message);
}
