/** All the shared parts of the main page on one sheet. For the team only, never in the built game. */
import '../app/styles/base.css';
import '../app/styles/parts.css';
import '../app/styles/topbar.css';
import './team.css';
import { ICO } from '../app/core/icon_pictures';
import { startIcons } from '../app/core/icons';
import { burst, confetti } from '../app/core/motion';
import { app, fill, onPress } from '../app/core/page';
import { BUSYA, MEDAL_SVG, TILIMORA_SVG, TIMKA } from '../app/core/pictures';
import { openRecord, S } from '../app/core/profile';
import { setScreen } from '../app/core/screens';
import { toast } from '../app/core/toast';
import { topbar } from '../app/core/topbar';
import { keypadHTML } from '../app/quiz/number_input';
import '../app/quiz/quiz.css';
import { heroSVG } from '../app/core/drawn_hero/hero_svg';
import { WARDROBE } from '../common/goods/accessories';
import { HERO_IDS } from '../common/heroes';
import { html } from '../common/html';

openRecord({ ...S, name: 'Аня', hero: 'bunny', onboarded: true, carrots: 1240 });
setScreen('gallery');
topbar();
fill(
  app(),
  html`<div class="parts">
    <section class="card"><h2>Кнопки</h2><div class="actions">
      <button class="btn big gold">Начать приключение дня</button><button class="btn">Дальше →</button>
      <button class="btn soft">🔊 Послушать</button><button class="btn red">🗑️ Удалить</button>
      <button class="btn quiet">Пропустить</button><button class="btn" disabled>Нельзя</button>
      <button class="btn soft round">✕</button></div></section>
    <section class="card"><h2>Выбор</h2><div class="chips">
      <button class="chip on">👧 Девочка</button><button class="chip">👦 Мальчик</button>
      ${[6, 7, 8, 9].map(age => html`<button class="chip">${age}</button>`)}</div></section>
    <section><header class="stephead"><span class="ic">🔢</span><div><h1>Математика</h1><p>Уровень 3 · 2 класс</p></div></header>
      <div class="acts"><button class="act"><span class="ic">🔤</span><span><b>Собери слово</b><small>Буквы-пазлы</small></span></button>
      <button class="act" disabled><span class="ic">🔒</span><span><b>Глава 5</b><small>Откроется позже</small></span></button></div></section>
    <section class="card"><h2>Поля и ходы</h2><label class="field">Как тебя зовут? <input placeholder="Твоё имя"></label>
      <p class="message">Напиши своё имя</p><div class="bar"><i style="width:60%"></i></div></section>
    <section class="card"><h2>Цифры</h2>${keypadHTML()}</section>
    <section class="card"><h2>Значки</h2><div class="actions" style="font-size:34px">${[...ICO.values()]}</div></section>
    <section class="card"><h2>Картинки</h2><div class="actions">${TILIMORA_SVG(90)}${MEDAL_SVG}${BUSYA(100)}${TIMKA(100, 'wow')}
      ${HERO_IDS.map(hero => heroSVG(hero, 90))}</div></section>
    <section class="card"><h2>Наряды</h2><div class="actions">${WARDROBE.map(({ id, slot }) => heroSVG(slot === 'feet' ? 'gym' : 'bunny', 90, undefined, { [slot]: id }))}</div></section>
    <section class="card actions"><button class="btn soft" data-show="toast">Записка</button>
      <button class="btn soft" data-show="confetti">Конфетти</button><button class="btn soft" data-show="burst">Искры</button></section>
  </div>`,
);
onPress(app(), '[data-show]', button => {
  if (button.dataset['show'] === 'toast') toast('🚀 Математика: новый уровень! Задания станут интереснее.');
  else if (button.dataset['show'] === 'confetti') confetti();
  else burst(button);
});
startIcons();
