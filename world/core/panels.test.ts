// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { closePanel, isRoundOn, openedPanel, openPanel, setRoundOn, togglePanel } from './panels';

let [help, menu] = [] as unknown as [HTMLElement, HTMLElement];

beforeEach(() => {
  // This closes nothing when given false, so closePanel() follows. That drops the panel of the
  // last test, which the module would still hold.
  setRoundOn(false);
  closePanel();
  document.body.innerHTML = '<div hidden></div><div hidden></div>';
  [help, menu] = document.body.children as unknown as [HTMLElement, HTMLElement];
});

test('one panel is open at a time, and whoever opened the last one hears of its end', () => {
  const ended = vi.fn();
  openPanel(help, ended);
  // This ends help and calls its callback. The menu brings none of its own, so its closing tells
  // nobody.
  openPanel(menu);
  expect([help.hidden, menu.hidden, openedPanel]).toEqual([true, false, menu]);
  expect(ended).toHaveBeenCalledTimes(1);

  // It is closed already: what took its place stays.
  expect(closePanel(help)).toBe(false);
  togglePanel(menu);
  expect([menu.hidden, openedPanel, closePanel()]).toEqual([true, null, false]);
});

test('a panel that is filled anew stays open', () => {
  const ended = vi.fn();
  openPanel(menu, ended);
  // The panel that is open already is not closed first; only its callback is replaced.
  openPanel(menu, ended);
  expect([menu.hidden, ended.mock.calls.length]).toEqual([false, 0]);
});

test('a round that begins closes what the child reads; in its course the child may open it again', () => {
  openPanel(help);
  setRoundOn(true);
  expect([help.hidden, isRoundOn]).toEqual([true, true]);
  // openPanel() doesn't ask isRoundOn, and the end of a round closes nothing.
  openPanel(help);
  setRoundOn(false);
  expect([help.hidden, isRoundOn]).toEqual([false, false]);
});
