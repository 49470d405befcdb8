import type { Node } from '../node';
import type { Part } from '../parts';
import { Button } from './button';

/** Emitted on the toggle's node, with the toggle, after a tap has changed it. */
export const ToggleEvent = 'toggle';

/** A switch. Its click comes before the change. Setting it from code emits nothing. */
export class Toggle extends Button {
  /** Shown while the toggle is on. */
  onMark?: Part<Node>;
  /** Shown while the toggle is off. */
  offMark?: Part<Node>;
  /** Called before a tap changes the toggle. False refuses the change. */
  mayChange: ((on: boolean) => boolean) | null = null;
  private _isOn = false;

  get isOn(): boolean {
    return this._isOn;
  }
  set isOn(on: boolean) {
    this._isOn = on;
    this.show();
  }
  override onAttach(): void {
    this.show();
  }
  /** Acts like a player's tap. */
  override click(): void {
    if (!this.interactable) return;
    super.click();
    const on = !this._isOn;
    if (this.mayChange && !this.mayChange(on)) return;
    this.isOn = on;
    this.node.emit(ToggleEvent, this);
  }
  private show(): void {
    if (this.onMark) this.onMark.active = this._isOn;
    if (this.offMark) this.offMark.active = !this._isOn;
  }
}
