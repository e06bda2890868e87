import { type ZoneId, zoneId } from '../../common/zones';

/** The query of the page's address. One visit of one zone is one page, so it never changes. */
export let urlParams = new URLSearchParams();
export let zone: ZoneId = 'island';

export function readPageParameters(query: string): void {
  urlParams = new URLSearchParams(query);
  zone = zoneId(urlParams.get('zone'));
}
