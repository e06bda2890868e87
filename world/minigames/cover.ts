import { html, type Markup } from '../../common/html';
import { addBefore, fill, pagePart } from '../core/hud';
import './cover.css';

let shown = '';

/** Hides the whole world behind a text, from a child who may not look now; null takes it away. Called every frame. */
export function showCover(content: Markup | null): void {
  const text = content?.text ?? '';
  if (text === shown) return;
  if (!document.getElementById('mgcover')) addBefore('screen', html`<div id="mgcover" role="status"></div>`);
  shown = text;
  pagePart('mgcover').hidden = content === null;
  if (content) fill(pagePart('mgcover'), content);
}
