// @vitest-environment happy-dom
import {
  Box3,
  Group,
  type Material,
  type Mesh,
  MeshStandardMaterial,
  type MeshToonMaterial,
  type Object3D,
  Scene,
  Sprite,
  Texture,
} from 'three';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { tinyModel } from '../../../tests/tiny_model';
import * as graphics from '../../core/graphics';
import { P } from '../../core/player';
import { TRAIL } from '../../drawing/sparkles';
import { FARM } from '../../farm/farm';
import { animateRarityGlow } from '../../farm/glow';
import { showPadPet } from '../../farm/pad_pet';
import { attachPetModel } from './attach';
import { buildBossModel } from './bosses';
import { buildPet } from './build_pet';
import type { Creature } from './creature';
import { drawInHerds } from './herds';
import type { CreatureDef } from './looks';
import { petMaterial } from './paint';
import { PET3D } from './pet3d';
import { recolourPixels } from './recolour';
import { tickPetModels } from './tick_models';

vi.mock('../../drawing/labels', () => ({ makeLabelSprite: () => new Sprite() }));
vi.mock('../../drawing/halo', () => ({ haloSprite: () => new Sprite() }));

const CLIPS = ['idle', 'walk', 'run', 'attack'];
const HORSE = { Coat: [1, 1, 1], Hair: [0.5, 0.5, 0.5], Muzzle: [1, 0, 0] } as const;

const scene = new Scene();

beforeAll(() => {
  // Models are sent for only when `GFX` is above 0.
  vi.spyOn(graphics, 'GFX', 'get').mockReturnValue(1);
  vi.spyOn(graphics, 'scene', 'get').mockReturnValue(scene);
  TRAIL.tex = new Texture();
  // There is no A_Cow here on purpose: the test of a failing model needs one that is absent.
  window.__PETS3D = {
    A_Fox: tinyModel({ clips: CLIPS }),
    A_Horse_White: tinyModel({ materials: HORSE, clips: CLIPS }),
    F_Pigeon: tinyModel({
      materials: { Body: [1, 1, 1], Tufts: [1, 0, 0], Flames: [1, 1, 0] },
      roles: { Tufts: 'usual', Flames: 'phoenix' },
    }),
    F_Dragon_Evolved: tinyModel({ clips: CLIPS, height: 7 }),
    G_Demon: tinyModel({ clips: CLIPS }),
  };
});
beforeEach(() => {
  scene.clear();
  // Distance to the player matters to the ticks, so each test starts with him at the origin.
  P.pos.set(0, 0, 0);
});

/**
 * The creature joins the scene before the wait, as ticks drop those outside it. The cast promises
 * more than is checked: only `model` is waited for, and fields such as `grips` may still be
 * absent.
 */
async function arrived(pet: Creature): Promise<Required<Creature['userData']>> {
  scene.add(pet);
  await vi.waitFor(() => expect(pet.userData.model).toBeDefined(), 60_000);
  return pet.userData as Required<Creature['userData']>;
}

/**
 * Hidden branches are skipped whole, so boxes replaced by a model do not count, and neither do
 * sprites, which are no meshes.
 */
const shownMeshes = (pet: Object3D) => {
  const meshes: Mesh[] = [];
  pet.traverseVisible(node => {
    if ('isMesh' in node) meshes.push(node as Mesh);
  });
  return meshes;
};

test('a model takes the place of the boxes, as tall as its creature, under the same name', async () => {
  const pet = buildPet('champ3');
  expect(shownMeshes(pet)).toHaveLength(1);
  const { model } = await arrived(pet);
  expect(shownMeshes(pet)).toHaveLength(1);
  expect(pet.children.some(child => child instanceof Sprite && child.visible)).toBe(true);
  // Nothing is rendered here, so the matrices must be brought up to date by hand before measuring.
  pet.updateMatrixWorld(true);
  const box = new Box3().setFromObject(model.root, true);
  // From 0.1 to 1.7 is a height of 1.6, hovering 0.1 above the ground.
  expect(box.min.y).toBeCloseTo(0.1);
  expect(box.max.y).toBeCloseTo(1.7);
});

test('creatures of one model differ in their colours, and only like ones share them', async () => {
  const unicorn = buildPet('unicorn');
  const pegasus = buildPet('pegasus');
  const other = buildPet('unicorn');
  const wings = (await Promise.all([unicorn, pegasus, other].map(arrived))).map(({ model }) => model.wingG);
  expect(wings).toEqual([null, [expect.anything(), expect.anything()], null]);
  // Comparing ids shows that the very same geometry and material are used, not merely equal ones.
  const paints = (pet: Creature) =>
    shownMeshes(pet).map(({ geometry, material }) => [geometry.uuid, (material as Material).uuid]);
  expect(paints(unicorn)).toEqual(paints(other));
  const [skin] = paints(pegasus);
  expect(paints(unicorn)).not.toContainEqual(skin);
  expect(shownMeshes(unicorn).map(({ material }) => material)).toContain(PET3D.rainbow);
});

test('a look shows the parts of its role, and one without a role the usual ones', async () => {
  const worn = async (look: Pick<CreatureDef, 'role'>) => {
    const bird: Creature = attachPetModel(new Group(), { m: 'F_Pigeon', h: 1, ...look }, 'npc');
    await arrived(bird);
    return shownMeshes(bird).map(({ material }) => (material as Material).name);
  };
  // Body names no roles, so it is kept in both looks; Tufts and Flames each show only in their
  // own.
  expect(await worn({ role: 'phoenix' })).toEqual(['Body', 'Flames']);
  expect(await worn({})).toEqual(['Body', 'Tufts']);
});

test('what shines in its own colours keeps them in every look', () => {
  const map = new Texture();
  // The same texture serves as colour and as glow, which marks a material that shines in its own
  // colours.
  const fire = new MeshStandardMaterial({ map, emissiveMap: map, emissive: '#AAAAAA', color: '#333333' });
  for (const look of [{ hue: 0.55 }, { gray: 1.4 }, { fire: true }, { tint: '#00FF00' }] as const) {
    const paint = petMaterial(fire, { m: 'F_Pigeon', h: 1, ...look });
    expect([paint.map, paint.emissiveMap]).toEqual([map, map]);
    expect([paint.color.getHexString(), paint.emissive.getHexString()]).toEqual(['333333', 'aaaaaa']);
  }
});

test('a common pet does not glow on the pad of a rare one of its kind', async () => {
  // Every call uses pad 0, so the view is read again after the pet is shown. The third call,
  // common after rare, proves that the glow did not leak into the paint that common foxes share.
  const colorOn = async (r: number) => {
    const pet = { t: 'fox', r, lv: 1 } as const;
    showPadPet(0, pet);
    const view = FARM.pets[0]!;
    const { model } = await arrived(view.g);
    if (view.glow) animateRarityGlow(view.glow, view.g, 0, 0, 0);
    return (model.skins[0]!.material as MeshToonMaterial).emissive.getHexString();
  };
  const plain = await colorOn(0);
  expect(await colorOn(2)).not.toBe(plain);
  expect(await colorOn(0)).toBe(plain);
});

test('the clip follows the speed', async () => {
  const pet = buildPet('fox');
  const { model } = await arrived(pet);
  const move = (speed: number) => {
    // 200 frames are over 3 seconds, long enough for the smoothed speed to settle. The player
    // moves along, so that the pet stays near him.
    for (let i = 0; i < 200; i++) {
      pet.position.x += speed / 60;
      P.pos.copy(pet.position);
      tickPetModels(1 / 60);
    }
    return [model.cur?.getClip().name, model.cur?.timeScale.toFixed(2)];
  };
  expect(move(0)).toEqual(['idle', '1.00']);
  expect(move(3)).toEqual(['walk', '1.25']);
  expect(move(12)).toEqual(['run', '2.00']);
  // The clip does not speed up without end: 12 gives 2.00, but 20 gives just 2.20.
  expect(move(20)).toEqual(['run', '2.20']);

  // From far away it comes back without a leap.
  expect(move(0)[0]).toBe('idle');
  // The leap happens while the player is far away, and he catches up a tick later. Counted as
  // movement, 1000 units in one frame would be a speed of 60000 and start the run clip.
  pet.position.x += 1000;
  tickPetModels(1 / 60);
  P.pos.copy(pet.position);
  tickPetModels(1 / 60);
  expect(model.cur?.getClip().name).toBe('idle');

  pet.removeFromParent();
  // Leaving the scene is enough; the next tick takes the creature off the live list.
  tickPetModels(1 / 60);
  expect(PET3D.live).not.toContain(pet);
});

test('creatures that look alike are one mesh for the time of a picture', async () => {
  const foxes = [buildPet('fox'), buildPet('fox'), buildPet('snowfox')];
  await Promise.all(foxes.map(arrived));
  drawInHerds();
  // The hooks are called by hand, without the arguments a renderer would pass.
  const draw = (event: 'onBeforeRender' | 'onAfterRender') => (scene[event] as () => void)();
  // An ordinary mesh gives false here, so [2, 1] also proves that the foxes' own meshes are hidden
  // during the picture.
  const instances = () =>
    shownMeshes(scene).map(({ geometry }) => 'instanceCount' in geometry && geometry.instanceCount);
  draw('onBeforeRender');
  expect(instances()).toEqual([2, 1]);
  draw('onAfterRender');
  foxes[0]!.visible = false;
  draw('onBeforeRender');
  expect(instances()).toEqual([1, 1]);
  draw('onAfterRender');
  // After the picture each fox has its own mesh back, except the one hidden by the test itself.
  expect(foxes.map(fox => shownMeshes(fox).length)).toEqual([0, 1, 1]);
});

test('a boss attacks 3 seconds after it is met, and keeps its title', async () => {
  const boss = buildBossModel('golem');
  const { model } = await arrived(boss);
  // Steps of 0.1 add up over the calls: 2.8 seconds stop short of the attack, 0.3 more pass the 3
  // second mark, and another 1.2 outlast the clip.
  const play = (seconds: number) => {
    for (let t = 0; t < seconds; t += 0.1) tickPetModels(0.1);
    return model.cur?.getClip().name;
  };
  expect(play(2.8)).toBe('idle');
  expect(play(0.3)).toBe('attack');
  expect(play(1.2)).toBe('idle');
  expect(boss.children.filter(child => child.visible)).toEqual([expect.any(Sprite), model.pivot]);
  // The cloud has no model, so both its meshes, body and glowing parts, remain.
  expect(shownMeshes(buildBossModel('cloud'))).toHaveLength(2);
});

test('a creature whose model fails stays as it is, and the others come', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const cow = buildPet('cow');
  await vi.waitFor(() => expect(warn).toHaveBeenCalledWith('модель', 'A_Cow', 'нет модели A_Cow'), 60_000);
  expect(shownMeshes(cow)).toHaveLength(1);
  // One failure must not block the models that are asked for later.
  await arrived(buildPet('fox'));
});

test.each([
  ['a turned hue', { hue: 0.5 }, [200, 100, 50], [50, 150, 200]],
  ['silver', { gray: 1.4 }, [200, 100, 50], [204, 199, 197]],
  ['flames', { fire: true }, [0, 0, 0], [153, 9, 0]],
] as const)('%s', (_, def, pixel, wanted) => {
  // The fourth value is the alpha, which recolouring must leave at 77. Half a turn of hue swaps
  // the extremes: with 200 and 50 as the ends, each channel x becomes 250 - x, so 100 gives 150.
  const pixels = new Uint8ClampedArray([...pixel, 77]);
  recolourPixels(pixels, def);
  expect([...pixels]).toEqual([...wanted, 77]);
});
