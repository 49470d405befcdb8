import type { Component } from './component';
import { Emitter, type Listener } from './emitter';
import type { Node } from './node';
import type { Schedules } from './schedule';
import { UpdateList } from './updates';

/** Something that runs once a frame, the highest priority first. */
export interface System {
  readonly name: string;
  readonly priority: number;
  /** True for a clock that must not lose time. After a hitch it gets the frame's real length; other systems get a shortened one. */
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

  /** Reports an error without ending the frame: throws it later, where the host sees it. */
  report: (error: unknown) => void = error => {
    queueMicrotask(() => {
      throw error;
    });
  };

  /** Runs one frame of `dt` seconds. `elapsed` is its real length. Scripts that fast-forward can switch off drawing by `draws`. */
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

  /** Updates all changed layouts. An update may invalidate the layouts around it. */
  settle(): void {
    const { unsettled } = this;
    let done = 0;
    for (let round = 0; done < unsettled.length && round < maxRounds; round++)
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

  /** Calls a listener and reports its error, so that the other listeners and the frame go on. */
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

/** Rounds after which layouts count as never settling. Nested ones settle in a handful. */
const maxRounds = 100;

const settleOne = (s: Settling): void => s.settle();
const callRender = (render: () => void): void => render();
const updateSystem = (s: System, dt: number): void => s.update(dt);
const beginComponent = (c: Component): void => c.callStart();
const stepSchedule = (s: Schedules, dt: number): void => s.advance(dt);
const stepUpdate = (c: Component, dt: number): void => c.update!(dt);
const stepLate = (c: Component, dt: number): void => c.lateUpdate!(dt);
const advanceSchedule = (s: Schedules, dt: number): void => director.guard(s, stepSchedule, dt);
/** Updates a component. If it was enabled during this frame's updates, its first update comes in the next frame. */
const updateComponent = (c: Component, dt: number): void => {
  if (c.hasStarted) director.guard(c, stepUpdate, dt);
};
const lateUpdateComponent = (c: Component, dt: number): void => {
  if (c.hasStarted) director.guard(c, stepLate, dt);
};

export const director = new Director();
