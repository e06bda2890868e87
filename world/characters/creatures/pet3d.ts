import type { AnimationClip, Box3, Group, MeshToonMaterial, Texture } from 'three';
import type { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import type { Creature } from './creature';

export interface ParsedModel {
  scene: Group;
  animations: readonly AnimationClip[];
  /** What the model fills at rest, in its own units. */
  box: Box3;
}

/** All that creatures share. The caches live as long as the page. */
export const PET3D = {
  /** Creatures that move by their model. Whoever drops one may take it out at once; the next frame does it too. */
  live: new Set<Creature>(),
  /** By the model's name. What has failed stays failed. */
  cache: new Map<string, Promise<ParsedModel>>(),
  mats: new Map<string, MeshToonMaterial>(),
  tex: new Map<string, Texture>(),
  loader: null as GLTFLoader | null,
  /** The mane that goes through all colours. */
  rainbow: null as MeshToonMaterial | null,
};
