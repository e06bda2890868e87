import { html } from '../../common/html';
import { app, fill } from '../core/page';
import { S } from '../core/profile';
import { heroPic } from '../core/themes';

/** The honest place of a screen that is still being built. */
export function soon(icon: string, title: string, promise: string): () => void {
  return () => {
    fill(
      app(),
      html`<section class="card middle soon">
        ${heroPic(S.hero, 140, true)}
        <h1>${icon} ${title}</h1>
        <p>Скоро! ${promise}</p>
        <button class="btn" data-go="home">🏠 Домой</button>
      </section>`,
    );
  };
}
