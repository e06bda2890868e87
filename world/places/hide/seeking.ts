/*
 * Offers the seeker something to do: report a hider within reach, or else answer a question to
 * light beams over those farther off. Both ways use hidersWithin, which turns the ids still hidden
 * into places sorted by distance. The torch rests after each answer, and tickTorch has to run for
 * that rest and the beams to end; resetTorch clears both.
 */
import { showMsg } from '../../core/hud';
import { isBeside } from '../../core/near';
import { WNET } from '../../core/net';
import { zone } from '../../core/params';
import { P } from '../../core/player';
import { askQuestion } from '../../core/questions';
import type { Target } from '../../core/target';
import type { Point } from '../../core/world_record';
import { sparkBurst } from '../../drawing/sparks';
import { game } from './game';
import { standAt } from './maps';
import { hidersLeft } from './rules';
import { removeBeams, showBeams, tickBeams } from './torch';

const REACH = 1.8;
/** How far the torch finds somebody, and seconds until it can be asked again. */
const TORCH_REACH = 16;
/**
 * The message in lightTorch spells out these 12 seconds, so change both together.
 */
const TORCH_REST = 12;

/**
 * Seconds; it keeps falling below zero, and only whether it is above zero matters.
 */
let torchRest = 0;

export function resetTorch(): void {
  torchRest = 0;
  removeBeams();
}

export function tickTorch(dt: number): void {
  torchRest -= dt;
  tickBeams(dt);
}

/** Where somebody hides; null for a child who has left. */
function hiderPos(id: string): Point | null {
  // Bots have no peer, so their place comes from the state. The own child is not looked up among
  // the peers either.
  const bot = game.state.bots.find(one => one.id === id);
  if (bot) return standAt([bot.x, bot.z]);
  if (id === game.me.id) return P.pos;
  const peer = WNET.peers.get(id);
  return peer?.zone === zone ? peer.pos : null;
}

/** Those still to be found whom the own child could walk to, nearest first. */
function hidersWithin(reach: number, height: number): { who: string; at: Point }[] {
  const distance = ({ at }: { at: Point }) => Math.hypot(at.x - P.pos.x, at.z - P.pos.z);
  return hidersLeft(game.state)
    .flatMap(who => {
      // The empty list makes flatMap drop a hider who has no place or is out of reach.
      const at = hiderPos(who);
      return at && isBeside(at, reach, height) ? { who, at } : [];
    })
    .sort((a, b) => distance(a) - distance(b));
}

export function seekerTarget(): Target | null {
  if (!game.isOn || game.state.sub !== 'seek') return null;
  // Comes before the torch's rest is checked, so a find is possible while the torch rests.
  const [nearest] = hidersWithin(REACH, 2);
  if (nearest) {
    const { who, at } = nearest;
    return { kind: 'mg', text: `[E] Нашёл! ${game.state.score[who]?.name ?? ''}`, act: () => find(who, at) };
  }
  if (torchRest > 0) return null;
  const text = '[E] 🔦 Фонарик-подсказка — реши задание';
  return { kind: 'mg', text, act: () => askQuestion('mg', 0, lightTorch) };
}

function find(who: string, { x, y, z }: Point): void {
  // Only sends the report; the list of found ids changes in act of the rules. Sparks and message
  // do not wait for that.
  game.send({ a: 'found', who });
  sparkBurst({ x, y: y + 1, z }, '#FFC93C');
  showMsg('Нашёл! 🎉', 2);
}

function lightTorch(isRight: boolean): void {
  // Set before the answer is looked at, so a wrong one costs the same wait.
  torchRest = TORCH_REST;
  if (!isRight) return showMsg('Фонарик мигнул и погас… Через 12 секунд можно ещё раз.', 3);
  // Measured from where the child stands when the answer comes, not when the question was asked.
  // Unlike a find, it sets no limit on height.
  const near = hidersWithin(TORCH_REACH, Number.POSITIVE_INFINITY);
  showBeams(near.map(({ at }) => at));
  showMsg(
    near.length > 0
      ? `🔦 Смотри — жёлтые лучи там, где прячутся (${near.length})!`
      : '🔦 Рядом никого… Поищи в других комнатах.',
    3.5,
  );
}
