import { createHash } from 'node:crypto';
import { Box3, Group, Matrix4, Mesh, type Object3D, Vector3 } from 'three';
import { beforeAll, describe, expect, it, vi } from 'vitest';
import type { Outfit } from '../../../common/look';
import rig from '../../../data/rig.json';
import { chooseGraphicsLevel } from '../../core/graphics';
import { buildAvatar, disposeHero } from '../avatar';
import type { BlockyParts, Replaced, SkinnedParts } from '../avatar_parts';
import type { BoneName } from '../bones';
import { buildHero } from '../hero_model';
import { setRigData } from '../rig';
import { HAIR_STYLES } from './hair';
import { hairStrand } from './hair_strand';
import { fitHair, LOOK_SEATS, seatHat } from './hat_seat';
import { animateRubi, makeRubi } from './rubi';

beforeAll(() => {
  setRigData(rig);
  // Whatever is read from the pen is a function, and each call returns an object with
  // `addColorStop`, which is enough for gradients too. The `set` trap must return true, or
  // assigning a property such as a fill style would throw in a module.
  const pen = new Proxy({}, { get: () => () => ({ addColorStop: () => undefined }), set: () => true });
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => pen }) });
});

/** All painted corners of a hero with their colours: two heroes that look alike have the same. */
function appearance(hero: Object3D): string {
  const seen = createHash('sha1');
  // Meshes are hashed in the order of the tree and in their own space, so a node's position or
  // turn does not enter the digest.
  hero.traverse(node => {
    if (!(node instanceof Mesh)) return;
    for (const name of ['position', 'color']) {
      // An attribute's array may be a view into a larger buffer, so its offset and length are
      // passed on. A mesh without the attribute adds no bytes.
      const { buffer, byteOffset, byteLength } = node.geometry.getAttribute(name)?.array ?? new Uint8Array();
      seen.update(new Uint8Array(buffer, byteOffset, byteLength));
    }
    seen.update(`${node.material.color?.getHex()}`);
  });
  return seen.digest('hex');
}

/**
 * Each outfit wears exactly one accessory, so a difference in looks can come from that piece
 * alone.
 */
const ACCESSORIES: Outfit[] = [
  ...'crown diamondcrown phoenixcrown cloudcrown wizard magichat knight wreath neptune phones'
    .split(' ')
    .map(hat => ({ hat })),
  ...'round sun hearts cyber divemask starvision'.split(' ').map(glasses => ({ glasses })),
  ...'scarf bowtie beads goldchain goldmedal heroamulet'.split(' ').map(neck => ({ neck })),
  ...'backpack cape jetpack wings cloudwings dragonwings goldwings rainbowwings'
    .split(' ')
    .map(back => ({ back })),
  ...'rocketboots fins hoverboard turboskates'.split(' ').map(feet => ({ feet })),
  ...'stars galaxy aurora'.split(' ').map(aura => ({ aura })),
];

describe('heroes of the world', () => {
  it('shows every accessory differently', () => {
    chooseGraphicsLevel('2');
    const looks = ACCESSORIES.map(outfit => appearance(buildHero('police', outfit).g));
    // The bare hero is in the set as well: an accessory that draws nothing would fall together
    // with it and make the set too small.
    expect(new Set([appearance(buildHero('police').g), ...looks]).size).toBe(ACCESSORIES.length + 1);
  });

  it.each(['0', '2'])('takes nonsense from other players at graphics level %s', level => {
    chooseGraphicsLevel(level);
    // Names that every plain object inherits: a lookup in an object literal would find something
    // under them, where an unknown id must find nothing.
    const nonsense = ['constructor', '__proto__', 'toString'];
    const plain = appearance(buildHero('nobody').g);
    for (const word of nonsense) {
      const outfit = { hat: word, neck: word, back: word, feet: word };
      expect(appearance(buildHero(word, outfit, word).g)).toBe(plain);
    }
    expect(appearance(buildHero('nobody', null, null).g)).toBe(plain);
  });

  it('lays the own look over the skin, and the skin over the preset', () => {
    chooseGraphicsLevel('2');
    const soccer = (outfit: Outfit, skin?: string) => appearance(buildHero('soccer', outfit, skin).g);
    // The colours that the robot skin is expected to bring, written out as a look of one's own.
    const robot = { topC: '#9CA3AF', bottomC: '#7A8396', skin: '#C9D0DE' };
    expect(soccer({}, 'robot')).toBe(soccer({ look: robot }));
    // The own red top wins, while trousers and body keep the robot's colours.
    expect(soccer({ look: { topC: '#FF0000' } }, 'robot')).toBe(
      soccer({ look: { ...robot, topC: '#FF0000' } }),
    );
  });

  it.each(['0', '2'])('wears one hat at a time at graphics level %s', level => {
    chooseGraphicsLevel(level);
    const police = (outfit: Outfit) => appearance(buildHero('police', outfit).g);
    const crowned = police({ hat: 'crown' });
    expect(police({ hat: 'crown', look: { hat: '' } })).toBe(crowned);
    expect(police({ hat: 'crown', look: { hat: 'cowboy' } })).toBe(crowned);
    // An accessory hat that is not known leaves the hero as if none was worn.
    expect(police({ hat: 'forgotten' })).toBe(police({}));
  });

  it('keeps what the animator moves apart from what is merged', () => {
    for (const level of ['0', '2']) {
      chooseGraphicsLevel(level);
      const { g, parts } = buildHero('soccer', {
        hat: 'phoenixcrown',
        neck: 'heroamulet',
        back: 'cloudwings',
        feet: 'turboskates',
        aura: 'galaxy',
      });
      // `attachWings` files each wing under its side, hence the keys `wing-1` and `wing1`.
      const { gem, flame, wheels, aura, galaxy, ...gear } = parts as SkinnedParts | BlockyParts;
      const moving = [gem, ...flame!, ...wheels!, aura, galaxy, gear['wing-1'], gear.wing1];
      for (const piece of moving) {
        // Climbs to the topmost parent. A piece that was merged away and lost its parent would end
        // at itself instead of at the hero.
        let root: Object3D = piece!;
        while (root.parent) root = root.parent;
        expect(root).toBe(g);
      }
      // Cloud wings add their spark colour once for each side, so it stands there twice.
      expect(gear.sparkWings).toEqual(['#BFE8FF', '#BFE8FF']);
      disposeHero({ g, parts });
    }
  });
});

describe('hair', () => {
  it('ends in a point, or as thick as its bead needs', () => {
    const points = [
      [0, 0, 0],
      [0, -1, 0],
      [0, -2, 0],
    ] as const;
    // Distance from the strand's last vertex to the end of its path. Without a bead it is 0; with
    // one it is 0.1 * 0.7 * 0.72 = 0.0504, a fixed share of the thickness 0.1.
    const tip = (bead: boolean) => {
      const { geometry } = hairStrand(new Group(), '#000000', points, 0.1, bead);
      const places = geometry.getAttribute('position');
      return new Vector3().fromBufferAttribute(places, places.count - 1).distanceTo(new Vector3(0, -2, 0));
    };
    expect(tip(false)).toBeCloseTo(0);
    expect(tip(true)).toBeCloseTo(0.1 * 0.7 * 0.72);
  });

  const corners = (hair: Object3D) => {
    const found: Vector3[] = [];
    // World matrices are brought up to date first, because the vertices below are carried through
    // them.
    hair.updateMatrixWorld(true);
    hair.traverse(lock => {
      if (!(lock instanceof Mesh)) return;
      const places = lock.geometry.getAttribute('position');
      for (let i = 0; i < places.count; i++)
        found.push(new Vector3().fromBufferAttribute(places, i).applyMatrix4(lock.matrixWorld));
    });
    return found;
  };

  it.each([...HAIR_STYLES.keys()])('%s stays under a brim and behind glass', style => {
    const under = (hat: string) => {
      const hair = new Group();
      HAIR_STYLES.get(style)!(hair, '#000000');
      const seat = LOOK_SEATS.get(hat)!;
      const node = seatHat(seat, style);
      // Three.js composes `matrix` from position, turn and scale only when asked, and both the
      // fitting and the inverse below read it.
      node.updateMatrix();
      fitHair(hair, seat, node.matrix);
      // A rabbit's ears go through a brim.
      if (hat !== 'space') hair.remove(...hair.children.filter(lock => !(lock instanceof Mesh)));
      // Back into the hat's own space, where the brim is a height and the glass a sphere, however
      // the hat is seated for this style.
      return corners(hair).map(corner => corner.applyMatrix4(node.matrix.clone().invert()));
    };
    const BRIM = 0.2;
    const GLASS = 0.56;
    expect(Math.max(-1, ...under('cowboy').map(({ y }) => y))).toBeLessThan(BRIM + 0.001);
    // Centre of the glass sphere; the farthest corner of the hair must stay within its radius.
    const middle = new Vector3(0, 0.04, 0);
    expect(Math.max(...under('space').map(corner => corner.distanceTo(middle)))).toBeLessThan(GLASS);
  });

  it('hangs freely below a cap', () => {
    const hair = new Group();
    HAIR_STYLES.get('long')!(hair, '#000000');
    // A function, so that the hair is measured afresh after fitting.
    const lowest = () => Math.min(...corners(hair).map(({ y }) => y));
    const before = lowest();
    fitHair(hair, LOOK_SEATS.get('cap')!, new Matrix4());
    expect(lowest()).toBeCloseTo(before);
  });
});

it("leaves out what an accessory replaces: a suit's pack, the shoes", () => {
  const onBone = (bone: BoneName, replaced: Replaced) => {
    const { parts } = buildAvatar({ top: 'suit' }, replaced);
    const pieces = new Group();
    // Walks over a copy, since `add` takes the child out of the bone's own list. Child bones are
    // no meshes and stay, so only what hangs directly on this bone counts.
    for (const child of [...parts.bones[bone].children]) if (child instanceof Mesh) pieces.add(child);
    // The diagonal of the box around the pieces. An empty box has size 0, so 0 means that no mesh
    // is left.
    return new Box3().setFromObject(pieces, true).getSize(new Vector3()).length();
  };
  expect(onBone('spine_02', { back: true })).toBeLessThan(onBone('spine_02', {}) - 0.05);
  expect(onBone('foot_l', {})).toBeGreaterThan(0.2);
  expect(onBone('foot_l', { shoes: true })).toBe(0);
});

describe('the princess', () => {
  it('sits down with spread legs and lifts the arm that holds a tool', () => {
    const rubi = makeRubi(2);
    const { legL, legR, armL, armR, hand } = rubi.parts;
    // An empty group is enough to count as a tool: the right arm then rises to -1.3, while the
    // left rests at -0.9.
    hand.add(new Group());
    // Sixty steps of 1/30 let the pose settle before the angles are compared, to within 0.005.
    for (let i = 0; i < 60; i++) animateRubi(rubi, false, false, 0, 1 / 30, true, 0);
    expect([legL.rotation.x, legL.rotation.z, legR.rotation.z]).toEqual([
      expect.closeTo(-1.35),
      expect.closeTo(0.2),
      expect.closeTo(-0.2),
    ]);
    expect([armL.rotation.x, armR.rotation.x]).toEqual([expect.closeTo(-0.9), expect.closeTo(-1.3)]);
  });
});
