/*
 * Turns the latest pet record into rows of the shared list menu. A live menu leaves its redraw
 * function in NUR.reopen, and nurseryApply calls that after each new record while a nursery menu
 * is showing. Choosing a row changes no state of the pets here: it posts a message to the parent
 * page, and the result becomes visible with the next record. The list of foods is drawn once
 * instead and clears NUR.reopen.
 */
import { type HtmlValue, html } from '../../../common/html';
import type { NurseryInfo, ShownPet } from '../../../common/messages/pets';
import { closeMenu, type MenuRow, openMenu } from '../../core/list_menu';
import { postToParent } from '../../core/parent';
import { NUR } from './nursery';

/**
 * Meals and games are counted apart, and each count stops at this number for the day.
 */
const MOST = 3;

/** Opens a menu that is drawn anew after every answer of the main page. */
function openLive(
  draw: (info: NurseryInfo) => readonly [title: string, rows: readonly MenuRow[]] | null,
): void {
  // NUR.info is read at each call and not captured, so a redraw shows the newest record instead of
  // the one the menu was opened with.
  NUR.reopen = () => {
    const menu = NUR.info && draw(NUR.info);
    // A null comes from a missing record or from draw itself, as when the pet is no longer in the
    // list; the menu then closes instead of showing old rows.
    if (menu) openMenu(...menu, 'nur');
    else closeMenu();
  };
  // Another menu of the meadow begins at its top.
  closeMenu();
  NUR.reopen();
}

/** A row to read, not to choose. */
const told = (ic: string, n: HtmlValue, sub: string): MenuRow => ({ ic, n, sub, off: true, go() {} });

/** Ten blocks and the number: "███████░░░ 70%". */
function careBar(value: number): string {
  // Rounds to the nearest ten: 74 gives 7 full blocks, 75 gives 8. The value has to stay within 0
  // to 100, because repeat throws on a negative count, as 10 - 11 would be for 110.
  const full = Math.round(value / 10);
  return `${'█'.repeat(full)}${'░'.repeat(10 - full)} ${value}%`;
}

/** Never broken into two lines. */
const whole = (text: string) => html`<span style="white-space: nowrap">${text}</span>`;

/**
 * Keeps the id and not the pet, and looks it up at each draw, so a pet that has grown shows its
 * new stage under the same open menu.
 */
export function nurseryPetMenu(u: string): void {
  openLive(({ pets, star }) => {
    const pet = pets.find(each => each.u === u);
    return pet ? [`${pet.ic} ${pet.n} · ${pet.stn}`, careRows(pet, star)] : null;
  });
}

function careRows(pet: ShownPet, star: number): MenuRow[] {
  const { u, food, joy, next, cared, trait, fed, pl, gift } = pet;
  const isFull = fed >= MOST;
  const today = cared ? 'сегодня забота засчитана ✅' : 'покорми и поиграй, чтобы засчитался день';
  return [
    told(
      '📊',
      html`${whole(`🍎 ${careBar(food)}`)}   ${whole(`💛 ${careBar(joy)}`)}`,
      `${next && `Рост: ${next} · `}${today}`,
    ),
    told('📖', trait, 'Особый талант питомца'),
    {
      ic: '🍽️',
      n: 'Покормить (решить 3 задания)',
      sub: isFull ? 'Сыт на сегодня' : `Накормлено сегодня: ${fed} из ${MOST}`,
      off: isFull,
      // Leads to a second menu and posts nothing yet, since the message for a meal also needs the
      // id of a food.
      go: () => nurseryFoodMenu(u),
    },
    {
      ic: '✨',
      n: `Звёздный корм ×${star}`,
      sub: 'Накормить сразу, без заданий',
      off: star <= 0 || isFull,
      go: () => postToParent({ t: 'nuStar', u }),
    },
    {
      ic: '🎾',
      n: 'Поиграть',
      sub: `Осталось игр сегодня: ${Math.max(0, MOST - pl)}`,
      off: pl >= MOST,
      go: () => postToParent({ t: 'nuPlay', u }),
    },
    {
      ic: '🎁',
      n: 'Забрать подарок',
      sub: gift ? 'Готов! Питомец приготовил сюрприз' : 'Нужно сегодня покормить и поиграть',
      off: !gift,
      go: () => postToParent({ t: 'nuGift', u }),
    },
  ];
}

/** It is gone once a food is chosen: the answer after the meal opens nothing. */
function nurseryFoodMenu(u: string): void {
  // Without this, a record that arrives while the foods are on show would draw the care menu over
  // them.
  NUR.reopen = null;
  const foods = (NUR.info?.foods ?? []).map(
    ({ id, ic, n, sub }): MenuRow => ({
      ic,
      n,
      sub: `${sub} · 3 задания, хватит двух верных`,
      go() {
        closeMenu();
        postToParent({ t: 'nuFeed', u, f: id });
      },
    }),
  );
  closeMenu();
  // Going back runs nurseryPetMenu, which sets NUR.reopen again, so the care menu follows new
  // records once more.
  openMenu('Чем покормим?', [...foods, { ic: '⬅️', n: 'Назад', go: () => nurseryPetMenu(u) }], 'nur');
}

export function nurseryTaskBoard(): void {
  openLive(({ tasks, chest }) => {
    // With p 2 and n 3 a task reads (2/3) and can't be chosen; at 3 of 3 it offers its reward. A
    // claimed task is asked for first, because it has reached its goal as well.
    const rows = tasks.map(({ id, t, n, p, r, claimed }): MenuRow => {
      const isDone = p >= n;
      return {
        ic: claimed ? '✅' : isDone ? '🎁' : '⬜',
        n: `${t} (${p}/${n})`,
        sub: claimed ? 'Награда получена' : `${isDone ? 'Забрать' : 'Награда'} ${r} 🏅`,
        off: claimed || !isDone,
        go: () => postToParent({ t: 'nuClaim', id }),
      };
    });
    // An open chest is asked for before a ready one, so a chest that is both reads as opened.
    const sub = chest.open
      ? 'Открыт! 🎉'
      : chest.ready
        ? 'Готов — открыть (+100 🏅 и 2 звёздных корма)'
        : 'Откроется, когда заберёшь все 5 наград';
    const last = {
      ic: '🎁',
      n: 'Сундук дня',
      sub,
      off: !chest.ready,
      go: () => postToParent({ t: 'nuChest' }),
    };
    return ['📋 Доска заданий на сегодня', [...rows, last]];
  });
}

/**
 * Prices are shown but not compared with the medals here: egg.can and the can of each rare pet
 * come with the record and decide whether a row may be chosen.
 */
export function nurseryEggMenu(): void {
  openLive(({ medals, egg, prem }) => [
    `🥚 Яйца и редкие питомцы · у тебя ${medals} 🏅`,
    [
      {
        ic: '🥚',
        n: `Волшебное яйцо — ${egg.price} 🏅`,
        sub: egg.left ? `Вылупится новый питомец (осталось найти: ${egg.left})` : 'Все питомцы собраны!',
        off: !egg.left || !egg.can,
        go: () => postToParent({ t: 'nuEgg' }),
      },
      ...prem.map(
        ({ id, ic, n, p, own, can, trait }): MenuRow => ({
          ic,
          n: `${n} — ${p.toLocaleString('ru-RU')} 🏅`,
          sub: own ? 'Уже у тебя ✅' : trait,
          off: own || !can,
          go: () => postToParent({ t: 'nuPrem', id }),
        }),
      ),
    ],
  ]);
}

/**
 * Shows the state of the streak as the record gives it. Once the reward is claimed its row stays
 * in sight but is turned off.
 */
export function nurseryStreakMenu(): void {
  openLive(({ streak: { n, reward, claimed, freeze } }) => [
    `🔥 Серия: ${n} дн.`,
    [
      {
        ic: '🎁',
        n: claimed ? 'Награда дня получена' : `Забрать награду дня: ${reward} 🏅`,
        sub: 'Каждый день растёт: 20, 30, 50, 80, 120, 200 и 500 медалей',
        off: claimed,
        go: () => postToParent({ t: 'nuStreak' }),
      },
      told(
        '❄️',
        `Заморозка серии: ${freeze ? 'есть' : 'использована'}`,
        'Раз в неделю один пропущенный день прощается',
      ),
    ],
  ]);
}
