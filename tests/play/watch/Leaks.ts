import { Component } from '#engine/component';
import { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { TimerQueue } from '#framework/clock/TimerQueue';
import { callingFile, type Note } from './places';

interface Held {
  readonly what: string;
  /** A component. For a call without one, the name of the calling file, which is usually also the name of its class. */
  readonly owner: Component | string;
  isLive(): boolean;
}

/** Finds listeners, timers and delayed calls that outlive their component. */
export class Leaks {
  private readonly held = new Set<Held>();
  /** The number of live components by class name. Each component also counts for its base classes. */
  private readonly liveCounts = new Map<string, number>();
  private readonly note: Note;
  private readonly undo: (() => void)[] = [];

  constructor(note: Note) {
    this.note = note;
    this.countComponents();
    this.watchListeners();
    this.watchTimers();
  }
  end(): void {
    for (const step of this.undo) step();
  }
  /** Returns an object's current members, so that the watch can replace them. `end` restores them. */
  private borrow<T extends object, K extends keyof T>(owner: T, ...names: K[]): Pick<T, K> {
    const own = Object.fromEntries(names.map(name => [name, owner[name]])) as Pick<T, K>;
    this.undo.push(() => Object.assign(owner, own));
    return own;
  }

  look(): void {
    for (const held of this.held) {
      const { what, owner } = held;
      const isGone = typeof owner === 'string' ? this.liveCounts.get(owner) === 0 : !owner.isValid;
      if (!held.isLive()) this.held.delete(held);
      else if (isGone) this.note(`left behind: ${what} of ${typeof owner === 'string' ? owner : owner.constructor.name}`);
    }
  }

  private hold(what: string, isLive: () => boolean, target?: unknown): void {
    const owner = target instanceof Component ? target : callingFile();
    if (owner) this.held.add({ what, owner, isLive });
  }

  private countComponents(): void {
    const counted = new WeakSet<Component>();
    const count = (component: Component, by: number): void => {
      for (let type = component.constructor; type !== Component; type = Object.getPrototypeOf(type))
        this.liveCounts.set(type.name, (this.liveCounts.get(type.name) ?? 0) + by);
    };
    // Not from the first activation on: a component may begin something earlier.
    const { attach } = this.borrow(Node.prototype, 'attach');
    Node.prototype.attach = function (component) {
      count(component, 1);
      counted.add(component);
      return attach.call(this, component) as typeof component;
    };
    const { release } = this.borrow(Component.prototype, 'release');
    Component.prototype.release = function () {
      release.call(this);
      if (counted.delete(this)) count(this, -1);
    };
  }

  private watchListeners(): void {
    const hold = this.hold.bind(this);
    const { on } = this.borrow(EventManager.prototype, 'on');
    EventManager.prototype.on = function (type, callback, target) {
      on.call(this, type, callback, target);
      hold(`listener to ${this._getEnumName(type)}`, () => this.getEventTarget().hears(type, callback, target), target);
    };
  }

  private watchTimers(): void {
    const hold = this.hold.bind(this);
    const { add } = this.borrow(TimerQueue.prototype, 'add');
    TimerQueue.prototype.add = function (func, duration, loop) {
      const index = add.call(this, func, duration, loop);
      hold(loop < 0 ? 'timer' : 'late call', () => TimerQueue.isRunning(index));
      return index;
    };
    const { setInterval, clearInterval, setTimeout, clearTimeout } = this.borrow(
      globalThis,
      'setInterval',
      'clearInterval',
      'setTimeout',
      'clearTimeout',
    );
    const running = new Set<unknown>();
    Object.assign(globalThis, {
      setTimeout(callback: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) {
        const handle = setTimeout(() => {
          running.delete(handle);
          callback(...args);
        }, delay);
        running.add(handle);
        hold('time-out', () => running.has(handle));
        return handle;
      },
      clearTimeout(handle: NodeJS.Timeout) {
        running.delete(handle);
        clearTimeout(handle);
      },
      setInterval(...args: Parameters<typeof setInterval>) {
        const handle = setInterval(...args);
        running.add(handle);
        hold('interval', () => running.has(handle));
        return handle;
      },
      clearInterval(handle: NodeJS.Timeout) {
        running.delete(handle);
        clearInterval(handle);
      },
    });
  }
}
