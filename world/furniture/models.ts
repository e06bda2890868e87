/*
 * Turns the recipes of four model tables into groups of meshes. The first request for an id
 * assembles a pattern, which stays in `patterns`, and callers receive clones of it. Clones share
 * geometry and materials, so disposing or changing those of one placed piece affects its twins.
 */
import { Group, Mesh, Object3D } from 'three';
import type { FurnitureId } from '../../common/goods/furniture';
import { furnMaterial } from './material';
import { COSY } from './models/cosy';
import { DEAR } from './models/dear';
import { GRAND } from './models/grand';
import { SIMPLE } from './models/simple';
import { joined, type Model, type Motion } from './parts';

const MODELS: Readonly<Record<FurnitureId, () => Model>> = { ...SIMPLE, ...COSY, ...DEAR, ...GRAND };

const solidLook = furnMaterial();
const clearLook = furnMaterial({ transparent: true, depthWrite: false });
/** All screens flicker together. */
export const screenLook = furnMaterial();

const LOOKS: { readonly [motion in Motion]?: typeof solidLook } = { tv: screenLook, jet: clearLook };

const patterns = new Map<FurnitureId, Group>();

/** A new piece, whose moving parts bear the names of their motions. Those of one kind share their shapes. */
export function buildFurniture(id: FurnitureId): Group {
  let pattern = patterns.get(id);
  if (!pattern) {
    pattern = assemble(MODELS[id]());
    patterns.set(id, pattern);
  }
  return pattern.clone();
}

function assemble({ still, seeThrough, moving = {} }: Model): Group {
  const piece = new Group();
  const body = new Mesh(joined(still), solidLook);
  body.castShadow = true;
  body.receiveShadow = true;
  body.matrixAutoUpdate = false;
  piece.add(body);
  for (const [motion, list] of Object.entries(moving)) {
    list.forEach(({ at, parts }, n) => {
      // An empty list leaves a bare marker, such as the fire's `light`, whose place lightFires
      // reads.
      const part = parts.length
        ? new Mesh(joined(parts), LOOKS[motion as Motion] ?? solidLook)
        : new Object3D();
      // animateFurniture looks its motion up by this name, and `n` shifts the phase, so that
      // neighbouring flames do not move in step.
      part.name = motion;
      part.castShadow = motion === 'globe';
      part.userData = { n };
      part.position.set(...at);
      piece.add(part);
    });
  }
  if (seeThrough) piece.add(new Mesh(joined(seeThrough), clearLook));
  return piece;
}
