/*
 * Puts a light around pets whose rarity index is 2 or more, keeps it moving and takes it away
 * again. `addRarityGlow` fills a record with the parts it placed in the scene, and
 * `animateRarityGlow` needs that record on each call to pulse the parts and emit sparkles. The
 * pet's own materials are exchanged once its model is there, and those brighter copies are shared
 * between pets through a map of the module.
 */
import {
  type Material,
  Mesh,
  MeshBasicMaterial,
  type MeshToonMaterial,
  type Sprite,
  TorusGeometry,
  type Vector3,
} from 'three';
import { type Creature, hasModel } from '../characters/creatures/creature';
import { GFX, scene } from '../core/graphics';
import { haloSprite } from '../drawing/halo';
import { glowInOwnColor } from '../drawing/materials';
import { emitSparkle } from '../drawing/sparkles';
import { PET_RARITIES } from './pets';

const EPIC = 2;
const LEGENDARY = 3;
const MYTHIC = 4;

/** The light around a pet of the rarities from epic up. */
export interface RarityGlow {
  r: number;
  halo: Sprite;
  /** From legendary up. */
  halo2: Sprite | null;
  ring: Mesh<TorusGeometry, MeshBasicMaterial> | null;
  /** The pet's own model glows. */
  lit: boolean;
}

/**
 * One geometry serves every ring, turned by a quarter so that it lies flat on the ground plane.
 */
const ringShape = new TorusGeometry(1.15, 0.07, 8, 40).rotateX(Math.PI / 2);

export function addRarityGlow(r: number, { x, z }: Vector3): RarityGlow | null {
  // Rarities 0 and 1 must leave here, because the lists below are read at `r - EPIC`: 2 gives 4.2,
  // 4 gives 6.4.
  if (r < EPIC) return null;
  const { c } = PET_RARITIES[r]!;
  const halo = haloSprite(c, 0.7, [4.2, 5.4, 6.4][r - EPIC]!);
  const isRich = r >= LEGENDARY;
  const halo2 = isRich ? haloSprite(c, 0.9, 2.6) : null;
  const ring = isRich ? new Mesh(ringShape, new MeshBasicMaterial({ color: c, toneMapped: false })) : null;
  for (const light of [halo, halo2]) light?.position.set(x, 1.45, z);
  ring?.position.set(x, 0.7, z);
  for (const part of [halo, halo2, ring]) if (part) scene.add(part);
  return { r, halo, halo2, ring, lit: false };
}

export function removeRarityGlow({ halo, halo2, ring }: RarityGlow): void {
  for (const part of [halo, halo2, ring]) {
    part?.removeFromParent();
    // Only materials are disposed. The ring's geometry is `ringShape`, which the other rings still
    // use.
    part?.material.dispose();
  }
}

export function animateRarityGlow(glow: RarityGlow, pet: Creature, ph: number, t: number, dt: number): void {
  const { r, halo, halo2, ring } = glow;
  // Tried again on each call until the model has come; after that the flag spares the walk through
  // its skins.
  if (!glow.lit) glow.lit = lightUp(pet, r);
  // Swings between 0.35 and 0.75. `ph` shifts the wave, so pets with different values do not pulse
  // together.
  halo.material.opacity = 0.55 + 0.2 * Math.sin(2.4 * t + ph);
  if (halo2) halo2.material.opacity = 0.7 + 0.25 * Math.sin(3.4 * t + ph);
  if (ring) {
    ring.rotation.y += 2.4 * dt;
    ring.scale.setScalar(1 + 0.06 * Math.sin(3 * t + ph));
  }
  if (r === MYTHIC) {
    // The hue goes once around in 4 units of `t`. Adding 0.3 below may pass 1, which `setHSL`
    // wraps.
    const hue = (0.25 * t + ph) % 1;
    halo.material.color.setHSL(hue, 1, 0.65);
    halo2?.material.color.setHSL(hue + 0.3, 1, 0.7);
    ring?.material.color.setHSL(hue, 1, 0.65);
  }
  sparkle(r, pet.position, dt);
}

function sparkle(r: number, { x, z }: Vector3, dt: number): void {
  // The chance grows with `dt`, so the rate hardly depends on the frame rate: at rarity 3 and `dt`
  // 0.02 it is 0.32 per call, about 16 per unit of time.
  if (GFX === 0 || Math.random() >= dt * [5, 16, 26][r - EPIC]!) return;
  const { c } = PET_RARITIES[r]!;
  if (r === EPIC) {
    const aside = () => 1.2 * Math.random() - 0.6;
    return emitSparkle(x + aside(), 0.95, z + aside(), c, 0.22, 0.9, 0, 1);
  }
  // A random point on a circle of radius 1 around the pet, where epic ones use a square reaching
  // 0.6 to each side.
  const angle = 2 * Math.PI * Math.random();
  const color = r === MYTHIC ? `hsl(${Math.floor(360 * Math.random())}, 100%, 60%)` : c;
  emitSparkle(x + Math.cos(angle), 0.75, z + Math.sin(angle), color, 0.28, 1.1, 0, 1.5);
}

/** Pets of one look share their materials: those that glow get some of their own, shared in turn. */
const lit = new Map<string, Material>();

/** False until the model has come. */
function lightUp(pet: Creature, r: number): boolean {
  if (!hasModel(pet)) return false;
  for (const skin of pet.userData.model.skins) {
    const plain = skin.material as MeshToonMaterial;
    // What shines by itself needs no more light: flames, a rainbow mane.
    if (plain.emissive.getHex() !== 0) continue;
    // The key names the plain material and the rarity, so a second pet with both the same gets the
    // same clone.
    const key = `${plain.uuid} ${r}`;
    const bright = lit.get(key) ?? brighten(plain.clone(), r);
    lit.set(key, bright);
    skin.material = bright;
  }
  return true;
}

/** It shines by its own colours, so that dark eyes and patches stay what they are. */
function brighten(material: MeshToonMaterial, r: number): Material {
  // Multiplying keeps dark parts dark: a channel of 0.1 in the material lets through a tenth of
  // the rarity's colour. The emissive map does the same for the texture.
  material.emissive.set(PET_RARITIES[r]!.c).multiply(material.color);
  material.emissiveIntensity = [0.28, 0.45, 0.6][r - EPIC]!;
  material.emissiveMap = material.map;
  if (material.vertexColors) glowInOwnColor(material);
  return material;
}
