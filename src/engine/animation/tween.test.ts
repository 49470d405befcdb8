/*
 * Checks the easing curves at fixed points, then drives tweens frame by frame without real time
 * passing. Each tween test builds a chain, starts it, advances the shared director by hand and
 * compares the node's properties or the recorded calls with worked values. Nothing moves between
 * ticks, so a check sees the state that the last frame left. The director outlives each test, so
 * its clock is read as a difference and its replaced `report` is put back.
 */
import { describe, expect, it, vi } from 'vitest';
import { director } from '../director';
import { Node, NodeEvent } from '../node';
import { type EasingName, easings } from './easing';
import { stopTweens, tween } from './tween';

/**
 * Rounds the count, since a quotient a hair above a whole number would add a frame.
 */
const run = (seconds: number, step = 0.05): void => {
  for (let n = Math.round(seconds / step); n > 0; n--) director.tick(step);
};

describe('easings', () => {
  it.each([
    ['linear', 0.5],
    ['sineIn', 0.2929],
    ['sineOut', Math.SQRT1_2],
    ['sineInOut', 0.5],
    ['quadOut', 0.75],
    ['cubicIn', 0.125],
    ['cubicOut', 0.875],
    ['quartIn', 0.0625],
    ['quartOut', 0.9375],
    ['backOut', 1.0877],
    ['backInOut', 0.5],
  ] as [EasingName, number][])('%s is at %f half-way', (name, half) => {
    expect(easings[name](0)).toBeCloseTo(0);
    // For `backOut`, 1 - 0.25 * (2.70158 * 0.5 - 1.70158) gives 1.0877.
    expect(easings[name](0.5)).toBeCloseTo(half, 4);
    expect(easings[name](1)).toBeCloseTo(1);
  });
  it('draws back and overshoots', () => {
    expect(easings.backInOut(0.2)).toBeLessThan(0);
    expect(easings.backInOut(0.8)).toBeGreaterThan(1);
  });
});

describe('tweens', () => {
  it('keeps the exact length of a sequence, whatever the frames are', () => {
    const node = new Node();
    let ended = 0;
    const began = director.time;
    tween(node)
      .to(0.12, { scale: 1.07 }, 'sineOut')
      .to(0.12, { scale: 1 })
      .delay(1)
      .to(0.12, { scale: 0.9 })
      .call(() => (ended = director.time - began))
      .start();
    // The steps add up to 0.12 + 0.12 + 1 + 0.12 = 1.36 seconds, so the end is due one frame
    // later.
    run(1.35, 0.01);
    expect(ended).toBe(0);
    run(0.01, 0.01);
    expect(ended).toBeCloseTo(1.36);
    expect(node.scaleY).toBe(0.9);
  });

  it('tells the eased ratio after writing, and one event for x and y', () => {
    const node = new Node();
    const heard: number[][] = [];
    let events = 0;
    node.on(NodeEvent.TransformChanged, () => events++);
    tween(node)
      .to(0.2, { x: 100, y: 50 }, { easing: 'quadOut', onStep: (ratio, n) => heard.push([ratio, n.x]) })
      .start();
    run(0.4, 0.1);
    // Half the time gives 1 - 0.5 ** 2 = 0.75, and `x` is already 75 when `onStep` is called. The
    // two frames after the end add nothing.
    expect(heard).toEqual([
      [0.75, 75],
      [1, 100],
    ]);
    expect(events).toBe(2);
  });

  it('turns through raw angles, never by the shorter way', () => {
    const node = new Node();
    node.angle = 30;
    tween(node).to(1, { angle: -1800 }).start();
    run(0.5);
    // Half of the way from 30 to -1800 is -915 degrees, and 30 - 915 = -885.
    expect(node.angle).toBeCloseTo(-885);
    run(0.5);
    expect(node.angle).toBe(-1800);
  });

  it('writes through setters of plain objects and mixes colours by channel', () => {
    const seen: number[] = [];
    const flash = {
      color: 0xff0000,
      get level() {
        return seen.at(-1) ?? 0;
      },
      set level(v: number) {
        seen.push(v);
      },
    };
    tween(flash).to(0.1, { level: 1, color: 0x0000ff }).start();
    director.tick(0.05);
    // Red and blue each come to 127.5, rounded to 0x80. Mixing the colours as plain numbers would
    // bring in green.
    expect(flash.color).toBe(0x800080);
    director.tick(0.05);
    expect(seen).toEqual([0.5, 1]);
  });

  it('runs several on one target, repeats, and ends a parallel with its longest', () => {
    const node = new Node();
    const other = new Node();
    const ends = vi.fn();
    tween(node)
      .parallel(tween(node).by(0.1, { x: 5 }).repeat(3), tween(other).to(0.2, { opacity: 0 }))
      .call(ends)
      .start();
    tween(node).to(0.1, { y: 7 }).start();
    run(0.25);
    // After 0.25 seconds `x` is two and a half passes of 5 along. The fade ended at 0.2, but
    // `ends` waits for the third pass.
    expect([node.x, node.y, other.opacity, ends.mock.calls.length]).toEqual([12.5, 7, 0, 0]);
    run(0.05);
    expect([node.x, ends.mock.calls.length]).toEqual([15, 1]);
  });

  it('is prepared once and started often, also while it runs and from its own end', () => {
    const node = new Node();
    let rounds = 0;
    const pop = tween(node)
      .to(0.1, { scale: 2 })
      .call(() => {
        node.scale = 1;
        if (++rounds < 3) pop.start();
      });
    pop.start();
    director.tick(0.05);
    node.scale = 1;
    // Starting again begins from the current scale of 1, so 0.05 seconds lead to 1.5. Had the
    // first run gone on, it would have reached its end here.
    pop.start();
    director.tick(0.05);
    expect(node.scale).toBe(1.5);
    run(0.5);
    expect([rounds, node.scale, pop.isRunning]).toEqual([3, 1, false]);
  });

  it('stops without its end, from within too', () => {
    const node = new Node();
    const after = vi.fn();
    tween(node).to(0.1, { x: 1 }).call(after).start();
    tween(node)
      .call(() => stopTweens(node))
      .call(after)
      .repeatForever()
      .start();
    run(0.5);
    expect(after).not.toHaveBeenCalled();
    // The first tween moves for one frame, half its length, before the second stops both.
    expect(node.x).toBe(0.5);
  });

  it('ends a step without length in the next frame, and one with a destroyed target', () => {
    const node = new Node();
    const end = vi.fn();
    tween(node).to(0, { x: 9 }).call(end).start();
    expect(node.x).toBe(0);
    director.tick(0.016);
    expect([node.x, end.mock.calls.length]).toEqual([9, 1]);
    const gone = tween(node).delay(0.1).call(end).start();
    node.destroy();
    run(0.2);
    expect([gone.isRunning, end.mock.calls.length]).toEqual([false, 1]);
  });

  it('keeps the others running when one fails', () => {
    const report = director.report;
    const failures: unknown[] = [];
    director.report = e => failures.push(e);
    const node = new Node();
    const fail = (): void => {
      throw new Error('broken');
    };
    tween(node).call(fail).repeatForever().start();
    tween(node).to(0.1, { x: 1 }).start();
    run(0.2);
    // Put back before the check, since a failed `expect` throws and would leave the replacement in
    // place.
    director.report = report;
    // One failure in four frames shows that the error ended the endless tween.
    expect([failures.length, node.x]).toEqual([1, 1]);
  });
});
