/*
 * Checks how `Sheets` shares out room and painting time. Most tests use sheets of 100 pixels and
 * spots of 46, which take 48 with their borders, so that four fill a sheet. `draw` plays one
 * frame, and the tests then look at which spots have a sheet, at what scale, and how often they
 * were painted. Time passes only through `work`, so a spot without it costs nothing and can fail
 * only for want of room, while the tests of the time limit give each painting a fixed cost.
 */
import { expect, test } from 'vitest';
import { work } from '#tests/framework/stoppedClock';
import type { Ctx } from '../picture';
import { edgeSteps, largestPart, Sheets, Spot, type SpotKind } from './sheets';

/**
 * Any property is a function that does nothing, so the calls by which `paintPart` moves and clips
 * the canvas go through without one.
 */
const context = new Proxy({}, { get: () => () => {} }) as Ctx;
/**
 * The surface runs the drawing at once and ignores the place, so a spot's `paint` is called once
 * for each part.
 */
const make = (most: number): Sheets => new Sheets(100, 1, most, () => ({ paint: (_place, draw) => draw(context) }));

function spots(count: number, kind: SpotKind = 'picture'): { list: Spot[]; painted: number[] } {
  const painted: number[] = [];
  return { painted, list: Array.from({ length: count }, (_, i) => new Spot(kind, 46, 46, () => painted.push(i))) };
}

/** Draws the spots in one frame, as the batch does. Returns which were painted. */
function draw(sheets: Sheets, ...shown: Spot[]): boolean[] {
  sheets.nextFrame();
  return shown.map(spot => {
    const there = spot.sheet >= 0 || sheets.paint(spot);
    // The frame number is what protects a spot from being erased. `paint` sets it for new spots,
    // but those that are already on a sheet depend on this line.
    if (there) spot.frame = sheets.frame;
    return there;
  });
}

test('what was not drawn for longest makes way, and comes back when drawn again', () => {
  const sheets = make(1);
  const { list, painted } = spots(6);
  draw(sheets, ...list.slice(0, 4));
  draw(sheets, list[0]);
  // Spots 1 to 3 were last drawn two frames ago and spot 0 in the frame before, so one of those
  // three has to go.
  expect(draw(sheets, list[4])).toEqual([true]);
  expect(list[0].sheet).toBe(0);
  expect(list[1].sheet).toBe(-1);
  expect(draw(sheets, list[1])).toEqual([true]);
  expect(painted).toEqual([0, 1, 2, 3, 4, 1]);
});

test('what this frame has drawn is never overwritten', () => {
  const sheets = make(1);
  const { list } = spots(5);
  // The fifth isn't painted coarser either: at 46 pixels it is below `blurredFrom`, where a
  // blurred picture is no longer better than none.
  expect(draw(sheets, ...list)).toEqual([true, true, true, true, false]);
});

test('a large picture that finds no room is painted coarser, and holds up no other', () => {
  const sheets = make(1);
  const { list } = spots(2);
  const large = new Spot('picture', 90, 90, () => {});
  expect(draw(sheets, list[0], large, list[1])).toEqual([true, true, true]);
  // At 90 pixels it is above `blurredFrom`, so its scale is halved once: 45 pixels and two of
  // border make 47.
  expect(large.place?.width).toBeLessThan(50);
});

test('icons that find no room are painted coarser, and hold up no large picture when even that fails', () => {
  const sheets = new Sheets(600, 1, 1, () => ({ paint: (_place, draw) => draw(context) }));
  const icons = Array.from({ length: 60 }, () => new Spot('picture', 118, 118, () => {}));
  const large = new Spot('picture', 500, 500, () => {});
  expect(draw(sheets, ...icons.slice(0, 21))).not.toContain(false);
  expect(icons[20].scale).toBe(0.5);
  // Halved icons have 59 pixels and aren't halved again. When these run out of room too, the
  // search pauses for the kind `picture`, but not for `large`.
  expect(draw(sheets, ...icons)).toContain(false);
  // The list is evaluated from left to right, so `large.scale` is read after the drawing. The
  // large picture gets a sheet although the limit is 1, since the first sheet of each kind is
  // guaranteed.
  expect([...draw(sheets, ...icons, large).slice(-1), large.scale]).toEqual([true, 1]);
});

test('icons that find no room among others go among large pictures', () => {
  const sheets = new Sheets(600, 1, 2, () => ({ paint: (_place, draw) => draw(context) }));
  // All but the last fill a sheet.
  const icons = Array.from({ length: 82 }, () => new Spot('picture', 60, 60, () => {}));
  expect(draw(sheets, new Spot('picture', 300, 300, () => {}), ...icons)).not.toContain(false);
  // Sheet 0 belongs to the picture of 300 pixels, which is larger than `smallPlace` and was drawn
  // first.
  expect(icons[81]).toMatchObject({ sheet: 0, scale: 1 });
});

test('a picture that was painted coarser for want of room is sharp when it comes again', () => {
  const sheets = make(1);
  const { list } = spots(2);
  const large = new Spot('picture', 90, 90, () => {});
  draw(sheets, ...list, large);
  const coarse = large.scale;
  draw(sheets, large);
  // While it stays in use it keeps its coarse painting, even when it has the sheet to itself. Only
  // giving it back, or a long time out of sight, makes it look for a place again.
  expect([coarse < 1, large.scale]).toEqual([true, coarse]);
  sheets.release(large);
  draw(sheets, large);
  expect(large.scale).toBe(1);

  sheets.erase(large);
  draw(sheets, ...list, large);
  // A coarse spot is erased once its last frame lies more than 60 back, which is in the 61st of
  // these empty frames.
  for (let i = 0; i < 62; i++) draw(sheets);
  draw(sheets, large);
  expect(large.scale).toBe(1);
});

test('small pictures find their place though a large one has none', () => {
  const sheets = new Sheets(2048, 1, 2, () => ({ paint: (_place, draw) => draw(context) }));
  const [first, second] = [2000, 400].map(size => new Spot('picture', size, size, () => {}));
  expect(draw(sheets, first, second, ...spots(3).list)).toEqual([true, true, true, true, true]);
  // Halved to 200 pixels, the second picture fits `smallPlace`. It then counts as a small one and
  // opens the sheet that the three others share.
  expect(second.scale).toBe(0.5);
});

test('sheets are added up to the limit, letters on their own', () => {
  const sheets = make(8);
  draw(sheets, ...spots(9).list, ...spots(3, 'letter').list);
  // Nine pictures need three sheets at four each, and the letters take the fourth.
  expect(sheets.count).toBe(4);
});

test('a sheet that one kind took beyond its share goes to another when nothing on it is in sight', () => {
  const sheets = make(4);
  const letters = spots(8, 'letter').list;
  const pictures = spots(8).list;
  expect(draw(sheets, ...letters)).not.toContain(false);
  // With four sheets, each kind has a share of one. The letters hold two and the pictures get one,
  // while the last is kept for large pictures.
  expect(draw(sheets, ...letters, ...pictures).slice(8)).toEqual([true, true, true, true, false, false, false, false]);
  // The failed search pauses for 30 frames. After that, the letters have long been out of sight
  // and their surplus sheet can be taken.
  for (let i = 0; i < 31; i++) draw(sheets, ...pictures);
  expect(draw(sheets, ...pictures)).not.toContain(false);
  expect(letters.filter(spot => spot.sheet >= 0)).toHaveLength(4);
});

test('what a kind leaves of its share serves the others until it needs it', () => {
  const sheets = make(8);
  const letters = spots(8, 'letter').list;
  const pictures = spots(24).list;
  // The pictures take six sheets, five more than their share. With the one for letters that makes
  // seven, and the eighth is kept for large pictures.
  expect(draw(sheets, ...letters.slice(0, 4), ...pictures)).not.toContain(false);
  for (let i = 0; i < 2; i++) draw(sheets, ...letters.slice(0, 4));
  expect(draw(sheets, ...letters)).not.toContain(false);
  // The letters' second sheet cost the pictures exactly one of theirs, with four spots on it.
  expect([letters, pictures].map(list => list.filter(spot => spot.sheet >= 0).length)).toEqual([8, 20]);
});

test('a kind gets its share also when something in sight lies on every sheet that the others could spare', () => {
  const sheets = make(8);
  const letters = spots(8, 'letter').list;
  const pictures = spots(24).list;
  draw(sheets, ...pictures, ...letters.slice(0, 4));
  // Pictures were painted in order, four to a sheet, so every fourth one keeps each of the six
  // sheets in sight.
  const shown = [...pictures.filter((_, i) => i % 4 === 0), ...letters];
  expect(draw(sheets, ...shown).slice(-4)).toEqual([false, false, false, false]);
  // The claim is met at the start of this frame, before anything is drawn. The picture in sight
  // that loses its place is painted again on another sheet.
  expect(draw(sheets, ...shown)).not.toContain(false);
});

test('larger sheets take the place of the old ones, even while a kind waits for its share and a picture is half painted', () => {
  const sheets = make(8);
  const letters = spots(8, 'letter').list;
  const pictures = spots(24).list;
  draw(sheets, ...pictures, ...letters.slice(0, 4));
  // The letters without room leave a claim behind. `replace` has to drop it, or the next frame
  // would look for a sheet to take over in an empty list.
  expect(draw(sheets, ...pictures.filter((_, i) => i % 4 === 0), ...letters)).toContain(false);
  expect(sheets.replace(400, 4)).toHaveLength(7);
  const large = new Spot('picture', 350, 350, () => work(10));
  expect(draw(sheets, ...pictures, ...letters)).not.toContain(false);
  // The place is 352 pixels high and so has six parts. One takes 10 ms, which leaves no time for a
  // second.
  expect([...draw(sheets, large), large.parts]).toEqual([false, 1]);
  sheets.replace(800, 4);
  // The new place starts again with no part painted. All six are done in this one frame, since
  // clearing the sheets hurries the budget.
  expect([...draw(sheets, large), large.sheet, large.place?.width]).toEqual([true, 0, 352]);
});

test('only the area in use counts', () => {
  const sheets = make(1);
  const { list } = spots(2);
  draw(sheets, ...list);
  const both = sheets.bytes;
  sheets.erase(list[0]);
  // Each spot counts with its border: 48 × 48 pixels of 4 bytes, which is 9216.
  expect(sheets.bytes).toBe(both / 2);
  sheets.eraseAll();
  expect(sheets.bytes).toBe(0);
});

test('clear pixels lie round every picture, so that nothing beside it shines through its edges', () => {
  const { list } = spots(4);
  draw(make(1), ...list);
  for (const spot of list) {
    // Turns the edges back into pixels. An edge at pixel 1 of 100 is stored as 167772 steps, and
    // rounding brings it back to 1.
    const [left, top, right, bottom] = [spot.left, spot.top, spot.right, spot.bottom].map(v => Math.round((v / edgeSteps) * 100));
    const { x, y, width, height } = spot.place!;
    expect([left - x, top - y, x + width - right, y + height - bottom]).toEqual([1, 1, 1, 1]);
  }
});

test('when painting takes long, what is new waits for the next frame, and what is there in part does not', () => {
  const sheets = make(1);
  const slow = (): Spot => new Spot('picture', 20, 20, () => work(10));
  const first = slow();
  const second = slow();
  expect(sheets.postpone([first])).toBe(false);
  draw(sheets, first);
  // The order matters: the first call leaves a postponed spot behind, which is why `isWaiting` is
  // true at the end. The second call postpones nothing, since `first` is already on a sheet.
  expect({ isNewPutOff: sheets.postpone([second]), isBegunPutOff: sheets.postpone([first, second]), isWaiting: sheets.isWaiting }).toEqual({
    isNewPutOff: true,
    isBegunPutOff: false,
    isWaiting: true,
  });
  sheets.nextFrame();
  expect([sheets.postpone([second]), sheets.isWaiting]).toEqual([false, false]);
});

test('a large picture is painted in parts, a few in each frame, and has a coarse one in its place meanwhile', () => {
  const sheets = new Sheets(1000, 1, 1, () => ({ paint: (_place, draw) => draw(context) }));
  let parts = 0;
  const large = new Spot('picture', 500, 800, () => {
    parts++;
    work(4);
  });
  large.sketch = new Spot('picture', 50, 80, () => work(4));
  const counts: number[] = [];
  // The sketch and each part run the whole drawing: both in one frame would make it long.
  expect([...draw(sheets, large), parts, large.sketch.sheet >= 0]).toEqual([false, 0, true]);
  while (!draw(sheets, large)[0]) counts.push(parts);
  expect(counts.length).toBeGreaterThan(1);
  // A second one would end after the frame's limit.
  expect(counts[0]).toBe(1);
  // With its borders the place is 802 pixels high: twelve strips of 64 and one of 34. The exact
  // count also shows that no strip is painted twice.
  expect(parts).toBe(Math.ceil(802 / largestPart.height));
  expect(sheets.isWaiting).toBe(false);
});

test('what was given back takes no memory, but is there when it comes again', () => {
  const sheets = make(1);
  const { list, painted } = spots(1);
  draw(sheets, ...list);
  const used = sheets.bytes;
  sheets.release(list[0]);
  // The place is kept. It only stops counting, because the spot's last frame is no longer later
  // than its release.
  expect(sheets.bytes).toBe(0);
  draw(sheets, ...list);
  expect([sheets.bytes, painted]).toEqual([used, [0]]);
});

test('only what is in the way makes way, and what was given back goes first', () => {
  const sheets = make(1);
  const { list } = spots(6);
  for (const spot of list.slice(0, 4)) draw(sheets, spot);
  draw(sheets, list[4]);
  // Each of the first four was drawn in a frame of its own, so spot 0 is the oldest, and it alone
  // goes.
  expect(list.map(({ sheet }) => sheet)).toEqual([-1, 0, 0, 0, 0, -1]);
  sheets.release(list[3]);
  draw(sheets, list[5]);
  // Spot 3 was drawn after 1 and 2, but goes before them because it was released.
  expect(list.map(({ sheet }) => sheet)).toEqual([-1, 0, 0, -1, 0, 0]);
});

test("what is painted ahead takes nobody's place", () => {
  const sheets = make(1);
  const { list } = spots(6);
  draw(sheets, ...list.slice(0, 3));
  const used = sheets.bytes;
  sheets.nextFrame();
  // Spot 3 takes the last free place and spot 4 may not erase anything for one. The bytes stay the
  // same, since a spot painted ahead counts as released until it is drawn.
  expect([sheets.paint(list[3], 'ahead'), sheets.paint(list[4], 'ahead'), sheets.bytes]).toEqual([true, false, used]);
  expect(sheets.isWaiting).toBe(false);
});

test('nothing is painted ahead in a frame that has much to paint, even when nothing else waits for the next', () => {
  const sheets = make(1);
  const [shown, ahead] = [20, 20].map(size => new Spot('picture', size, size, () => work(3)));
  // Hurries the budget as after a lost context, so that what is shown needn't wait. Painting ahead
  // must not profit from that.
  sheets.eraseAll();
  expect(draw(sheets, shown)).toEqual([true]);
  expect([sheets.paint(ahead, 'ahead'), sheets.isWaiting]).toEqual([false, false]);
});

test('a picture that is painted anew is shown as it was until then', () => {
  const sheets = make(1);
  const { list, painted } = spots(1);
  draw(sheets, ...list);
  sheets.repaint(list);
  expect([list[0].sheet, painted]).toEqual([0, [0]]);
  sheets.nextFrame();
  // `nextFrame` itself repaints the spot, without anyone drawing it.
  expect([list[0].sheet, painted]).toEqual([0, [0, 0]]);
});

/** The milliseconds of the frames in which `count` new pictures of 4 ms each are painted. The second one comes `pause` after the first. */
function framesOf(count: number, pause = 0): number[] {
  const sheets = new Sheets(2048, 1, 1, () => ({ paint: (_place, draw) => draw(context) }));
  const waiting = Array.from({ length: count }, () => new Spot('picture', 20, 20, () => work(4)));
  const frames: number[] = [];
  while (waiting.some(spot => spot.sheet < 0)) {
    const start = performance.now();
    sheets.budget.begin();
    sheets.nextFrame();
    for (const spot of waiting) if (spot.sheet < 0 && !sheets.postpone([spot])) sheets.paint(spot, 'soon');
    frames.push(performance.now() - start);
    // This pause lies outside the measured time. After the first frame it can be long, as if the
    // page had been held up.
    work(frames.length === 1 ? pause : 10);
  }
  return frames;
}

test('a frame is longer only when something has waited for long, not because the page was held up', () => {
  // At 4 ms each, 14 ms leave room for three pictures.
  expect(Math.max(...framesOf(12, 2000))).toBeLessThan(14);
  expect(Math.max(...framesOf(40))).toBeLessThan(14);
  const long = framesOf(200);
  // Three pictures a frame would take 67 frames for 200, so the frames have to grow as the waiting
  // goes on. They still stay below 13 pictures each.
  expect(long.length).toBeLessThan(60);
  expect(Math.max(...long)).toBeLessThan(50);
});

test('a slow device paints a page at once when its rows are there, a fast one bit by bit', () => {
  const pictures = [true, false].map(isSlow => {
    const sheets = new Sheets(2048, 1, 1, () => ({ paint: (_place, draw) => draw(context) }));
    const waiting = Array.from({ length: 100 }, () => new Spot('picture', 20, 20, () => work(4)));
    sheets.budget.isSlow = isSlow;
    sheets.budget.openPage();
    const missing: number[] = [];
    for (let picture = 0; picture < 12; picture++) {
      draw(sheets, ...waiting);
      missing.push(waiting.filter(spot => spot.sheet < 0).length);
      work(10);
    }
    return missing;
  });
  expect(pictures[0].at(-1)).toBe(0);
  // The first count below 50 is already 0: the rest of the page came in a single frame.
  expect(pictures[0].find(missing => missing < 50)).toBe(0);
  expect(pictures[1].at(-1)).toBeGreaterThan(50);
});

test('what is new is not hurried by what others have waited for', () => {
  const sheets = new Sheets(2048, 1, 1, () => ({ paint: (_place, draw) => draw(context) }));
  const slow = (): Spot => new Spot('picture', 20, 20, () => work(4));
  for (let i = 0; i < 100; i++) {
    sheets.nextFrame();
    // Each waits for one frame, as new pictures do during a walk.
    for (const spot of [slow(), slow(), slow()]) if (!sheets.postpone([spot])) sheets.paint(spot);
    work(10);
  }
  const fresh = Array.from({ length: 20 }, slow);
  sheets.nextFrame();
  for (const spot of fresh) if (!sheets.postpone([spot])) sheets.paint(spot, 'soon');
  // Two pictures take 8 ms, the usual measure for a frame. More would mean that the earlier
  // waiting had raised the limit.
  expect(fresh.filter(spot => spot.sheet >= 0)).toHaveLength(2);
});

test('what was painted for another size of the window is forgotten with its place', () => {
  const sheets = new Sheets(256, 1, 1, () => ({ paint: (_place, draw) => draw(context) }));
  const letter = new Spot('letter', 20, 20, () => {});
  // The letter itself is never painted. Each of its finer versions has a place of its own.
  for (const detail of [1.1, 1.2, 1.3]) sheets.paint(letter.variantFor(detail));
  expect(letter.variants).toHaveLength(3);
  sheets.eraseAll();
  // Erasing a finer version also takes it off its origin's list, so versions for past window sizes
  // don't pile up.
  expect(letter.variants).toEqual([]);
});
