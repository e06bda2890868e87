import { clamp } from '../../common/numbers';
import { S } from '../core/profile';
import { go, lazy } from '../core/router';
import { onlineObstacle, worldAvailable } from './availability';

const askHowToPlay = lazy(
  () => import('./mode_dialog'),
  (dialog, id: string) => dialog.gameModeDialog(id),
);

const openLaserMenu = lazy(
  () => import('./laser_menu'),
  (menu, _: undefined) => menu.laserMenu(),
);

/** Cards that lead somewhere of their own; every other game asks how to play. */
const ROUTES = new Map<string, (online: boolean) => void>([
  ['island', online => go('world', { zone: 'island', pub: online })],
  ['nursery', () => (worldAvailable() ? go('world', { zone: 'nursery' }) : go('nursery'))],
  ['laser', () => void openLaserMenu(undefined)],
  ['arena', () => go('world', { zone: 'train' })],
  ['farm', online => go('world', online ? { zone: 'egg1', pub: true } : { zone: 'farm' })],
  [
    'color',
    online => go('world', online ? { zone: 'color', pub: true } : { zone: 'color', auto: colourStart() }),
  ],
]);

/** The lobby of the colour floor starts at once, at the highest unlocked level of the first range. */
const colourStart = () => ({ lvl: clamp(S.color?.a || 1, 1, 5), n: 1 });

/** Opens a game of the home screen. */
export function openGame(id: string): void {
  const route = ROUTES.get(id);
  if (route) route(onlineObstacle() === null);
  else void askHowToPlay(id);
}
