/*
 * Stages views through the drawer, batch and sheets without a graphics device, and reads the quads
 * back from the batch's buffers. Most tests build a tree of views, pass its root to `draw`, and
 * compare the boxes, areas or colours that come out; others count paintings or watch the window's
 * `stale` flag. Sheets, pictures and batch are shared by all tests, so memory is compared with an
 * earlier reading and a changed window width has to be put back. Each call of `draw` is one frame,
 * so where painting is spread over several frames, the number and order of the calls matter.
 */
import { expect, test } from 'vitest';
import { work } from '#tests/framework/stoppedClock';
import type { PictureLook } from '../backend';
import type { Ctx, Drawing, SpriteFrame } from '../picture';
import { Batch, wordsPerCorner } from './batch';
import { Drawer } from './drawer';
import { Pictures } from './pictures';
import { PixiView } from './pixiView';
import { edgeSteps, Sheets } from './sheets';

/**
 * Reading a property gives a function that does nothing, so a recipe can call whatever painting
 * method it likes.
 */
const context = new Proxy({}, { get: () => () => {} }) as Ctx;
/**
 * `draw` is called on the spot, which lets tests count paintings and see the sizes asked for. The
 * first number is the edge of a sheet: the clip test multiplies u and v by it to get back to
 * pixels.
 */
const sheets = new Sheets(1000, 1, 8, () => ({ paint: (_place, draw) => draw(context) }));
const pictures = new Pictures(sheets);
/**
 * A batch starts with a window of 0 by 0. A picture at x = 10 would then be out of sight and stay
 * unpainted.
 */
const batch = Object.assign(new Batch(sheets), { width: 1000, height: 1000 });
const drawer = new Drawer(batch, pictures);
const window = {
  pictures,
  stale: false,
  // A getter, because `clear` counts the batch's frame up. A copied number would stay at its first
  // value.
  get frame() {
    return batch.frame;
  },
};

const noPicture: PictureLook = {
  frame: null,
  left: 0,
  bottom: 0,
  width: 100,
  height: 100,
  fill: 'whole',
  fillStart: 0,
  fillRange: 1,
  grey: false,
};

/**
 * `more` is spread last, so it can replace even the frame built here, as the tests with figures
 * do.
 */
function sprite(drawing: Partial<Drawing>, more: Partial<PictureLook> = {}): PixiView {
  const view = new PixiView(window);
  const frame: SpriteFrame = {
    name: '',
    id: '',
    width: 100,
    height: 100,
    isValid: true,
    drawing: { width: 100, height: 100, draw() {}, ...drawing },
  };
  view.picture({ ...noPicture, frame, ...more });
  return view;
}

interface Drawn {
  /** The corners in device pixels: x, y, and their place on the picture from 0 to 1. */
  corners: number[][];
  /**
   * Unsigned AABBGGRR with the opacity multiplied in, taken from the first corner, since the four
   * corners of a quad share it.
   */
  colour: number;
}

/**
 * Draws one frame. The batch must be cleared first, or the quads of the frame before would be
 * returned as well.
 */
function draw(view: PixiView, scale = 1): Drawn[] {
  sheets.nextFrame();
  batch.clear();
  drawer.stage(view, 0, 0, scale);
  // Fetched after staging, because the batch replaces both arrays when it has to grow.
  const { floats, words } = batch;
  return Array.from({ length: batch.quads }, (_, q) => {
    const at = q * 4 * wordsPerCorner;
    const corners = [0, 1, 2, 3].map(i => [...floats.slice(at + i * wordsPerCorner, at + i * wordsPerCorner + 4)]);
    // The batch stores signed words, so white is -1 there; `>>> 0` makes it 0xffffffff.
    return { corners, colour: words[at + 4] >>> 0 };
  });
}

/**
 * Adding 0 turns -0 into 0, which `toEqual` would tell apart.
 */
const round = (v: number): number => Math.round(v * 1000) / 1000 + 0;
/**
 * Left, bottom, right and top of each quad. Minimum and maximum make this hold for mirrored and
 * turned quads too.
 */
const boxes = (quads: Drawn[]): number[][] =>
  quads.map(({ corners }) => {
    const xs = corners.map(c => c[0]);
    const ys = corners.map(c => c[1]);
    return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)].map(round);
  });

/** The covered area. Corners may run either way round, but no area may be covered twice. */
function area(quads: Drawn[]): number {
  let sum = 0;
  for (const { corners } of quads) {
    let twice = 0;
    corners.forEach(([x, y], i) => {
      const [nextX, nextY] = corners[(i + 1) % 4];
      // The cross products of neighbouring corners add up to twice the area, negative if the
      // corners run clockwise. A corner given twice adds nothing, so triangles stored as quads are
      // measured correctly.
      twice += x * nextY - nextX * y;
    });
    sum += Math.abs(twice) / 2;
  }
  return sum;
}

test('a child is placed, turned, scaled and faded with its parents', () => {
  const view = sprite({});
  const parent = new PixiView(window);
  parent.insert(view, 0);
  parent.place(50, 20);
  parent.turn(90);
  parent.fade(0.5);
  view.scaleTo(2, 1);
  view.place(10, 0);
  view.fade(0.5);
  view.tint(0xff0000);
  const [quad] = draw(parent, 2);
  // In the parent, the child covers x 10 to 210 and y 0 to 100. The turn makes that x -100 to 0
  // and y 10 to 210, the parent's place x -50 to 50 and y 30 to 230, and the stage's scale doubles
  // it.
  expect(boxes([quad])).toEqual([[-100, 60, 100, 460]]);
  // The opacity is 0.5 · 0.5 = 0.25, or 64 of 255, which is 0x40. Red is multiplied by it and
  // stands in the lowest byte.
  expect(quad.colour).toBe(0x40000040);
});

test('borders keep their width; in a box too small for them the drawing is painted anew, and its borders shrink evenly', () => {
  const inset = [20, 30, 20, 10] as const;
  // The fifth of the nine quads is the middle: from 10 to 300 - 30 = 270 across, and from 20 to
  // 100 - 20 = 80 upwards.
  expect(boxes(draw(sprite({ inset }, { width: 300 })))[4]).toEqual([10, 20, 270, 80]);
  const sizes: number[][] = [];
  const small = sprite({ inset, draw: (_, width, height) => sizes.push([width, height]) }, { width: 20 });
  expect(boxes(draw(small))).toEqual([[0, 0, 20, 100]]);
  // The side borders need 10 + 30 = 40, but only 20 are there. The drawing is painted at 40 by 200
  // and shown at half that size, which leaves borders of 5 and 15.
  expect(sizes).toEqual([[40, 200]]);
});

test('pictures are put on whole pixels, but leave no gap at the border of the window', () => {
  const at = (x: number, width: number, inset?: Drawing['inset']): number[] => {
    const view = sprite({ inset }, { width });
    view.place(x, 0);
    const found = boxes(draw(view));
    // The first quad holds the left edge and the last one the right edge, with or without borders.
    return [found[0][0], found.at(-1)![2]];
  };
  batch.width = 200;
  // The left edge goes from 10.3 to 10, and the right edge moves with it from 60.8 to 60.5, so the
  // width stays.
  expect(at(10.3, 50.5)).toEqual([10, 60.5]);
  // Here the right edge is at 10.3 + 189.7 = 200, the window's border. Moving it by -0.3 would
  // open a gap, so nothing moves.
  expect(at(10.3, 189.7)).toEqual([10.3, 200]);
  expect(at(10.3, 150.5, [9, 9, 9, 9])).toEqual([10, 160.5]);
  expect(at(10.3, 189.7, [9, 9, 9, 9])).toEqual([10.3, 200]);
  // The batch is shared, so the tests that follow need the old width.
  batch.width = 1000;
});

test('while a map scrolls, its ground moves by whole pixels, all of it alike', () => {
  const frame = { name: '', id: '', width: 20, height: 12, isValid: true, drawing: { width: 20, height: 12, draw() {} } };
  const ground = new PixiView(window);
  ground.compose(painter => {
    for (const x of [0, 10.3, 20.6]) painter.picture(frame, x, 0, 20, 12, false, false);
  });
  const lefts = [7, 7.2, 7.4, 7.6].map(x => {
    ground.place(x, 0);
    return boxes(draw(ground)).map(b => b[0]);
  });
  // The tiles keep the distances 0, 10 and 21. Rounded one by one, the second would already be at
  // 18 for 7.4 + 10.3 = 17.7 while the first is still at 7.
  expect(lefts).toEqual([
    [7, 17, 28],
    [7, 17, 28],
    [7, 17, 28],
    [8, 18, 29],
  ]);
});

// Start and range are fractions of the box, or of a full turn that begins at the right and runs
// counterclockwise. A negative range runs backwards, and what lies beyond the box is dropped:
// -0.05 over 1 ends at 0.95, so 95 pixels are left.
test.each([
  ['horizontal', 0, 0.25, [0, 0, 25, 100]],
  ['horizontal', 1, -0.25, [75, 0, 100, 100]],
  ['horizontal', -0.05, 1, [0, 0, 95, 100]],
  ['vertical', 0.5, 2, [0, 50, 100, 100]],
  ['radial', 0, 0.25, [50, 50, 100, 100]],
  ['radial', 0.25, -0.25, [50, 50, 100, 100]],
  ['radial', -0.25, 0.5, [50, 0, 100, 100]],
] as const)('%s from %d over %d shows a part', (fill, fillStart, fillRange, box) => {
  const quads = draw(sprite({}, { fill, fillStart, fillRange }));
  const all = boxes(quads);
  // A fill may come as several quads, so their boxes are joined before comparing.
  const whole = [0, 1].map(i => Math.min(...all.map(b => b[i]))).concat([2, 3].map(i => Math.max(...all.map(b => b[i]))));
  expect(whole).toEqual(box);
  // Each expected box is filled completely, so a larger sum would mean an overlap and a smaller
  // one a hole.
  expect(area(quads)).toBeCloseTo((box[2] - box[0]) * (box[3] - box[1]), 1);
});

test('an empty fill shows nothing', () => {
  // The area is compared, not the number of quads, so quads without any extent are allowed.
  for (const fill of ['horizontal', 'vertical', 'radial'] as const)
    expect(area(draw(sprite({}, { fill, fillStart: 0.3, fillRange: 0 })))).toBe(0);
});

test('clips cut, also within each other and aslant, and the picture stays in place', () => {
  const outer = new PixiView(window);
  const inner = new PixiView(window);
  outer.clip(20, 20, 40, 200);
  outer.insert(inner, 0);
  inner.clip(0, 0, 200, 50);
  inner.insert(sprite({}), 0);
  const [quad] = draw(outer);
  // The outer clip spans 20 to 60 and 20 to 220, the inner one 0 to 200 and 0 to 50. What they
  // share is left.
  expect(boxes([quad])).toEqual([[20, 20, 60, 50]]);
  const spot = pictures.spot(inner.shown[0].frame!.drawing!);
  for (const [x, y, u, v] of quad.corners) {
    expect((u - spot.left / edgeSteps) * 1000).toBeCloseTo(x, 2);
    // v runs down the picture while y runs up, hence 100 - y.
    expect((v - spot.top / edgeSteps) * 1000).toBeCloseTo(100 - y, 2);
  }

  const tilted = new PixiView(window);
  tilted.place(50, 50);
  tilted.turn(45);
  tilted.clip(-20, -20, 40, 40);
  const child = sprite({});
  child.turn(-45);
  // The parent's turn carries this place to (-50, -50), which its own place of (50, 50) cancels.
  // The child thus stands upright from 0 to 100 and contains the whole tilted clip of 40 by 40.
  child.place(-Math.hypot(50, 50), 0);
  tilted.insert(child, 0);
  expect(area(draw(tilted))).toBeCloseTo(1600, 0);
  tilted.unclip();
  expect(area(draw(tilted))).toBeCloseTo(10000, 0);
});

test('a released frame is no longer drawn, and its place is free', () => {
  const view = sprite({});
  // Read before the first drawing, since a picture takes up memory only when it is painted.
  const before = sheets.bytes;
  draw(view);
  expect(sheets.bytes).toBeGreaterThan(before);
  const { frame } = view;
  frame!.isValid = false;
  pictures.release(frame!);
  expect(draw(view)).toEqual([]);
  expect(sheets.bytes).toBe(before);
});

test("a picture's own alpha and its node's opacity multiply", () => {
  const view = sprite({});
  view.tint(0xffffff, 0.5);
  expect(draw(view)[0].colour >>> 24).toBe(128);
  view.fade(0.5);
  expect(draw(view)[0].colour >>> 24).toBe(64);
});

test('an enlarged figure is painted larger, and keeps its pieces while another of its frames shows them', () => {
  const painted: number[] = [];
  const drawing: Drawing = { width: 20, height: 20, draw: () => painted.push(sheets.bytes) };
  const frameOf = (): SpriteFrame => ({
    name: '',
    id: '',
    width: 100,
    height: 100,
    isValid: true,
    // The corners count from the middle of the sprite's lower edge, so the piece lies at x 50 to
    // 70.
    quads: () => [{ drawing, corners: [0, 20, 20, 20, 20, 0, 0, 0] }],
  });
  const first = frameOf();
  const second = frameOf();
  const view = sprite({}, { frame: first });
  const other = sprite({}, { frame: second });
  const before = sheets.bytes;
  draw(view);
  const small = sheets.bytes - before;
  view.scaleTo(-4, 4);
  view.place(500, 0);
  // Mirrored and enlarged, 50 to 70 becomes 500 - 280 = 220 to 500 - 200 = 300.
  expect(boxes(draw(view))).toEqual([[220, 0, 300, 80]]);
  // Four times the size is sixteen times the pixels; the bound of ten leaves room for margins.
  expect(sheets.bytes - before).toBeGreaterThan(10 * small);
  pictures.release(first);
  draw(other);
  // One painting at the usual size and one enlarged. The second frame uses the same drawing
  // object, so it needs no painting of its own, and releasing the first frame must not take the
  // piece away.
  expect(painted).toHaveLength(2);
  pictures.release(second);
  expect(sheets.bytes).toBe(before);
});

test('what is shown larger for long is painted finer there, and as before elsewhere', () => {
  const page = new PixiView(window);
  page.insert(sprite({}), 0);
  /** How many times the picture's own area is painted. */
  const grown = (): number => {
    const before = sheets.bytes;
    draw(page);
    // Four bytes make a pixel. Rounding hides the margins around a picture.
    return Math.round((sheets.bytes - before) / 4 / 100 ** 2);
  };
  expect(grown()).toBe(1);
  page.scaleTo(2, 2);
  expect(grown()).toBe(0);
  page.sharpen(2);
  // Twice as fine in both directions is four times the area. It comes on top of the usual copy,
  // which stays, and the next frame finds it painted.
  expect([grown(), grown()]).toEqual([4, 0]);
});

test('what is as large as usual within something larger is painted once for both', () => {
  const page = new PixiView(window);
  const part = new PixiView(window);
  page.insert(part, 0);
  part.insert(sprite({}), 0);
  draw(page);
  const before = sheets.bytes;
  // 49 / 49 falls short of 1 by the last digit.
  for (const times of [1.3, 49]) {
    page.sharpen(times);
    part.sharpen(1 / times);
    draw(page);
  }
  // The first value makes sure that 49 is a case with a rounding error. Taken at face value, that
  // product would ask for a second copy, as the batch compares its detail with exactly 1.
  expect([49 * (1 / 49) === 1, sheets.bytes]).toEqual([false, before]);
});

test('a typeface that arrives repaints only what has its letters in it', () => {
  const painted: string[] = [];
  const signs = ['日', '月'].map(letters => sprite({ letters, draw: () => painted.push(letters) }));
  for (const sign of signs) draw(sign);
  pictures.repaintLetters((letter, face) => letter === '月' && face === 'title');
  draw(signs[0]);
  // The second sign is painted again although only the first is drawn afterwards: the repaint does
  // not wait until the sign is shown.
  expect(painted).toEqual(['日', '月', '月']);
});

test('children are drawn as they are now, whatever they were in the frame before', () => {
  const [root, group, other, late] = Array.from({ length: 4 }, () => new PixiView(window));
  const leaf = sprite({});
  leaf.place(200, 0);
  root.insert(group, 0);
  root.insert(late, 1);
  // The steps build on one another: each changes the same tree and draws it again.
  const lefts = (change: () => void): number[] => {
    change();
    return boxes(draw(root)).map(([left]) => left);
  };
  expect(lefts(() => {})).toEqual([]);
  expect(lefts(() => group.insert(leaf, 0))).toEqual([200]);
  expect(lefts(() => late.compose(painter => painter.view(sprite({}))))).toEqual([200, 0]);
  expect(lefts(() => leaf.show(false))).toEqual([0]);
  expect(lefts(() => leaf.show(true))).toEqual([200, 0]);
  expect(lefts(() => group.remove(leaf))).toEqual([0]);
  // The leaf joins a group that is still outside the tree, so it has to appear when that group is
  // inserted.
  other.insert(leaf, 0);
  expect(lefts(() => root.insert(other, 2))).toEqual([0, 200]);
  expect(lefts(() => leaf.show(false))).toEqual([0]);
});

/**
 * One call for each way to change a view. Calls without visible effect count too, such as `unclip`
 * on a view that has no clip.
 */
const changes: Record<string, (view: PixiView) => void> = {
  place: view => view.place(1, 2),
  turn: view => view.turn(3),
  scaleTo: view => view.scaleTo(2, 2),
  fade: view => view.fade(0),
  show: view => view.show(false),
  sharpen: view => view.sharpen(2),
  insert: view => view.insert(sprite({}), 0),
  // Relies on the child that `family` puts into the view.
  remove: view => view.remove(view.shown[0]),
  picture: view => view.picture({ ...noPicture, frame: null }),
  text: view => view.text([]),
  shapes: view => view.shapes([]),
  streak: view => view.streak(new Float32Array(4), 2, 1, 0),
  tint: view => view.tint(0xff0000),
  glow: view => view.glow(2, 2, 2),
  grey: view => view.grey(true),
  clip: view => view.clip(0, 0, 1, 1),
  unclip: view => view.unclip(),
  raise: view => view.raise(),
  compose: view => view.compose(() => {}),
  destroy: view => view.destroy(),
};
type Act = (page: PixiView, stage: PixiView) => void;
/** Ways to hide a view that lies in a page, and to show it again. */
const hidings: [hide: Act, show: Act][] = [
  [page => page.show(false), page => page.show(true)],
  [page => page.fade(0), page => page.fade(0.5)],
  [(page, stage) => stage.remove(page), (page, stage) => stage.insert(page, 0)],
  [(_, stage) => stage.show(false), (_, stage) => stage.show(true)],
];

test.each(Object.entries(changes))('%s has the next frame drawn if the view is in sight, or once it is again', (_, change) => {
  const family = (): PixiView[] => {
    const [stage, page, view] = Array.from({ length: 3 }, () => new PixiView(window));
    stage.isOnStage = true;
    stage.insert(page, 0);
    page.insert(view, 0);
    view.insert(sprite({}), 0);
    // Building the tree may set the flag, so it is cleared last.
    window.stale = false;
    return [stage, page, view];
  };
  change(family()[2]);
  expect(window.stale).toBe(true);
  for (const [hide, showAgain] of hidings) {
    const [stage, page, view] = family();
    hide(page, stage);
    // Hiding needs a new frame itself. The flag is then cleared, so that a change made out of
    // sight can be seen to leave it alone.
    expect(window.stale).toBe(true);
    window.stale = false;
    change(view);
    expect(window.stale).toBe(false);
    showAgain(page, stage);
    expect(window.stale).toBe(true);
  }
});

test('what lies outside the window or the clip is painted only when it comes into sight', () => {
  let painted = 0;
  const view = sprite({ draw: () => void painted++ });
  const frame = new PixiView(window);
  frame.insert(view, 0);
  // The top edge is at -10, below the window even with the pixel that is added for rounding.
  view.place(0, -110);
  draw(frame);
  frame.clip(0, 0, 200, 200);
  // Well within the window, but to the right of the clip, which ends at 200.
  view.place(210, 0);
  draw(frame);
  expect(painted).toBe(0);
  view.place(190, 0);
  // The strip from 190 to 200 is 10 by 100. `painted` is read after the drawing, since array
  // elements are evaluated in order.
  expect([area(draw(frame)), painted]).toEqual([1000, 1]);
});

test('what is new appears as a whole, its scenery first, and what is shown already stays', () => {
  const slow = (milliseconds: number): Partial<Drawing> => ({ draw: () => work(milliseconds) });
  const [layer, page, row] = Array.from({ length: 3 }, () => new PixiView(window));
  layer.insert(sprite({}), 0);
  // Makes the first picture one that is shown already, before the page arrives.
  draw(layer);
  const scenery = { width: 400, height: 300 };
  page.insert(sprite({}), 0);
  page.insert(sprite({ ...scenery, ...slow(0) }, scenery), 1);
  page.insert(row, 2);
  // Three pictures that take long, of which a frame paints one or two.
  for (let i = 0; i < 3; i++) row.insert(sprite(slow(6)), i);
  layer.insert(page, 1);
  const counts = [draw(layer).length];
  while (counts.at(-1)! < 6) counts.push(draw(layer).length);
  expect(counts.length).toBeGreaterThan(1);
  // Three are the old picture, the page's own and the scenery. The row adds its three together, so
  // 4 or 5 must not occur.
  expect(new Set(counts)).toEqual(new Set([3, 6]));

  // A row that comes later holds up nothing else.
  const late = new PixiView(window);
  for (let i = 0; i < 3; i++) late.insert(sprite(slow(6)), i);
  page.insert(late, 3);
  expect(draw(layer)).toHaveLength(6);
});

test('a view is fully shown once its pictures are painted, and neither while it fades nor when it is hidden', () => {
  const layer = new PixiView(window);
  const page = new PixiView(window);
  layer.insert(sprite({}), 0);
  draw(layer);
  for (let i = 0; i < 3; i++) page.insert(sprite({ draw: () => work(6) }), i);
  layer.insert(page, 1);
  const isShown = (): boolean => {
    const count = draw(layer).length;
    // The layer's own picture and the three of the page make four.
    expect(page.isFullyShown).toBe(count === 4);
    return page.isFullyShown;
  };
  expect(isShown()).toBe(false);
  while (!isShown());
  page.fade(0.5);
  // Not `isShown`, because a half faded page still draws its four quads and the expectation in
  // there would fail.
  draw(layer);
  expect(page.isFullyShown).toBe(false);
  page.fade(1);
  expect(isShown()).toBe(true);
  page.show(false);
  expect(isShown()).toBe(false);
});

test('what is raised is drawn where it stands, but above all that is composed', () => {
  const [layer, unit, other, bubble] = Array.from({ length: 4 }, () => new PixiView(window));
  const body = sprite({});
  const bar = sprite({});
  const words = sprite({});
  for (const [i, view] of [body, bar, bubble].entries()) unit.insert(view, i);
  bubble.insert(words, 0);
  other.insert(sprite({}), 0);
  unit.place(200, 0);
  bar.place(20, 0);
  words.place(40, 0);
  for (const view of [bar, bubble, words]) view.raise();
  const lefts = (...units: PixiView[]): number[] => {
    layer.compose(painter => {
      for (const one of units) painter.view(one);
      painter.drawRaised();
    });
    return boxes(draw(layer)).map(([left]) => left);
  };
  // The body is at 200, the bar at 200 + 20 and the words at 200 + 40. The words are raised within
  // a raised bubble, yet appear once.
  expect(lefts(unit, other)).toEqual([200, 0, 220, 240]);
  // What was raised in the frame before must not linger when its unit is no longer composed.
  expect(lefts(other)).toEqual([0]);
});

test('where a large picture takes long to be painted, a coarse one stands from the second frame on', () => {
  const view = sprite({ draw: () => work(8) }, { width: 400, height: 400 });
  draw(view);
  expect(draw(view)).toHaveLength(1);
});

test('a figure stands as it was until all pieces of its next picture are painted', () => {
  const pose = (pieces: number, left: number): SpriteFrame => {
    const corners = [left, 100, left + 100, 100, left + 100, 0, left, 0];
    // Each piece gets a drawing of its own. A shared one would be painted once for all, and the
    // pose would be ready too soon.
    const quads = Array.from({ length: pieces }, () => ({ corners, drawing: { width: 100, height: 100, draw: () => work(4) } }));
    return { name: '', id: '', width: 100, height: 100, isValid: true, quads: () => quads };
  };
  const view = sprite({}, { frame: pose(1, 0) });
  const shown = (): number[] => boxes(draw(view)).map(([left]) => left);
  expect(shown()).toEqual([50]);
  view.picture({ ...noPicture, frame: pose(4, 10) });
  // The old pose starts at 50 + 0 and the new one at 50 + 10. The first frame has no time for all
  // four pieces and keeps the old pose; the second shows them together.
  expect([shown(), shown()]).toEqual([[50], [60, 60, 60, 60]]);
});
