import { dayClockText, isNight } from '../../../common/trail';
import { upsertLabel } from '../../farm/labels';
import { FARM_LAYOUT } from '../../farm/layout';

/** Where the portal to the trail stands, x and z. */
export const TRAIL_GATE = FARM_LAYOUT.gateAt!;

/** They stand in a row with it, and lead nowhere yet. */
export const LOCKED_GATES = [
  { x: 28, title: '🌴 Джунгли' },
  { x: 36, title: '🚀 Космос' },
  { x: 44, title: '🌋 Вулкан' },
] as const;

export function hangGateSigns(): void {
  const z = TRAIL_GATE[1];
  upsertLabel('title', '🥚 Вырасти питомца 🥚', '#FFFFFF', [40, 9, 62], 2);
  for (const { x, title } of LOCKED_GATES)
    upsertLabel(`locked${x}`, `🔒 ${title} · скоро`, '#C0C6D0', [x, 6.4, z]);
}

/** Over the portal stands how long the trail is still open, or shut. */
export function updateDayClock(): void {
  const [x, z] = TRAIL_GATE;
  const [text, color] = isNight()
    ? [`🌙 Ночь: трасса закрыта · утро через ${dayClockText()}`, '#9FB4FF']
    : [`🥚 Тропа стражей · ночь через ${dayClockText()}`, '#FFFFFF'];
  upsertLabel('gate0', text, color, [x, 9.7, z], 1.4);
}
