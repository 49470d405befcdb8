/*
 * Checks both drop-downs: who made a choice, where the open list lies, and what becomes of it when
 * its view goes. Before each test a list with three entries is put into a row on the stage, and an
 * overlay is added above it to take the list while it is open. `chosen` hears of choices by code
 * and by the player, `byPlayer` of the latter only.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { director } from '#engine/director';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import type { DropDownList } from '#ui/widgets/dropDown/DropDownList';
import { DropDownListInit } from '#ui/widgets/dropDown/DropDownListInit';
import { dropDown, plainDropDown } from './dropDowns';
import { edges, node, row } from './node';
import { openKitStage } from './stage.testing';

let view: Node;
let overlay: Node;
let list: DropDownList<string>;
const chosen = vi.fn();
const byPlayer = vi.fn();
const cellOf = (i: number): Node => list.itemParentNode.children[i];
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  chosen.mockClear();
  byPlayer.mockClear();
  const stage = openKitStage();
  list = dropDown<string>(String);
  // What goes into the row is the box around the list, `list.node.parent`, and not the list
  // itself. The row is 100 + 20 + 200 = 320 wide.
  view = stage.add(row({ gap: 20 }, [node({ w: 100, h: 40 }), list.node.parent]));
  overlay = stage.add(node({ name: 'overlay', pin: edges }, [node({ name: 'DDLClick', pin: edges })]));
  overlay.addComponent(DropDownListInit);
  list.onSelectEvent.addCallBack(null, (...args) => void chosen(...args));
  list.onPlayerSelectHandle.addCallBack(null, (...args) => void byPlayer(...args));
  list.loadData(['全部', '力量', '敏捷']);
  // The tick lays out the stage, so that taps hit the nodes where they are shown.
  director.tick(0);
});

afterEach(() => void vi.useRealTimers());

test('a choice by the player is told apart from one by code', () => {
  // Only 0 is a valid index here: -1 and 9 lie outside the three entries, and undefined names
  // none.
  for (const index of [-1, 0, 9, undefined]) list.selectIndex = index;
  expect(chosen.mock.calls).toEqual([[0, '全部']]);
  // The same entry is picked twice. The second time the list closes but reports nothing, which
  // leaves two calls in all, one by code and one by the player.
  for (const i of [2, 2]) {
    vi.advanceTimersByTime(1000);
    player.tap(list.curNode);
    director.tick(1);
    player.tap(cellOf(i));
    director.tick(1);
    expect(list.isOpen).toBe(false);
  }
  expect([chosen.mock.calls.length, byPlayer.mock.calls]).toEqual([2, [[2, '敏捷']]]);
  list.loadData(['全部']);
  // With fewer entries, surplus cells are kept but switched off.
  expect(list.itemParentNode.children.map(c => c.active)).toEqual([true, false, false]);
});

test('open, it lies above all at the same place, as large as in its window; a touch beside it puts it back', () => {
  // The overlay is not enlarged, so the list must bring this scale along when it moves there.
  view.scale = 1.35;
  const look = () => {
    const { worldPosition, worldScaleX } = list.curNode;
    return { ...worldPosition, scale: worldScaleX };
  };
  const before = look();
  const home = list.node.parent;
  player.tap(list.curNode);
  director.tick(0.1);
  // A width of still 320 shows that the box holds the list's place while it is away.
  expect([list.node.parent, look(), view.width]).toEqual([overlay, before, 320]);
  player.tapAt(20, 20);
  director.tick(0.1);
  expect([list.isOpen, list.node.parent, look()]).toEqual([false, home, before]);
});

test('goes with the view it belongs to', () => {
  player.tap(list.curNode);
  // The open list is no longer inside the view, so destroying the view alone would leave it on the
  // overlay.
  view.destroy();
  director.tick(0.1);
  expect([list.isValid, overlay.children.map(c => c.active)]).toEqual([false, [false]]);
});

test('the plain one writes what was picked', () => {
  const plain = plainDropDown();
  overlay.parent!.add(plain.node);
  const picked = vi.fn();
  const dataList = [
    { key: 'a', name: '甲' },
    { key: 'b', name: '乙' },
  ];
  plain.setDropDown({ dataList, context: 7, onClickCallback: picked });
  player.tap(plain.btnDropDown.node);
  director.tick(0.1);
  player.tap(plain.listCtrl.getNode(1)!);
  // The callback gets the index, the entry and the context, in that order.
  expect([picked.mock.calls, plain.btnText.string, plain.listNode.active]).toEqual([[[1, dataList[1], 7]], '乙', false]);
});
