import { zone } from '../core/params';
import { newPeer, type Peer } from '../core/peer';
import { BOTS, dropFigure } from './figures';

/** How a game tells of a hero that no child plays. */
type Bot = Pick<Peer, 'id' | 'name' | 'hero' | 'yaw'> &
  Partial<Pick<Peer, 'nameColor' | 'prop'>> & { x: number; y: number; z: number };

/** Shows these bots and no others, like players. Called every frame. */
export function showBots(bots: readonly Bot[]): void {
  for (const [id, shown] of BOTS) {
    if (bots.some(bot => bot.id === id)) continue;
    dropFigure(shown);
    BOTS.delete(id);
  }
  for (const { x, y, z, ...bot } of bots) {
    let shown = BOTS.get(bot.id);
    if (!shown) {
      shown = { ...newPeer(bot.id), looks: bot.hero, greeted: true, zone, t: 1, shownYaw: bot.yaw };
      shown.pos.set(x, y, z);
      BOTS.set(bot.id, shown);
    }
    const { name, hero, yaw, nameColor = null, prop = null } = bot;
    Object.assign(shown, { name, hero, yaw, nameColor, prop });
    shown.tpos.set(x, y, z);
    // It is shown a little behind, also between two messages of the host.
    shown.mv = shown.pos.distanceTo(shown.tpos) > 0.1;
  }
}
