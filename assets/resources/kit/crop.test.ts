/*
 * Checks which rows of a scroll view are drawn once `AutoCropComp` is attached, and when it lets
 * the view scroll at all. The window is 400 high and each row 100, so the expected rows follow
 * from the offset. `drawn` lists the indices of the visible rows, and `range` writes the expected
 * ones with both ends included.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { Mask } from '#engine/widgets/mask';
import type { ScrollView } from '#engine/widgets/scrollView';
import { AutoCropComp } from '#ui/widgets/looks/AutoCropComp';
import { scroll } from './lists';
import { node } from './node';
import { openKitStage } from './stage.testing';

let stage: Node;
beforeEach(() => {
  stage = openKitStage();
});

function rowsOf(count: number): ScrollView {
  const view = scroll(
    { w: 300, h: 400 },
    Array.from({ length: count }, () => node({ w: 300, h: 100 })),
  );
  stage.add(view.node);
  return view;
}
const drawn = (view: ScrollView): number[] => view.content.children.flatMap((row, i) => (row.visible ? [i] : []));
const range = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, i) => from + i);

describe.each(['the content’s rows', 'rows asked for each time'])('a strip with %s', kind => {
  test('draws those in the window, wherever it is scrolled', () => {
    const view = rowsOf(20);
    // With null the component takes the content's children itself; otherwise it asks the function
    // for them.
    AutoCropComp.attachScrollView(view.content, kind === 'the content’s rows' ? null : () => view.content.children);
    director.tick(0);
    expect(drawn(view)).toEqual(range(0, 4));
    // A row that merely touches the window's edge counts as inside. At 300 the window ends at 700,
    // so row 2, ending at 300, and row 7, starting at 700, are drawn; at 310 row 2 drops out.
    for (const [offset, first, last] of [
      [300, 2, 7],
      [1600, 15, 19],
      [310, 3, 7],
      [0, 0, 4],
    ]) {
      view.scrollToOffset(0, offset);
      // No tick comes between scrolling and this check, so the rows must be cropped at once.
      expect(drawn(view), `at ${offset}`).toEqual(range(first, last));
    }
  });
});

test.each([
  [0, false],
  [3, false],
  [12, true],
])('with %d rows it scrolls: %s', (count, scrolls) => {
  // Three rows take 300 of 400 and need neither scrolling nor a mask; twelve take 1200.
  const view = rowsOf(count);
  AutoCropComp.attachScrollView(view.node);
  expect([view.enabled, view.window.need(Mask).enabled]).toEqual([scrolls, scrolls]);
});

test('takes in rows that come later, and finds its scroll view from three levels below', () => {
  const view = rowsOf(3);
  // `add` returns the child, so this goes two nodes down from the window. One node deeper, the
  // search must give up and return undefined.
  const deep = [0, 1].reduce(parent => parent.add(new Node()), view.window as Node);
  expect(AutoCropComp.attachScrollView(deep.add(new Node()))).toBeUndefined();
  AutoCropComp.attachScrollView(deep);
  // The three rows present at first fit the window. Ten more make 13, which must switch scrolling
  // on again.
  for (let i = 0; i < 10; i++) view.content.add(node({ w: 300, h: 100 }));
  director.tick(0);
  expect([drawn(view), view.enabled]).toEqual([range(0, 4), true]);
});
