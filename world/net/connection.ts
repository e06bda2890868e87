import type { GameMessage } from '../../common/messages/messages';
import { parseRecord } from '../../common/records';
import { zoneFacts } from '../../common/zones';
import { setHostEdits } from '../building/host_edits';
import { forgetNext, pagePart, showMsg } from '../core/hud';
import { WNET } from '../core/net';
import { zone } from '../core/params';
import { place } from '../core/place';
import { travel } from '../core/travel';
import { type AfterClose, afterClose } from './after_close';
import { ONLINE_BADGE, showBadge } from './badge';
import { hear } from './hears';
import { doubtPeers, sendHello } from './presence';
import { clearPeers, enterSharedWorld } from './shared_world';
import { awaitsBots, awaitTeam, startQueueCheck, tellOfWait } from './team_queue';

/** The colour floor starts by itself, with bots. */
let startsAlone = false;

/** Connects the visit to others, as the main page has chosen; without an address the child plays alone. */
export function netStart({ net, auto }: Pick<GameMessage<'init'>, 'net' | 'auto'>): void {
  startsAlone = auto !== null;
  startQueueCheck();
  if (!net?.url) return;
  if (net.pub) enterSharedWorld();
  if (net.lan) {
    Object.assign(ONLINE_BADGE, { room: net.lan, ic: '📶', full: `Wi-Fi ${net.lan}` });
    showBadge();
  }
  WNET.id = net.id;
  WNET.host = net.host;
  awaitTeam(net.match ?? 0);
  setHostEdits(net.hostEdits, net.guests);
  netConnect(net.url);
}

function netConnect(url: string, mayGo = () => true): void {
  let socket: WebSocket;
  try {
    socket = new WebSocket(url);
  } catch {
    return;
  }
  WNET.ws = socket;
  WNET.url = url;
  // The child may have begun to play alone while the line was being made.
  socket.onopen = () => (mayGo() ? netOnOpen() : socket.close());
  socket.onclose = () => netOnClose(socket);
  socket.onmessage = ({ data }) => receive(data);
}

function netOnOpen(): void {
  WNET.everOpen = true;
  sendHello(true);
  place.introduce?.();
  showBadge();
}

function receive(data: unknown): void {
  const message = parseRecord(String(data));
  if (!message) return;
  // Whoever is answered is in the room again: that a connection opens says nothing.
  if (WNET.rc > 0 && message.t !== 'err') {
    WNET.rc = 0;
    doubtPeers();
    showMsg('Связь восстановлена — ты снова в игре! 🎉', 3);
  }
  hear(message);
}

/** The server may have said why it ends the connection. */
const afterReading = (next: () => void) => setTimeout(next, WNET.refused ? 6000 : 0);

const AFTER_CLOSE: Readonly<Record<AfterClose, () => void>> = {
  playColorAlone() {
    WNET.stop = true;
    // Without a connection its lobby starts a game with bots.
    place.startRound?.();
  },
  playIslandAlone() {
    WNET.stop = true;
    clearPeers();
    // Who came for a game gets it with bots in a moment.
    if (!awaitsBots()) afterReading(() => travel({ zone: 'island', alone: true, refused: WNET.refused }));
  },
  comeBackToAll() {
    clearPeers();
    forgetNext();
    tellOfWait();
    connectAgain(5000);
  },
  comeBackToFriends() {
    WNET.rc++;
    showMsg(`Связь прервалась. Пробуем вернуться в игру к друзьям… (попытка ${WNET.rc} из 6)`, 3);
    connectAgain(1500);
  },
  lookForFriends() {
    if (WNET.rc++ === 0) tellOfLoss();
    // A guest who plays alone meanwhile would bring its round to the others, or lose it to theirs.
    connectAgain(5000, () => WNET.host || !isPlaying());
  },
  lost() {
    WNET.rc = 0;
    afterReading(tellOfLoss);
  },
};

/** A match without rounds of its own ends with the line. */
const tellOfLoss = () => {
  const goesOn = WNET.match === 0 || place.startRound;
  showMsg(`Связь с друзьями потеряна.${goesOn ? ' Можно играть дальше одному.' : ''}`, 4);
};

/** Matches have no lobby to come back to. */
const isPlaying = () => place.isPlaying?.() ?? zoneFacts(zone).team !== undefined;

function netOnClose(socket: WebSocket): void {
  pagePart('online').hidden = true;
  if (WNET.ws !== socket) return;
  WNET.ws = null;
  const next = afterClose({ ...WNET, zone, auto: startsAlone, isPlaying: isPlaying() });
  if (next) AFTER_CLOSE[next]();
  else clearPeers();
}

function connectAgain(delay: number, mayGo = () => true): void {
  // Whoever has just ended its own round reads the results first.
  const isFree = mayGo();
  setTimeout(() => {
    if (WNET.ws || WNET.stop) return;
    if (isFree && mayGo()) netConnect(WNET.url, mayGo);
    else connectAgain(delay, mayGo);
  }, delay);
}
