import { Component } from '#engine/component';

/** Seconds between two checks. */
const CHECK_INTERVAL = 0.2;

/** Base class of components that change their node's look depending on what overlaps it on the map. The check is repeated at intervals. */
export abstract class GivesWay<State> extends Component {
  protected abstract state: State;
  private wait = 0;

  /** Returns the state that fits the current overlap. */
  protected abstract findState(): State;
  protected abstract show(state: State): void;

  override update(dt: number): void {
    this.wait -= dt;
    if (this.wait > 0) return;
    this.wait = CHECK_INTERVAL;
    this.check();
  }
  protected check(): void {
    const state = this.findState();
    if (state === this.state) return;
    this.state = state;
    this.show(state);
  }
}
