import type { WorldHandlers } from '../../common/messages/messages';
import type { PrepInfo } from '../../common/messages/minigames';
import { winsW } from '../../common/plural';
import { buy } from '../core/medals';
import { S } from '../core/profile';
import { go } from '../core/router';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { onlineObstacle } from './availability';
import { send } from './visit';

/** What a hero practises for the chase. */
const CSK_NAME = { run: 'Бег', jump: 'Прыжок', stealth: 'Скрытность' } as const;
type Skill = keyof typeof CSK_NAME;
const CSK_KEYS = Object.keys(CSK_NAME) as readonly Skill[];
const CSK_MAXL = 1000;

/** The skills of the profile, made when they are first asked for. */
function csk(): Record<Skill, number> {
  S.csk ??= { run: 0, jump: 0, stealth: 0 };
  return S.csk;
}

/** Medals from this level to the next. */
const cskCost = (level: number) => 300 + 100 * level;

function cskGen(): number {
  const { run, jump, stealth } = csk();
  return Math.floor((run + jump + stealth) / 3);
}

/** Online wins for a free level. */
const cskNeed = () => (cskGen() < 10 ? 5 : 10);

const winsLeft = () => Math.max(1, cskNeed() - ((S.cwins ?? 0) - (S.cwinsAt ?? 0)));

export function prepInfo(): PrepInfo {
  const { run, jump, stealth } = csk();
  return {
    lv: { run, jump, stealth },
    cost: { run: cskCost(run), jump: cskCost(jump), stealth: cskCost(stealth) },
    max: CSK_MAXL,
    medals: Math.trunc(S.carrots),
    wins: S.cwins ?? 0,
    gen: cskGen(),
    need: cskNeed(),
    left: winsLeft(),
  };
}

/** What the child wishes in the preparation room. */
export const IN_PREPARATION: Pick<WorldHandlers, 'prepBuy' | 'prepGo'> = {
  prepBuy({ k }) {
    const skill = CSK_KEYS.find(key => key === k);
    if (skill) buyLevel(skill);
  },
  prepGo({ next }) {
    if (next === 'online' && !onlineObstacle()) go('world', { pub: true, queue: 'chase' });
    else go('world', { zone: 'chase' });
    // Read on the page that comes: the room is left at once.
    toast('Удачи в погоне! 🏃');
  },
};

function buyLevel(skill: Skill): void {
  const level = csk()[skill];
  const price = cskCost(level);
  if (level >= CSK_MAXL) return toast('Этот навык уже на максимуме!');
  const reached = buy(price, `Не хватает медалей: нужно ${price}`, () => ++csk()[skill]);
  if (!reached) return;
  sWin();
  toast(`💪 ${CSK_NAME[skill]}: уровень ${reached}`);
  send({ t: 'prepState', prep: prepInfo() });
}

/** Counts an online win; some of them train the whole hero. The caller saves. */
export function chaseWinLevel(): void {
  S.cwins = (S.cwins ?? 0) + 1;
  if (S.cwins - (S.cwinsAt ?? 0) < cskNeed())
    return toast(`🏃 Победа онлайн! До нового уровня ещё ${winsW(winsLeft())}`);
  S.cwinsAt = S.cwins;
  const skills = csk();
  for (const key of CSK_KEYS) skills[key] = Math.min(CSK_MAXL, skills[key] + 1);
  toast('⭐ Новый уровень героя в Погоне! Бег, прыжок и скрытность +1');
  sWin();
}
