/*
 * Drives scroll views with touches, wheel turns and direct calls, then checks the resulting
 * offsets and emitted events. A fresh stage is opened before each test, and a shared builder puts
 * a list of buttons on it. Tests that begin with a finger or the wheel first tick the director,
 * while those that begin with a scroll call go without, because such a call measures the layout
 * itself.
 */
import { beforeEach, expect, test } from 'vitest';
import { director } from '../director';
import { player } from '../input/player';
import { dispatchTouch, NodeTouchEvent, touchInput } from '../input/touch';
import { Layout } from '../layout/layout';
import { type Node, NodeEvent } from '../node';
import { Button } from './button';
import { ScrollEvent, ScrollView } from './scrollView';
import { box, openStage } from './stage.testing';

let stage: Node;
beforeEach(() => {
  stage = openStage();
});

/**
 * Builds a view of 200 by 300 whose children are 100 by 100. Ten in a column make the content 1000
 * high, so the offset runs from 0 to 700; in a row the width of 200 leaves 800.
 */
function scroller(options: Partial<ScrollView> = {}, children = 10): ScrollView {
  const node = box(200, 300, 'scroller');
  const window = node.add(box(200, 300, 'window'));
  const content = window.add(box(200, 0, 'content'));
  // The content starts with no height, so its length along the scroll direction has to come from
  // this layout.
  content.addComponent(Layout, { direction: options.horizontal ? 'row' : 'column' });
  for (let i = 0; i < children; i++) content.add(box(100, 100, `item${i}`)).addComponent(Button);
  stage.add(node);
  return node.addComponent(ScrollView, { content, ...options });
}

test('takes over a press that moves: the button under the finger clicks nothing, the content follows and slides on', () => {
  const view = scroller();
  const log: string[] = [];
  for (const type of [NodeEvent.Click, NodeEvent.TouchCancel]) view.content.children[1].on(type, () => log.push(type));
  // Scrolling is left out because it is emitted at every movement, which would make the log depend
  // on the number of frames.
  for (const type of Object.values(ScrollEvent)) if (type !== ScrollEvent.Scrolling) view.node.on(type, () => log.push(type));
  director.tick(0);
  // Pulling down at the head goes beyond the end, where the offset follows at half the distance
  // and stays negative while held.
  player.drag(view.content.children[1], 0, -120, { hold: true });
  expect(view.offsetY).toBeLessThan(0);
  player.release();
  // The way back glides for 0.3 seconds, so half a second is enough to come to rest at 0.
  player.wait(0.5);
  expect(view.offsetY).toBe(0);
  player.drag(view.content.children[1], 0, 120, { seconds: 0.1 });
  const released = view.offsetY;
  expect(released).toBeGreaterThan(100);
  player.wait(3);
  expect(view.offsetY).toBeGreaterThan(released + 100);
  expect(view.content.y).toBe(view.offsetY);
  expect(log.filter(t => t !== 'touch-cancel')).toEqual([
    'scroll-begin',
    'scroll-stopping',
    'scroll-end',
    'scroll-begin',
    'scroll-stopping',
    'scroll-end',
  ]);
  expect(log).toContain('touch-cancel');
});

test('a small move is still a tap, and a tap on what slides only stops it', () => {
  const view = scroller();
  director.tick(0);
  let clicks = 0;
  for (const child of view.content.children) child.on(NodeEvent.Click, () => clicks++);
  touchInput.begin(1, 360, 640);
  // Moves of 2 and 5 stay within the threshold of 8, so the press remains with the button.
  touchInput.move(1, 362, 645);
  touchInput.end(1, 362, 645);
  expect(clicks).toBe(1);
  player.drag(view.node, 0, 150, { seconds: 0.1 });
  player.wait(0.1);
  // The content still slides here, so the view takes this touch at its start and the click count
  // stays at 1.
  player.tapAt(360, 640);
  const stopped = view.offsetY;
  player.wait(1);
  expect([clicks, view.offsetY]).toEqual([1, stopped]);
});

test('code scrolls at once or over a time, also when the player may not', () => {
  const view = scroller({ draggable: false });
  view.scrollToEnd();
  expect([view.offsetY, view.fraction]).toEqual([700, 1]);
  player.drag(view.node, 0, -100);
  expect(view.offsetY).toBe(700);
  view.scrollToOffset(0, 200, 0.5);
  player.wait(0.25);
  // Easing out covers 1 - 0.5³ = 0.875 of the way at half time, so the offset is near 700 - 500 ×
  // 0.875 = 262.5.
  expect(view.offsetY).toBeGreaterThan(200);
  player.wait(0.3);
  expect(view.offsetY).toBe(200);
});

test('sideways: jumps to a fraction as soon as its children are there', () => {
  const view = scroller({ horizontal: true, vertical: false }, 5);
  view.scrollToFraction(0.5);
  // Five children are 500 wide in a window of 200, which leaves 300 to scroll; half of that moves
  // the content to -150.
  expect([view.content.x, view.content.width]).toEqual([-150, 500]);
});

test('one inside another: each takes the moves along its own way, and code can pass on the rest', () => {
  const outer = scroller();
  const inner = box(200, 100);
  const innerWindow = inner.add(box(200, 100));
  const innerContent = innerWindow.add(box(500, 100));
  outer.content.add(inner, 0);
  const across = inner.addComponent(ScrollView, { content: innerContent, horizontal: true, vertical: false });
  director.tick(0);
  player.drag(inner, -50, -10);
  expect([across.offsetX > 30, outer.offsetY]).toEqual([true, 0]);
  // Lets the slide run out, so that the offset read next is a resting one.
  player.wait(3);
  const rest = across.offsetX;
  player.drag(inner, 10, 60);
  expect([across.offsetX, outer.offsetY > 30]).toEqual([rest, true]);
  outer.scrollToHead();
  // Read after the jump to the head, since the inner view moves with the outer content.
  const { x, y } = inner.worldPosition;
  touchInput.wheel(x, y, -20, 0);
  // The inner view scrolls only sideways and finds a scrollable list around it, so it leaves this
  // vertical turn to the outer one.
  touchInput.wheel(x, y, 0, 60);
  expect([across.offsetX, outer.offsetY]).toEqual([rest - 20, 60]);

  outer.scrollToHead();
  const copies: NodeTouchEvent[] = [];
  for (const type of [NodeEvent.TouchStart, NodeEvent.TouchMove, NodeEvent.TouchEnd, NodeEvent.TouchCancel]) {
    const copy = (e: NodeTouchEvent): void => {
      // Copies pass through this same listener when they are sent, so without this check they
      // would be copied again.
      if (e.simulated || e.target === outer.node) return;
      const made = new NodeTouchEvent(e.type, e.touch, e.touches, e.bubbles);
      made.simulated = true;
      copies.push(made);
    };
    outer.node.on(type, copy, undefined, true);
  }
  // Must come before the resize, which would otherwise set the content back to the window's height
  // and leave nothing to scroll vertically.
  across.vertical = true;
  innerContent.setSize(500, 400);
  outer.schedule(() => {
    // Emptying the list while reading it sends each copy once.
    for (const event of copies.splice(0)) dispatchTouch(outer.node, event);
  });
  player.drag(inner, 0, 60, { hold: true });
  expect([across.offsetY > 20, outer.offsetY > 20]).toEqual([true, true]);
  player.release();
});

test('the wheel scrolls what can still go on, else what is around it', () => {
  const view = scroller();
  director.tick(0);
  touchInput.wheel(360, 640, 0, 60);
  expect(view.offsetY).toBe(60);
});

test('brings a child into sight by the shortest way, and leaves one that is there', () => {
  const view = scroller({ horizontal: true, vertical: false });
  const offsetFor = (child: number): number => {
    view.scrollIntoSight(view.content.children[child], 20);
    return view.offsetX;
  };
  // Child 4 spans 400 to 500, so its right edge plus 20 needs 520 - 200 = 320, and asking again
  // changes nothing. Child 2 aligns on the left at 200 - 20 = 180. Child 9 would need 820 and
  // child 0 -20, which are clamped to 800 and 0.
  expect([4, 4, 2, 9, 0].map(offsetFor)).toEqual([320, 320, 180, 800, 0]);
});
