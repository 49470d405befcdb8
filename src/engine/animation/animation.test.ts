/*
 * Checks clip playback, the motion streak and skeleton playback by moving the director's time by
 * hand, so that each expected pose follows from the number of ticks. Every test gets a new scene
 * with a `Window` node and its child `Title`, which the tracks find by name. Listeners write what
 * they hear into `heard`, whose order is often the point of the test. Clips or animations that
 * don't exist are played too, since callers waiting for their end must still be called.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Component } from '../component';
import { director } from '../director';
import { Node } from '../node';
import { endScene, openScene } from '../scene';
import { Clip, WrapMode } from './clip';
import { ClipAnimation } from './clipAnimation';
import { MotionStreak } from './motionStreak';
import { Skeleton } from './skeleton';
import { SkeletonPlayer } from './skeletonPlayer';
import { track } from './track';

/**
 * Ticks are short, so that a clip's events and end fall into different frames. Rounding keeps a
 * product such as 0.35 * 20 at exactly 7 ticks.
 */
const run = (seconds: number): void => {
  for (let n = Math.round(seconds * 20); n > 0; n--) director.tick(0.05);
};
let root: Node;
let title: Node;
beforeEach(() => {
  root = openScene().add(new Node('Window'));
  title = root.add(new Node('Title'));
});
afterEach(endScene);

describe('clip animation', () => {
  // Has no duration, so it lasts until its last key at 0.2. The events are out of order on
  // purpose, one track has no node to move, and `constructor` is a name that every component
  // inherits but none lists.
  const appear = new Clip({
    name: 'appear',
    tracks: [track('Title', 'x', [0, 10], [0.2, 20]), track('Title', 'visible', [0, false], [0.1, true]), track('Nobody', 'x', [0, 1])],
    events: [
      { time: 0.1, func: 'show', params: [7, 'a'] },
      { time: 0, func: 'constructor' },
    ],
  });
  const idle = new Clip({ name: 'idle', wrapMode: WrapMode.Loop, duration: 0.1, tracks: [track('', 'angle', [0, 0], [0.1, 90])] });
  let animation: ClipAnimation;
  let heard: string[];
  // Notes the state's name, or else the first parameter: `show` with 7 and 'a' becomes "show 7".
  const listen = (...types: string[]): void => {
    for (const type of types) animation.on(type, (state?: { name?: string }) => heard.push(`${type} ${state?.name ?? state ?? ''}`));
  };
  beforeEach(() => {
    // `playOnLoad` takes effect only if nothing was played or stopped before the component starts,
    // so tests that call `play` at once aren't disturbed.
    animation = root.addComponent(ClipAnimation, { clips: [appear, idle], playOnLoad: true });
    heard = [];
  });

  it('shows its first frame at once, glides, and finishes once on the last pose', () => {
    listen('finished', 'last-frame', 'stop');
    animation.play('appear');
    expect([title.x, title.visible]).toEqual([10, false]);
    run(0.1);
    expect([title.x, title.visible, animation.isPlaying('appear')]).toEqual([15, true, true]);
    run(0.1);
    expect(heard).toEqual(['last-frame appear', 'finished appear']);
    // A value that no key contains: it would be overwritten if showing the node again resumed the
    // ended clip.
    title.x = 99;
    root.active = false;
    root.active = true;
    run(0.5);
    expect([title.x, heard.length, animation.isPlaying()]).toEqual([99, 2, false]);
  });

  it('stops the running clip before the next begins; later listeners do not hear it', () => {
    listen('stop');
    animation.play('appear');
    animation.play('idle');
    expect(heard).toEqual(['stop appear']);
    animation.once('finished', () => heard.push('finished'));
    run(0.35);
    // Seven ticks are three passes of 0.1 and half of a fourth, so the angle is half of 90. A
    // looped clip never finishes, so the list doesn't grow.
    expect([root.angle, heard.length]).toEqual([45, 1]);
  });

  it('goes on from appear to idle when the end asks for it', () => {
    animation.once('finished', () => animation.play('idle'));
    animation.play('appear');
    run(0.2);
    expect(animation.isPlaying('idle')).toBe(true);
    run(0.05);
    // The new clip starts at 0 in the tick that ended the old one, and one more tick takes it
    // halfway.
    expect(root.angle).toBe(45);
  });

  it('calls only what a component lists for clips, with parameters', () => {
    const show = vi.fn();
    class Helper extends Component {
      readonly clipEvents = { show };
    }
    root.addComponent(Helper);
    listen('show');
    animation.play('appear');
    run(0.2);
    // The component gets both parameters. The inherited `constructor` isn't called, since only a
    // handler's own entries count.
    expect(show.mock.calls).toEqual([[7, 'a']]);
    expect(heard).toEqual(['show 7']);
  });

  it('rests while its node is hidden, and can be rewound from there', () => {
    animation.play('appear');
    run(0.1);
    root.active = false;
    run(1);
    expect(title.x).toBe(15);
    animation.rewind();
    // Nothing ticks between the rewind and this check: the first frame must show even on a hidden
    // node.
    expect([title.x, animation.isPlaying()]).toEqual([10, false]);
    root.active = true;
    run(0.2);
    expect(title.x).toBe(10);
  });

  it('tells nothing more once a listener has destroyed the node', () => {
    listen('show', 'last-frame', 'finished');
    animation.once('show', () => root.destroy());
    animation.play('appear');
    // One tick longer than the whole clip, so the events and the end fall into the same `move`,
    // which must give up after the listener's call.
    director.tick(1);
    expect(heard).toEqual(['show 7']);
  });

  it('plays at the speed of the state, and the default clip on load', () => {
    animation.getState('appear')!.speed = 0.5;
    run(0.05);
    expect(animation.isPlaying('appear')).toBe(true);
    run(0.2);
    // The first tick only starts the clip. The next four advance it by 4 * 0.05 * 0.5 = 0.1, which
    // is halfway from 10 to 20.
    expect(title.x).toBe(15);
  });

  it('forgets who waited for the finish of a clip that was stopped', () => {
    animation.play('appear');
    animation.once('finished', () => heard.push('finished'));
    // Stopping drops the `once` listener, so the second run finishes without calling it.
    animation.stop();
    animation.play('appear');
    run(1);
    expect(heard).toEqual([]);
  });

  it("calls none of the components' operations for a missing clip", () => {
    const close = vi.fn();
    root.addComponent(
      class extends Component {
        readonly clipEvents = { close };
      },
    );
    animation.play('absent');
    expect(animation.getState('absent')?.isPlaying).toBe(true);
    run(1);
    expect(close).not.toHaveBeenCalled();
  });

  it('ends a missing clip too, with the events that are waited for', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    listen('finished');
    animation.play('nowhere');
    listen('startShowItem');
    run(1);
    expect(heard).toEqual(['startShowItem ', 'finished nowhere']);
    expect(warn).toHaveBeenCalledOnce();
    warn.mockRestore();
  });
});

it('trails behind a moving node, and not over a jump', () => {
  root.addComponent(MotionStreak);
  const drawn = vi.spyOn(root.view, 'streak');
  const far = (): number => {
    // The buffer may be longer than what is drawn, so only the first `count` pairs of x and y are
    // read.
    const [points, count] = drawn.mock.lastCall!;
    return Math.max(0, ...points.subarray(0, 2 * count).map(Math.abs));
  };
  for (let x = 0; x <= 100; x += 20) {
    root.x = x;
    run(0.05);
  }
  expect(far()).toBe(100);
  // A jump must begin a new trail. Otherwise the next check would find a point thousands of pixels
  // away instead of 20.
  root.x = 5000;
  run(0.05);
  root.x = 5020;
  run(0.05);
  expect(far()).toBe(20);
  root.active = false;
  expect(far()).toBe(0);
  drawn.mockRestore();
});

describe('skeletons', () => {
  // The two animations move different values of `Title`, so a value left over from the first shows
  // up during the second.
  const egg = new Skeleton({
    appear: {
      duration: 0.2,
      events: [
        { time: 0, name: 'begin' },
        { time: 0.1, name: 'hit', int: 3 },
      ],
      tracks: [track('Title', 'y', [0, 0], [0.2, 8])],
    },
    idle: { duration: 0.1, events: [{ time: 0, name: 'begin' }], tracks: [track('Title', 'x', [0, 0], [0.1, 4])] },
  });
  let player: SkeletonPlayer;
  let heard: string[];
  beforeEach(() => {
    player = root.addComponent(SkeletonPlayer, { skeleton: egg });
    heard = [];
    player.onComplete = entry => heard.push(`complete ${entry.name}`);
    player.onEvent = (entry, event) => heard.push(`${entry.name} ${event.name}${event.int ?? ''}`);
  });

  it('plays what is queued, tells events and each end, and puts bones back', () => {
    player.setAnimation(0, 'appear');
    player.addAnimation(0, 'idle', true);
    run(0.1);
    expect([title.y, heard]).toEqual([4, ['appear begin', 'appear hit3']]);
    run(0.15);
    expect(heard.splice(0)).toEqual(['appear begin', 'appear hit3', 'complete appear', 'idle begin']);
    // After 0.25 seconds `idle` is halfway, with x at 2, and y is back at 0 although `idle` has no
    // track for it.
    expect([title.x, title.y, player.getCurrent(0)?.name]).toEqual([2, 0, 'idle']);
    run(0.2);
    expect(heard).toEqual(['complete idle', 'idle begin', 'complete idle', 'idle begin']);
  });

  it('lets listeners leave, play on and change the parent while they are called', () => {
    const shelf = root.parent!.add(new Node('Shelf'));
    player.onComplete = entry => {
      heard.push(`complete ${entry.name}`);
      // Cleared during its own call, so the loops of `idle` that follow add no further `complete`.
      player.onComplete = null;
      shelf.add(root);
      player.setAnimation(0, 'idle', true);
    };
    player.once('hit', () => heard.push('once'));
    player.setAnimation(0, 'appear');
    run(0.5);
    expect(heard.filter(h => h === 'once' || h.startsWith('complete'))).toEqual(['once', 'complete appear']);
    expect(player.getCurrent(0)?.name).toBe('idle');
  });

  it('jumps back when a listener sets the time, and runs at its time scale', () => {
    let jumps = 0;
    player.timeScale = 2;
    player.on('hit', () => {
      // At double speed each tick advances 0.1 and reaches `hit`. The first two hits jump back to
      // 0 and the third doesn't, so three ticks give three hits and the fourth reaches the end at
      // 0.2.
      if (jumps++ < 2) player.getCurrent(0)!.trackTime -= 0.1;
    });
    player.setAnimation(0, 'appear');
    run(0.15);
    expect([jumps, heard.includes('complete appear')]).toEqual([3, false]);
    run(0.05);
    expect(heard.at(-1)).toBe('complete appear');
  });

  it('raises the events that its owner names for a missing animation, in a loop only once', () => {
    player.standInEvents = [{ name: 'hit', int: 2 }];
    player.setAnimation(0, 'slam', true);
    run(1.2);
    // Two passes fit into the time, and both complete, but the named event comes in the first
    // alone.
    expect(heard).toEqual(['slam hit2', 'complete slam', 'complete slam']);
  });

  it('completes without data, telling the names that are waited for', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    player.skeleton = null;
    player.on('Switch', () => heard.push('switched'));
    player.setAnimation(0, 'egg_break');
    run(1);
    // `onEvent` hears an event before the listeners subscribed by name, and the completion comes
    // last.
    expect(heard).toEqual(['egg_break Switch', 'switched', 'complete egg_break']);
    warn.mockRestore();
  });
});
