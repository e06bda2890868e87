import { ART_Q } from './rows/art';
import { BIO_Q } from './rows/bio';
import { CHEM_Q } from './rows/chem';
import { GEO_Q } from './rows/geo';
import { HIST_Q } from './rows/hist';
import { PHYS_Q } from './rows/phys';

/**
 * The classroom subjects that have no generator of their own. A row's place is its identity in stored questions:
 * change rows where they stand, add new ones at the end.
 */
export const BANKS = { chem: CHEM_Q, geo: GEO_Q, bio: BIO_Q, hist: HIST_Q, phys: PHYS_Q, art: ART_Q };
