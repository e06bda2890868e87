// @vitest-environment happy-dom
import { Group, Mesh } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { invAdd, startBackpack } from '../../backpack/panel';
import { C3 } from '../../backpack/record';
import { setBlock } from '../../core/blocks';
import { newProfile, setMe } from '../../core/me';
import { showArrow } from '../../core/nav_arrow';
import * as parent from '../../core/parent';
import { openPlace } from '../../core/place';
import { P } from '../../core/player';
import { W } from '../../core/world_record';
import { type Crystal, crystals } from '../../finds/crystal_model';
import { dragonArrow } from '../../finds/dragon_arrow';
import { foundSecrets, restoreSecrets, tickSecrets } from '../../finds/secrets';
import { tradeTarget } from './owl_trade';
import { awaitUnicornChest, tickUnicornChest, UNI, unicornTarget } from './unicorn_chest';

// Sound, sparks and labels are stubbed and the scene is a bare Group, so the tests need neither
// audio nor a canvas.
vi.mock('../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../core/graphics', async () => ({ scene: new Group(), GFX: 0 }));
vi.mock('../../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../../drawing/labels', () => ({
  makeLabelSprite: () => new Group(),
  removeLabelled: (object: Group) => object.removeFromParent(),
}));

/**
 * Messages to the parent page are recorded instead of sent; the tests read them as proof of what
 * was rewarded.
 */
const posted = vi.spyOn(parent, 'postToParent').mockImplementation(() => {});
const posts = () => posted.mock.calls.map(([{ t }]) => t);
const follow = (companion: string | null) => setMe({ ...newProfile(), companion });

beforeEach(() => {
  document.body.innerHTML = '<i id="notes"></i><i id="msg"></i>';
  posted.mockClear();
  openPlace({ ground() {} });
  P.pos.set(0, 0.5, 0);
  C3.inv = {};
  foundSecrets.clear();
  startBackpack();
});

// Four apples are one too few. With three berries there are seven fruits; the trade takes the 3
// berries and 2 apples, and the 2 apples left are too few for another.
test('the owl takes five fruits, berries first', () => {
  W.owl = { x: 1, y: 0.5, z: 0 };
  invAdd('apple', 4);
  expect(tradeTarget()).toBeNull();
  invAdd('berry', 3);
  expect(tradeTarget()!.text).toContain('(у тебя 7)');
  tradeTarget()!.act();
  expect([C3.inv, posts(), tradeTarget()]).toEqual([{ apple: 2, berry: 0 }, ['fruit'], null]);
});

test('a secret place is found once for good, and only on its own floor', () => {
  // Both lie straight above the hero, at heights 4 and 5 with radius 3. From y 0.5 the second is
  // 4.5 away and stays hidden; from y 2 it is exactly 3 away and counts.
  W.secrets = ['a', 'b'].map((id, i) => ({ id, n: id, ic: '', x: 0, y: 4 + i, z: 0, r: 3 }));
  restoreSecrets(['a']);
  tickSecrets();
  expect(posts()).toEqual([]);
  P.pos.y = 2;
  tickSecrets();
  tickSecrets();
  // One post for two ticks in reach. The restored place is not posted, yet the total of 2 includes
  // it.
  expect(posted.mock.calls).toEqual([[{ t: 'secret', id: 'b', name: 'b', ic: '', total: 2 }]]);
});

test('the sky dragon points at the nearest find, and its arrow goes with it', () => {
  W.secrets = [{ id: 's', n: '', ic: '', x: 0, y: 50, z: 9, r: 1 }];
  const mesh = new Mesh();
  mesh.position.set(5, 0.5, 0);
  const crystal = { got: false, mesh } as unknown as Crystal;
  crystals.push(crystal);
  const arrow = () => {
    dragonArrow();
    showArrow();
    const element = document.getElementById('navarrow');
    return element && !element.hidden ? element.textContent : null;
  };
  expect(arrow()).toBeNull();
  follow('skydragon');
  expect(arrow()).toBe('⬆🐉 💎 Кристалл5 м');
  crystal.got = true;
  // The secret lies at height 50 but 9 away on the map, and the label says 9, so height is left
  // out.
  expect(arrow()).toBe('⬆🐉 ✨ Секрет9 м');
  follow(null);
  expect(arrow()).toBeNull();
});

test('the chest of the unicorn stands where it can be opened, as long as the unicorn is there', () => {
  for (let z = -6; z <= 6; z++) setBlock(0, 0, z, 'grass');
  // A tree where the chest would stand.
  setBlock(0, 5, 5, 'leaf');
  P.yaw = 0;
  follow('unicorn');
  awaitUnicornChest(true);
  tickUnicornChest(3);
  expect(UNI.mesh).toBeNull();
  // No chest after 3 seconds, but one after 5 in all. The leaf at z 5 makes it stand at z 4.
  tickUnicornChest(2);
  expect(UNI.mesh!.position).toMatchObject({ x: 0, y: 0.5, z: 4 });
  P.pos.z = 3;
  // The target is taken while the chest is there and used after the chest has gone with the
  // unicorn; acting then must post nothing.
  const target = unicornTarget();
  follow('fox');
  tickUnicornChest(0.1);
  target!.act();
  expect([UNI.mesh, posts()]).toEqual([null, []]);
});
