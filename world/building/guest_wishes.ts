import type { PieceMove } from '../../common/messages/building';
import { showMsg } from '../core/hud';
import { WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { exchangePieces, pieceIn, pieceMoves, setAside } from '../furniture/state';
import { ownerOf } from './host_edits';
import { nextNumber } from './message_number';

/** A cell's change from `w` to `v`. */
interface Wish {
  k: string;
  v: string | null;
  w: string | null;
}

/** What this child has changed in a friend's world and the friend's page has not answered yet, by number. */
const wishes = new Map<number, Wish>();

/** In a friend's room the friend's page decides what is built, and keeps it. */
export const isGuest = (): boolean => WNET.id !== '' && !WNET.host && !WNET.pub;

const isHostHere = () => WNET.ws !== null && [...WNET.peers.values()].some(({ host }) => host);
let knowsOfAbsence = false;

/** A piece that is set up leaves the stock once the host has taken it. */
export function askHost(wish: Wish): void {
  const n = nextNumber();
  wishes.set(n, wish);
  setAside(wish.v, 1);
  tell(n, wish);
  tellMoves();
  if (!isHostHere() && !knowsOfAbsence)
    showMsg('Хозяина комнаты сейчас нет. Без него постройки не сохранятся, а мебель вернётся в запас.', 5);
  knowsOfAbsence = !isHostHere();
}

/** The host may have missed it, or its answer was lost. */
export function askHostAgain(): void {
  for (const [n, wish] of wishes) tell(n, wish);
}

export function hostAnswered(n: number, ok: boolean): void {
  const wish = wishes.get(n);
  if (!wish) return;
  wishes.delete(n);
  setAside(wish.v, -1);
  tellMoves();
  if (ok) exchangePieces(wish.w, wish.v);
  else showMsg(`Здесь уже построили другое.${pieceIn(wish.v) ? ' Твоя вещь снова в запасе.' : ''}`, 3);
}

/** An answer is still to come, and shows what stands there. */
export const isAsked = (key: string): boolean => [...wishes.values()].some(({ k }) => k === key);

/** Guests take along only the furniture that they have set up themselves. */
export function isOthersPiece(key: string, kind: string | undefined): boolean {
  return isGuest() && !!pieceIn(kind) && !isAsked(key) && ownerOf(zone, key) !== WNET.id;
}

let told: PieceMove[] = [];

/** Should this page go before the host's answer comes, the main page moves the pieces. A host who is away takes none. */
export function tellMoves(): void {
  const moves = isHostHere() ? [...wishes.values()].flatMap(({ w, v }) => pieceMoves(w, v)) : [];
  if (moves.length === 0 && told.length === 0) return;
  told = moves;
  postToParent({ t: 'furnMoves', moves });
}

function tell(n: number, wish: Wish): void {
  wsSend({ t: 'block', id: WNET.id, zone, n, ...wish });
}
