/*
 * Lets the child make dishes from what the backpack holds. The menu lists every recipe and marks
 * those that lack ingredients; a quick one is cooked as soon as it is chosen, the others after a
 * right answer. Ingredients are taken only in the cooking itself, so a wrong answer costs nothing.
 */
import { showMsg } from '../core/hud';
import { closeMenu, openMenu } from '../core/list_menu';
import { askQuestion } from '../core/questions';
import { W } from '../core/world_record';
import { sparkBurst } from '../drawing/sparks';
import { FOODS, type FoodId, type Pieces, RECIPES, type Recipe } from './foods';
import { invAdd, invTake } from './panel';
import { C3, hasIngredients } from './record';

const list = (need: Pieces) =>
  Object.entries(need)
    .map(([food, count]) => `${FOODS[food as FoodId].icon}×${count}`)
    .join(' + ');

/** What can be cooked with what the child carries. */
export function kitchenMenu(): void {
  const rows = RECIPES.map(recipe => {
    const { icon, n, eat } = FOODS[recipe.food];
    return {
      ic: icon,
      n: `${n} (+${eat})`,
      sub: `${list(recipe.need)} · ${recipe.quick ? 'быстро' : 'реши задание'}`,
      off: !hasIngredients(recipe.need),
      go: () => choose(recipe),
    };
  });
  openMenu(`🍳 Кухня · сытость ${Math.round(C3.hunger)}%`, rows, 'kitchen');
}

function choose(recipe: Recipe): void {
  if (recipe.quick) {
    cookRecipe(recipe);
    // Builds the rows anew, since the pieces just used may have put other recipes out of reach.
    return kitchenMenu();
  }
  closeMenu();
  askQuestion('cook', 1, right => {
    if (right) cookRecipe(recipe);
    else showMsg('Подгорело… Продукты целы — попробуй ещё раз!', 2.5);
  });
}

function cookRecipe({ food, need }: Recipe): void {
  // The menu may be older than the backpack.
  if (!hasIngredients(need)) return;
  invTake(need);
  invAdd(food, 1);
  const { icon, n } = FOODS[food];
  showMsg(`Готово: ${icon} ${n}! Нажми на него внизу, чтобы съесть.`, 3);
  // The sparks fly above the kitchen itself, so a world that has none goes without them.
  if (W.kitchen) sparkBurst({ ...W.kitchen, y: W.kitchen.y + 1.5 }, '#FFC93C');
}
