/*
 * Puts a heading and a drawing pad on the screen for the child's own hero. Saving passes the
 * picture to `keepDrawing` and stores the result as `S.avatar`; skipping calls `finish` alone and
 * leaves the avatar as it was.
 */
import { html } from '../../../common/html';
import { confetti } from '../../core/motion';
import { $, app, fill } from '../../core/page';
import { S } from '../../core/profile';
import { TH } from '../../core/themes';
import { sWin } from '../../core/tones';
import { keepDrawing } from './album';
import { makePad } from './pad';

/** The child draws the hero. `finish` saves and leads on, with a drawing or without. */
export function renderHeroDrawing(finish: () => void): void {
  const { id, who, draw, name } = TH();
  const [own, will, seen] = id === 'gym' || id === 'rubi' ? ['свою', 'Она', 'её'] : ['своего', 'Он', 'его'];
  const root = fill(
    app(),
    html`<div class="hero-drawing">
      <h1>${S.name}, нарисуй ${own} ${who}!</h1>
      <p>${will} будет с тобой во всех приключениях — ${seen} видно в углу экрана.</p>
      <div class="place"></div>
    </div>`,
  );
  makePad($('.place', root)!, {
    prompt: draw,
    saveLabel: 'Готово! ✓',
    skip: 'Нарисую потом',
    onSave(picture) {
      // The avatar has to be set before `finish`, because that is where the profile gets saved and
      // the screen changes.
      S.avatar = keepDrawing(picture, `Мой герой: ${name.charAt(0).toLowerCase()}${name.slice(1)}`);
      finish();
      confetti();
      sWin();
    },
    onSkip: finish,
  });
}
