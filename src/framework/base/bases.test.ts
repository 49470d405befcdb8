/*
 * Runs the base classes, components, event bus, services and tracing against real scenes and
 * nodes, with doubles only for asset loading and console output. Component tests open a scene
 * first, because a component singleton such as the bus can't be created without one, and end it
 * afterwards. Console spies and service doubles replace shared state, so tests that read the log
 * or swap a service put the original back.
 */
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { Asset } from '#engine/assets/asset';
import { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { endScene, openScene, runScene } from '#engine/scene';
import { EventManager } from '../bus/EventManager';
import { Logger } from '../log/Logger';
import { LogLevel } from '../log/LogLevel';
import { replaceService, services } from '../services';
import { ReleaseAllAssets } from './AutoReleaseAssets';
import { BaseComponent } from './BaseComponent';
import { Dependency } from './Dependency';
import { PNComponent } from './PNComponent';
import { Singleton } from './Singleton';
import { SingletonComponent } from './SingletonComponent';
import { pnClassLog } from './trace';

describe('singletons', () => {
  it('have a slot for each base, shared with the classes derived from it', () => {
    class Login extends Singleton<Login>() {
      host = 'none';
    }
    class Bag extends Singleton<Bag>() {}
    class HostLogin extends Login {
      override host = 'host';
    }
    // The derived class must be read first: it fills the shared slot with a HostLogin. Reading
    // Login.Instance first would store a plain Login, whose host is 'none'.
    expect(HostLogin.Instance.host).toBe('host');
    expect(Login.Instance).toBe(HostLogin.Instance);
    expect(Bag.Instance).not.toBe(Login.Instance);
  });
});

describe('component singletons', () => {
  class Sound extends SingletonComponent<Sound>('Sound') {}
  afterEach(endScene);

  it('live on one node of the scene root that outlasts the scene', () => {
    // Must precede openScene. Without a scene, the getter returns null and stores nothing, so the
    // next read can still create the component.
    expect(Sound.Instance).toBeNull();
    const first = openScene();
    const sound = Sound.Instance;
    expect(Sound.Instance).toBe(sound);
    expect(first.children.map(n => n.name)).toEqual(['Sound']);
    // The node was made persistent on creation, so it moves to the new scene together with its
    // component.
    const second = runScene(new Node('next'));
    expect(Sound.Instance).toBe(sound);
    expect(sound.node.parent).toBe(second);
    // Removes both the node and the stored instance, which is why the read below creates another
    // component.
    Sound.destroy();
    expect(second.children).toHaveLength(0);
    expect(Sound.Instance).not.toBe(sound);
  });

  it('are the one that a prefab brings, when it brings one', () => {
    // Adding the component to the running scene registers it in onPreload, before Instance is
    // read, so the getter finds it and creates no second one.
    const placed = openScene().add(new Node('prefab')).addComponent(Sound);
    expect(Sound.Instance).toBe(placed);
  });
});

describe('components', () => {
  let scene: Node;
  beforeEach(() => {
    scene = openScene();
  });
  afterEach(endScene);

  // Replaces the resource service by one whose loads stay pending until the test calls the
  // resolver stored under the path. The test thus decides the order of arrival. A second load of
  // the same path would overwrite the first resolver.
  const loads = (): Map<string, (asset: Asset) => void> => {
    const waiting = new Map<string, (asset: Asset) => void>();
    const loadAssetByPath = (path: string) => new Promise(resolve => waiting.set(path, resolve)) as never;
    onTestFinished(replaceService('ResManager', { loadAssetByPath }));
    return waiting;
  };

  it('show the sprite frame that was asked for last, whichever arrives last', async () => {
    const waiting = loads();
    const c = scene.add(new Node()).addComponent(BaseComponent);
    const sprite = { isValid: true, frame: null as SpriteFrame | null, targetFramePath: '' };
    const early = c.setSpriteFrame(sprite, 'icons/a');
    // This path already ends in the suffix that the request for 'icons/a' gets, and it is
    // requested unchanged.
    const late = c.setSpriteFrame(sprite, 'icons/b/spriteFrame');
    const a = new Asset();
    const b = new Asset();
    waiting.get('icons/b/spriteFrame')!(b);
    expect(await late).toBe(true);
    // The older request arrives last. It reports false and leaves the frame at b.
    waiting.get('icons/a/spriteFrame')!(a);
    expect(await early).toBe(false);
    expect(sprite.frame).toBe(b);
    expect(await c.setSpriteFrame(sprite, '')).toBe(false);
  });

  it('hold what they load as long as their node lives; it is freed at the next release unless taken up again', async () => {
    vi.spyOn(console, 'info').mockImplementation(() => {});
    const waiting = loads();
    class Loader extends PNComponent {}
    const c = new Node().addComponent(Loader);
    const kept = new Asset();
    const freed = new Asset();
    for (const [path, asset] of Object.entries({ kept, freed })) {
      const load = c.loadAssetByPath(path);
      // The load has to be started before this line, since that stores the resolver, and awaited
      // after it, or the test would wait for ever.
      waiting.get(path)!(asset);
      await load;
    }
    c.addAutoReleaseAsset(freed);
    c.releaseAsset(freed);
    // The component holds one reference to each asset, and the two calls above leave freed at 1.
    expect([kept.refCount, freed.refCount]).toEqual([1, 1]);
    c.node.destroy();
    expect([kept.refCount, freed.refCount]).toEqual([0, 0]);
    // Destroying the node dropped both counts to 0 but freed nothing yet. This reference lifts
    // kept to 1, so the release below spares it and frees the other.
    kept.addRef();
    ReleaseAllAssets();
    expect([kept.isValid, freed.isValid]).toEqual([true, false]);
    // The owner is gone, so it takes no further reference: the count stays at the 1 added by hand.
    c.addAutoReleaseAsset(kept);
    expect(kept.refCount).toBe(1);
  });

  it('cancel their work when disabled and leave the bus when destroyed', () => {
    EventManager.Instance.setEventEnum({ OPEN: -1 });
    const heard: string[] = [];
    const c = scene.add(new Node()).addComponent(BaseComponent);
    c.addEvent(-1, () => heard.push('first'));
    // A second handler for the same event replaces the first, so 'first' is never heard. It needs
    // a function expression, as an arrow function would ignore the component passed as this.
    c.addEvent(-1, function (this: unknown, what) {
      heard.push(what, String(this === c));
    });
    const token = c.getCancelToken();
    EventManager.Instance.emit(-1, 'door');
    c.node.active = false;
    expect(token.isCancellationRequested).toBe(true);
    // Only the token handed out before the deactivation is cancelled; asking again gives a fresh
    // one.
    expect(c.getCancelToken().isCancellationRequested).toBe(false);
    c.node.destroy();
    EventManager.Instance.emit(-1, 'again');
    expect(heard).toEqual(['door', 'true']);
  });

  it('leave the bus though they were never active, and stay off it once they are gone', () => {
    EventManager.Instance.setEventEnum({ OPEN: -1 });
    const hear = vi.fn();
    const hidden = new Node();
    // Deactivated before it joins the scene, so the component is never enabled, yet destroying it
    // must still end its subscription.
    hidden.active = false;
    const c = scene.add(hidden).addComponent(BaseComponent);
    c.addEvent(-1, hear);
    hidden.destroy();
    EventManager.Instance.emit(-1);
    c.addEvent(-1, hear);
    EventManager.Instance.emit(-1);
    expect(hear).not.toHaveBeenCalled();
  });

  it('reports an event that nobody registered, and delivers it', () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    const heard = vi.fn();
    EventManager.Instance.on(17, heard);
    EventManager.Instance.emit(17);
    expect(heard).toHaveBeenCalledOnce();
    // Both on and emit report the unknown number, so the last call is the one from emit. The slice
    // drops the tag, which is checked separately.
    expect(report.mock.lastCall?.slice(1)).toEqual(['event type', 17, 'is not valid']);
    expect(report.mock.lastCall?.[0]).toBe(`[${Logger.frameCount}] [EventManager]`);
    report.mockRestore();
  });
});

describe('services', () => {
  it('say what is missing, and take doubles for a while', () => {
    expect(() => services.ResManager).toThrow('service "ResManager" is not there');
    const double = {};
    const restore = replaceService('ResManager', double);
    expect(services.ResManager).toBe(double);
    // Puts back the state from before the double, in which reading the service throws.
    restore();
    expect(() => services.ResManager).toThrow();
  });
});

it('dependencies: a key has those that were added, and never itself', () => {
  const tables = new Dependency<string>();
  tables.add('Hero', 'Skill');
  tables.add('Hero', 'Buff');
  expect([...tables.get('Hero')]).toEqual(['Skill', 'Buff']);
  expect(tables.get('Skill').size).toBe(0);
  expect(() => tables.add('Hero', 'Hero')).toThrow('A key cannot depend on itself.');
});

it('traced methods log when they begin and when their promise settles', async () => {
  const debug = vi.spyOn(console, 'debug').mockImplementation(() => {});
  Logger.level = LogLevel.DEBUG;
  onTestFinished(() => {
    Logger.level = LogLevel.INFO;
    debug.mockRestore();
  });
  class Bag {
    size = 3;
    async count(more: number): Promise<number> {
      return this.size + more;
    }
  }
  // Wraps the methods on the prototype in place. The field size lives on the instances and is not
  // traced.
  pnClassLog('Bag')(Bag);
  expect(await new Bag().count(2)).toBe(5);
  // Drops the tag in front and the measured time at the end, which varies. The end is logged
  // before the await above resumes, because the tracer subscribed to the promise first.
  expect(debug.mock.calls.map(line => line.slice(1, 4))).toEqual([
    ['count', [2], 'begin to execute.'],
    ['count', 5, 'end to execute. Time cost: '],
  ]);
});
