// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { buildMode } from '../core/build_mode';
import { setPaused } from '../core/pause';
import { toggleBuild } from './build_mode';

// Keeps the real sound module out of the test.
vi.mock('../core/sfx', () => ({ sfx: () => {} }));

test('the key builds only where there is a button for it', () => {
  // The page parts that toggleBuild looks up, with the button hidden at first.
  document.body.innerHTML = '<button id="buildb" hidden></button><div id="hotbar"></div><div id="msg"></div>';
  setPaused(false);
  toggleBuild();
  expect(buildMode).toBe(false);
  // From here on the same call gets past the button check and switches the mode.
  document.querySelector<HTMLElement>('#buildb')!.hidden = false;
  toggleBuild();
  expect(buildMode).toBe(true);
  toggleBuild();
  expect(buildMode).toBe(false);
});
