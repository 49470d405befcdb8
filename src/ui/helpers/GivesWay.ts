import { Component } from '#engine/component';

/** Seconds between two looks. */
const PACE = 0.2;

/** Looks now and then at what lies over it or under it, and changes with that. */
export abstract class GivesWay<State> extends Component {
  protected abstract state: State;
  private wait = 0;

  /** As it should be now. */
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
