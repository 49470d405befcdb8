/*
 * Logs each painting as a dot and each upload as its place and size, so one list shows their
 * order.
 */
import { expect, it, vi } from 'vitest';
import { useCanvasContexts } from '../host/canvasContext';
import type { Ctx } from '../picture';
import type { Place } from './shelves';
import { SheetSurface } from './surface';

// PixiJS reads the browser's name when it is imported.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

const noop = (): void => {};
const canvas = { width: 1000, height: 1000 };
useCanvasContexts(() => ({ canvas, clearRect: noop, save: noop, restore: noop, translate: noop }) as unknown as CanvasRenderingContext2D);

it('sends neighbours together, and all else in the order in which it was painted', () => {
  const sent: string[] = [];
  const surface = new SheetSurface(2048, (_gl, { x, y, width, height }) => sent.push(`${x},${y} ${width}x${height}`));
  // A width equal to the surface's skips `texImage2D`, which the empty context lacks.
  surface.on('update', () => surface.upload({ width: 2048 } as never, {} as never));
  const paint = (x: number, y: number, width: number, height: number): void => {
    const place: Place = { x, y, width, height };
    surface.paint(place, (_c: Ctx) => sent.push('.'));
  };
  // These adjoin and go as one area, 3 * 30 wide and as high as the highest, 40.
  for (const letter of [0, 1, 2]) paint(letter * 30, 40, 30, 38 + letter);
  paint(0, 90, 30, 40);
  // The same place again, which now holds another letter.
  paint(30, 40, 30, 40);
  // Adjoins the piece before at 30 + 30, but to be sent with it must also share its canvas and fit
  // the width left.
  paint(60, 40, 750, 40);
  paint(810, 40, 100, 200);
  surface.send();
  surface.send();
  expect(sent.join(' ')).toBe('. . . 0,40 90x40 . 0,90 30x40 . 30,40 30x40 . 60,40 750x40 . 810,40 100x200');
});
