import type { Sprite } from 'three';
import type { HeroId } from '../../../common/heroes';
import { animateCharacter } from '../../characters/animator';
import { disposeHero } from '../../characters/avatar';
import { heroAvatar, setHeroAvatar } from '../../characters/own_hero';
import { isCalm } from '../../core/calm';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { ME } from '../../core/me';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { colorTip, hasGun, ltGunColor, ltGunModel } from './guns';
import { LT } from './lt';
import { type Fighter, LT_TEAM_COLORS } from './state';
import { ltAvatar } from './suits';

const HEROES: readonly HeroId[] = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'police'];
const NAME_HEIGHT = 2.7;
const STEPS = 9;

const names = new Map<Fighter, Sprite>();

export function clearFighters(): void {
  for (const each of LT.fs) if (!each.me && each.h) disposeHero(each.h);
  for (const name of names.values()) removeLabelled(name);
  names.clear();
}

/** Moves and shows everybody. A hero takes longer to build than a frame has: never two in one. */
export function showFighters(dt: number): void {
  let mayBuild = true;
  for (const each of LT.fs) {
    if (each.me) {
      if (!hasGun(heroAvatar)) dressOwnHero(each);
      each.h = heroAvatar;
      if (LT.cfg.gun === 'g5') colorTip(heroAvatar, ltGunColor('g5'));
    } else if (each.h) move(each, dt);
    else if (mayBuild) {
      build(each);
      mayBuild = false;
    }
    if (!each.h) continue;
    each.h.g.visible = isSeen(each);
    const name = names.get(each);
    if (name) name.visible = each.h.g.visible;
  }
}

/** Also after the child has changed clothes. */
function dressOwnHero({ team, wt }: Fighter): void {
  const avatar = ltAvatar(ME.hero, team, LT.cfg.suit, true);
  avatar.g.position.copy(heroAvatar.g.position);
  avatar.g.rotation.copy(heroAvatar.g.rotation);
  ltGunModel(avatar, team, ltGunColor(LT.cfg.gun), wt);
  setHeroAvatar(avatar);
}

function build(each: Fighter): void {
  const { team, ai, wt, name } = each;
  const index = LT.fs.indexOf(each);
  const h = ltAvatar(each.hero ?? HEROES[(index + team) % HEROES.length]!, team, null, !ai);
  ltGunModel(h, team, LT_TEAM_COLORS[team], wt);
  // Eight shadows would cost as much as the eight; each has its ring on the floor.
  h.g.traverse(piece => {
    piece.castShadow = false;
  });
  const mark = ai ? '🤖' : (['🔵', '🟠'] as const)[team];
  const label = makeLabelSprite(`${mark} ${name}`, ai ? '#FFE9A8' : '#FFFFFF');
  label.scale.set(3.2, 0.4, 1);
  names.set(each, label);
  scene.add(h.g, label);
  each.h = h;
  move(each, 0);
}

function move(each: Fighter, dt: number): void {
  const { h, pos, yaw, moving, stun } = each;
  h!.g.position.copy(pos);
  h!.g.rotation.y = yaw;
  names
    .get(each)
    ?.position.copy(pos)
    .setY(pos.y + NAME_HEIGHT);
  animateCharacter(h!, moving && stun <= 0, false, worldClock * STEPS, dt);
}

const blinks = (times: number) => Math.floor(worldClock * times) % 2 === 0;

/**
 * The switched off blink; the invisible are seen by themselves alone, and blink too. The own hero fills so much of the
 * picture that more than three flashes a second could harm a child, also where it is hit again at once.
 */
function isSeen({ me, inv, stun }: Fighter): boolean {
  if (me) return isCalm || (stun <= 0 && inv <= 0) || blinks(4);
  return inv <= 0 && (stun <= 0 || blinks(8));
}
