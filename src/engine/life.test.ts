/*
 * Runs real nodes, components and schedules through their lives and checks what happens, and in
 * which order. Probe components write each hook they receive to one shared log, which the tests
 * read and empty between steps. Time passes only when a test calls `director.tick` with a number
 * of seconds, so frames are exact. The groups that need running nodes open a scene before each
 * test and end it afterwards, because hooks fire only below an active scene. The last group checks
 * coordinates on nodes outside a scene.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Component } from './component';
import { DirectorEvent, director } from './director';
import { Node } from './node';
import { endScene, makePersistent, openScene } from './scene';

const log: string[] = [];
class Probe extends Component {
  override onPreload() {
    log.push(`${this.node.name} preload`);
  }
  override onLoad() {
    log.push(`${this.node.name} load`);
  }
  override onEnable() {
    log.push(`${this.node.name} enable`);
  }
  override start() {
    log.push(`${this.node.name} start`);
  }
  override update() {
    log.push(`${this.node.name} update`);
  }
  override onDisable() {
    log.push(`${this.node.name} disable`);
  }
  override onDestroy() {
    log.push(`${this.node.name} destroy`);
  }
}
/**
 * Builds a subtree that isn't in a scene yet, so nothing is logged until it is added below an
 * active node.
 */
const probe = (name: string, ...children: Node[]): Node => {
  const node = new Node(name);
  node.addComponent(Probe);
  for (const c of children) node.add(c);
  return node;
};
/**
 * Returns the entries since the last call and empties the log. A bare call drops the entries of
 * the set-up.
 */
const heard = (): string[] => log.splice(0);

describe('life of components', () => {
  let scene: Node;
  beforeEach(() => {
    log.length = 0;
    scene = openScene();
  });
  afterEach(endScene);

  it('children that are added later are made once: when their parent wakes, or when one is looked for', () => {
    let made = 0;
    // Both nodes are switched off before they are added, so adding them neither wakes them nor
    // makes their children.
    const [shown, searched] = ['shown', 'searched'].map(name => {
      const node = scene.add(Object.assign(probe(name), { active: false }));
      node.addLater(() => [probe(`child${++made}`)]);
      return node;
    });
    expect(made).toBe(0);
    shown.active = true;
    expect(heard().join()).toBe('shown preload,child1 preload,shown load,child1 load,shown enable,child1 enable');
    // The lookup makes the second child but doesn't wake it, since its parent is still off. Waking
    // the parent afterwards must not make another, so the count stays at 2.
    expect(searched.find('child2')?.activeInHierarchy).toBe(false);
    searched.active = true;
    expect([made, searched.children.length]).toEqual([2, 1]);
  });

  it('goes through each step for the whole subtree, then starts and updates', () => {
    scene.add(probe('a', probe('b')));
    expect(heard()).toEqual(['a preload', 'b preload', 'a load', 'b load', 'a enable', 'b enable']);
    director.tick(0.016);
    expect(heard()).toEqual(['a start', 'b start', 'a update', 'b update']);
    director.tick(0.016);
    expect(heard()).toEqual(['a update', 'b update']);
  });

  it('loads once, and disables at once when an ancestor goes off', () => {
    const b = probe('b');
    const a = scene.add(probe('a', b));
    director.tick(0.016);
    heard();
    a.active = false;
    expect(heard()).toEqual(['a disable', 'b disable']);
    a.active = true;
    expect(heard()).toEqual(['a enable', 'b enable']);
    // The whole subtree is disabled before any of it is torn down, so both disables come before
    // the first destroy.
    a.destroy();
    expect(heard()).toEqual(['a disable', 'b disable', 'a destroy', 'b destroy']);
    expect(b.isValid).toBe(false);
  });
  it('moves between active parents without notice', () => {
    const child = probe('c');
    const p = scene.add(new Node('p'));
    const q = scene.add(new Node('q'));
    p.add(child);
    heard();
    // `add` takes the child from its old parent without clearing `activeInHierarchy`, so the
    // activation that follows finds it already running and calls no hooks.
    q.add(child);
    expect(heard()).toEqual([]);
    expect(child.parent).toBe(q);
  });

  it('starts what appears during updates in the next frame, before its first update', () => {
    class Maker extends Component {
      /**
       * The lookup by name keeps the second frame from adding another node, which would put more
       * entries in the log.
       */
      override update() {
        if (!scene.child('late')) scene.add(probe('late'));
      }
    }
    scene.add(new Node('maker')).addComponent(Maker);
    director.tick(0.016);
    expect(heard()).toEqual(['late preload', 'late load', 'late enable']);
    director.tick(0.016);
    expect(heard()).toEqual(['late start', 'late update']);
  });

  it('leaves a component that was taken off alone', () => {
    const c = scene.add(probe('a')).need(Probe);
    c.destroy();
    heard();
    // Enabling a destroyed component must not bring it back, though its node is still valid and
    // running.
    c.enabled = true;
    director.tick(0.016);
    expect([c.isValid, c.node.isValid, heard()]).toEqual([false, true, []]);
  });

  it('keeps its persistent nodes, in their order, when the scene changes', () => {
    const kept = [probe('a'), probe('b')];
    for (const node of kept) makePersistent(node);
    scene.add(probe('c'));
    // Opens the next scene while the old one is still there, so the change itself has to carry the
    // kept nodes over and destroy the rest.
    const next = openScene();
    expect([next.children.map(n => n.name), scene.isValid]).toEqual([['a', 'b'], false]);
  });
});

describe('what fails is reported and keeps nobody else from going on:', () => {
  const { report } = director;
  let errors: string[];
  let scene: Node;
  beforeEach(() => {
    log.length = 0;
    errors = [];
    // Collects the messages instead of reporting them. The director is shared, so the original
    // function is put back after each test.
    director.report = e => errors.push((e as Error).message);
    scene = openScene();
  });
  afterEach(() => {
    endScene();
    director.report = report;
  });
  const fail = (): void => {
    throw new Error('broken');
  };

  it.each(['onLoad', 'onEnable', 'start', 'update', 'onDisable', 'onDestroy'] as const)('%s', hook => {
    class Broken extends Component {
      /**
       * An instance field hides the hook of the prototype, so only the hook under test throws.
       */
      [hook] = fail;
    }
    const broken = new Node();
    broken.addComponent(Broken);
    broken.add(probe('a'));
    scene.add(broken);
    director.tick(0.016);
    broken.destroy();
    // The healthy probe sits below the broken node, so its steps come after the failing one and
    // must still run. One tick and one destroy reach each hook once, hence a single error.
    expect(heard()).toEqual(['preload', 'load', 'enable', 'start', 'update', 'disable', 'destroy'].map(step => `a ${step}`));
    expect(errors).toEqual(['broken']);
  });

  it('listeners to the frame, and layouts', () => {
    const after = (): void => void log.push('after');
    director.once(DirectorEvent.BeforeUpdate, fail);
    director.once(DirectorEvent.BeforeUpdate, after);
    director.unsettled.push({ settle: fail }, { settle: after });
    director.tick(0.016);
    expect([heard(), errors.length]).toEqual([['after', 'after'], 2]);
  });

  it('layouts that unsettle each other for ever', () => {
    // Queues itself again whenever it is settled, so the queue never runs empty by itself.
    // `settle` has to give up and report it.
    const restless = { settle: () => void director.unsettled.push(restless) };
    director.unsettled.push(restless);
    director.settle();
    // The queue belongs to the shared director, so anything left in it would reach the following
    // tests.
    director.unsettled.length = 0;
    expect(errors).toEqual([expect.stringContaining('without end')]);
  });
});

describe('schedules', () => {
  let scene: Node;
  let calls: number[];
  beforeEach(() => {
    scene = openScene();
    calls = [];
  });
  afterEach(endScene);
  const run = (seconds: number): void => {
    // Steps of 0.1 s: 2 seconds are 20 ticks. Rounding keeps a fractional product from adding a
    // tick.
    for (let t = 0; t < Math.round(seconds * 10); t++) director.tick(0.1);
  };

  // An interval of 0.5 s fits 4 times into 2 s. A repeat of 2 stops after 3 calls, though 2 s
  // would hold 10 at 0.2 s. With a delay of 0.3 s, one call falls within the first second.
  it.each([
    ['interval', [0.5], 2, 4],
    ['repeat + 1 calls', [0.2, 2], 2, 3],
    ['first after the delay', [1, 1, 0.3], 1, 1],
  ])('%s', (_, [interval, repeat, delay], seconds, expected) => {
    const c = scene.add(new Node()).addComponent(Probe);
    c.schedule(() => calls.push(director.time), interval, repeat, delay);
    run(seconds);
    expect(calls).toHaveLength(expected);
  });

  it('rests while the node is hidden and runs the same callback once', () => {
    const node = scene.add(new Node());
    const c = node.addComponent(Probe);
    const call = (): void => void calls.push(1);
    c.schedule(call, 0.5);
    // Scheduled twice, the callback still runs at 0.5 s and 1 s only: 2 calls, not 4. The 2
    // seconds spent inactive aren't made up for.
    c.schedule(call, 0.5);
    node.active = false;
    run(2);
    expect(calls).toHaveLength(0);
    node.active = true;
    run(1);
    expect(calls).toHaveLength(2);
  });
});

describe('places', () => {
  it('converts between spaces and counts moves of ancestors', () => {
    const a = new Node('a');
    const b = a.add(new Node('b'));
    a.setPosition(100, 50);
    a.angle = 90;
    a.scale = 2;
    b.setPosition(10, 0);
    // The origin of `b` is at (10, 0) in `a`. Scaling by 2 gives (20, 0), turning by 90 degrees
    // gives (0, 20), and moving by (100, 50) gives (100, 70).
    const p = b.toWorld(0, 0);
    expect(p.x).toBeCloseTo(100);
    expect(p.y).toBeCloseTo(70);
    const back = b.toLocal(p.x, p.y);
    expect(back.x).toBeCloseTo(0);
    expect(back.y).toBeCloseTo(0);
  });
});
