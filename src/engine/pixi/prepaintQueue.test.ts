/*
 * Checks in which order `PrepaintQueue` paints, and that it spreads the painting over frames.
 * `frame` makes pictures that log their name whenever they are drawn, and `play` runs a queue
 * against real `Pictures` and `Sheets`, whose surface draws to nothing. Time passes only through
 * `work`.
 */
import { expect, test } from 'vitest';
import { work } from '#tests/framework/stoppedClock';
import type { Ctx, SpriteFrame } from '../picture';
import { Pictures } from './pictures';
import { PrepaintQueue } from './prepaintQueue';
import { Sheets } from './sheets';

/**
 * Any property read yields a function that does nothing, so drawings can call whatever they like
 * without a canvas. Such calls return undefined.
 */
const context = new Proxy({}, { get: () => () => {} }) as Ctx;

/** Plays frames, each of which has two milliseconds of other work. */
function play(frames: number, queue: PrepaintQueue): Pictures {
  const sheets = new Sheets(1000, 1, 4, () => ({ paint: (_place, draw) => draw(context) }));
  const pictures = new Pictures(sheets);
  for (let i = 0; i < frames; i++) {
    sheets.budget.begin();
    work(2);
    sheets.nextFrame();
    queue.paint(pictures);
  }
  return pictures;
}

function frame(name: string, size: number, painted: string[], isFigure = false): SpriteFrame {
  const drawing = {
    width: size,
    height: size,
    draw: () => {
      painted.push(name);
      work(2);
    },
  };
  // A figure has `quads` instead of a `drawing`; `add` files it by that, unless it is large enough
  // for a landmark.
  const quads = () => [{ drawing, corners: [0, 0, 0, 1, 1, 1, 1, 0] }];
  return { name, id: name, width: size, height: size, isValid: true, ...(isFigure ? { quads } : { drawing }) };
}

test('a large picture that is painted ahead is finished before the next one, over as many frames as it needs', () => {
  const queue = new PrepaintQueue();
  const painted: string[] = [];
  queue.add(frame('scenery', 400, painted), 500, 600);
  queue.add(frame('icon', 50, painted));
  play(40, queue);
  // 602 / 64 rounds up to 10: scenery is drawn ten times before the icon's single turn.
  expect(painted).toEqual([...Array(Math.ceil(602 / 64)).fill('scenery'), 'icon']);
  expect(queue.isEmpty).toBe(true);
});

test('large things on the map are painted first, and views before all that figures may do', () => {
  const queue = new PrepaintQueue();
  const painted: string[] = [];
  queue.add(frame('step', 50, painted, true));
  // The explicit width keeps this out of the landmarks, whatever its area.
  queue.add(frame('scenery', 200, painted), 100, 100);
  queue.add(frame('tower', 400, painted, true));
  play(40, queue);
  // The set keeps first appearances, since one picture may log its name repeatedly.
  expect([...new Set(painted)]).toEqual(['tower', 'scenery', 'step']);
});

test('what a page will show enlarged is painted for that page', () => {
  const queue = new PrepaintQueue();
  const sign = frame('sign', 20, []);
  queue.add(sign, 40, 40, 1.3 * 1.2);
  const spot = play(10, queue).spot(sign.drawing!, 40, 40);
  // Only the variant for 1.3 * 1.2 = 1.56 got onto a sheet; the spot at normal size stays
  // unpainted.
  expect([spot, spot.variantFor(1.56)].map(({ sheet }) => sheet)).toEqual([-1, 0]);
});
