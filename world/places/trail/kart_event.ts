import { clockText } from '../../../common/numbers';

/** Every half hour the gate to the races is open for a while. All devices go by their clocks. */
const KART_EVENT_PERIOD = 1_800_000;
const KART_EVENT_OPEN = 150_000;

export const kartEventNumber = (now = Date.now()): number => Math.floor(now / KART_EVENT_PERIOD) + 1;

/** Whether it is open, and for how long it stays so. */
export function kartPortalState(now = Date.now()): { isOpen: boolean; left: string } {
  const time = now % KART_EVENT_PERIOD;
  const isOpen = time < KART_EVENT_OPEN;
  const seconds = Math.ceil(((isOpen ? KART_EVENT_OPEN : KART_EVENT_PERIOD) - time) / 1000);
  return { isOpen, left: clockText(seconds) };
}
