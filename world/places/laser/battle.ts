/*
 * Runs a laser match as the own player sees it, from the first countdown number to the result
 * panel. ltBegin fills the shared LT record and ties the own fighter to the hero; announce then
 * compares the phase and countdown with what was shown last. Events pass through tell, which
 * queues some for the other players, shows them, and closes the match on 'end'.
 */
import { html } from '../../../common/html';
import { pagePart } from '../../core/hud';
import { WNET } from '../../core/net';
import { setCam } from '../../core/orbit';
import { postToParent } from '../../core/parent';
import { P, placeAt } from '../../core/player';
import { sfx } from '../../core/sfx';
import { paceOf } from './bots';
import { clearFighters } from './figures';
import { LT } from './lt';
import { showNews } from './news';
import { ltSoloRoster, startMatch } from './rules';
import { ltBigText, showPanel, showScore } from './screen';
import { type Fighter, LT_TEAM_NAMES, type LtEvent, type Mode, type RosterRow } from './state';

/** How steeply the camera looks down at the start. */
const PITCH = 0.3;

/** The phase and the second of the countdown that were announced last. */
const announced = { ph: '', second: 0 };

const modeLine = () =>
  LT.mode === 'crystal' ? 'Захват кристалла: неси 💎 на свою базу!' : 'Командный бой: стреляй в соперников!';

/** Begins a match; without a roster, one alone with bots. */
export function ltBegin(roster: readonly RosterRow[] | null, mode: Mode): void {
  clearFighters();
  startMatch(LT, roster ?? ltSoloRoster(LT.cfg.name), mode);
  const now = performance.now();
  for (const each of LT.fs) each.lp = now;
  LT.ev = [];
  LT.last = now;
  // Online the own fighter is found by its network id, alone by 'me'. A roster without it leaves
  // null, and only a panel is shown.
  LT.me = LT.fs.find(({ id }) => id === (LT.net ? WNET.id : 'me')) ?? null;
  // Second 0 is never announced, so the first number of the new countdown always counts as a
  // change.
  Object.assign(announced, { ph: 'count', second: 0 });
  if (!LT.me) return showPanel(html`<h2>🔫 Лазер таг</h2><p>Мест не осталось</p>`);
  takePlace(LT.me);
  showPanel(null);
  ltBigText('3', modeLine());
  sfx('click');
}

/** The fighter stands where the hero stands: they share one position. */
function takePlace(me: Fighter): void {
  Object.assign(me, { me: true, remote: false, ai: false, wt: LT.cfg.wt });
  // This must come before the positions are joined, while me.pos still holds the starting place
  // from the roster.
  placeAt({ ...me.pos, y: me.pos.y + 0.5 });
  // The same object from here on: moving the hero moves the fighter. Assigning a copy later would
  // part them.
  me.pos = P.pos;
  P.yaw = me.yaw;
  // Half a turn from the fighter's yaw.
  setCam(me.yaw - Math.PI, PITCH);
}

/** Tells the own child and, from the host, all others. */
export function tell(event: LtEvent): void {
  const [type] = event;
  // Goals, gems and bonuses are shown here but not queued for the others.
  if (LT.net?.host && type !== 'goal' && type !== 'gem' && type !== 'bonus') LT.ev.push(event);
  showNews(event);
  if (type === 'end') ltEnd();
}

export function announce(): void {
  const { ph, cd } = LT;
  // Only the step from countdown to play is greeted, so the words appear once a match.
  if (ph === 'play' && announced.ph === 'count') {
    ltBigText('В БОЙ!', '', 1.2);
    sfx('portal');
  }
  announced.ph = ph;
  // Rounded up: 2.4 seconds left show as 3, and 4.2 give 5, which is not shown.
  const second = Math.ceil(cd);
  if (ph !== 'count' || second === announced.second || second < 1 || second > 3) return;
  announced.second = second;
  ltBigText(String(second), modeLine());
  sfx('click');
}

/** How fast the own hero may walk, as a share of its usual pace. */
export function ownPace(): number {
  if (!LT.me) return 1;
  // The hero stands still outside play and while stunned; without a fighter it walks at its usual
  // pace.
  return LT.ph === 'play' && LT.me.stun <= 0 ? paceOf(LT, LT.me) : 0;
}

export function showState({ stun, fast, shield, inv }: Fighter): void {
  const news = [
    stun > 0 && `⚡ Выключен ${Math.ceil(stun)} с`,
    fast > 0 && `⚡ Быстрый огонь ${Math.ceil(fast)}`,
    shield > 0 && '🛡️ Щит',
    inv > 0 && '👻 Невидим',
    LT.cr && LT.cr.holder === LT.me && '💎 Неси на базу!',
  ].filter(Boolean);
  const fire = pagePart('ltfire').hidden ? '🔫 F или клик — огонь' : 'Кнопка 🔫 — огонь';
  const usual = LT.mode === 'crystal' ? '💎 Режим: Захват кристалла (+3 за доставку)' : fire;
  showScore(LT.clock, LT.score, news.join(' · ') || usual);
}

function ltEnd(): void {
  // A second 'end' must not send the result again.
  if (LT.ph === 'over') return;
  LT.ph = 'over';
  ltBigText('');
  const { me, score, mode, net } = LT;
  if (!me) return;
  const lead = score[me.team] - score[1 - me.team]!;
  // A draw counts as half a win: 5 to 5 gives 0.5, 5 to 3 gives 1 to the leading team.
  const win = lead > 0 ? 1 : lead < 0 ? 0 : 0.5;
  postToParent({ t: 'ltResult', win, hits: me.hits, mode, score: [...score], online: net ? 1 : 0 });
  const again = () => {
    sfx('click');
    ltBegin(null, LT.cfg.mode);
  };
  // Another round is offered only after a match alone; online the panel gets no action.
  showPanel(
    html`<h2>${win === 1 ? '🏆 Победа!' : win === 0 ? '😅 Поражение' : '🤝 Ничья'}</h2>
      <p class="lt-score">${LT_TEAM_NAMES[0]} ${score[0]} : ${score[1]} ${LT_TEAM_NAMES[1]}</p>
      <p>🎯 Твои попадания: <b>${me.hits}</b></p>
      <small>Монеты за бой — в уведомлении. Трать их в магазине Лазер тага.</small>`,
    net ? undefined : again,
  );
}
