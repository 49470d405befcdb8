import { backend } from '#engine/backend';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';

/** Milliseconds within which things come without a sign. */
const patience = 300;

/** A sign that turns while something is on its way that the player has asked for. */
export class ComingSign extends Component {
  mark!: Part<Node>;
  /** How many things are late by now. */
  private late = 0;

  override update(dt: number): void {
    this.mark.angle -= dt * 150;
  }
  /** Shows the sign until the thing has come, if it is late. With `isLate` the sign turns from the beginning. */
  async follow<T>(thing: Promise<T>, isLate = false): Promise<T> {
    if (isLate) this.count(1);
    const timer = setTimeout(() => {
      if (!isLate) this.count(1);
      isLate = true;
    }, patience);
    try {
      return await thing;
    } finally {
      clearTimeout(timer);
      // What came in time is painted at once, too.
      this.count(isLate ? -1 : 0);
    }
  }
  private count(change: number): void {
    this.late += change;
    if (!this.isValid) return;
    this.node.active = this.late > 0;
    backend.hurry();
  }
}
