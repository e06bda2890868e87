/*
 * Shows the album as a grid, newest drawing first, and opens a pressed drawing in a dialog where
 * it can be deleted. The grid is built from a reversed copy of `S.gallery`, and each button
 * carries its index in that copy. Deleting changes `S.gallery`, saves, closes the dialog and draws
 * the whole gallery again, which gives the buttons fresh indices.
 */
import { html } from '../../../common/html';
import { openDialog } from '../../core/dialog';
import { ignoreSecondTap } from '../../core/motion';
import { $, app, fill, onPress } from '../../core/page';
import { type AlbumEntry, S, save } from '../../core/profile';
import { heroPic } from '../../core/themes';
import { dropImg } from './album';
import './album.css';

/** 2026-09-01 as a child writes it: 01.09.2026. */
const written = (date: string) => date.split('-').reverse().join('.');

export function renderGallery(): void {
  // `reverse()` works in place, so without the copy it would turn round the stored album itself.
  const newestFirst = [...S.gallery].reverse();
  const root = fill(
    app(),
    html`<div>
      <header class="stephead"><span class="ic">🖼️</span><div><h1>Мой альбом</h1>
        <p>${newestFirst.length ? `Рисунков: ${newestFirst.length}` : 'Пока пусто — нарисуй первый рисунок!'}</p></div></header>
      ${
        newestFirst.length
          ? html`<div class="gal">${newestFirst.map(
              ({ img, t, d }, i) =>
                html`<figure><button class="leaf" data-i="${i}"><img src="${img}" alt="${t}" loading="lazy"></button>
                  <figcaption><b>${t}</b><small>${written(d)}</small></figcaption></figure>`,
            )}</div>`
          : html`<section class="card middle">${heroPic(S.hero, 140, true)}
              <button class="btn big" data-go="studio">🎨 В рисовалку</button></section>`
      }
    </div>`,
  );
  // `data-i` counts in `newestFirst`, not in `S.gallery`: of three drawings, button 0 is
  // `S.gallery[2]`.
  onPress(root, '.leaf', leaf => openDrawing(newestFirst[Number(leaf.dataset['i'])]!));
}

function openDrawing(entry: AlbumEntry): void {
  const { root, close } = openDialog(
    entry.t,
    html`<img class="drawing" src="${entry.img}" alt="">
      <h2>${entry.t}</h2>
      <div class="actions">
        <button class="btn" data-close>Закрыть</button>
        <button class="btn soft delete">🗑️ Удалить</button>
      </div>`,
  );
  $('.dialog', root)!.classList.add('large');
  // The first press only asks, the second deletes. The flag belongs to this dialog, so one opened
  // anew asks again.
  let asked = false;
  onPress(root, '.delete', button => {
    if (!asked) {
      asked = true;
      ignoreSecondTap();
      button.textContent = 'Точно удалить?';
      button.classList.replace('soft', 'red');
      return;
    }
    if (entry.img !== S.avatar) dropImg(entry.img);
    // Another window may have changed the album meanwhile.
    const place = S.gallery.findIndex(({ img, t, d }) => img === entry.img && t === entry.t && d === entry.d);
    // With no match `place` is -1, which equals no index, and the album keeps its entries.
    S.gallery = S.gallery.filter((_, i) => i !== place);
    save();
    close();
    renderGallery();
  });
}
