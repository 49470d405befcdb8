/*
 * Checks that a part is painted at a resolution that matches its enlargement, on a phone and on a
 * desktop screen. Each kind builds a page around a row and names the node to look at. The test
 * lays the page out at both screen sizes, runs the real drawer over it and reads `batch.detail` at
 * the moment the drawer reaches that node. Views and sheets paint nothing, so only scales are
 * measured.
 */
import { afterEach, expect, test } from 'vitest';
import { nullBackend, useBackend } from '#engine/backend';
import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { Batch } from '#engine/pixi/batch';
import { Drawer } from '#engine/pixi/drawer';
import { Pictures } from '#engine/pixi/pictures';
import { PixiView } from '#engine/pixi/pixiView';
import { Sheets } from '#engine/pixi/sheets';
import { screen } from '#engine/screen';
import { WideHall } from '#heroes/recruit/pages/WideHall';
import { view } from '#resources/Common/view';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { enlarged, fullScreen, halves, popup } from './frames';
import { hubPage } from './hubs';
import { list } from './lists';
import { attach, column, edges, free, node } from './node';
import { banner } from './scenes';
import { openKitStage } from './stage.testing';

/**
 * The sheets get a painter that does nothing, so the drawer can run without a real canvas.
 */
const sheets = new Sheets(100, 1, 1, () => ({ paint() {} }));
const batch = new Batch(sheets);
const pictures = new Pictures(sheets);
const drawer = new Drawer(batch, pictures);

/** A view that paints nothing. Only its position matters. */
class BareView extends PixiView {
  override picture(): void {}
  override text(): void {}
  override shapes(): void {}
}

// Backend and screen size are shared by all tests, so both go back to their defaults even when a
// test fails.
afterEach(() => {
  useBackend(nullBackend);
  screen.resize(720, 1280);
});

/**
 * A `double` page is the one that changes on wide screens, and most kinds use it. On a phone it
 * leaves its content at scale 1.
 */
const inPage = (page: Node): Node => fullScreen('', { untitled: true, double: true, pad: [6, 14, 134, 14] }, [page]).root;
const row = (): Node => node({ h: 100 });

/** Kinds of pages. Each puts a part into a page, and returns the page's root and the node to look at. */
const kinds: Record<string, (part: Node) => readonly [root: Node, part: Node]> = {
  'a window': part => [view(popup('标题', {}, [part]), BaseUIComponent, {}).node, part],
  'a page of one column': part => [fullScreen('标题', { topBar: true }, [part]).root, part],
  'a page of cards': part => [inPage(part), part],
  'a stage': part => [inPage(column({ grow: 1 }, halves(free({ grow: 1 }, [part]), row()))), part],
  'the panel beside it': part => [inPage(column({ grow: 1 }, halves(free({ grow: 1 }), column({ h: 300 }, [part])))), part],
  'what is enlarged': part => [inPage(enlarged(part, 1.55)), part],
  'a page of a hub': part => [inPage(hubPage([part])), part],
  'a banner above a list': () => {
    // This kind leaves the offered row aside and looks at the banner's own root.
    const head = banner('shop');
    return [inPage(hubPage([head, list(row, { grow: 1 })])), head.root];
  },
  'what is no larger than on a phone': part => [inPage(enlarged(part, 1)), part],
  'the cards of the recruits’ hall': part => {
    // `WideHall` takes these four nodes besides its tables. Empty ones will do, as only the scale
    // of the table is read.
    const [controls, head, foot, title] = Array.from({ length: 4 }, () => node({}));
    const root = free({ pin: edges }, [part, controls, head, foot, title]);
    attach(root, WideHall, { controls, head, foot, tables: [part], title });
    return [root, part];
  },
};

/** The scales at which the drawer paints the middle of each kind, on a phone and on a desktop. */
test.each([
  ['a window', 1, 1.35],
  ['a page of one column', 1, 1.096],
  ['a page of cards', 1, 1.3],
  ['a stage', 1, 1.56],
  ['the panel beside it', 1, 1.3],
  ['what is enlarged', 1, 1.55],
  ['a page of a hub', 1, 1.3],
  ['a banner above a list', 1, 1.56],
  ['what is no larger than on a phone', 1, 1],
  ['the cards of the recruits’ hall', 1, 1.75],
])('%s is painted as fine as it is large', (kind, ...expected) => {
  const window = { pictures, stale: false, frame: 1 };
  // The backend is set before the stage and the page are built, so that their views are
  // `BareView`s, which the drawer can walk.
  useBackend({ ...nullBackend, createView: () => new BareView(window) });
  const stage = openKitStage();
  const [root, part] = kinds[kind](row());
  stage.add(root);
  // If the part were never painted, the 0 would remain and fail the comparison.
  let detail = 0;
  // The callback runs while the drawer is at this node, so it sees the scale that holds there.
  // Rounding to three decimals hides float noise, as in 1.096.
  part.view.compose(() => {
    detail = Math.round(batch.detail * 1000) / 1000;
  });
  const shapes = [
    [720, 1280],
    [1440, 810],
  ] as const;
  const details = shapes.map(([width, height]) => {
    screen.resize(width, height);
    // The tick applies the layout for the new screen size; drawing before it would measure the old
    // one.
    director.tick(0);
    // The same page goes through both sizes, so the change from phone to desktop is covered too.
    drawer.stage(stage.view as PixiView, 0, 0, 1);
    return detail;
  });
  expect(details).toEqual(expected);
});
