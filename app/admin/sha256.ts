/** The browser's own one is missing on pages that don't come over HTTPS. Gives 64 hexadecimal digits. */
export function sha256(text: string): string {
  let state = START;
  const bytes = padded(new TextEncoder().encode(text));
  for (let at = 0; at < bytes.byteLength; at += 64) state = mix(state, new DataView(bytes.buffer, at, 64));
  // The words are signed, so each is made unsigned before it is written in hexadecimal, and short
  // ones are filled up: -1 gives ffffffff, 10 gives 0000000a.
  return state.map(word => (word >>> 0).toString(16).padStart(8, '0')).join('');
}

const PRIMES: number[] = [];
// Divides by the primes found so far. The list is empty for 2, so 2 gets in; 4 leaves no remainder
// with 2 and stays out.
for (let n = 2; PRIMES.length < 64; n++) if (PRIMES.every(prime => n % prime)) PRIMES.push(n);

/** The first 32 bits behind the point. */
const fraction = (n: number) => Math.floor((n % 1) * 2 ** 32) | 0;
const START: readonly number[] = PRIMES.slice(0, 8).map(prime => fraction(Math.sqrt(prime)));
const ROUNDS = PRIMES.map(prime => fraction(Math.cbrt(prime)));

/** The text, a one bit, zeros, and the text's length in bits: together whole blocks of 64 bytes. */
function padded(text: Uint8Array): Uint8Array<ArrayBuffer> {
  // The 9 are the mark byte and the eight bytes of length. A text of 55 bytes still fits one
  // block, one of 56 needs two.
  const bytes = new Uint8Array(Math.ceil((text.length + 9) / 64) * 64);
  bytes.set(text);
  bytes[text.length] = 0x80;
  new DataView(bytes.buffer).setBigUint64(bytes.length - 8, BigInt(text.length) * 8n);
  return bytes;
}

const turn = (word: number, by: number) => (word >>> by) | (word << (32 - by));

function mix(state: readonly number[], block: DataView): number[] {
  const words: number[] = [];
  let [a, b, c, d, e, f, g, h] = state as [number, number, number, number, number, number, number, number];
  for (const [i, round] of ROUNDS.entries()) {
    // The word must be in the list before words[i] is read below, and spread needs the 16 before
    // it.
    words.push(i < 16 ? block.getInt32(i * 4) : spread(words, i));
    const chosen = (e & f) ^ (~e & g);
    const most = (a & b) ^ (a & c) ^ (b & c);
    const first = (h + (turn(e, 6) ^ turn(e, 11) ^ turn(e, 25)) + chosen + round + words[i]!) | 0;
    const second = (turn(a, 2) ^ turn(a, 13) ^ turn(a, 22)) + most;
    // The right side is worked out in full before anything is assigned, so each letter takes its
    // neighbour's old value.
    [h, g, f, e, d, c, b, a] = [g, f, e, (d + first) | 0, c, b, a, (first + second) | 0];
  }
  return [a, b, c, d, e, f, g, h].map((word, i) => (word + state[i]!) | 0);
}

function spread(words: readonly number[], i: number): number {
  const [early, late] = [words[i - 15]!, words[i - 2]!];
  const s0 = turn(early, 7) ^ turn(early, 18) ^ (early >>> 3);
  const s1 = turn(late, 17) ^ turn(late, 19) ^ (late >>> 10);
  return (words[i - 16]! + s0 + words[i - 7]! + s1) | 0;
}
