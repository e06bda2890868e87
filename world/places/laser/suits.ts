import type { HeroId } from '../../../common/heroes';
import type { Look, Outfit } from '../../../common/look';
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
const LT_CAMO: ReadonlyMap<string, Palette> = new Map([
  ['s1', ['#4B6B34', '#223316', '#8DA55A', '#121C0C']],
  ['s2', ['#8A8F99', '#5A5F68', '#B5BAC3', '#34383F']],
]);

const SPACE_WHITE = '#F4F6FB';
/** The colour of each space suit, that of its gloves, and how solid it is. */
const SPACE_SUITS: ReadonlyMap<string, readonly [color: string, gloves: string, opacity: number]> = new Map([
  ['s3', [SPACE_WHITE, '#E6EEF5', 1]],
  ['s4', ['#FFC93C', '#FFC93C', 1]],
  ['s5', ['#BFE8FF', '#BFE8FF', 0.55]],
]);

const plain = (color: string): Palette => [color, color, color, color];

/** What a fighter wears over its own looks, and how that is dyed. Bots wear the plain one. */
function suitOf(team: Team, suit: string | null, styled: boolean): { look: Look; cloth: Cloth } {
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
  const space = SPACE_SUITS.get(suit ?? '');
  if (space) {
    const [color, gloves, opacity] = space;
    const white = { top: 'suit', topC: SPACE_WHITE, bottom: 'pants', bottomC: SPACE_WHITE };
    return {
      look: { ...white, shoes: 'heavy', gloves, hat: 'space' },
      cloth: { sewn: SPACE_WHITE, palette: plain(color), opacity, team },
    };
  }
  const palette = LT_CAMO.get(suit ?? '') ?? TEAM_CAMO[team];
  const [sewn] = palette;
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
    cloth: { sewn, palette, opacity: 1, team },
  };
}

/** A hero in its team's clothes. `suit`: the own child's choice. */
export function ltAvatar(hero: HeroId, team: Team, suit: string | null, styled: boolean): Avatar {
  const { look, cloth } = suitOf(team, suit, styled);
  const outfit: Outfit = { ...ME.outfit, look: { ...ME.outfit.look, ...look } };
  const avatar = buildHero(hero, outfit);
  if (suit === null) wearAsOneSkin(avatar);
  dye(avatar.g, cloth);
  return avatar;
}
