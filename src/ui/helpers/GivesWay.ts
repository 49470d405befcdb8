import { Component } from '#engine/component';

/** Seconds between two checks. */
const PACE = 0.2;

/**
 * Base of things that make room for others: it checks now and then what lies over or under its node, and changes the node's state with
 * that.
 */
export abstract class GivesWay<State> extends Component {
  protected abstract state: State;
  private wait = 0;

  /** Gives the state that fits what lies there now. */
  protected abstract choose(): State;
  protected abstract show(state: State): void;

  override update(dt: number): void {
    this.wait -= dt;
    if (this.wait > 0) return;
    this.wait = PACE;
    this.look();
  }
  protected look(): void {
    const state = this.choose();
    if (state === this.state) return;
    this.state = state;
    this.show(state);
  }
}
