import { html, type Markup } from '../../../../common/html';
import { clockText } from '../../../../common/numbers';
import { pl } from '../../../../common/plural';
import { P } from '../../../core/player';
import type { ResultRow } from '../../../minigames/game';
import { game, ownPlayer } from '../game';
import { SCHOOL, schoolAreaName, schoolFloorOf } from '../layout';
import { SCHOOL_LEVELS, schoolLevel, schoolTimeCap } from '../levels';
import { type Director, MOST_PLAYERS, type Safe, type SchoolPlayer } from '../state';
import { isSneaking, SC } from './own_view';

const DIRECTOR: Record<Director['st'], readonly [icon: string, word: string]> = {
  patrol: ['😴', 'ходит'],
  alert: ['❓', 'слышит шум'],
  chase: ['❗', 'ПОГОНЯ'],
  search: ['🔎', 'ищет'],
};

function ownState(own: SchoolPlayer | undefined): readonly [icon: string, text: string] {
  // A fourth friend has no turn in the next game either.
  if (!own) return ['👀', game.state.n === MOST_PLAYERS ? 'играют трое' : 'ты в следующей игре'];
  if (own.esc) return ['🎉', 'ты на свободе'];
  if (own.hid >= 0) return ['🚪', 'в шкафчике'];
  return isSneaking() ? ['🤫', 'крадёшься'] : ['👟', 'бежишь (шумно)'];
}

/** The room with a safe around the hero. */
function roomHere(): { name: string; safe: Safe } | undefined {
  const { x, z } = P.pos;
  const room = SCHOOL.rooms.find(({ x0, x1, z0, z1 }) => x >= x0 && x <= x1 && z >= z0 && z <= z1);
  const safe = room && game.state.safes[room.id];
  return safe && { name: room.name, safe };
}

const digits = ({ clue }: Safe, between: string) => clue.map(digit => digit ?? '?').join(between);

function wide(): Markup {
  const { state } = game;
  const { n, nk, need, guards, tn, dir, caught, open, el, pl: team } = state;
  const room = roomHere();
  const [icon, text] = ownState(ownPlayer());
  const [mood, word] = DIRECTOR[dir.st];
  const isElsewhere = dir.g !== schoolFloorOf(P.pos.z);
  const out = Object.values(team).filter(({ esc }) => esc).length;
  return html`📍 ${schoolAreaName(P.pos.z)} · 🔑 <b>${nk}/${need}</b>${
    room && html` · 🔐 «${room.name}»: <b>${digits(room.safe, ' ')}</b>${room.safe.open && ' ✓'}`
  } · ${icon} ${text}${
    guards.length > 0 && ` · 🛡️ охранников: ${guards.length}${guards.some(isChasing) ? ' ❗' : ''}`
  }${schoolLevel(state).traps && ` · 🍌 ${tn}${tn > 0 ? ' (G)' : ''}`} · директор: ${mood} ${word}${
    isElsewhere && ' (на другом этаже)'
  }${n > 1 && ` 👥${n} (выбрались: ${out})`} · поймали: ${caught} · ⏱ ${clockText(timeLeft(el))}${
    open && html` · 🚪 <b>ВЫХОД ОТКРЫТ!</b>`
  }${SC.ballCd <= 0 && ' · ⚽ F'}`;
}

function compact(): Markup {
  const { state } = game;
  const { n, nk, need, guards, tn, dir, open, el } = state;
  const room = roomHere();
  const own = ownPlayer();
  const isElsewhere = dir.g !== schoolFloorOf(P.pos.z);
  return html`📍${schoolAreaName(P.pos.z)} 🔑<b>${nk}/${need}</b>${
    room && html` 🔐<b>${digits(room.safe, '')}</b>`
  } ${own ? ownState(own)[0] : ownState(own).join(' ')} 🎩${DIRECTOR[dir.st][0]}${isElsewhere && '↕'}${
    guards.some(isChasing) && ' 🛡️❗'
  }${schoolLevel(state).traps && ` 🍌${tn}`}${n > 1 && ` 👥${n}`} ⏱${clockText(timeLeft(el))}${open && ' 🚪ВЫХОД!'}`;
}

const isChasing = ({ st }: { st: string }) => st === 'chase';

const timeLeft = (elapsed: number) => Math.max(0, Math.ceil(schoolTimeCap(game.state) - elapsed));

/** A small window shows the school, not its news twice. */
export const hasRoom = (): boolean => innerHeight > 540 && innerWidth >= 1100;

/** What the child sees of its round all the time, and who is missing. */
export function schoolHud(): Markup {
  if (!game.isOn) return html`🏫 побег из школы`;
  const absent = Object.values(game.state.pl).filter(({ lft, out }) => lft !== null && !out);
  return html`${hasRoom() ? wide() : compact()}${absent.map(
    ({ name, lft }) => ` · ⏳ ${name} вернётся? ${Math.ceil(lft!)} с`,
  )}`;
}

const times = (n: number) => `${n} ${pl(n, 'раз', 'раза', 'раз')}`;

export function schoolResults(): ResultRow[] {
  const { won, nk, need, lvl, caught, stars, el, n, pl: team } = game.state;
  const players = Object.entries(team).map(
    ([id, { name, esc, caught: own }]): ResultRow => [
      `👤 ${name}`,
      esc ? '🚪 выбрался(лась)' : 'не успел(а)',
      `поймали: ${own}`,
      id,
    ],
  );
  return [
    [won ? '🏃 Побег удался!' : '🔔 Не успели', `🔑 ${nk}/${need}`, ''],
    ['Уровень', `${lvl} · ${schoolLevel(game.state).name}`, ''],
    ['Директор поймал', times(caught), ''],
    ['Звёзды', won ? '⭐'.repeat(stars) : '—', ''],
    ['Время', clockText(el), ''],
    ...(n > 1 ? players : []),
  ];
}

/** Whoever decides for the room chooses how it goes on. */
export function nextRounds(): { label: string; go(): void }[] {
  if (!game.decides) return [];
  const { won, lvl } = game.state;
  const play = (level: number) => () => {
    game.send({ a: 'lvl', lvl: level });
    game.send({ a: 'start' });
  };
  const next = won && SCHOOL_LEVELS[lvl];
  return [
    ...(next ? [{ label: `▶ Уровень ${lvl + 1}: ${next.name}`, go: play(lvl + 1) }] : []),
    { label: `🔁 Остаться на уровне ${lvl}`, go: play(lvl) },
  ];
}
