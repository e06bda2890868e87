// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { readWorldLook } from '../../common/world_look';
import { fullProfile } from '../../tests/full_profile';
import { exQ } from '../content/math/arithmetic';
import { L } from '../core/levels';
import { mergeState, openRecord } from '../core/profile';
import { SHOP } from '../core/record/shop';
import { WORLD_RECORDS } from '../core/record/world';
import { go, startRouter } from '../core/router';
import type { Screens } from '../core/screens';
import { worldLook } from '../core/world_look';
import { mark, speedAdd } from '../quiz/booking';
import { keepCrystals } from '../world_launcher/world_records';
import { renderAdventure } from './adventure';
import { renderAge } from './age';
import { renderAwards } from './awards_screen';
import { renderHome } from './home';
import { renderOnboard } from './onboarding';

const KEPT_FOR_OTHERS = { ...SHOP, ...WORLD_RECORDS };

/** What is no finite number is null once it is stored. */
const WRONG = [-7, 'x', null, [5, null, 'x', {}], { x: 5, d: [], type: {}, ok: 'x' }];

const screens: Partial<Screens> = {
  home: renderHome,
  adventure: renderAdventure,
  awards: renderAwards,
  age: renderAge,
  onboard: renderOnboard,
};

beforeEach(() => {
  document.body.innerHTML = '<header id="top"></header><main id="app"></main>';
  vi.spyOn(globalThis, 'scrollTo').mockImplementation(() => {});
  // An animation keeps its whole screen in memory until it ends.
  Reflect.deleteProperty(Element.prototype, 'animate');
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval'] });
  startRouter(screens as Screens, () => {});
});

/** The way to every field and entry of a record, however deep. */
function* paths(value: unknown, path: readonly string[] = []): Generator<readonly string[]> {
  if (path.length) yield path;
  if (typeof value !== 'object' || value === null) return;
  for (const [name, inner] of Object.entries(value)) yield* paths(inner, [...path, name]);
}

function damaged(whole: unknown, [name, ...rest]: readonly string[], wrong: unknown): unknown {
  if (name === undefined) return wrong;
  const copy = Array.isArray(whole) ? [...whole] : { ...(whole as object) };
  return Object.assign(copy, { [name]: damaged((whole as Record<string, unknown>)[name], rest, wrong) });
}

test('one damaged field takes nothing else with it, and the game goes on', async () => {
  const sound = fullProfile();
  sound.gallery[0]!.img = 'lorvi:one/2.jpg';
  const opened = new Set<string>();
  for (const path of paths(sound)) {
    for (const wrong of WRONG) {
      const what = `${path.join('.')} = ${JSON.stringify(wrong)}`;
      const record = mergeState(damaged(sound, path, wrong));
      const { [path[0] as 'name']: _damaged, ...rest } = record;
      expect(rest, what).toEqual({ ...sound, [path[0]!]: undefined });
      // Many a damage ends in the same profile; these screens see none deep inside the others' records.
      const text = JSON.stringify(record);
      if (opened.has(text) || (path.length > 1 && Object.hasOwn(KEPT_FOR_OTHERS, path[0]!))) continue;
      opened.add(text);
      // So does a timer, and whatever was looked up since the last pause.
      vi.clearAllTimers();
      await new Promise(setImmediate);
      openRecord(record, null);
      try {
        for (const screen of ['home', 'adventure', 'awards'] as const) go(screen);
        speedAdd(900);
        for (const right of [false, true]) mark(exQ(L('math')), right);
        keepCrystals('island', ['island-1']);
      } catch (error) {
        throw new Error(`${what} stops the game`, { cause: error });
      }
      // The world takes the hero as it is sent.
      expect(readWorldLook(worldLook()), what).toEqual(worldLook());
      expect(document.body.innerHTML, what).not.toMatch(/NaN|undefined|\[object/);
    }
  }
}, 240_000);
