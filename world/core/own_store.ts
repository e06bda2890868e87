import { isRecord } from '../../common/records';
import { ME } from './me';

/** Children of one device are told apart by their names. */
const key = (feature: string) => `lorvi-${feature}:${ME.name}`;

/** What this device keeps of the child for one feature. A page without a store forgets it. */
export function loadOwn(feature: string): Record<string, unknown> {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(key(feature)) ?? '{}');
    return isRecord(stored) ? stored : {};
  } catch {
    return {};
  }
}

export function keepOwn(feature: string, field: string, value: unknown): void {
  try {
    localStorage.setItem(key(feature), JSON.stringify({ ...loadOwn(feature), [field]: value }));
  } catch {}
}
