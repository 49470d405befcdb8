import { Component } from '../component';
import type { Part } from '../parts';
import type { Sprite } from './sprite';

/** Shows a share from 0 to 1 by how much of the bar's picture is visible. */
export class ProgressBar extends Component {
  bar!: Part<Sprite>;
  private _progress = 0;

  get progress(): number {
    return this._progress;
  }
  set progress(share: number) {
    this._progress = Math.min(1, Math.max(0, share));
    if (this.node) this.show();
  }
  override onAttach(): void {
    if (this.bar.fill === 'whole') this.bar.fill = 'horizontal';
    this.show();
  }
  private show(): void {
    this.bar.fillRange = this._progress;
  }
}
