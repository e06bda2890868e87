/*
 * Carries out what the child wishes on the meadow. Each handler finds the pet by its id or makes a
 * purchase, leaves the rules to the nursery's own functions and replies through one shared
 * function, which sends the whole state with an event for the page to play. A meal takes longer:
 * its questions follow each other in the overlay by timer, and the number of right answers decides
 * whether the pet is fed.
 */
import { html } from '../../common/html';
import type { WorldHandlers, WorldMessage } from '../../common/messages/messages';
import type { NurseryEvent } from '../../common/messages/pets';
import { fill } from '../core/page';
import { topbar } from '../core/topbar';
import { MEAL, nuQ } from '../nursery/food';
import {
  buyEgg,
  buyRare,
  claimStreak,
  claimTask,
  feed,
  feedStar,
  isFull,
  missMeal,
  nurseryInfo,
  openChest,
  petOf,
  play,
  takeGift,
} from '../nursery/nursery';
import { MOST_FEEDS } from '../nursery/pets';
import { renderQ } from '../quiz/quiz';
import { clearQuestion, focusAnswers, useOverlay } from './question_overlay';
import { focusWorld, send } from './visit';

/** Between two questions of a meal, in ms. */
const PAUSE = 300;

/** The meadow hears how things stand after every wish, also a refused one: its open menu is drawn from the answer. */
function answer(ev: NurseryEvent = {}): void {
  topbar();
  send({ t: 'nuState', nu: nurseryInfo(), ev });
}

type NurseryMessage =
  `nu${'Feed' | 'Star' | 'Play' | 'Gift' | 'Claim' | 'Chest' | 'Egg' | 'Prem' | 'Streak'}`;

/** What the child wishes on the nursery's meadow. */
export const ON_MEADOW: Pick<WorldHandlers, NurseryMessage> = {
  nuFeed: nuWorldFeed,
  nuStar({ u }) {
    const pet = petOf(u);
    // Null stands for a star that wasn't given and is answered with an empty event. Any other
    // result reports the pet as fed, and a truthy one that it has evolved too.
    const grew = pet && pet.fed < MOST_FEEDS ? feedStar(pet) : null;
    answer(grew === null ? {} : { fed: u, evo: grew ? u : null });
  },
  nuPlay({ u }) {
    const pet = petOf(u);
    const played = pet && play(pet);
    answer(played ? { play: u, evo: played.up ? u : null } : {});
  },
  nuGift({ u }) {
    const pet = petOf(u);
    answer(pet && takeGift(pet) ? { gift: u } : {});
  },
  nuClaim({ id }) {
    claimTask(id);
    answer();
  },
  nuChest() {
    openChest();
    answer();
  },
  nuStreak() {
    claimStreak();
    answer();
  },
  nuEgg: () => answerNew(buyEgg()),
  nuPrem: ({ id }) => answerNew(buyRare(id)),
};

/**
 * It may stand below the table that uses it, as the handlers run only once the module has loaded.
 */
const answerNew = (pet: { u: string } | null) => answer(pet ? { hatch: pet.u } : {});

/** Three questions over the world, which goes on meanwhile. */
function nuWorldFeed({ u, f }: WorldMessage<'nuFeed'>): void {
  const hungry = petOf(u);
  if (!hungry || isFull(hungry)) return;
  const use = useOverlay();
  if (!use) return;
  let asked = 0;
  let right = 0;
  const next = () => {
    // The timer may fire after the overlay was closed or taken for another question. The meal then
    // ends without `serve`, so it isn't counted as missed either.
    if (!use.lasts()) return;
    if (asked === MEAL.questions) {
      clearQuestion();
      focusWorld();
      return serve(u, right >= MEAL.right);
    }
    fill(use.card, html`<h2 class="wq-count">🍽️ Задание ${asked + 1} из ${MEAL.questions}</h2><div></div>`);
    renderQ(use.card.lastElementChild as HTMLElement, nuQ(f), isRight => {
      asked++;
      if (isRight) right++;
      setTimeout(next, PAUSE);
    });
    focusAnswers(use.card);
  };
  next();
}

function serve(u: string, isEarned: boolean): void {
  // The pet is looked up anew, as time has passed since the first question. One that is gone
  // counts as a missed meal, just like too few right answers.
  const pet = isEarned ? petOf(u) : undefined;
  if (!pet) missMeal();
  const grew = pet ? feed(pet, false) : false;
  answer({ fed: pet ? u : null, evo: grew ? u : null });
}
