import { medalsW, pl } from '../../../../common/plural';
import { spread } from '../../../../common/random';
import {
  decimal,
  listOf,
  optional,
  orElse,
  orNull,
  type Read,
  type ReadFields,
  recordOf,
  text,
  whole,
} from '../../../../common/readers';
import { bossTitle } from '../../../characters/creatures/boss_boxes';
import { buildBossModel } from '../../../characters/creatures/bosses';
import { petClipOnce } from '../../../characters/creatures/clips';
import type { Creature } from '../../../characters/creatures/creature';
import { worldClock } from '../../../core/clock';
import { RAINBOW_PALETTE } from '../../../core/colors';
import { scene } from '../../../core/graphics';
import { heard, type PeerHandlers } from '../../../core/heard';
import { showMsg, showNext } from '../../../core/hud';
import { pointArrow } from '../../../core/nav_arrow';
import { isNear } from '../../../core/near';
import { WNET } from '../../../core/net';
import { postToParent } from '../../../core/parent';
import { P } from '../../../core/player';
import { sfx } from '../../../core/sfx';
import type { Point } from '../../../core/world_record';
import { removeLabelled } from '../../../drawing/labels';
import { sparkBurst } from '../../../drawing/sparks';
import { bossSpot } from './spot';

const readBoss = recordOf({
  id: text(40),
  kind: text(20),
  hp: whole(0),
  max: whole(0),
  /** When it flies away, by the server's clock. */
  until: decimal(),
  /** The most hits first. */
  top: orElse(listOf(recordOf({ name: text(40), n: whole(0) }), 10), []),
});
type Boss = Read<typeof readBoss>;

/** What the server tells of the boss, and what this child has done about it. */
export const BOSS = {
  b: null as Boss | null,
  mesh: null as Creature | null,
  /** Where it lands, the same for all bosses of a visit. */
  pos: null as Point | null,
  /** When the next one comes, by the server's clock; 0 when unknown. */
  next: 0,
  myHits: 0,
  /** Of the present or the last one. */
  id: '',
  /** No new try before then, in seconds of the world's clock. */
  cool: 0,
  /** Seconds left of the flash after a hit. */
  flash: 0,
};

/** Seconds. */
const FLASH = 0.25;
/** From so far away an arrow leads to it. */
const FAR = 14;

/** How far the server's clock is ahead of this device's, which a child may have set wrong. */
let ahead = 0;
export const serverTime = (): number => Date.now() + ahead;

const MINUTE = 60_000;

export function untilNext(): string {
  const minutes = Math.max(0, Math.ceil((BOSS.next - serverTime()) / MINUTE));
  if (minutes === 0) return 'совсем скоро!';
  const hours = Math.floor(minutes / 60);
  return `через ${hours ? `${hours} ч ` : ''}${minutes % 60} мин`;
}

/** The next one comes in the morning, not with the next hour. */
const isLastToday = () => BOSS.next - serverTime() > 60 * MINUTE;

export const above = ({ x, y, z }: Point, height: number): Point => ({ x, y: y + height, z });

/** The server's news. Without a record there is no boss. */
export function bossSet(boss: Boss | null, next?: number): void {
  if (next !== undefined) BOSS.next = next;
  const before = BOSS.b;
  BOSS.b = boss;
  if (!boss) return removeModel();
  if (!BOSS.mesh || boss.id !== BOSS.id) land(boss);
  else if (before && boss.hp < before.hp) flinch(BOSS.mesh);
}

function removeModel(): void {
  if (BOSS.mesh) removeLabelled(BOSS.mesh);
  BOSS.mesh = null;
}

function land({ id, kind }: Boss): void {
  removeModel();
  BOSS.pos ??= bossSpot();
  BOSS.mesh = buildBossModel(kind);
  BOSS.mesh.position.copy(BOSS.pos);
  scene.add(BOSS.mesh);
  if (id === BOSS.id) return;
  BOSS.id = id;
  BOSS.myHits = 0;
  sfx('boss');
  // The cloud alone is a she.
  const [attacked, whom] = kind === 'cloud' ? ['напала', 'ней'] : ['напал', 'нему'];
  const call = `${attacked} на остров! Бегите к ${whom} все вместе и решайте задания — клавиша E!`;
  showMsg(`${bossTitle(kind)} ${call}`, 7);
}

function flinch(mesh: Creature): void {
  petClipOnce(mesh, 'hit');
  sfx('hit');
  BOSS.flash = FLASH;
  sparkBurst(above(BOSS.pos!, 4), '#FFFFFF');
}

const VICTORY = {
  id: orElse(text(40), ''),
  next: orElse(decimal(0), 0),
  top: orElse(listOf(recordOf({ name: text(40) }), 1), []),
  /** The hits of a child who was away at the end. There may be another boss by now. */
  missed: optional(whole(0)),
};

function bossWinShow({ id, next, top, missed }: ReadFields<typeof VICTORY>): void {
  const hits = missed ?? BOSS.myHits;
  const n = hits > 0 ? Math.min(60, 20 + 5 * hits) : 0;
  const mine = n
    ? `+${medalsW(n)} за ${hits} ${pl(hits, 'удар', 'удара', 'ударов')}!`
    : 'В следующий раз бей вместе со всеми!';
  const news = `🎉 Босс побеждён! ${mine}${top[0] ? ` Лучший герой: ${top[0].name}.` : ''}`;
  if (n) postToParent({ t: 'bossWin', n, id: id || BOSS.id });
  if (missed !== undefined) return showNext(news, 7);
  if (BOSS.mesh) celebrate(BOSS.pos!);
  bossSet(null, next);
  BOSS.myHits = 0;
  showMsg(news, 7);
}

function celebrate({ x, y, z }: Point): void {
  sfx('win');
  for (let i = 0; i < 5; i++) {
    const burst = { x: x + spread(1.5), y: y + 2 + 3 * Math.random(), z: z + spread(1.5) };
    setTimeout(sparkBurst, 180 * i, burst, RAINBOW_PALETTE[i]);
  }
}

/** Only the server of the shared island sends one. */
export const RAID_NEWS: PeerHandlers = {
  boss: heard(
    {
      b: orElse(orNull(readBoss), null),
      next: optional(decimal(0)),
      gone: Boolean,
      now: optional(decimal(0)),
      /** The server's count of this child's hits, told when it comes. */
      mine: optional(whole(0)),
    },
    ({ b, next, gone, now, mine }) => {
      if (!WNET.pub) return;
      if (now) ahead = now - Date.now();
      bossSet(b, next);
      if (b) BOSS.myHits = mine ?? BOSS.myHits;
      if (gone)
        showMsg(`Босс улетел… Следующий прилетит ${isLastToday() ? untilNext() : 'в начале часа'}.`, 4);
    },
  ),
  bossWin: heard(VICTORY, news => {
    if (WNET.pub) bossWinShow(news);
  }),
};

/** `isFree`: the arrow has no other way to show. */
export function tickBoss(dt: number, isFree: boolean): void {
  // A lost connection brings no news; the next one tells whether it is still there.
  if (BOSS.b && WNET.pub && !WNET.ws) bossSet(null);
  const { mesh, pos } = BOSS;
  if (!mesh || !pos) return;
  mesh.position.y = pos.y + Math.abs(Math.sin(1.6 * worldClock)) * 0.25;
  mesh.rotation.y = Math.atan2(P.pos.x - pos.x, P.pos.z - pos.z);
  mesh.scale.setScalar(1 + 0.3 * BOSS.flash);
  BOSS.flash = Math.max(0, BOSS.flash - dt);
  if (isFree && !isNear(pos, FAR)) pointArrow('👹 Босс', pos);
}
