/*
 * Tests tabs, pages, inner tabs and page dots on a fresh stage. Pieces are set up, put on the
 * stage by `show`, and then driven by code or by taps. The checks compare which nodes are active
 * with what the callbacks heard, above all that a callback fires for real changes and not for
 * repeats or locked entries.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { director } from '#engine/director';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { replaceService } from '#framework/services';
import { node } from './node';
import { openKitStage } from './stage.testing';
import { innerTabs, pageDots, pages, tabs } from './tabs';

let stage: Node;
beforeEach(() => {
  stage = openKitStage();
});
const show = <P extends { node: Node }>(piece: P): P => {
  stage.add(piece.node);
  // Runs a frame in which no time passes, so that the new piece is processed before a test reads
  // or taps it.
  director.tick(0);
  return piece;
};

describe('a group of tabs', () => {
  test('tells of changes only, and takes what is out of range for none', () => {
    const { group, tabs: made } = tabs(['一', '二', '三'], { w: 600 });
    const changed = vi.fn();
    group.onChanged = changed;
    show(group);
    // The first 1 is a change and the second isn't. 3 is out of range for three tabs and counts as
    // -1, so the -1 after it is no change. 0 is one again, which leaves 1, -1, 0.
    for (const index of [1, 1, 3, -1, 0]) group.SelectedIndex = index;
    expect(changed.mock.calls.flat()).toEqual([1, -1, 0]);
    expect(made.map(t => t.tab.selectedImage!.active)).toEqual([true, false, false]);
  });
  test('selected before it is shown, shows it', () => {
    const { group, tabs: made } = tabs(['一', '二'], { w: 600 });
    // The index is set while the group isn't on the stage yet, and the picture must still be right
    // afterwards.
    group.SelectedIndex = 1;
    show(group);
    expect(made.map(t => t.tab.selectedImage!.active)).toEqual([false, true]);
  });
  test('a locked tab calls back in place of being selected', () => {
    const { group, tabs: made } = tabs(['一', '二'], { w: 600 });
    show(group).SelectedIndex = 0;
    const hint = vi.fn();
    // The hint gets the index of the locked tab, here 1, and the selection stays at 0.
    group.setInteractable(1, false, hint);
    player.tap(made[1].root);
    expect([hint.mock.calls, group.SelectedIndex]).toEqual([[[1]], 0]);
  });
});

test('pages begin with the default one, unheard, and leave locked ones closed', () => {
  const panels = [0, 1, 2].map(() => node({ h: 50 }));
  const made = pages(
    panels.map((panel, i) => [String(i), panel] as const),
    { w: 600 },
  );
  const changed = vi.fn();
  const refused = vi.fn();
  // 7 is out of range for three pages. The callback is set before the pages are shown, so it would
  // hear the opening of the default page if that were reported.
  made.defaultPageIndex = 7;
  made.setPageChangeCallback(changed);
  made.addLockBtn({ index: 1, callback: refused });
  show(made);
  // Page 1 is locked, so its tap goes to `refused`. The tap on 2 opens that page and is the only
  // change heard.
  for (const i of [1, 2]) player.tap(made.buttons[i].node);
  expect(panels.map(p => p.active)).toEqual([false, false, true]);
  expect([refused.mock.calls, changed.mock.calls]).toEqual([[[1]], [[2]]]);
});

describe('inner tabs', () => {
  const entries = (count: number) => Array.from({ length: count }, (_, i) => ({ content: String(i) }));
  test('are two or hidden', () => {
    const made = show(innerTabs());
    // One entry and three entries both hide the tabs; only exactly two show them.
    made.loadData(entries(1));
    expect(made.node.active).toBe(false);
    made.loadData(entries(3));
    expect(made.node.active).toBe(false);
    made.loadData(entries(2));
    expect(made.node.active).toBe(true);
  });
  test('fire once for a list, until it is reset, and tell why one is locked', () => {
    const toast = vi.fn();
    const undo = replaceService('GameViewCtrl', { showToast: toast } as never);
    const made = show(innerTabs());
    const chosen = vi.fn();
    made.onClickHandle = chosen;
    const list = [{ content: 'a' }, { content: 'b', lock: true, lockTips: '未开启' }];
    // Three rounds with the same list: the first fires, the second is silent, and the third fires
    // again after the reset. Hence two calls.
    for (const again of [false, false, true]) {
      if (again) made.reset();
      made.loadData(list);
      made.selectCur(0);
    }
    player.tap(made.tabItemList[1].node);
    undo();
    expect([chosen.mock.calls.length, toast.mock.calls]).toEqual([2, [['未开启']]]);
  });
});

test('page dots are kept when there are fewer pages', () => {
  const dots = show(pageDots());
  dots.setIndicatorCount(5, 4);
  // Going from five dots to three switches two off but keeps them as children, so the container
  // still has five.
  dots.setIndicatorCount(3);
  const children = dots.dotContainer.children;
  expect([children.length, children.filter(c => c.active).length]).toEqual([5, 3]);
});
