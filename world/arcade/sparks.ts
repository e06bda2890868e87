/*
 * Keeps short bursts of sparks and words in one list shared by the whole module, and draws them
 * over the game. `addBurst` adds to it, and `drawBursts` ages, draws and drops them, so it should
 * run once a frame with the time passed.
 */
import { disc, write } from './pen';

const LIFE = 0.6;
const SPARKS = 12;
const GRAVITY = 240;

interface Burst {
  x: number;
  y: number;
  color: string;
  word: string;
  age: number;
}

let bursts: Burst[] = [];

export function clearBursts(): void {
  bursts = [];
}

export function addBurst(x: number, y: number, color: string, word = ''): void {
  bursts.push({ x, y, color, word, age: 0 });
}

/** Over the game: sparks fly apart, and the word rises. */
export function drawBursts(g: CanvasRenderingContext2D, dt: number): void {
  bursts = bursts.filter(burst => burst.age < LIFE);
  for (const burst of bursts) {
    burst.age += dt;
    const { x, y, color, word, age } = burst;
    // A burst can pass its lifetime within this frame, after the filter let it through, so the
    // value is kept from going below 0.
    const left = Math.max(0, 1 - age / LIFE);
    g.globalAlpha = left;
    for (let i = 0; i < SPARKS; i++) {
      const angle = (i / SPARKS) * 2 * Math.PI;
      const speed = 60 + 30 * (i % 3);
      const fall = 0.5 * GRAVITY * age * age;
      disc(
        g,
        color,
        x + Math.cos(angle) * speed * age,
        y + Math.sin(angle) * speed * age + fall,
        1 + 3 * left,
      );
    }
    if (word) write(g, word, x, Math.max(24, y - 12) - 30 * age, 20, '#FFFFFF', { edged: true });
  }
  // The canvas keeps its alpha, so without this whatever is drawn next would be faded too.
  g.globalAlpha = 1;
}
