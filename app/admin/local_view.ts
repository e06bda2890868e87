/*
 * Lets the owner pick a player of this computer and change that player's medals and things
 * directly in the profile record. The list of players, the picked one and the shop category live
 * in the closure of one render call, and draw shows them anew after a change. Giving and taking
 * both go through edit, which changes the record by adminEdit, adds the note for the child, writes
 * the log and reads the players again. The cards are put in once, with empty holders that the
 * first draw fills.
 */
import { html } from '../../common/html';
import { medalsW } from '../../common/plural';
import { API } from '../core/host';
import { fmtM } from '../core/medals';
import { confetti } from '../core/motion';
import { $, onPress } from '../core/page';
import { MEDAL_SVG } from '../core/pictures';
import type { ProfileState } from '../core/profile';
import { go } from '../core/router';
import type { AdminArgs } from '../core/screens';
import { heroPic } from '../core/themes';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { allPlayers, type LocalPlayer } from '../services/all_players';
import { adminEdit } from '../services/edit_profile';
import { adminGive, adminOwns } from '../services/granting';
import { openFrame } from './frame';
import { adminLog, logList } from './log';
import { AMOUNT_FIELD, quickMedals, typedMedals } from './medal_fields';
import { onPressIn, refill } from './refill';
import { closeSession } from './session';
import { category, drawShelf, itemOf, SHELF } from './shelf';

/**
 * A note goes to the end of the inbox and the cut is made from the front: an eleventh pushes out
 * the oldest.
 */
const NOTES_KEPT = 10;

/**
 * The amount field and the message box stand outside the holders that draw refills, so a redraw
 * keeps what was typed and ticked.
 */
const CARDS = html`
  <section class="card"><h2>Игрок</h2><div class="chips who"></div></section>
  <section class="card">
    <div class="balance"></div>
    <div class="chips">${quickMedals()}</div>
    <div class="line">${AMOUNT_FIELD}
      <button class="btn" data-give>Начислить</button><button class="btn soft" data-take>Списать</button></div>
    <label class="check"><input type="checkbox" class="tell" checked><span>Показать ребёнку сообщение «Подарок от родителей»</span></label>
  </section>
  <section class="card gifts"><h2>🎁 Подарить вещь из Лавки</h2>${SHELF}
    <button class="btn soft" data-all></button></section>
  <section class="card"><h2>📜 Что делали в админке</h2><div class="done"></div>
    <button class="btn soft" data-out>🔒 Выйти из админки</button></section>`;

/** The children of this computer, whose medals and things the owner changes directly. */
export function renderLocal({ pid, cat = 'clothes' }: AdminArgs): void {
  let players = allPlayers();
  const line = `Медали и подарки для игроков этого ${API ? 'компьютера' : 'браузера'}`;
  // The player asked for comes first, then the one whose profile is open, then the first in the
  // list. An unknown pid falls through in the same way as none.
  const first = players.find(({ id }) => id === pid) ?? players.find(({ open }) => open) ?? players[0];
  // Happens only when the list is empty. The cards are left out and nothing is wired, since all of
  // it needs a player.
  if (!first) return void openFrame('local', line, html`<p class="card">Нет игроков</p>`);
  let player: LocalPlayer = first;
  let kind = category(cat);

  const frame = openFrame('local', line, CARDS);
  const part = (selector: string) => $(selector, frame)!;
  const amount = $<HTMLInputElement>('.amount input', frame)!;

  // Whoever sets player or kind must call this afterwards, as nothing watches the variables.
  function draw(): void {
    refill(
      part('.who'),
      html`${players.map(
        ({
          id,
          record,
        }) => html`<button class="chip player-chip ${id === player.id && 'on'}" data-do="${id}" data-pid="${id}"
          aria-pressed="${String(id === player.id)}">${heroPic(record.hero, 54)}<span><b>${record.name}</b><small>${fmtM(record.carrots)} ${MEDAL_SVG}</small></span></button>`,
      )}`,
    );
    const { name, carrots } = player.record;
    refill(part('.balance'), html`<h2>🏅 Медали для «${name}»</h2><p>Сейчас: <b>${medalsW(carrots)}</b></p>`);
    // The shelf learns through this callback which things the picked player already owns.
    drawShelf(frame, kind, id => adminOwns(player.record, kind[0], id));
    part('[data-all]').textContent = `Подарить всё из «${kind[2]}»`;
    refill(part('.done'), logList());
  }

  /** Changes the player, with a note for the child if it shall see one, and shows what came of it. */
  function edit(
    change: (record: ProfileState) => void,
    note: string | null,
    log: string,
    said: string,
  ): boolean {
    // Read at the moment of the press, so the tick counts for this change alone.
    const tell = $<HTMLInputElement>('.tell', frame)!.checked;
    // The change and its note go into the record within one edit. A null note, as when medals are
    // taken, leaves the inbox as it was whatever the box says.
    const done = adminEdit(player.id, record => {
      change(record);
      if (note && tell)
        record.giftInbox = [...(record.giftInbox ?? []), { t: Date.now(), text: note }].slice(-NOTES_KEPT);
    });
    // Nothing is logged or announced for an edit that did not happen, and the callers then neither
    // celebrate nor empty the field.
    if (!done) return false;
    adminLog(`${log} → ${player.record.name}`);
    toast(said);
    // The list and the picked player are replaced together, so that draw shows an entry of the new
    // list. If the id is gone from it, the former entry stays picked.
    players = allPlayers();
    player = players.find(({ id }) => id === player.id) ?? player;
    draw();
    return true;
  }

  // Takes a signed number: above zero gives, below zero takes, and the texts show its absolute
  // value.
  function changeMedals(medals: number): boolean {
    const more = medals > 0;
    const done = edit(
      record => {
        // The balance stops at zero: 80 medals less 500 leave 0, not -420.
        record.carrots = Math.max(0, record.carrots + medals);
      },
      more ? `🏅 +${medalsW(medals)}` : null,
      `${more ? '+' : '-'}${medalsW(Math.abs(medals))}`,
      `${more ? 'Начислено' : 'Списано'} ${medalsW(Math.abs(medals))}: ${player.record.name}`,
    );
    if (done && more) celebrate();
    return done;
  }

  // The typed number is always positive, so the sign comes from the button. For unusable input
  // typedMedals has already told the owner and returns 0, which ends it here.
  function changeTypedMedals(sign: 1 | -1): void {
    const medals = typedMedals(amount);
    // What was given once must not be given again by a stray press.
    if (medals && changeMedals(sign * medals)) amount.value = '';
  }

  function giveAll(): void {
    // A category is a tuple with its id first, its label third and its items fourth.
    const [id, , label, items] = kind;
    // Worked out before the edit, because the note and the log name the count. The item x2 is left
    // out here and can be given only by its own button.
    const missing = items.filter(item => item.id !== 'x2' && !adminOwns(player.record, id, item.id));
    const count = missing.length;
    // Without this stop the child would get a note about zero things.
    if (count === 0) return toast('Всё уже есть');
    const done = edit(
      record => {
        for (const item of missing) adminGive(record, id, item.id);
      },
      `🎁 Все вещи из «${label}» (${count})`,
      `всё из «${label}» (${count})`,
      `Подарено вещей: ${count}`,
    );
    if (done) celebrate();
  }

  onPressIn(part('.who'), '[data-pid]', ({ dataset }) => {
    player = players.find(({ id }) => id === dataset['pid']) ?? player;
    draw();
  });
  // Each quick chip carries its amount in the attribute, always as a gift and never as a
  // withdrawal.
  onPress(frame, '[data-medals]', ({ dataset }) => changeMedals(Number(dataset['medals'])));
  onPress(frame, '[data-give]', () => changeTypedMedals(1));
  onPress(frame, '[data-take]', () => changeTypedMedals(-1));
  onPressIn(part('.kinds'), '[data-kind]', ({ dataset }) => {
    kind = category(dataset['kind']!);
    draw();
  });
  onPressIn(part('.goods'), '[data-item]', button => {
    const { id, n } = itemOf(kind, button);
    const give = (record: ProfileState) => adminGive(record, kind[0], id);
    if (edit(give, `🎁 ${n}`, `подарок «${n}»`, `Подарено: ${n}`)) sWin();
  });
  onPress(frame, '[data-all]', giveAll);
  onPress(frame, '[data-out]', () => {
    closeSession();
    go('home');
  });
  draw();
}

function celebrate(): void {
  sWin();
  confetti();
}
