import type { Component } from './component';
import { Emitter, type Listener } from './emitter';
import type { Node } from './node';
import type { Schedules } from './schedule';
import { UpdateList } from './updates';

/** Something that runs once a frame, the highest priority first. */
export interface System {
  readonly name: string;
  readonly priority: number;
  /** True for a clock that must not lose time. It is told the whole length of a frame that was shortened for the others. */
  readonly keepsTime?: boolean;
  update(dt: number): void;
}
export const SystemPriority = { High: 200, Medium: 100, Motion: 50 } as const;

export const DirectorEvent = {
  BeforeUpdate: 'before-update',
  /** After layouts have settled. */
  AfterUpdate: 'after-update',
  EndOfFrame: 'end-of-frame',
  Show: 'app-show',
  Hide: 'app-hide',
} as const;

export interface Settling {
  settle(): void;
}

/**
 * One frame: before-update event; systems by priority (clocks, unit animation, then tweens and clips); schedules;
 * `start` and `update` of components; late updates; layouts; after-update event; drawing; end-of-frame event.
 */
class Director extends Emitter {
  /** The running scene's root. */
  scene: Node | null = null;
  totalFrames = 0;
  /** Seconds of all frames so far. */
  time = 0;
  paused = false;

  starting: Component[] = [];
  readonly updating = new UpdateList<Component>();
  readonly lateUpdating = new UpdateList<Component>();
  readonly scheduled = new UpdateList<Schedules>();
  readonly unsettled: Settling[] = [];
  private systems: System[] = [];
  private renderers: (() => void)[] = [];

  addSystem(system: System): void {
    this.systems = [...this.systems.filter(s => s !== system), system].sort((a, b) => b.priority - a.priority);
  }
  removeSystem(system: System): void {
    this.systems = this.systems.filter(s => s !== system);
  }
  onRender(render: () => void): void {
    this.renderers.push(render);
  }

  /** Throws the failure of one component outside the frame, where the host reports it, so that the others go on. */
  report: (error: unknown) => void = error => {
    queueMicrotask(() => {
      throw error;
    });
  };

  /**
   * Steps everything by `dt` seconds. `elapsed` is how long the frame really was. A script that hurries through frames can leave the
   * drawing out.
   */
  tick(dt: number, elapsed = dt, draws = true): void {
    if (this.paused) return;
    this.totalFrames++;
    this.time += dt;
    this.emit(DirectorEvent.BeforeUpdate, dt);
    for (const system of this.systems) this.guard(system, updateSystem, system.keepsTime ? elapsed : dt);
    this.scheduled.forEach(advanceSchedule, dt);
    this.runStarts();
    this.updating.forEach(updateComponent, dt);
    this.lateUpdating.forEach(lateUpdateComponent, dt);
    this.settle();
    this.emit(DirectorEvent.AfterUpdate, dt);
    this.settle();
    if (draws) for (const render of this.renderers) this.guard(render, callRender, dt);
    this.emit(DirectorEvent.EndOfFrame, dt);
  }

  /** Settles all changed layouts. One of them may unsettle those around it. */
  settle(): void {
    const { unsettled } = this;
    let done = 0;
    for (let round = 0; done < unsettled.length && round < mostRounds; round++)
      for (const end = unsettled.length; done < end; done++) this.guard(unsettled[done], settleOne, 0);
    if (done === unsettled.length) {
      unsettled.length = 0;
      return;
    }
    unsettled.splice(0, done);
    this.report(new Error('layouts, or listeners to changes of size, unsettle each other without end'));
  }

  guard<T>(subject: T, step: (subject: T, dt: number) => void, dt: number): void {
    try {
      step(subject, dt);
    } catch (error) {
      this.report(error);
    }
  }

  /** Calls a listener. One that fails stops neither the others nor the frame. */
  protected override deliver(callback: Listener, target: unknown, dt: unknown): void {
    try {
      callback.call(target, dt);
    } catch (error) {
      this.report(error);
    }
  }

  private runStarts(): void {
    for (let i = 0; i < this.starting.length; i++) this.guard(this.starting[i], beginComponent, 0);
    this.starting.length = 0;
  }
}

/** The number of rounds after which layouts count as never settling. Nested ones settle in a handful. */
const mostRounds = 100;

const settleOne = (s: Settling): void => s.settle();
const callRender = (render: () => void): void => render();
const updateSystem = (s: System, dt: number): void => s.update(dt);
const beginComponent = (c: Component): void => c.begin();
const stepSchedule = (s: Schedules, dt: number): void => s.advance(dt);
const stepUpdate = (c: Component, dt: number): void => c.update!(dt);
const stepLate = (c: Component, dt: number): void => c.lateUpdate!(dt);
const advanceSchedule = (s: Schedules, dt: number): void => director.guard(s, stepSchedule, dt);
/** Steps a component. One that came to life during this frame's updates starts in the next frame. */
const updateComponent = (c: Component, dt: number): void => {
  if (c.hasStarted) director.guard(c, stepUpdate, dt);
};
const lateUpdateComponent = (c: Component, dt: number): void => {
  if (c.hasStarted) director.guard(c, stepLate, dt);
};

export const director = new Director();
