import { ZONE_IDS, type ZoneId, zoneFacts } from '../../common/zones';
import { pubAllowed } from './availability';

type HomeGame = readonly [id: ZoneId, icon: string, title: string, badge: string, colour: string];

/** The games of the 3D world in the order of the home screen. */
export function homeGames(): HomeGame[] {
  return ZONE_IDS.flatMap(id => {
    const { icon, title, colour = '#FFFFFF', card } = zoneFacts(id);
    if (!card) return [];
    const badge = id === 'island' && pubAllowed() ? '🌍 Онлайн' : card.badge;
    return [[id, icon, title, badge, card.colour ?? colour] as const];
  });
}
