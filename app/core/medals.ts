import { flyCarrot, replay } from './motion';
import { $ } from './page';
import { S, save } from './profile';

/** Adds earned medals and saves. With a source on the screen, a medal flies from it to the counter. */
export function addCarrots(n: number, source?: HTMLElement | null): void {
  S.carrots += n;
  save();
  if (source && n > 0) flyCarrot(source, showBalance);
  else showBalance();
}

function showBalance(): void {
  const counter = $('#carrotN');
  if (!counter) return;
  counter.textContent = String(S.carrots);
  replay(counter.parentElement as HTMLElement, 'pop');
}

/** Takes medals from the balance. The caller checks that they are there, and saves. */
export function spendM(n: number): void {
  const price = Math.max(0, Number(n) || 0);
  S.carrots -= price;
  S.spent = (S.spent ?? 0) + price;
}

/** A whole number with a blank between groups of three digits. */
export function fmtM(n: number): string {
  return String(Math.round(Number(n) || 0)).replace(/\B(?=(\d{3})+$)/g, ' ');
}
