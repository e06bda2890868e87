import { flyCarrot, replay } from './motion';
import { $ } from './page';
import { S, save } from './profile';
import { toast } from './toast';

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

/**
 * Every till: `give` hands the ware over, which is then paid, saved and shown in the counter. Null means that nothing
 * was bought and nothing paid, because there are too few medals (the child hears the refusal, if there is one) or
 * because `give` had nothing to give.
 */
export function buy<Ware>(price: number, refusal: string | null, give: () => Ware | null): Ware | null {
  if (S.carrots < price) {
    if (refusal) toast(refusal);
    return null;
  }
  const ware = give();
  if (ware === null) return null;
  S.carrots -= price;
  S.spent = (S.spent ?? 0) + price;
  save();
  showBalance();
  return ware;
}

/** A whole number with a blank between groups of three digits. */
export function fmtM(n: number): string {
  return String(Math.round(Number(n) || 0)).replace(/\B(?=(\d{3})+$)/g, ' ');
}
