/*
 * Drives the frame context by hand, with one `director.tick` per frame, and compares what was
 * called, in which order and how often. Before each test a scene is opened, then the context is
 * looked up and `log` emptied.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { director } from '#engine/director';
import { endScene, openScene } from '#engine/scene';
import { PNContext } from './PNContext';

describe('the frame context', () => {
  let context: PNContext;
  const log: string[] = [];
  beforeEach(() => {
    openScene();
    context = PNContext.Instance;
    log.length = 0;
  });
  afterEach(endScene);

  it('passes its points in order, and calls what a call adds in the same frame', async () => {
    const waits = [
      context.waitForEndFrame().then(() => log.push('end')),
      context.waitForAfterUpdate().then(() => log.push('after')),
      context.waitForBeforeUpdate().then(() => log.push('before')),
    ];
    // The inner call joins the queue while it runs, so it is logged before the updaters get their
    // turn in the same tick.
    context.callLater((name: string) => context.callLater(() => log.push(name)), null, 'nested');
    context.scheduleUpdate(dt => log.push(`frame ${dt}`));
    director.tick(0.5);
    // The waits log in promise callbacks, which run only once `tick` has returned, hence after
    // 'frame 0.5'. They were requested in reverse, so their order comes from the frame's points.
    await Promise.all(waits);
    expect(log).toEqual(['nested', 'frame 0.5', 'before', 'after', 'end']);
  });

  it('goes on after a failing call', () => {
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    context.callLater(() => {
      throw new Error('broken');
    });
    context.callLater(() => log.push('next'));
    director.tick(0.1);
    expect(log).toEqual(['next']);
    expect(errors).toHaveBeenCalledOnce();
    errors.mockRestore();
    expect(() => context.callLater(null as never)).toThrow('callback is null');
  });

  it('keeps an updater once, until it leaves', () => {
    const tick = vi.fn();
    context.scheduleUpdate(tick);
    context.scheduleUpdate(tick);
    director.tick(0.1);
    expect(tick).toHaveBeenCalledTimes(1);
    context.unscheduleUpdate(tick);
    director.tick(0.1);
    expect(tick).toHaveBeenCalledTimes(1);
  });

  // Zero frames still take one update, since `waitFrames` waits before it compares.
  it.each([
    [0, 1],
    [1, 1],
    [3, 3],
  ])('waitFrames(%i) is over after %i updates', async (frames, updates) => {
    const over = vi.fn();
    context.waitFrames(frames).then(over);
    for (let i = 0; i < updates; i++) {
      expect(over).not.toHaveBeenCalled();
      director.tick(0.1);
      // Lets pending promise callbacks run, so that `waitFrames` has queued its next wait before
      // the following tick.
      await new Promise(setImmediate);
    }
    expect(over).toHaveBeenCalledOnce();
  });
});
