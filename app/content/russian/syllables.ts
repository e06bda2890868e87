export const VOWELS_UP = 'АЕЁИОУЫЭЮЯ';
const VOW = VOWELS_UP.toLowerCase() + VOWELS_UP;

/** These close a syllable when another consonant follows: мор-ковь, чай-ник. */
const CLOSING = 'йрлмн';
const SIGNS = 'ьъ';

/** The syllables of a word without hyphens, as a first reader says them. */
export function syllables(word: string): string[] {
  const letters = [...word.toLowerCase()];
  const vowels = letters.flatMap((letter, i) => (VOW.includes(letter) ? [i] : []));
  const cuts = vowels.slice(1).map((next, i) => cutBetween(letters, vowels[i]!, next));
  const edges = [0, ...cuts, word.length];
  return edges.slice(1).map((end, i) => word.slice(edges[i], end));
}

/** Where the syllable of the vowel at `vowel` ends, before the vowel at `next`. */
function cutBetween(letters: string[], vowel: number, next: number): number {
  const between = next - vowel - 1;
  const following = letters[vowel + 1]!;
  let cut = vowel + 1;
  if (between === 1 ? following === 'й' : between > 1 && CLOSING.includes(following)) cut++;
  while (cut < next && SIGNS.includes(letters[cut]!)) cut++;
  return cut;
}
