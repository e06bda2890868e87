import { type GarmentCategory, WR, WR_BASE } from '../../../common/goods/garments';
import { lookUnderOutfit } from '../../../common/goods/headwear';
import type { HeroId } from '../../../common/heroes';
import type { Look } from '../../../common/look';
import { buy } from '../../core/medals';
import { S } from '../../core/profile';
import { garmentKey, garmentOf, wrOwned } from './garment_rules';

export type ColorKey = 'hairC' | 'hatC' | 'topC' | 'bottomC' | 'skin' | 'eyes';

const GARMENT_OF: { readonly [key in ColorKey]?: GarmentCategory } = {
  hairC: 'hair',
  hatC: 'hat',
  topC: 'top',
  bottomC: 'bottom',
};

/**
 * What the hero wears before the mirror: a copy of the saved look with everything tried on. Where it has no word, the
 * hero's own clothes show. Of a try only what the child owns is saved, one key at a time; but for a
 * purchase, who changes the profile here saves it.
 */
export class TryOn {
  look: Look;

  constructor(readonly hero: HeroId) {
    this.look = lookUnderOutfit({ ...S.look }, S.outfit);
  }

  worn(category: GarmentCategory): string {
    const none = category === 'hat' ? '' : WR[category].items[0]!.id;
    return this.look[category] ?? WR_BASE[this.hero][category] ?? none;
  }

  get slim(): boolean {
    return this.look.slim ?? this.hero === 'gym';
  }

  /** True when the garment is the child's own, and worn from now on. */
  garment(category: GarmentCategory, id: string): boolean {
    this.look = { ...this.look, [category]: id };
    const owned = wrOwned(this.hero, category, id);
    if (owned) keep(category, id);
    return owned;
  }

  color(key: ColorKey, color: string): void {
    this.look = { ...this.look, [key]: color };
  }

  /** Keeps a tried colour, if what it colours is the child's own. */
  keepColor(key: ColorKey): boolean {
    const category = GARMENT_OF[key];
    if (category && !wrOwned(this.hero, category, this.worn(category))) return false;
    keep(key, this.look[key]);
    return true;
  }

  build(slim: boolean): void {
    this.look = { ...this.look, slim };
    keep('slim', slim);
  }

  /** False when there is nothing to buy (a gift may have come meanwhile), or too few medals. */
  buy(category: GarmentCategory, id: string): boolean {
    const garment = garmentOf(category, id);
    if (!garment || wrOwned(this.hero, category, id)) return false;
    const bought = buy(garment.p, null, () => {
      S.wardrobe = [...(S.wardrobe ?? []), garmentKey(category, id)];
      keep(category, id);
      return garment;
    });
    return bought !== null;
  }

  reset(): void {
    S.look = {};
    this.look = lookUnderOutfit({}, S.outfit);
  }
}

function keep<Key extends keyof Look>(key: Key, value: Look[Key]): void {
  S.look = { ...S.look, [key]: value };
  // A head carries one hat.
  if (key === 'hat' && value) delete S.outfit.hat;
}
