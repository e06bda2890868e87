import { deliverFromGame, type GameHandlers, type GameMessage } from '../../common/messages/messages';
import type { WorldLook } from '../../common/world_look';
import { zoneFacts } from '../../common/zones';
import { restoreEdits } from '../building/edits';
import { restoreWishes } from '../building/guest_wishes';
import { renderHotbar } from '../building/hotbar';
import { kept } from '../building/kept_first';
import { restoreDraft } from '../building/plot_draft';
import { applyLook, rebuildHero } from '../characters/own_hero';
import { pagePart, setText, showFirst, showMsg, showNotices } from '../core/hud';
import { menuFor } from '../core/list_menu';
import { newProfile, setMe } from '../core/me';
import { zone } from '../core/params';
import { parentWin, reportFatal } from '../core/parent';
import { setPaused } from '../core/pause';
import { type PlaceNews, place } from '../core/place';
import { showQuest } from '../core/quest_panel';
import { dropQuestion, questionDone } from '../core/questions';
import { sfx } from '../core/sfx';
import { showChestOpen } from '../finds/chest';
import { restoreCrystals } from '../finds/crystals';
import { restoreSecrets } from '../finds/secrets';
import { furnitureMenu } from '../furniture/menu';
import { FURN, setFurniture } from '../furniture/state';
import { guideFirstVisit } from '../guide/guide';
import { netStart } from '../net/connection';
import { showOwnLook } from '../net/own_look';
import { applySoundSettings } from '../sound/sound_panel';
import { renderGearBar } from '../tools/gear_bar';
import { keyDown, keyUp } from './keys';

/** What the world does with each message of the main page, in every place. */
const HANDLERS: Omit<GameHandlers, PlaceNews> = {
  init(message) {
    try {
      applyInit(message);
    } catch (failure) {
      // A world that never wakes must say so: the main page offers another try.
      reportFatal(String((failure as Error).message || failure));
      throw failure;
    }
  },
  answer({ cancel, ok }) {
    if (cancel) {
      dropQuestion();
      return showMsg('Задание закрыто.', 1.5);
    }
    sfx(ok ? 'good' : 'bad');
    questionDone(ok);
  },
  look({ look }) {
    if (!look) return;
    wear(look);
    showMsg('Обновка! Смотри, как здорово!', 2.5);
  },
  furnState({ own, stock, medals }) {
    setFurniture(own, stock ?? {}, medals);
    if (menuFor === 'furn') furnitureMenu(FURN.tier);
  },
  kept: ({ n }) => kept(n),
  medals({ n }) {
    FURN.medals = n;
    showMedals(n);
  },
  notices: ({ texts }) => showNotices(texts),
  shopClosed: goOn,
  key({ code, down, repeat }) {
    if (down) keyDown(code, repeat);
    else keyUp(code);
  },
};

/** The one listener for the main page. Whoever else writes is not heard. */
export function listenToParent(): void {
  const handlers = { ...HANDLERS, ...place.hears };
  addEventListener('message', event => deliverFromGame(event, parentWin, handlers));
}

/** The child who plays, and all that the world kept nothing of. It lets the world begin. */
function applyInit(init: GameMessage<'init'>): void {
  const { name, hero, outfit, look, snd, net } = init;
  setMe({ ...newProfile(), ...(name && { name }), ...(hero && { hero }), ...(outfit && { outfit }) });
  if (look) {
    wear(look);
    pagePart('medn').textContent = String(look.medals);
  } else {
    rebuildHero();
    showOwnLook();
  }
  restoreCrystals(init.got);
  restoreSecrets(init.secrets);
  if (init.chest) showChestOpen();
  if (snd) applySoundSettings(snd);
  restoreEdits(init.edits ?? {});
  if (init.plotDraft) restoreDraft(init.plotDraft);
  restoreWishes(init.wishes);

  showQuest();
  netStart(init);
  const { welcome, title } = zoneFacts(zone);
  if (!net?.hint) showMsg(welcome ?? `Добро пожаловать: ${title}!`, 5);
  // What the place has to say itself counts more.
  place.begin?.(init);
  // It stands there until the room has its code.
  if (net?.hint) showFirst(net.hint, 8);
  goOn();
  // A game that begins at once doesn't wait for a reader, and tells itself in a picture.
  if (!init.auto) guideFirstVisit();
}

function wear(look: WorldLook): void {
  applyLook(look);
  showOwnLook();
  setFurniture(look.furn, look.furnStock, look.medals);
  renderHotbar();
  renderGearBar();
}

function goOn(): void {
  setPaused(false);
  window.focus();
}

/** A balance that grows or shrinks before the child's eyes makes its pill jump. */
function showMedals(n: number): void {
  const number = pagePart('medn');
  const old = number.textContent;
  if (old === String(n)) return;
  setText(number, String(n));
  if (old === '0') return;
  const pill = pagePart('medp');
  pill.style.transform = 'scale(1.18)';
  setTimeout(() => {
    pill.style.transform = '';
  }, 260);
}
