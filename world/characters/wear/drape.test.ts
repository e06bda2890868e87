/*
 * Checks that skirts stay above raised thighs. Each look is built and frozen at moments of a clip,
 * then a ray from inside each raised thigh measures the distance to the cloth.
 */
import { type Mesh, Raycaster, SkinnedMesh, Vector3 } from 'three';
import { beforeAll, describe, expect, it, vi } from 'vitest';
import type { Look } from '../../../common/look';
import rig from '../../../data/rig.json';
import { buildAvatar } from '../avatar';
import { kidUpdate, playClip } from '../motion';
import { setRigData } from '../rig';

beforeAll(() => {
  setRigData(rig);
  // Stands in for a canvas context: any method can be called, any property set, and gradients
  // accept colour stops.
  const pen = new Proxy({}, { get: () => () => ({ addColorStop: () => undefined }), set: () => true });
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => pen }) });
});

const THIGH = 0.1;

/** How far the cloth lies above the middle of each raised thigh. */
function clothOverThighs(look: Look, clip: string, moment: number): number[] {
  const { g, parts } = buildAvatar(look);
  playClip(parts, clip, 0);
  const action = parts.acts.get(clip)!;
  action.time = moment * action.getClip().duration;
  kidUpdate(parts, 0);
  g.updateMatrixWorld(true);
  const [cloth] = parts.bones.pelvis.children.filter(child => child instanceof SkinnedMesh) as [SkinnedMesh];
  // No renderer runs here to move the ribs, so this is done by hand, once the world matrices are
  // up to date.
  cloth.skeleton.update();
  return (['l', 'r'] as const).flatMap(side => {
    const hip = new Vector3().setFromMatrixPosition(parts.bones[`thigh_${side}`].matrixWorld);
    const knee = new Vector3().setFromMatrixPosition(parts.bones[`calf_${side}`].matrixWorld);
    const along = knee.clone().sub(hip).normalize();
    if (along.z < 0.5) return [];
    const up = new Vector3(0, 1, 0).addScaledVector(along, -along.y).normalize();
    const [hit] = new Raycaster(hip.lerp(knee, 0.7), up).intersectObject<Mesh>(cloth);
    // A ray that misses the cloth counts as 0 and so fails the test.
    return [hit?.distance ?? 0];
  });
}

describe('a skirt', () => {
  it.each([
    ['sit', 2],
    ['drive', 2],
    ['jump', 1],
    ['sprint', 1],
  ])('lies over the raised thighs in the clip %s', (clip, raised) => {
    const skirts: Look[] = [{ bottom: 'skirt' }, { top: 'dress' }, { top: 'sundress' }, { top: 'gown' }];
    for (const look of skirts) {
      const distances = [0, 0.25, 0.5, 0.75].map(moment => clothOverThighs(look, clip, moment));
      // Makes sure that thighs were really raised; with empty lists the loop below would check
      // nothing.
      expect(Math.max(...distances.map(each => each.length))).toBe(raised);
      for (const distance of distances.flat()) expect(distance).toBeGreaterThan(THIGH);
    }
  });
});
