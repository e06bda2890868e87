import { html } from '../../common/html';
import { oneOf, recordOf, textLike, whole } from '../../common/readers';
import { $, el, onPress } from '../core/page';
import { go } from '../core/router';
import { gameServer } from '../core/server_link';
import { roomUrl } from './network_mode';
import './resume.css';
import { WORLD } from './visit';

/** Where the school escape that goes on with others can be found again. */
const KEY = 'lorvi-resume';
const readResume = recordOf({ zone: oneOf(['school']), code: textLike(/^.{1,32}$/), t: whole() });

/** So long the friends wait, in ms. */
const RETURN_TIME = 10_500;

let beat: ReturnType<typeof setInterval> | undefined;

/** Notes every second that the child is in the game, as long as it is. */
export function rsBeat(): void {
  clearInterval(beat);
  beat = setInterval(() => {
    if (WORLD?.zone !== 'school') return clearInterval(beat);
    const { rsOn, roomCode: code } = WORLD;
    if (rsOn && code) write({ zone: 'school', code, t: Date.now() });
  }, 1000);
}

function write(record: object): void {
  try {
    localStorage.setItem(KEY, JSON.stringify(record));
  } catch {
    // Then there is no way back.
  }
}

export function forgetResume(): void {
  try {
    localStorage.removeItem(KEY);
  } catch {
    // It grows old by itself.
  }
}

function stored() {
  try {
    return readResume(JSON.parse(localStorage.getItem(KEY) ?? 'null'));
  } catch {
    return undefined;
  }
}

/** Offers a child who has just left its friends in the school escape to go back to them. */
export function resumeBanner(container: HTMLElement): void {
  const left = stored();
  if (!left || WORLD) return;
  // A time to come is from a clock that was wrong.
  const seconds = () =>
    left.t > Date.now() ? 0 : Math.max(0, Math.ceil((left.t + RETURN_TIME - Date.now()) / 1000));
  if (!seconds()) return forgetResume();

  const banner = el(html`<section class="rsm" aria-label="Вернуться в игру">
    <b>🏫 Ты вышел(ла) из «Побега из школы»</b>
    <p>Друзья ещё играют. Вернуться можно в течение <b class="rsm-left">${seconds()}</b> с — потом команда продолжит без тебя.</p>
    <div class="actions"><button class="btn gold" data-back>Вернуться в игру</button><button class="btn soft" data-stay>Не надо</button></div>
  </section>`);
  const end = () => {
    clearInterval(countdown);
    banner.remove();
    forgetResume();
  };
  const countdown = setInterval(() => {
    if (!banner.isConnected) return clearInterval(countdown);
    if (seconds()) $('.rsm-left', banner)!.textContent = String(seconds());
    else end();
  }, 250);
  onPress(banner, '[data-stay]', end);
  onPress(banner, '[data-back]', () => {
    end();
    const { zone, code } = left;
    go('world', { zone, net: { url: roomUrl(gameServer(), code) }, code });
  });
  container.append(banner);
}
