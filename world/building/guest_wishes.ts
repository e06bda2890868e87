import type { Wish } from '../../common/block_edits';
import { pieceIn } from '../../common/goods/furniture';
import type { PieceMove } from '../../common/messages/building';
import { showMsg } from '../core/hud';
import { isConnected, WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { movePieces, stockOf } from '../furniture/state';
import { ownerOf } from './host_edits';
import { onceKept } from './kept_first';
import { nextNumber } from './message_number';

/**
 * What this child has changed in friends' worlds and their pages have not answered yet, by number. The profile keeps it
 * too, and the next visit asks again.
 */
const wishes = new Map<number, Wish>();
/** Those that are still to be told, in their order. */
let untold: number[] = [];
/** So many a second: the server sends away who says too much, and the host answers each. */
const PACE = 30;

/** In a friend's room the friend's page decides what is built, and keeps it. */
export const isGuest = (): boolean => WNET.id !== '' && !WNET.host && !WNET.pub;

const present = () => [...WNET.peers.values()].find(({ host }) => host);
const isHostHere = () => isConnected() && present() !== undefined;
let lastHost = '';
/** The host's id; while it is away, that of the last one who was here. */
function hostOfRoom(): string {
  lastHost = present()?.id ?? lastHost;
  return lastHost;
}
/** By its address. The profile is copied and handed on, and the device's name is for the server alone. */
const roomHere = () => WNET.url.replace(/&dev=\w*/, '');
let knowsOfAbsence = false;

export function restoreWishes(saved: readonly Wish[]): void {
  for (const wish of saved) wishes.set(wish.n, wish);
}

/**
 * A guest builds, and what it changes is seen on its own page at once. Then:
 *
 * 1. The guest's profile keeps the wish (`wishes`). A piece of furniture that is set up leaves the stock with it.
 * 2. The wish is told to the room (`block`, with its number); furniture waits until the profile has it (`kept`).
 * 3. The host's page decides (`answerGuest`), its profile keeps the change (`hostEdits`), and all hear the answer (`built`).
 * 4. The guest's page drops the wish (`hostAnswered`). Only now does a piece that was taken away come into the stock, and
 *    one that was refused comes back.
 *
 * Without an answer the wish is told again, on later visits too: see `app/world_launcher/old_wishes.ts`.
 */
export function askHost({ k, v, w }: Pick<Wish, 'k' | 'v' | 'w'>): void {
  const n = nextNumber();
  const asked = isHostHere();
  wishes.set(n, { n, zone, k, v, w, host: hostOfRoom(), room: roomHere(), asked });
  if (!pieceIn(v) && !pieceIn(w)) {
    say(n);
    report();
  } else if (asked) report(movePieces(null, v), () => say(n));
  else report(movePieces(null, v));
  if (!asked && !knowsOfAbsence) tellOfAbsence();
  knowsOfAbsence = !asked;
}

function tellOfAbsence(): void {
  const text = isConnected()
    ? 'Хозяина комнаты сейчас нет. Постройки сохранятся, если он вернётся, а мебель не потеряется.'
    : 'Связи с друзьями сейчас нет. Они увидят твои постройки, когда ты снова будешь с ними, а мебель не потеряется.';
  showMsg(text, 5);
}

/** The host may have missed it, or its answer was lost. */
export function askHostAgain(): void {
  if (!isHostHere()) return;
  const open = [...wishes.values()].filter(isOfHere);
  if (open.length === 0) return;
  for (const wish of open) Object.assign(wish, { host: hostOfRoom(), asked: true });
  report([], () => {
    const goesOn = untold.length > 0;
    untold = open.map(({ n }) => n);
    if (!goesOn) tellSome();
  });
}

function say(n: number): void {
  if (untold.length > 0) untold.push(n);
  else tell(n);
}

function tellSome(): void {
  if (untold.length > PACE) setTimeout(tellSome, 1000);
  untold.splice(0, PACE).forEach(tell);
}

/** `ok`: a wish is granted; of one that was given up, that the piece is the host's all the same. */
export function hostAnswered(n: number, ok: boolean): void {
  const wish = wishes.get(n);
  if (wish?.off) endGivenUp(wish, ok);
  else if (wish) endWish(wish, ok);
}

function endWish({ n, v, w }: Wish, isGranted: boolean): void {
  wishes.delete(n);
  report(movePieces(isGranted ? w : v, null));
  if (!isGranted) showMsg(`Здесь уже построили другое.${pieceIn(v) ? ' Твоя вещь снова в запасе.' : ''}`, 3);
}

function endGivenUp({ n, v }: Wish, hostHasIt: boolean): void {
  // The child has set it up elsewhere meanwhile: it is owed.
  if (hostHasIt && stockOf(pieceIn(v)!) < 1) return;
  wishes.delete(n);
  report(hostHasIt ? movePieces(null, v) : []);
}

/** In the world where this page is. */
function isOfHere({ host: whose, room }: Wish): boolean {
  const here = hostOfRoom();
  return whose && here ? whose === here : room === roomHere();
}

/** What this zone looks like when the host grants all that is still open, in its order. */
export const askedEdits = (): [key: string, kind: string | null][] =>
  [...wishes.values()]
    .filter(wish => wish.zone === zone && !wish.off && isOfHere(wish))
    .map(({ k, v }) => [k, v]);

/** An answer is still to come, and shows what stands there. */
export const isAsked = (key: string): boolean => askedEdits().some(([k]) => k === key);

/** Guests take along only the furniture that they have set up themselves. */
export function isOthersPiece(key: string, kind: string | undefined): boolean {
  return isGuest() && !!pieceIn(kind) && !isAsked(key) && ownerOf(zone, key) !== WNET.id;
}

/** The profile gets the open wishes together with the furniture that has moved; `then` follows once it has them. */
function report(moves: PieceMove[] = [], then?: () => void): void {
  postToParent({ t: 'wishes', wishes: [...wishes.values()], moves, n: then && onceKept(then) });
}

function tell(n: number): void {
  const wish = wishes.get(n);
  if (!wish) return;
  const { k, v, w, off } = wish;
  wsSend({ t: 'block', id: WNET.id, zone: wish.zone, n, k, v, w, off });
}
