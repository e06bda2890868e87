/*
 * Creates the round of the camp game and gives its rules two views of the world: which columns are
 * blocked and where torches are held.
 */
import { solid } from '../../core/blocks';
import { WNET } from '../../core/net';
import { zone } from '../../core/params';
import { P } from '../../core/player';
import { CAMP_WIRE, Round } from '../../net/round';
import { GEAR } from '../../tools/gear';
import { GROUND } from './layout';
import { campRules } from './rules';

/** The game that all at the fire share. */
export const camp = new Round(
  campRules({
    // GROUND is 1.5 and rounds to 2, the layer just above the floor.
    isTaken: (x, z) => solid.hasAt(x, Math.round(GROUND), z),
    torches() {
      const peers = [...WNET.peers.values()].filter(peer => peer.zone === zone && peer.tool === 'torch');
      return [...(GEAR.cur === 'torch' ? [P] : []), ...peers].map(({ pos }) => pos);
    },
  }),
  CAMP_WIRE,
);

/** Logs on the own back. */
export const carried = (): number => camp.state.carry[camp.me.id] ?? 0;
