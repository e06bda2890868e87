import { html, type Markup } from '../../common/html';
import { API } from '../core/host';
import { ignoreSecondTap } from '../core/motion';
import { app, el, focusHeading } from '../core/page';
import { cloudCardHTML } from '../services/cloud_card';
import { licencesCard, phoneCard, systemCard, tipsCard } from './about_game';
import { childCard } from './child_card';
import { fileCopyCard, hostCopiesCard, playerCard } from './copies_cards';
import { graphicsCard } from './graphics_card';
import { holdCard } from './hold_card';
import { drawLevels, levelsCard } from './levels_card';
import { mistakesCard, statistics, summaryCard } from './progress_cards';
import { serverCard } from './server_card';
import { updateCard } from './update_card';
import './parents.css';

/** What parents see and set. Without `unlocked` a button has to be held first. */
export function renderParent(unlocked = false): void {
  if (!unlocked) return app().replaceChildren(holdCard(openArea));
  const levels = levelsCard();
  const area = el(html`<div class="parents"></div>`);
  area.append(
    el(HEAD),
    el(statistics()),
    graphicsCard(),
    el(cloudCardHTML()),
    serverCard(),
    el(licencesCard()),
    levels,
    el(summaryCard()),
    el(mistakesCard()),
    childCard(() => drawLevels(levels)),
    ...(API ? [hostCopiesCard(API), playerCard(API), updateCard(API)] : [fileCopyCard()]),
    el(phoneCard()),
    el(systemCard()),
    el(tipsCard()),
  );
  app().replaceChildren(area);
}

const HEAD: Markup = html`<header class="stephead"><span class="ic">⚙️</span>
  <div><h1>Настройки</h1><p>Прогресс хранится в этом браузере на этом компьютере</p></div></header>`;

function openArea(): void {
  renderParent(true);
  // The finger is still on the place of the button.
  ignoreSecondTap();
  focusHeading(app());
}
