/*
 * Builds screens, windows, tabs and labels from the kit on a stage and measures where their nodes
 * stand, or what a tap reaches. The flow is the same throughout: add the root to `stage`, let
 * `director.tick` settle the layout, then read sizes or send taps through `player`. Tests of wide
 * screens go from 720 by 1280 to 1440 by 810, and often back again, to show that the phone's
 * arrangement returns unchanged. `screen` outlives a test, so its size and notch are put back
 * after each one, while `stage` is opened anew before each.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { director } from '#engine/director';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { view } from '#resources/Common/view';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { button } from './buttons';
import { besidePicture, fullScreen, halves, popup } from './frames';
import { gallery } from './gallery';
import { hubPage } from './hubs';
import { grid, list } from './lists';
import { column, edges, free, node, row } from './node';
import { banner } from './scenes';
import { label } from './show';
import { openKitStage } from './stage.testing';
import { tabs } from './tabs';

let stage: Node;
beforeEach(() => {
  stage = openKitStage();
});
afterEach(() => {
  // The inset goes first, so that the resize that follows already finds a screen without a notch.
  screen.safeInsets.top = 0;
  screen.resize(720, 1280);
});

// The test's cases come from the keys of `gallery`, so a page that is added there is covered
// without a change here.
test.each(Object.keys(gallery) as (keyof typeof gallery)[])('the gallery’s page %s lays out inside the screen', page => {
  const root = stage.add(gallery[page]());
  director.tick(0.016);
  expect(root.width).toBeGreaterThan(500);
  expect(root.width).toBeLessThanOrEqual(720);
  expect(root.height).toBeLessThanOrEqual(1280);
  root.destroy();
  director.tick(0.016);
  // The second tick gives the director a frame after the destruction. A page whose nodes still
  // waited for layout then would show up in `unsettled`.
  expect(director.unsettled).toHaveLength(0);
});

describe('a window', () => {
  test('keeps touches on its paper from what lies behind', () => {
    const behind = vi.fn();
    const back = button('main', '后面');
    stage.add(back.node);
    back.onClick(behind);
    const { root, closeBtn } = popup('标题', { h: 400 }, []);
    const close = vi.fn();
    closeBtn.onClick(close);
    stage.add(root);
    director.tick(0);
    // This is the middle of a 720 by 1280 screen, where the window's paper lies over the button
    // behind. The tap must reach neither `behind` nor `close`; the next one, on the cross, must
    // reach `close` alone.
    player.tapAt(360, 640);
    player.tap(closeBtn.node);
    expect([behind.mock.calls.length, close.mock.calls.length]).toEqual([0, 1]);
  });

  test.each([
    ['a third', 400, 1.35],
    ['as much as it has room for', 1100, 1.1],
    ['not', 1250, 1],
  ])('is larger on a wide screen by %s', (_, h, times) => {
    const frame = popup('标题', { h }, []);
    // The enlargement is measured on a frame that a view has taken over, so the root goes on the
    // stage through `view` and not by itself.
    stage.add(view(frame, BaseUIComponent, {}).node);
    const heights = [720, 1440, 720].map(width => {
      screen.resize(width, width === 720 ? 1280 : 810);
      director.tick(0);
      // The layout height leaves out scaling, so it is multiplied by the world scale to get the
      // height that is seen. A window of 400 that is seen 540 high gives 540 / 400 = 1.35.
      return frame.root.height * frame.root.worldScaleX;
    });
    // Rounded to two decimals, the three ratios stand for phone, wide screen and phone again. The
    // last 1 shows that the enlargement is taken back.
    expect(heights.map(height => Math.round((height / h) * 100) / 100)).toEqual([1, times, 1]);
  });
});

test.each([
  [360, 780],
  [1920, 1080],
])('a covering page in a window of %d by %d is as wide as a phone and stands below the notch', (width, height) => {
  screen.safeInsets.top = 44;
  const { root } = fullScreen('标题', {}, []);
  stage.add(root);
  director.tick(0);
  screen.resize(width, height);
  director.tick(0);
  const [page] = root.children;
  // The page stays 720 wide in its own units, even in a window of 360, while the root spans
  // whatever width the screen reports. The root is higher than the page by exactly the inset of
  // 44.
  expect([root.width, page.width, root.height - page.height]).toEqual([screen.width, 720, 44]);
});

/** Each node's left edge, top and width on the screen. Coordinates start at the middle of the screen's lower edge. */
const places = (nodes: readonly Node[]) =>
  nodes.map(n => {
    // Both corners go through `toWorld`, so the scales of all parents count in the result. Taking
    // off half the screen's width puts zero in the middle: a negative left edge means that a node
    // begins in the left half, on a screen of any width.
    const low = n.toWorld(n.left, n.bottom);
    const high = n.toWorld(n.left + n.width, n.bottom + n.height);
    return [low.x - screen.width / 2, high.y, high.x - low.x].map(Math.round);
  });

describe('a page of cards', () => {
  test.each([
    ['that take the room there is', undefined],
    ['of a width of their own', 684],
  ])('has two beside each other where a phone has one: rows %s', (_, w) => {
    // With `w` undefined a row has no width of its own and takes what the list gives it. With 684
    // it keeps its width, and must still find a place in two columns.
    const rows = list<string>(() => node({ w, h: 100 }), { grow: 1, gap: 10 });
    stage.add(fullScreen('标题', { double: true }, [rows]).root);
    rows.setDataSource(['一', '二', '三']);
    // Ticks before it reads, since a resize shows in the nodes' places only after the next layout.
    const tops = () => {
      director.tick(0);
      return places([0, 1, 2].map(i => rows.getNode(i)!)).map(([x, y]) => ({ isLeft: x < 0, y }));
    };
    const onPhone = tops();
    // Three different tops mean that no two rows share a line.
    expect(new Set(onPhone.map(({ y }) => y)).size).toBe(3);
    screen.resize(1440, 810);
    const [first, second, third] = tops();
    // The order runs across and then down: the second row stands to the right of the first, and
    // the third begins the next line on the left.
    expect({ first: first.isLeft, second: second.isLeft, third: third.isLeft }).toEqual({ first: true, second: false, third: true });
    expect(second.y).toBe(first.y);
    expect(third.y).toBeLessThan(first.y);
    screen.resize(720, 1280);
    expect(tops()).toEqual(onPhone);
  });

  test('is larger where there is room, reaches from edge to edge at any shape, and keeps clear of the notch', () => {
    screen.safeInsets.top = 44;
    const { root } = fullScreen('标题', { double: true }, []);
    stage.add(root);
    const measures = [720, 1440, 720].map(width => {
      screen.resize(width, width === 720 ? 1280 : 810);
      director.tick(0);
      const [page] = root.children;
      const low = page.toWorld(page.left, page.bottom);
      const high = page.toWorld(page.left + page.width, page.bottom + page.height);
      const bottom = root.toWorld(0, root.bottom).y;
      const top = root.toWorld(0, root.bottom + root.height).y;
      // Gives the width as it is seen, whether less than 12 is left below the page, and whether
      // the gap above it is at least the notch's 44 but under 60. Ranges are used for the gaps
      // since they may vary a little with the scale.
      return [Math.round(high.x - low.x), low.y - bottom < 12, top - high.y >= 44 && top - high.y < 60];
    });
    screen.safeInsets.top = 0;
    expect(measures).toEqual([720, 1872, 720].map(width => [width, true, true]));
  });

  test('of one column begins between the ends of the top bar where there is room, and is larger by what it gains', () => {
    const content = node({ grow: 1 });
    const { root } = fullScreen('', { untitled: true, pad: [6, 14, 96, 14] }, [content]);
    stage.add(root);
    const measures = [720, 1440, 720].map(width => {
      screen.resize(width, width === 720 ? 1280 : 810);
      director.tick(0);
      const low = content.toWorld(content.left, content.bottom);
      const high = content.toWorld(content.left + content.width, content.bottom + content.height);
      const bottom = root.toWorld(0, root.bottom).y;
      const top = root.toWorld(0, root.bottom + root.height).y;
      return [high.x - low.x, top - high.y, low.y - bottom].map(Math.round);
    });
    // On a phone the content is 720 - 2 * 14 = 692 wide. On the wide screen it is 758, about 1.095
    // times as much, and the foot grows by the same factor: 96 * 1.095 is about 105. The gap above
    // shrinks from 132 to 22 instead, as the content no longer begins below the top bar but
    // between its ends.
    expect(measures).toEqual([
      [692, 132, 96],
      [758, 22, 105],
      [692, 132, 96],
    ]);
  });

  test('gives a row that is alone all the room, until another comes', () => {
    screen.resize(1440, 810);
    const rows = list<string>(() => node({ h: 100 }), { grow: 1, gap: 10 });
    stage.add(fullScreen('标题', { double: true }, [rows]).root);
    rows.setDataSource(['一']);
    director.tick(0);
    const alone = rows.getNode(0)!.width;
    rows.append('二');
    director.tick(0);
    // Two rows share the width that one had, less the gap of 10 between them. The first row must
    // therefore become narrower when the second is appended.
    expect([0, 1].map(i => rows.getNode(i)!.width)).toEqual([(alone - 10) / 2, (alone - 10) / 2]);
  });

  test.each([
    ['in a column', {}, { h: 400 }],
    ['held at its edges', { pin: { ...edges, bottom: 404 } }, { h: 400, pin: { left: 0, right: 0, bottom: 0 } }],
  ])('stands a stage and the panel below it beside each other, and back: %s', (_, above, below) => {
    const figure = free({ grow: 1, ...above });
    const panel = column(below);
    const isFlow = !('pin' in above);
    const both = halves(figure, panel);
    // Nodes in a flow stand directly in the page's column. Pinned ones need a parent that doesn't
    // arrange its children, so they get a `free` node that fills the page.
    stage.add(fullScreen('标题', { double: true }, isFlow ? both : [free({ grow: 1 }, both)]).root);
    director.tick(0);
    const onPhone = places([figure, panel]);
    screen.resize(1440, 810);
    director.tick(0);
    const [[left, , width], [middle, , breadth]] = places([figure, panel]);
    // The panel begins where the figure ends or further right. It becomes wider than the 692 of a
    // phone's page, yet the figure keeps the larger share.
    expect(middle).toBeGreaterThanOrEqual(left + width);
    expect(breadth).toBeGreaterThan(692);
    expect(width).toBeGreaterThan(breadth);
    screen.resize(720, 1280);
    director.tick(0);
    expect(places([figure, panel])).toEqual(onPhone);
  });
});

test('a page that begins with a banner breaks, where there is room, before what grows', () => {
  const head = banner('shop', { h: 200 });
  const buyBar = node({ h: 80 });
  const board = node({ grow: 1 });
  const foot = node({ h: 60 });
  const parts = [head.root, buyBar, board, foot];
  const page = hubPage([head, buyBar, board, foot], { gap: 10 });
  stage.add(fullScreen('', { double: true, pad: [100, 14] }, [node({ grow: 1 }, [page])]).root);
  const placed = () => {
    director.tick(0);
    return places(parts);
  };
  const onPhone = placed();
  // Traced from the top: 1280 - 100 of padding is 1180 for the banner, 1180 - 200 - 10 is 970 for
  // the bar, and 970 - 80 - 10 is 880 for the board. The foot stands on the lower padding, so its
  // top is at 100 + 60 = 160, and the board fills what is between.
  expect(onPhone).toEqual([1180, 970, 880, 160].map(top => [-346, top, 692]));
  screen.resize(1440, 810);
  const [[left, top, width], [below, lower], [beside, height], [foremost, lowest]] = placed();
  // The banner and the bar stay on the left. The board is the first child that grows, so it begins
  // the right half level with the banner, and the foot follows below it.
  expect(below).toBe(left);
  expect(beside).toBeGreaterThan(left + width);
  expect(foremost).toBe(beside);
  expect(lower).toBeLessThan(top);
  expect(Math.abs(height - top)).toBeLessThan(2);
  expect(lowest).toBeLessThan(height);
  screen.resize(720, 1280);
  expect(placed()).toEqual(onPhone);
});

test('a banner leaves more than half of a wide page to a long list: four cells stand beside each other where a phone has three', () => {
  const head = banner('shop');
  // Three cells need 3 * 212 + 2 * 10 = 656 and fit a phone's 692. Four need 878, so the list must
  // get at least that much of the wide page.
  const cells = grid<number>(() => node({ w: 212, h: 100 }), { grow: 1, gap: 10 });
  stage.add(fullScreen('', { double: true, pad: [100, 14] }, [node({ grow: 1 }, [hubPage([head, cells], {}, { isLong: true })])]).root);
  cells.setDataSource([1, 2, 3, 4, 5]);
  const abreast = [720, 1440, 720].map(width => {
    screen.resize(width, width === 720 ? 1280 : 810);
    director.tick(0);
    const tops = places([0, 1, 2, 3, 4].map(i => cells.getNode(i)!)).map(([, top]) => top);
    // Cells with the same top as the first one stand in its line, so their number is the number of
    // columns.
    return tops.filter(top => top === tops[0]).length;
  });
  expect(abreast).toEqual([3, 4, 3]);
});

test('a panel that fills a phone’s page has a picture beside it where there is room', () => {
  const picture = banner('arena').root;
  const panel = node({ grow: 1 });
  stage.add(fullScreen('标题', { double: true }, besidePicture(picture, panel)).root);
  const placed = () => {
    director.tick(0);
    return places([picture, panel]);
  };
  const [, onPhone] = placed();
  // A phone has no room for the picture: it is hidden, and the panel has the full 692.
  expect([picture.visible, onPhone[2]]).toEqual([false, 692]);
  screen.resize(1440, 810);
  const [[left, , width], [beside, , breadth]] = placed();
  expect([picture.visible, left + width <= beside, breadth]).toEqual([true, true, 900]);
  screen.resize(720, 1280);
  expect([placed()[1], picture.visible]).toEqual([onPhone, false]);
});

test('a window keeps its banner above its list on every screen', () => {
  const head = banner('shop');
  const rows = node({ grow: 1 });
  stage.add(popup('标题', { h: 900 }, [node({ grow: 1 }, [hubPage([head, rows])])]).root);
  const lefts = [720, 1440].map(width => {
    screen.resize(width, width === 720 ? 1280 : 810);
    director.tick(0);
    return places([head.root, rows]).map(([left]) => left);
  });
  // Equal left edges mean that the list is still below the banner. A page in a window must not
  // break in two, however wide the screen is.
  expect(lefts).toEqual([
    [-314, -314],
    [-314, -314],
  ]);
});

test('tabs share their row, and a tap chooses one', () => {
  const made = tabs(['一', '二', '三'], { w: 612, gap: 6 });
  const chosen = vi.fn();
  // Set before the first selection, so the handler hears of index 0 as well as of the tap on the
  // third tab.
  made.group.onChanged = chosen;
  made.group.SelectedIndex = 0;
  stage.add(made.root);
  director.tick(0);
  // Three tabs of 200 and two gaps of 6 make up the 612.
  expect(made.tabs.map(t => t.root.width)).toEqual([200, 200, 200]);
  player.tap(made.tabs[2].root);
  expect([chosen.mock.calls, made.group.SelectedIndex]).toEqual([[[0], [2]], 2]);
});

test('a label with a width of its own shrinks its letters rather than leave it', () => {
  const name = label('一个非常非常长的名字', { w: 120, size: 24 });
  const line = stage.add(row({ gap: 10 }, [name, column({ w: 50, h: 10 })]));
  director.tick(0);
  // The line is 120 + 10 + 50 = 180 wide, so the long name doesn't push its neighbour away. The
  // half unit allows for rounding when letters are measured.
  expect([line.width, name.textWidth <= 120.5]).toEqual([180, true]);
});
