import { Vector3 } from 'three';
import { html } from '../../common/html';
import { listOf, orElse, orNull, type Read, recordOf, text, whole } from '../../common/readers';
import { ZONE_IDS, type ZoneId, zoneFacts } from '../../common/zones';
import { heard, type PeerHandlers } from '../core/heard';
import { fill, onTap, pagePart, showMsg } from '../core/hud';
import { isNearOnMap } from '../core/near';
import { isConnected, WNET, wsSend } from '../core/net';
import { urlParams, zone } from '../core/params';
import { place } from '../core/place';
import { P, placeAt } from '../core/player';
import { travel } from '../core/travel';
import { W } from '../core/world_record';

/** Whoever goes there from a shared world waits for a team first. The colour floor gathers its own, as `color:3`. */
const gathersTeam = (game: ZoneId) => {
  const { team, levels } = zoneFacts(game);
  return team !== undefined && levels === undefined;
};

const readQueue = recordOf({
  g: text(16),
  n: whole(0, 99),
  max: whole(0, 99),
  min: whole(0, 99),
  /** Seconds to the start. */
  left: orElse(orNull(whole(0, 999)), null),
  names: orElse(listOf(text(16), 30), []),
});

export const QUEUE = {
  /** What the child waits for. */
  g: null as string | null,
  /** The last spot on the ground away from all portals. */
  safe: new Vector3(),
  /** The game that the page was opened for has been asked for. */
  auto: false,
  /** Starts the game with bots when nobody comes. */
  fb: 0,
  last: null as Read<typeof readQueue> | null,
};

/** What the child waits for no longer: a team that is found for it only now goes without the child. */
let dropped: string | null = null;

const NO_CONNECTION = 'Нет связи с общим залом — играем с ботами! 🤖';

const gameZone = (g: string) => g.split(':')[0] as ZoneId;
const isColor = (g: string) => g.startsWith('color:');
const title = (g: string) => zoneFacts(gameZone(g)).title;

/** Remembers where to put a child who has run into the portal of a queue. Called once a frame. */
export function keepSafeSpot(): void {
  if (WNET.pub && P.onGround && !W.portals.some(({ pos }) => isNearOnMap(pos.x, pos.z, 2.6)))
    QUEUE.safe.copy(P.pos);
}

/** In the shared world the portals of such games lead into their queue. True when this one does. */
export function queueAtPortal(game: ZoneId): boolean {
  if (!WNET.pub || !gathersTeam(game)) return false;
  pubQueue(game);
  return true;
}

export function pubQueue(g: string): void {
  if (g !== QUEUE.g) {
    QUEUE.g = g;
    askForTeam(g);
    const meanwhile = zone === 'island' ? 'можно гулять по острову' : 'можно потренироваться';
    showMsg(`Собираем команду: ${title(g)}. Пока ждёшь — ${meanwhile}!`, 4);
  } else if (!isConnected()) tellOfWait();
  if (QUEUE.safe.lengthSq() > 0) placeAt(QUEUE.safe);
}

function askForTeam(g: string): void {
  QUEUE.last = null;
  wsSend({ t: 'q', g });
  fallBackAfter(isColor(g) ? 9000 : 30_000);
}

/** The page tries to come back to the shared world. */
export const tellOfWait = () => showMsg('Связь с общим островом прервалась. Подключаемся снова…', 4);

/** The connection is lost. The child waits on: for the next one, or for the bots. */
export function interruptQueue(): void {
  QUEUE.last = null;
  pagePart('qbox').hidden = true;
}

function fallBackAfter(delay: number): void {
  clearTimeout(QUEUE.fb);
  QUEUE.fb = window.setTimeout(queueFallback, delay, QUEUE.g);
}

/** Nobody came: the game starts with bots. While a team gathers, it may take its time. */
function queueFallback(g: string): void {
  if (QUEUE.g !== g) return;
  const { last } = QUEUE;
  if (last && last.n >= last.min) return fallBackAfter(isColor(g) ? 5000 : 10_000);
  playAlone(g, isConnected() ? 'Соперников пока нет — играем с ботами! 🤖' : NO_CONNECTION);
}

function playAlone(g: string, say?: string): void {
  leaveQueue();
  if (isColor(g)) colorSoloStart(Number(g.split(':')[1]));
  else travel({ zone: gameZone(g), say });
}

function leaveQueue(): void {
  wsSend({ t: 'unq' });
  forgetQueue();
}

function forgetQueue(): void {
  dropped = QUEUE.g;
  QUEUE.g = null;
  clearTimeout(QUEUE.fb);
  pagePart('qbox').hidden = true;
}

/** The colour floor with bots. */
function colorSoloStart(level: number): void {
  travel({ zone: 'color', auto: { lvl: Math.trunc(level) || 1, n: 1 } });
}

/** The colour floor's lobby calls this in the shared world: others may join for a moment. */
export function colorHallQueue(level: number): void {
  if (isConnected()) pubQueue(`color:${level}`);
  else colorSoloStart(level);
}

export const QUEUE_NEWS: PeerHandlers = {
  qs(message) {
    const news = readQueue(message);
    if (news) queueBoxShow(news);
  },
  match: heard(
    {
      g: text(16),
      code: text(16),
      host: orElse(Boolean, false),
      n: whole(0, 99),
      lvl: orElse(whole(0, 99), 0),
    },
    ({ g, ...team }) => {
      const game = ZONE_IDS.find(id => id === gameZone(g));
      if (!game || (QUEUE.g ? g !== QUEUE.g : g === dropped)) return;
      forgetQueue();
      showMsg(`Команда собрана! Переносимся: ${title(g)}…`, 4);
      travel({ zone: game, match: team });
    },
  ),
};

function queueBoxShow(news: Read<typeof readQueue>): void {
  const box = pagePart('qbox');
  const { g, n, max, min, left, names } = news;
  box.hidden = g !== QUEUE.g;
  if (box.hidden) return;
  QUEUE.last = news;
  fill(
    box,
    html`
    <p class="qh">${isColor(g) ? `🎨 ПОДБОР ИГРОКОВ ${n}/${max}` : `🎯 ${title(g)} — сбор героев: ${n} из ${max}`}</p>
    <p class="qs">${howLong(g, n, min, left)}</p>
    <p class="qn">${names.join(' · ')}</p>
    <div class="qb">
      <button type="button">Выйти из сбора</button>
      <button type="button">Играть одному</button>
    </div>`,
  );
  const [leave, alone] = box.querySelectorAll('button');
  onTap(leave!, leaveQueue);
  onTap(alone!, () => playAlone(g));
}

function howLong(g: string, n: number, min: number, left: number | null): string {
  if (n < min)
    return isColor(g)
      ? 'Ищем других героев… если никого нет — поиграешь с ботами.'
      : `Ждём ещё ${min - n} — игра начнётся, когда соберётся минимум ${min}.`;
  if (left === null) return 'Скоро старт!';
  return isColor(g)
    ? `Игра начнётся через ${left} с — недостающих заменят боты!`
    : `Старт через ${left} с — можно успеть позвать друзей!`;
}

/** The game that the page was opened for, if it is one with a team. */
const wanted = () => ZONE_IDS.find(game => game === urlParams.get('q') && gathersTeam(game));

/** The shared world has answered. It doesn't know what the child has waited for before. */
export function queueOnArrival(): void {
  if (QUEUE.g) return askForTeam(QUEUE.g);
  const g = wanted();
  if (!g || QUEUE.auto) return;
  QUEUE.auto = true;
  setTimeout(() => WNET.stop || pubQueue(g), 900);
}

/** The shared world has let nobody in, and the game that the page was opened for is about to start with bots. */
export const awaitsBots = () => wanted() !== undefined && !QUEUE.auto;

/** Called when the page begins to connect: if the shared world doesn't answer, there will be no team. */
export function startQueueCheck(): void {
  const g = wanted();
  if (!g) return;
  setTimeout(() => {
    if (QUEUE.auto || QUEUE.g) return;
    travel({ zone: gameZone(g), say: NO_CONNECTION });
  }, 10_000);
}

const MATCH_START = { t0: 0, go: false };
/** Milliseconds that a matched team waits for the last of it. */
const LATEST_START = 25_000;

/** The visit begins as one of a matched team of so many; 0 for any other. */
export function awaitTeam(size: number): void {
  WNET.match = size;
  MATCH_START.t0 = performance.now();
  if (size === 0) return;
  const heroes = size < 5 ? 'героя' : 'героев';
  const next = zoneFacts(zone).getReady ?? 'Игра начнётся сама, как только все придут.';
  setTimeout(() => showMsg(`Команда собрана: ${size} ${heroes}! ${next}`, 6), 60);
}

/** The team's host starts the game once. Called every frame. */
export function matchAutoStart(): void {
  if (!WNET.match || !WNET.host || MATCH_START.go || !WNET.ws || !place.startRound) return;
  const others = [...WNET.peers.values()].filter(peer => peer.zone === zone).length;
  if (1 + others < WNET.match && performance.now() - MATCH_START.t0 <= LATEST_START) return;
  MATCH_START.go = true;
  setTimeout(() => place.startRound?.(), 1500);
}
