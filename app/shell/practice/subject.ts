/*
 * Draws the page of a subject: its title, the child's level in it, and a button for each activity
 * on offer. The button carries the activity id in `data-act`, and the press handler reads it back
 * to choose the next screen.
 */
import { html } from '../../../common/html';
import type { SubjectId } from '../../../common/question';
import { GRADE, L } from '../../core/levels';
import { app, fill, onPress } from '../../core/page';
import { go } from '../../core/router';
import { ACTS, actsFor } from './acts';

/** The activities of a subject that fit the child. */
export function renderSubject(subject: SubjectId): void {
  const { t, ic } = ACTS[subject];
  const level = L(subject);
  const root = fill(
    app(),
    html`<div>
      <header class="stephead"><span class="ic">${ic}</span><div><h1>${t}</h1>
        <p>Уровень ${level} · ${GRADE[level]}</p></div></header>
      <div class="acts">${actsFor(subject).map(
        act => html`<button class="act" data-act="${act.id}">
          <span class="ic">${act.ic}</span><span><b>${act.t}</b><small>${act.d}</small></span>
        </button>`,
      )}</div>
    </div>`,
  );
  onPress(root, '.act', button => {
    const act = button.dataset['act']!;
    // These two are books, so they open a list of chapters and need no subject; the rest become
    // practice rounds.
    if (act === 'story' || act === 'enc') go('chapter', { book: act });
    else go('practice', { subj: subject, act });
  });
}
