/*
 * Puts letters through real sheets and a real budget on fake canvas contexts, which ignore most
 * calls and count, delay or record the rest. The first two tests make every `fillText` cost time
 * through `work`, so painting spreads over frames. The third gives strokes no cost and looks only
 * at their colours. In all of them a frame starts with `sheets.nextFrame()`, before anything is
 * painted or drawn.
 */
import { expect, test, vi } from 'vitest';
import { work } from '#tests/framework/stoppedClock';
import { useCanvasContexts } from '../host/canvasContext';
import { Batch } from './batch';
import { Drawer } from './drawer';
import { Letters } from './letters';
import { Pictures } from './pictures';
import { PixiView } from './pixiView';
import { Sheets } from './sheets';

test('a word stays while its letters wait to be painted with a typeface that came late, and no frame paints them all', () => {
  let width = 30;
  const painted = vi.fn(() => work(4));
  const known: Record<string, unknown> = {
    measureText: () => ({ width, actualBoundingBoxAscent: 40, actualBoundingBoxDescent: 0 }),
    fillText: painted,
  };
  const context = new Proxy(known, {
    // Unlisted methods do nothing. The `set` trap has to return true, or assigning `font` or
    // `fillStyle` would throw in a module.
    get: (all, name: string) => all[name] ?? (() => {}),
    set: () => true,
  }) as unknown as CanvasRenderingContext2D;
  useCanvasContexts(() => context);
  const sheets = new Sheets(1000, 1, 8, () => ({ paint: (_place, draw) => draw(context) }));
  const letters = new Letters({ size: 32, face: 'number', weight: 400 }, sheets);
  const batch = Object.assign(new Batch(sheets), { width: 1000, height: 1000 });
  const view = new PixiView({ pictures: new Pictures(sheets), stale: false, frame: 0 });
  const drawer = new Drawer(batch, new Pictures(sheets));
  const write = (): void => view.text([{ font: letters, text: '12345678', x: 0, y: 100, colour: 0 }]);
  const draw = (): number => {
    // Cleared here so that the count covers one frame only.
    painted.mockClear();
    sheets.nextFrame();
    batch.clear();
    drawer.stage(view, 0, 0, 1);
    return batch.quads;
  };
  write();
  // The new view waits until all its letters are painted, so this runs until the eight quads of
  // the front layer appear.
  while (draw() < 8);
  const { bytes } = sheets;

  // At size 32 the scale is 32 / 64, so an advance grows from 15 to 20. Digits aren't square, so
  // `repaint` makes new glyphs that show the old spots meanwhile.
  width = 40;
  expect(letters.repaint(() => true)).toBe(true);
  write();
  let frames = 0;
  do {
    expect(draw()).toBe(8);
    expect(painted.mock.calls.length).toBeLessThan(5);
    frames++;
  } while (painted.mock.calls.length);
  // With at most four letters a frame, eight need two frames, and the loop also counts the last
  // one, which paints nothing.
  expect(frames).toBeGreaterThan(2);
  // The old letters are no longer in use.
  expect(sheets.bytes).toBeLessThan(2 * bytes);
});

test('letters can be painted before they are written, when the frame has time', () => {
  const context = new Proxy(
    {},
    {
      get: (_, name) => (name === 'measureText' ? () => ({ width: 30 }) : name === 'fillText' ? () => work(4) : () => {}),
      set: () => true,
    },
  ) as CanvasRenderingContext2D;
  useCanvasContexts(() => context);
  const sheets = new Sheets(1000, 1, 8, () => ({ paint: (_place, draw) => draw(context) }));
  const letters = new Letters({ size: 32, face: 'number', weight: 400 }, sheets);
  const painted = (): number => [...'012'].filter(char => letters.glyph(char).front!.sheet >= 0).length;
  const counts = Array.from({ length: 3 }, () => {
    sheets.nextFrame();
    // One letter spends more than the 2.5 milliseconds allowed ahead, so each call stops after a
    // single new one.
    letters.paintAhead('012');
    return painted();
  });
  expect(counts).toEqual([1, 2, 3]);
});

test('only letters of a deep colour have a light line within their dark rim', () => {
  const strokes: unknown[] = [];
  const pen: Record<string, unknown> = { measureText: () => ({ width: 30 }), strokeText: () => strokes.push(pen.strokeStyle) };
  // Without a `set` trap, assignments reach `pen`, where `strokeText` reads the current colour.
  const context = new Proxy(pen, { get: (all, name: string) => all[name] ?? (() => {}) }) as unknown as CanvasRenderingContext2D;
  useCanvasContexts(() => context);
  const sheets = new Sheets(1000, 1, 8, () => ({ paint: (_place, draw) => draw(context) }));
  const style = { size: 32, face: 'body', weight: 800, rim: { colour: 'black', width: 3 }, lining: { colour: 'white', width: 3 } } as const;
  const letters = new Letters(style, sheets);
  const batch = Object.assign(new Batch(sheets), { width: 1000, height: 1000 });
  const view = new PixiView({ pictures: new Pictures(sheets), stale: false, frame: 0 });
  const drawer = new Drawer(batch, new Pictures(sheets));
  const strokesOf = (colour: number): unknown[] => {
    strokes.length = 0;
    view.text([{ font: letters, text: '卫', x: 0, y: 100, colour }]);
    sheets.nextFrame();
    batch.clear();
    drawer.stage(view, 0, 0, 1);
    // A copy, since the next call empties `strokes`.
    return [...strokes];
  };
  // The brightness is about 211 for the first colour and 125 for the second; below 140 the `lined`
  // spot is used.
  expect([strokesOf(0xfae02a), strokesOf(0x408bd6)]).toEqual([['black'], ['black', 'white']]);
});
