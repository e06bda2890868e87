/*
 * Connects the page to a campfire room and turns its frames into the state that the game is drawn
 * from. coopJoin opens the socket, shows a waiting card and introduces the child once the line is
 * up. From then on hear checks each frame and stores a good state in NET before drawing, because
 * the drawing reads it there: the first state builds the screen, later ones update it.
 */
import { html } from '../../common/html';
import { oneOf, recordOf, text } from '../../common/readers';
import { parseRecord } from '../../common/records';
import { app, fill } from '../core/page';
import { S } from '../core/profile';
import { go } from '../core/router';
import { toast } from '../core/toast';
import { NET, netClose, netOpen, netSend } from './connection';
import { coopUpdate, renderCoopGame } from './room';
import { readFireState } from './state';

const PATIENCE = 6000;

const readState = recordOf({ t: oneOf(['state']), s: readFireState });
const readRefusal = recordOf({ t: oneOf(['err']), msg: text(300) });

/** Enters a friend's campfire at a room's address; the label tells whose it is. */
export function coopJoin(address: string, label?: string): void {
  netClose();
  let socket: WebSocket;
  try {
    socket = new WebSocket(address);
  } catch {
    // An address that is no valid socket address makes the constructor throw; the former room has
    // been left by then.
    return toast('Не удалось подключиться');
  }
  netOpen(socket);
  // Events of a socket can come late, after the child has left or joined another room; this check
  // keeps them from touching the new one.
  const isCurrent = () => NET?.ws === socket;
  fill(
    app(),
    html`<section class="card middle" role="status">
      <h1>Подключаемся к «${label || 'игре'}»…</h1>
      <p>Если долго ничего не происходит, проверь, что оба компьютера в одной сети Wi-Fi.</p>
    </section>`,
  );
  socket.onopen = () => {
    const { name, hero, outfit, skin } = S;
    netSend({
      t: 'join',
      name: name || 'Гость',
      hero: hero ?? 'bunny',
      outfit: outfit ?? {},
      skin: skin ?? null,
    });
  };
  socket.onmessage = ({ data }) => {
    if (isCurrent()) hear(data);
  };
  socket.onclose = () => {
    if (!isCurrent()) return;
    netClose();
    toast('Связь с игрой потеряна');
    go('coop');
  };
  // Only a word to the child: the socket stays open, and a state that comes later still starts the
  // game.
  setTimeout(() => {
    if (isCurrent() && !NET?.state) toast('Игра не отвечает. Проверь адрес и Wi-Fi.');
  }, PATIENCE);
}

/** What comes is from a friend's computer; what doesn't fit changes nothing. */
function hear(frame: string): void {
  const record = parseRecord(frame);
  if (!record) return;
  const refusal = readRefusal(record);
  if (refusal) return toast(refusal.msg);
  const news = readState(record);
  if (!news || !NET) return;
  const isFirst = !NET.state;
  NET.state = news.s;
  if (isFirst) renderCoopGame();
  else coopUpdate();
}
