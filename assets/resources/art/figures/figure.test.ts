/*
 * Counts the runs of a fine layer to check when Figure paints details.
 */
import { expect, it } from 'vitest';
import type { Ctx } from '#engine/picture';
import { Figure } from './figure';
import type { Piece } from './puppet';

/** A canvas of a screen with three pixels for a unit. */
const fineScreen = new Proxy({}, { get: (_, name) => (name === 'getTransform' ? () => ({ a: 3.3, b: 0 }) : () => {}) }) as Ctx;

it('a fighter on the map has the fine layer on no screen, enlarged he has it', () => {
  let fine = 0;
  const pieces = (): Piece[] => [{ name: 'body', draw: brush => brush.fine(() => fine++) }];
  const figure = new Figure({ pieces, clips: { Idle: { frames: 1, tracks: {} } }, scale: 1.1, width: 60, height: 90 });
  const { drawing } = figure.quads('Idle', 0).at(-1)!;
  // Measuring may already have run the layer, so later counts are compared with this one.
  const measured = fine;
  drawing.draw(fineScreen, drawing.width, drawing.height, 1);
  expect(fine).toBe(measured);
  // The scale is now 1.1 * 2 = 2.2, above the 1.6 that details need; 1.1 was below it.
  drawing.draw(fineScreen, drawing.width, drawing.height, 2);
  expect(fine).toBe(measured + 1);
});
