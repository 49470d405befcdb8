import { backend } from '#engine/backend';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';

/** Milliseconds to wait before the sign appears. */
const signDelay = 300;

/** A turning sign, shown while the player waits for something to load. */
export class LoadingSign extends Component {
  mark!: Part<Node>;
  /** The number of promises for which the sign is shown. */
  private pendingCount = 0;

  override update(dt: number): void {
    this.mark.angle -= dt * 150;
  }
  /** Shows the sign until the promise settles, if that takes long. With `isLate` the sign appears at once. */
  async follow<T>(promise: Promise<T>, isLate = false): Promise<T> {
    if (isLate) this.count(1);
    const timer = setTimeout(() => {
      if (!isLate) this.count(1);
      isLate = true;
    }, signDelay);
    try {
      return await promise;
    } finally {
      clearTimeout(timer);
      // Also called with 0, to paint in one go what has just loaded.
      this.count(isLate ? -1 : 0);
    }
  }
  private count(change: number): void {
    this.pendingCount += change;
    if (!this.isValid) return;
    this.node.active = this.pendingCount > 0;
    backend.hurry();
  }
}
