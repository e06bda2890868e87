import { HERO_IDS } from '../../common/heroes';
import { html, type Markup } from '../../common/html';
import { readOutfit } from '../../common/look';
import { listOf, oneOf, optional, orElse, type Read, recordOf, text, whole } from '../../common/readers';
import { isRecord } from '../../common/records';
import { heroSVG } from '../core/drawn_hero/hero_svg';
import { API } from '../core/host';
import { fmtM } from '../core/medals';
import { app, fill, onPress } from '../core/page';
import { defaults, mergeState, openRecord, S, save } from '../core/profile';
import { go } from '../core/router';
import { CUR, heroPic } from '../core/themes';
import { toast } from '../core/toast';
import './arrival.css';
import { openRestore } from './restore';

const readPlayers = listOf(
  recordOf({
    id: text(),
    name: orElse(text(), ''),
    hero: optional(oneOf(HERO_IDS)),
    outfit: orElse(readOutfit, {}),
    skin: orElse(text(), ''),
    carrots: orElse(whole(), 0),
    // The host program may give the days themselves.
    days: value => (Array.isArray(value) ? value.length : (whole()(value) ?? 0)),
  }),
);
type Player = Read<typeof readPlayers>[number];

function players(): Player[] {
  try {
    return readPlayers(API?.listProfiles?.()) ?? [];
  } catch (error) {
    console.error('The players could not be listed', error);
    return [];
  }
}

/** Who plays today? Only with the host program, which keeps several children. */
export function renderProfiles(): void {
  // A browser keeps one child: whatever saves next would put the empty record in its place.
  if (!API) return go('home');
  openRecord(defaults(), null);
  const root = fill(
    app(),
    html`<section class="card middle wide">
      <h1>Кто сегодня играет?</h1>
      <p>Нажми на себя, чтобы начать</p>
      <div class="players">
        ${players().map(playerCard)}
        <button class="player new" id="newplayer"><span class="plus" aria-hidden="true">＋</span><b>Новый игрок</b><small>Добавить ребёнка</small></button>
      </div>
      <button class="btn quiet" id="restore">🔑 Восстановить игрока по коду</button>
    </section>`,
  );
  onPress(root, '[data-player]', card => openProfile(card.dataset['player'] as string));
  onPress(root, '#newplayer', addPlayer);
  onPress(root, '#restore', () => void openRestore(undefined));
}

const playerCard = (player: Player): Markup => html`
  <button class="player" data-player="${player.id}">
    ${player.hero ? heroPic(player.hero, 120) : heroSVG(null, 96, undefined, player.outfit, player.skin)}
    <b>${player.name || 'Без имени'}</b>
    <small>${CUR()} ${fmtM(player.carrots)} · занятий: ${player.days}</small>
  </button>`;

/** The stored record of a player. Throws when there should be one and none comes. */
function storedRecord(id: string): unknown {
  const stored = API?.loadProfile?.(id);
  if (isRecord(stored)) return stored;
  const known = players().find(player => player.id === id);
  if (known && (known.name || known.days || known.carrots)) throw new Error('the record is missing');
  return null;
}

/** Opens a stored player. A record that cannot be read leaves the list open, and nothing can be saved over it. */
export function openProfile(id: string): void {
  try {
    openRecord(mergeState(storedRecord(id)), id);
  } catch (error) {
    console.error('The player could not be opened', error);
    toast('Не получилось открыть игрока. Попробуй ещё раз или позови взрослых.');
    return;
  }
  if (!S.onboarded) go('onboard');
  else go(S.age && S.hero ? 'home' : 'age');
}

function addPlayer(): void {
  try {
    const id = API?.createProfile?.();
    if (!id) throw new Error('no id came');
    openRecord(defaults(), id);
  } catch (error) {
    console.error('The player could not be added', error);
    toast('Не получилось добавить игрока. Попробуй ещё раз или позови взрослых.');
    return;
  }
  save();
  go('onboard');
}
