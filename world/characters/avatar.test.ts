import { Bone, BoxGeometry, Group, Mesh, type MeshToonMaterial, type Object3D } from 'three';
import { beforeAll, describe, expect, it, vi } from 'vitest';
import type { Look } from '../../common/look';
import rigData from '../../data/rig.json';
import { buildAvatar, disposeHero } from './avatar';
import { bakeBone } from './bake';
import { faceTimer, passingFace } from './face';
import type { FaceState } from './face_drawing';
import { fullLook, heroLook } from './hero_looks';
import { setRigData } from './rig';
import { addBlob, addMesh, shadeColor, toonMaterial } from './toon';

beforeAll(() => {
  setRigData(rigData);
  // The painted face needs a drawing surface; its strokes are no matter here.
  const pen = new Proxy(
    {},
    {
      // Any method of the pen can be called and does nothing. Only gradients give something back,
      // as their colour stops are checked.
      get: (_, key) =>
        key === 'createRadialGradient' ? () => ({ addColorStop: checkColor }) : () => undefined,
      // A `set` trap has to return true, or assigning a property throws in a module.
      set: () => true,
    },
  );
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => pen }) });
});

/** A real drawing surface throws at what is no colour. */
function checkColor(_stop: number, color: string): void {
  // Stricter than a canvas, which also knows names such as `red`: only six hex digits or
  // `rgba(...)` pass. A senseless word from a look that reached a gradient would fail the test
  // here.
  if (!/^(#[0-9a-f]{6}|rgba\(.*\))$/i.test(color)) throw new SyntaxError(color);
}

describe('toon paint', () => {
  it('is shared by colour and options', () => {
    expect(toonMaterial('#112233')).toBe(toonMaterial('#112233'));
    expect(toonMaterial('#112233')).not.toBe(toonMaterial('#112233', { transparent: true }));
  });

  it('never shades beyond white', () => {
    expect(shadeColor('#F0F0F0', 4)).toBe('#ffffff');
    expect(shadeColor('#808080', 1)).toBe('#808080');
  });
});

describe('baking a bone', () => {
  // A bone away from the origin with `opaque` blobs in a row, blue and red by turns, one
  // transparent box, and a child bone with a blob of its own.
  const build = (opaque: number) => {
    const bone = new Bone();
    const anchor = new Group();
    bone.position.set(1, 2, 3);
    bone.add(anchor);
    for (let i = 0; i < opaque; i++) addBlob(anchor, i % 2 ? '#FF0000' : '#0000FF', i, 0, 0, 0.5);
    const glass = addMesh(anchor, new BoxGeometry(), toonMaterial('#FFFFFF', { transparent: true }), 0, 1, 0);
    const child = new Bone();
    addBlob(child, '#00FF00', 0, 0, 0, 1);
    bone.add(child);
    bone.updateMatrixWorld(true);
    return { bone, anchor, glass, child };
  };

  it('leaves a single piece as it is', () => {
    const { bone, anchor } = build(1);
    bakeBone(bone);
    // The anchor and the child bone are still there, and the anchor still holds its blob and the
    // glass.
    expect(bone.children.length).toBe(2);
    expect(anchor.children.length).toBe(2);
  });

  it('merges the opaque pieces into a body and a shell, in the frame of the bone', () => {
    const { bone, anchor, glass, child } = build(3);
    bakeBone(bone);
    expect(anchor.children).toEqual([]);
    // Glass can't be merged with the opaque pieces, so it is kept as a mesh of its own and hung
    // directly on the bone. The child bone keeps its blob, since it moves by itself.
    expect(glass.parent).toBe(bone);
    expect(child.children.length).toBe(1);
    // The merged meshes are expected as the last children, the body before its shell. Both use the
    // same position attribute, so the vertices exist once.
    const [body, shell] = bone.children.slice(-2) as [Mesh, Mesh];
    expect(shell.geometry.getAttribute('position')).toBe(body.geometry.getAttribute('position'));
    expect(body.userData).toEqual({ outline: true, ol: true });
    body.geometry.computeBoundingBox();
    // Blobs of radius 0.5 at x = 0, 1 and 2 reach from -0.5 to 2.5. With the bone's own x of 1
    // baked in it would be 0.5 to 3.5, and the bone would move them twice.
    expect(body.geometry.boundingBox!.min.x).toBeCloseTo(-0.5);
    expect(body.geometry.boundingBox!.max.x).toBeCloseTo(2.5);
    const colors = body.geometry.getAttribute('color');
    // The first vertex belongs to the first blob, which is blue: the colours of the pieces live on
    // in the vertices.
    expect([colors.getX(0), colors.getY(0), colors.getZ(0)]).toEqual([0, 0, 1]);
  });
});

describe('the look of a hero', () => {
  it('takes the default for whatever is no colour', () => {
    // The cast lets in values that the type forbids, as data from outside may hold them.
    const outside = {
      eyes: 'url(x)',
      skin: null,
      socks: 'red',
      hat: '',
      hairC: '#123ABC',
    } as unknown as Look;
    const look = fullLook(outside);
    expect(look).toMatchObject({ eyes: '#5B3A1E', skin: '#F7D2B6', hat: '', hairC: '#123ABC' });
    // Socks have no default, so a bad colour leaves them out altogether.
    expect(look.socks).toBeUndefined();
  });

  it('gives the bunny to heroes without a preset', () => {
    // `constructor` and `__proto__` are found on every plain object, so a careless lookup would
    // return something that is no preset.
    for (const hero of ['rubi', 'constructor', '__proto__']) expect(heroLook(hero)).toBe(heroLook('bunny'));
  });

  it.each(['constructor', '__proto__', 'toString', ''])('builds a hero from a look full of "%s"', word => {
    // The same inherited names, now as the value of each part and colour at once. Reaching the
    // `idle` clip shows that the hero was built to the end.
    const senseless = Object.fromEntries(
      ['hair', 'hat', 'beard', 'top', 'bottom', 'shoes', 'eyes', 'topC'].map(key => [key, word]),
    );
    expect(buildAvatar(senseless).parts.cur).toBe('idle');
  });
});

describe('a built hero', () => {
  const meshes = (root: Object3D) => {
    const found: Mesh[] = [];
    root.traverse(node => node instanceof Mesh && found.push(node));
    return found;
  };

  it('stands with its head at the right height and the face on it', () => {
    const { g, parts } = buildAvatar({});
    g.updateMatrixWorld(true);
    expect(parts.head.parent).toBe(parts.bones.Head);
    // Element 13 of a column-major matrix is the height, here in the world and exact to 0.005.
    expect(parts.head.matrixWorld.elements[13]).toBeCloseTo(1.39, 2);
    expect(parts.fx.length).toBe(1);
  });

  it('shares paint with its twin but no pose, and frees only its own geometry', () => {
    const [one, two] = [buildAvatar({}), buildAvatar({})];
    const freed = vi.fn();
    // All geometry of the twin is watched, also what both share: freeing a shared piece that the
    // twin uses would report `two`.
    for (const { geometry } of meshes(two.g)) geometry.addEventListener('dispose', () => freed('two'));
    for (const { geometry } of meshes(one.g)) {
      if (!geometry.userData['shared']) geometry.addEventListener('dispose', () => freed('one'));
    }
    // `freed` gets the event itself here and not `one`, so a single disposed material would make
    // the check of all calls fail.
    for (const { material } of meshes(one.g))
      (material as MeshToonMaterial).addEventListener('dispose', freed);
    disposeHero(one);
    expect(freed.mock.calls.length).toBeGreaterThan(0);
    expect(freed.mock.calls.every(([who]) => who === 'one')).toBe(true);
    expect(one.parts.bones.Head).not.toBe(two.parts.bones.Head);
  });
});

describe('the living face', () => {
  // Runs the face for some seconds at 100 frames each and notes when it asks for which state.
  // `random` gives the same value at every draw. The callback answers true each time, because
  // `push` returns the new length.
  const watch = (clip: string, random: () => number, seconds: number) => {
    const seen: [number, FaceState][] = [];
    let time = 0;
    const tick = faceTimer(
      () => clip,
      state => seen.push([time, state]) > 0,
      random,
    );
    for (let frame = 0; frame < seconds * 100; frame++) {
      // Set before the tick, as the callback notes this time.
      time = frame / 100;
      tick(time, 0.01);
    }
    return seen;
  };

  it('blinks through half closed eyes', () => {
    const blinks = watch('idle', () => 0.5, 3).map(([, { blink }]) => blink);
    // Within these 3 s there is exactly one blink, and the last state has the eyes open again.
    expect(blinks).toEqual([0.5, 1, 0.5, 0]);
  });

  it('sometimes blinks twice', () => {
    const closed = watch('idle', () => 0.1, 2).filter(([, { blink }]) => blink === 1);
    expect(closed.length).toBeGreaterThan(1);
    expect(closed[1]![0] - closed[0]![0]).toBeLessThan(0.55);
  });

  it.each([
    ['run', 'open'],
    ['jump', 'o'],
  ])('goes with the clip %s: mouth %s', (clip, mouth) => {
    expect(watch(clip, () => 0.5, 0.1)[0]![1].mouth).toBe(mouth);
  });

  it('talks for 1.4 s now and then', () => {
    // Keeps only the states whose mouth differs from the one before, so blinks in between don't
    // count. The first is compared with `smile`, the mouth at rest.
    const mouths = watch('idle', () => 0.99, 13).filter(
      ([, s], i, all) => s.mouth !== (all[i - 1]?.[1].mouth ?? 'smile'),
    );
    expect(mouths.map(([, { mouth }]) => mouth)).toEqual(['open', 'smile']);
    expect(mouths[1]![0] - mouths[0]![0]).toBeCloseTo(1.4, 1);
  });
});

it('new faces of a crowd are drawn one after the other', () => {
  // The clock stands still, so both faces are asked for at the same moment. The first is drawn,
  // the second has to wait, and the first is shown again because it is already there. Only when
  // 100 ms have passed does the second get its turn.
  const now = vi.spyOn(performance, 'now').mockReturnValue(1000);
  const [first, second] = ['#112233', '#445566'].map(eyes => fullLook({ eyes }));
  const isShown = (look: typeof first) => passingFace(look!, { blink: 0, mouth: 'o' }) !== null;
  expect([isShown(first), isShown(second), isShown(first)]).toEqual([true, false, true]);
  now.mockReturnValue(1100);
  expect(isShown(second)).toBe(true);
  // Gives the real clock back, or later tests would stay at 1100.
  now.mockRestore();
});
