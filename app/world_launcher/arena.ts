/*
 * Keeps the child's arena record in the profile and answers what the 3D world reports about it:
 * training, the choice of a bot and the result of a fight. Whatever changes the record first gets
 * it from arEnsure, complete and already placed in the profile, and then alters it in place.
 * arInfo only reads and fills gaps in its answer with the same starting values. Medals are kept
 * outside the record and move through buy and pay.
 */
import { AR_MAX_LEVEL, AR_SKILLS, arCost, type Levels } from '../../common/goods/fighting_skills';
import type { WorldMessage } from '../../common/messages/messages';
import type { ArenaView } from '../../common/messages/sports';
import { clamp } from '../../common/numbers';
import { medalsW } from '../../common/plural';
import { buy } from '../core/medals';
import { type ProfileState, S, save } from '../core/profile';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { pubName } from '../core/world_look';
import { pay } from './rewards';
import { send } from './visit';

type ArenaRecord = Required<NonNullable<ProfileState['arena']>>;

interface Pay {
  medals: number;
  points: number;
  rating: number;
}

/** For a win, by the bot's level from 1 on. */
const BOT_PAY: readonly Pay[] = [
  { medals: 15, points: 1, rating: 4 },
  { medals: 25, points: 2, rating: 8 },
  { medals: 40, points: 3, rating: 12 },
  { medals: 60, points: 5, rating: 18 },
  { medals: 90, points: 8, rating: 26 },
  { medals: 150, points: 12, rating: 40 },
];
const ONLINE_WIN: Pay = { medals: 60, points: 5, rating: 20 };
const ONLINE_LOSS: Pay = { medals: 5, points: 0, rating: -10 };
const BOT_LOSS: Pay = { medals: 3, points: 0, rating: 0 };
const DRAW: Pay = { medals: 8, points: 0, rating: 0 };

/**
 * Keeps the level within the pay table: 0 becomes 1 and 9 becomes 6, so the lookup by level - 1
 * finds an entry.
 */
const botLevel = (n: number) => clamp(n, 1, BOT_PAY.length);

/** The child's record of the arena, made or completed where something is missing. */
function arEnsure(): ArenaRecord {
  const stored = S.arena;
  // Stored values win over the zeros. The skills are merged on their own, or a record with only
  // some of them would replace the whole set and leave the others undefined.
  const record = {
    pts: 0,
    wins: 0,
    losses: 0,
    rating: 0,
    bot: 1,
    ...stored,
    lv: { str: 0, agi: 0, sta: 0, hp: 0, ...stored?.lv },
  };
  S.arena = record;
  return record;
}

/** What the arena and the training hall are told. It leaves the profile as it is. */
export function arInfo(): ArenaView {
  const { lv, pts = 0, wins = 0, losses = 0, rating = 0, bot = 1 } = S.arena ?? {};
  return {
    lv: AR_SKILLS.map(({ key }) => lv?.[key] ?? 0) as Levels,
    medals: Math.trunc(S.carrots),
    pts,
    wins,
    losses,
    rating,
    bot,
    name: pubName() || 'Герой',
  };
}

/** Raises a skill, for upgrade points ("p") or medals. */
function arBuy(i: number, how: string, step: number): boolean {
  const arena = arEnsure();
  const key = AR_SKILLS[i]?.key;
  if (!key) return false;
  const level = arena.lv[key];
  if (level >= AR_MAX_LEVEL) return false;
  // Only levels that still fit are bought and paid for: at 995 of 1000, a step of 10 becomes 5.
  const levels = Math.min(step, AR_MAX_LEVEL - level);
  const raise = () => {
    arena.lv[key] = level + levels;
    return levels;
  };
  // Anything but "p" means medals, an empty string included.
  if (how !== 'p') {
    const price = arCost(level, levels);
    return buy(price, `Не хватает медалей: нужно ${price}`, raise) !== null;
  }
  // One point for each level, whatever the level; a refusal returns before anything is raised.
  if (!payPoints(arena, levels)) return false;
  raise();
  save();
  return true;
}

function payPoints(arena: ArenaRecord, price: number): boolean {
  const isEnough = arena.pts >= price;
  if (isEnough) arena.pts -= price;
  else toast(`Не хватает очков прокачки: нужно ${price}`);
  return isEnough;
}

export function train({ i, how, step }: WorldMessage<'arBuy'>): void {
  // A step of zero or less counts as 1, so that a purchase can neither lower a skill nor cost
  // nothing.
  if (arBuy(i, how, Math.max(1, step))) sWin();
  // Also when nothing was bought: the hall's menu waits for it.
  send({ t: 'arInfo', ar: arInfo() });
}

export function chooseBot({ n }: WorldMessage<'arBot'>): void {
  arEnsure().bot = botLevel(n);
  save();
}

/** Pays a fight. Points and rating go on when the day has no more medals. */
export function arResult({ win, online, lvl }: WorldMessage<'arResult'>): void {
  const arena = arEnsure();
  const isWin = win === 1;
  const isDraw = win === 0.5;
  const won = online ? ONLINE_WIN : BOT_PAY[botLevel(lvl) - 1]!;
  const lost = online ? ONLINE_LOSS : BOT_LOSS;
  const { medals: earned, points, rating } = isWin ? won : isDraw ? DRAW : lost;
  if (isWin) arena.wins++;
  else if (!isDraw) arena.losses++;
  arena.pts += points;
  // Only an online defeat takes rating away, and never below zero: 5 - 10 gives 0.
  arena.rating = Math.max(0, arena.rating + rating);

  // What is really paid can be less than earned once the day's limit is near; the toast tells the
  // paid sum and leaves out a zero.
  const medals = pay('arena', { n: earned });
  save();
  const title = isWin ? 'Победа!' : isDraw ? 'Ничья' : 'Поражение';
  toast(
    `⚔️ ${title}${medals > 0 ? ` +${medalsW(medals)}` : ''}${points > 0 ? ` · +${points} очк. прокачки` : ''}`,
  );
}
