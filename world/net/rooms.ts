import { orElse, text, whole } from '../../common/readers';
import { zoneFacts } from '../../common/zones';
import { heard, type PeerHandlers } from '../core/heard';
import { showMsg, showNext } from '../core/hud';
import { WNET } from '../core/net';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { ONLINE_BADGE, onlineCountSet, showBadge, WAY_TO_ROOM } from './badge';
import { queueOnArrival } from './team_queue';

const code = text(40);
const players = orElse(whole(0, 999), 1);

export const ROOM: PeerHandlers = {
  room: heard({ code, players, pub: orElse(Boolean, false) }, room => {
    if (room.pub) sharedWorldJoined(room.code, room.players);
    else privateRoomJoined(room.code, room.players);
  }),
  cnt: heard({ code, n: players }, ({ code: world, n }) => onlineCountSet(world, n)),
  err: heard({ msg: orElse(text(300), 'Не получилось войти'), gone: orElse(Boolean, false) }, news =>
    refused(news),
  ),
};

function refused({ msg, gone }: { msg: string; gone: boolean }): void {
  const isComingBack = WNET.rc > 0;
  // A full room may only wait for the end of this child's old connection, so the tries go on.
  if (isComingBack && !gone) return;
  WNET.stop = true;
  // Who was in the room hears that it is lost, not what is wrong with its code.
  if (isComingBack) return;
  WNET.refused = true;
  showMsg(msg, 6);
}

function sharedWorldJoined(world: string, count: number): void {
  onlineCountSet(world, count);
  queueOnArrival();
  showNext(
    zone === 'island'
      ? 'Ты на общем острове! Здесь все, кто сейчас в игре. Нажми 💬 (или T), чтобы сказать фразу.'
      : `${zoneFacts(zone).title}: здесь все, кто пришёл сюда с общего острова. Бегайте вместе! 💬 — сказать фразу.`,
    7,
  );
}

function privateRoomJoined(room: string, count: number): void {
  const isBack = ONLINE_BADGE.room === room;
  Object.assign(ONLINE_BADGE, { room, ic: '🔑', full: `Комната ${room}`, n: count || 1 });
  showBadge();
  postToParent({ t: 'roomCode', code: room });
  // A new connection must lead back to this room, not open another.
  const address = new URL(WNET.url);
  address.searchParams.set('room', room);
  address.searchParams.delete('game');
  WNET.url = address.href;
  if (WNET.host && !WNET.match && !isBack)
    showMsg(`Комната создана! Код: ${room}. Скажи его друзьям: ${WAY_TO_ROOM['🔑']} → «Войти по коду».`, 10);
}
