import type { Component } from '#engine/component';
import type { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { NoviceStep } from './NoviceStep';

/** Something that ends once, and then takes back all that was begun in it. */
export class Span {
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

/** One step while it plays. Whatever it still waits for when it is over can't end another one. */
export class StepRun extends Span {
  readonly point: NoviceStartPoint;
  readonly step: NoviceStep;
  /** The script that the step belongs to, for what outlasts the step. */
  readonly script: Span;
  private readonly clock: Component;
  private readonly next: () => void;

  constructor(point: NoviceStartPoint, step: NoviceStep, script: Span, clock: Component, next: () => void) {
    super();
    this.point = point;
    this.step = step;
    this.script = script;
    this.clock = clock;
    this.next = next;
  }

  readonly end = (): void => {
    if (this.isOver) return;
    this.cancel();
    this.next();
  };
  /** Ends the step after some seconds of the engine's time. Gives a function that calls this off. */
  endAfter(seconds: number): () => void {
    const end = (): void => this.end();
    const callOff = (): void => this.clock.unschedule(end);
    if (!this.isOver) this.clock.scheduleOnce(end, seconds);
    this.atEnd(callOff);
    return callOff;
  }
}
