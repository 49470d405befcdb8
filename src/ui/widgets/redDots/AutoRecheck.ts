/*
 * Turns the hint's `AutoHideNode` key on when enabled, and again after the recheck time whenever
 * the hint has been hidden.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { MultiSwitchInstance } from '../switches/MultiSwitchInstance';
import type { AutoHideNode } from './AutoHideNode';

/** Allows a hidden hint to reappear after some time. */
export class AutoRecheck extends BaseComponent {
  autoHide!: Part<AutoHideNode>;

  override onEnable(): void {
    // `autoHide` calls this after it has set the key to false, so the wait starts at the moment of
    // hiding.
    this.autoHide.onHide = () => this.reCheck();
    this.check();
  }
  check(): void {
    MultiSwitchInstance.Instance.getMultiItem(this.autoHide.redType).addKey('AutoHideNode', true);
  }
  reCheck(): void {
    this.scheduleOnce(() => this.check(), this.autoHide.getReCheckTime());
  }
}
