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
/** Those that are still to be told, in their order. */
let untold: number[] = [];
/** So many a second: the server sends away who says too much, and the host answers each. */
const PACE = 30;

/** In a friend's room the friend's page decides what is built, and keeps it. */
export const isGuest = (): boolean => WNET.id !== '' && !WNET.host && !WNET.pub;

const isHostHere = () => WNET.ws !== null && [...WNET.peers.values()].some(({ host }) => host);
let knowsOfAbsence = false;

/** A piece that is set up leaves the stock once the host has taken it. */
export function askHost(wish: Wish): void {
  const n = nextNumber();
  wishes.set(n, wish);
  setAside(wish.v, 1);
  if (untold.length > 0) untold.push(n);
  else tell(n);
  tellMoves();
  if (!isHostHere() && !knowsOfAbsence)
    showMsg('Хозяина комнаты сейчас нет. Постройки сохранятся, если он вернётся, а мебель не потеряется.', 5);
  knowsOfAbsence = !isHostHere();
}

/** The host may have missed it, or its answer was lost. */
export function askHostAgain(): void {
  const goesOn = untold.length > 0;
  untold = [...wishes.keys()];
  if (!goesOn) tellSome();
}

function tellSome(): void {
  if (untold.length > PACE) setTimeout(tellSome, 1000);
  untold.splice(0, PACE).forEach(tell);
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

function tell(n: number): void {
  const wish = wishes.get(n);
  if (wish) wsSend({ t: 'block', id: WNET.id, zone, n, ...wish });
}
