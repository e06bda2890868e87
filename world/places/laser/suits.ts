/*
 * Dresses a hero for its team. suitOf turns team, suit and styling into two matching parts, the
 * look to build and the cloth to dye it with, and ltAvatar builds the hero from the first and then
 * dyes it with the second. Both parts carry the same sewn colour, so a change to one needs the
 * same change in the other.
 */
import type { SuitId } from '../../../common/goods/laser';
import type { HeroId } from '../../../common/heroes';
import type { Look, Outfit } from '../../../common/look';
import { byId } from '../../../common/records';
import type { Avatar } from '../../characters/avatar_parts';
import { buildHero } from '../../characters/hero_model';
import { wearAsOneSkin } from '../../characters/one_skin';
import { ME } from '../../core/me';
import { type Cloth, dye } from './cloth';
import type { Team } from './layout';
import { LT_TEAM_COLORS } from './state';

type Palette = Cloth['palette'];

const TEAM_CAMO: readonly [Palette, Palette] = [
  ['#2F5FA8', '#14284F', '#6FA2E8', '#0B1530'],
  ['#D9731B', '#5E2C07', '#FFB866', '#2A1403'],
];
const SPACE_WHITE = '#F4F6FB';

interface SpaceSuit {
  color: string;
  gloves: string;
  opacity: number;
}

/** What is bought: camouflage, or a space suit. The first suit has the colours of the team. */
const SUITS = byId<Exclude<SuitId, 's0'>, Palette | SpaceSuit>({
  s1: ['#4B6B34', '#223316', '#8DA55A', '#121C0C'],
  s2: ['#8A8F99', '#5A5F68', '#B5BAC3', '#34383F'],
  s3: { color: SPACE_WHITE, gloves: '#E6EEF5', opacity: 1 },
  s4: { color: '#FFC93C', gloves: '#FFC93C', opacity: 1 },
  s5: { color: '#BFE8FF', gloves: '#BFE8FF', opacity: 0.55 },
});

/**
 * Repeats one colour four times, so that plain cloth has the same form as camouflage.
 */
const plain = (color: string): Palette => [color, color, color, color];

/** What a fighter wears over its own looks, and how that is dyed. Bots wear the plain one. */
function suitOf(team: Team, suit: string | null, styled: boolean): { look: Look; cloth: Cloth } {
  // Without styling the suit is ignored, and the team's colour serves both as sewn colour and as
  // palette.
  if (!styled) {
    const sewn = LT_TEAM_COLORS[team];
    return {
      look: {
        top: 'hoodie',
        topC: sewn,
        bottom: 'pants',
        bottomC: sewn,
        shoes: 'sneakers',
        gloves: '',
        hat: '',
      },
      cloth: { sewn, palette: plain(sewn), opacity: 1, team },
    };
  }
  // No suit, 's0' and an unknown id all end at the team's camouflage.
  const bought = SUITS.get(suit ?? '') ?? TEAM_CAMO[team];
  // Tells the two kinds apart: a palette is an array and has no 'color'. Space suits are sewn
  // white whatever their colour, so s4 has white as sewn and '#FFC93C' four times as palette. Both
  // teams get the same look here; only cloth.team differs.
  if ('color' in bought) {
    const { color, gloves, opacity } = bought;
    const white = { top: 'suit', topC: SPACE_WHITE, bottom: 'pants', bottomC: SPACE_WHITE };
    return {
      look: { ...white, shoes: 'heavy', gloves, hat: 'space' },
      cloth: { sewn: SPACE_WHITE, palette: plain(color), opacity, team },
    };
  }
  const [sewn] = bought;
  return {
    look: {
      top: 'jacket',
      topC: sewn,
      bottom: 'cargo',
      bottomC: sewn,
      shoes: 'boots',
      gloves: '#26324A',
      hat: '',
    },
    cloth: { sewn, palette: bought, opacity: 1, team },
  };
}

/** A hero in its team's clothes. `suit`: the own child's choice. */
export function ltAvatar(hero: HeroId, team: Team, suit: string | null, styled: boolean): Avatar {
  const { look, cloth } = suitOf(team, suit, styled);
  // The later spread wins: team clothes replace the player's own pieces, and whatever suitOf
  // leaves out stays as in ME.outfit.
  const outfit: Outfit = { ...ME.outfit, look: { ...ME.outfit.look, ...look } };
  const avatar = buildHero(hero, outfit);
  if (suit === null) wearAsOneSkin(avatar);
  dye(avatar.g, cloth);
  return avatar;
}
