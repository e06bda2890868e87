import { OWN_FEATURES, ownKey } from '../../common/own_store';
import { parseRecord } from '../../common/records';
import { pubName } from './world_look';

/**
 * Changes the name that others see. What the world keeps under it comes along; under the old one it stays, as a brother
 * or sister may have the same.
 */
export function rename(change: () => void): void {
  const before = pubName();
  change();
  const after = pubName();
  if (after === before) return;
  for (const feature of OWN_FEATURES) {
    const stored = (name: string) => parseRecord(localStorage.getItem(ownKey(feature, name)) ?? '');
    try {
      const known = stored(before);
      if (known) localStorage.setItem(ownKey(feature, after), JSON.stringify({ ...stored(after), ...known }));
    } catch {
      // The child is greeted anew.
    }
  }
}
