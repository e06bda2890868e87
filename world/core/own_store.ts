import { type OwnFeature, ownKey } from '../../common/own_store';
import { isRecord } from '../../common/records';
import { ME } from './me';

/** What this device keeps of the child for one feature. A page without a store forgets it. */
export function loadOwn(feature: OwnFeature): Record<string, unknown> {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(ownKey(feature, ME.name)) ?? '{}');
    return isRecord(stored) ? stored : {};
  } catch {
    return {};
  }
}

export function keepOwn(feature: OwnFeature, field: string, value: unknown): void {
  try {
    localStorage.setItem(ownKey(feature, ME.name), JSON.stringify({ ...loadOwn(feature), [field]: value }));
  } catch {}
}
