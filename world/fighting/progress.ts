import type { ArenaView } from '../../common/messages/sports';

/** What the main page told of the child's skills, wins and means. Only that page changes them. */
export const progress: ArenaView = {
  lv: [0, 0, 0, 0],
  medals: 0,
  pts: 0,
  wins: 0,
  losses: 0,
  rating: 0,
  bot: 1,
  name: 'Герой',
};

/** Fields that are missing in the news stay as they are. */
export function arApplyCfg(news: Partial<ArenaView> | null): void {
  Object.assign(progress, news);
}
