import type { Component } from '#engine/component';
import type { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { NoviceStep } from './NoviceStep';

/** A period of time with clean-up functions, which run once when it ends. */
export class Scope {
  isOver = false;
  private readonly undos: (() => void)[] = [];

  atEnd(undo: () => void): void {
    this.undos.push(undo);
  }
  cancel(): void {
    this.isOver = true;
    for (const undo of this.undos.splice(0)) undo();
  }
}

/** A tutorial step being played. Calls of `end` after its end are ignored, so a late callback can't end the next step. */
export class StepRun extends Scope {
  readonly point: NoviceStartPoint;
  readonly step: NoviceStep;
  /** The script that contains the step, for effects that last longer than the step. */
  readonly script: Scope;
  private readonly scheduler: Component;
  private readonly next: () => void;

  constructor(point: NoviceStartPoint, step: NoviceStep, script: Scope, scheduler: Component, next: () => void) {
    super();
    this.point = point;
    this.step = step;
    this.script = script;
    this.scheduler = scheduler;
    this.next = next;
  }

  readonly end = (): void => {
    if (this.isOver) return;
    this.cancel();
    this.next();
  };
  /** Ends the step after some seconds of engine time. Returns a function that cancels this. */
  endAfter(seconds: number): () => void {
    const end = (): void => this.end();
    const cancelEnd = (): void => this.scheduler.unschedule(end);
    if (!this.isOver) this.scheduler.scheduleOnce(end, seconds);
    this.atEnd(cancelEnd);
    return cancelEnd;
  }
}
