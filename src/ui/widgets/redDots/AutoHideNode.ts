import { Component } from '#engine/component';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { MultiSwitchInstance } from '../switches/MultiSwitchInstance';
import { secondsOf } from './delays';

/** Hides a hint after a while, or when its target is clicked. */
export class AutoHideNode extends Component {
  targetNode!: Part<Node>;
  /** The name of the hint's switch, which is also that of its red dot. */
  redType = '';
  /** The column of `ClientConstConfig` with the seconds until the hint hides. */
  configKey = '';
  /** The column with the seconds until the hint may come back. */
  recheckKey = '';
  onHide: (() => void) | null = null;

  override onLoad(): void {
    this.targetNode.on(NodeEvent.Click, this.autoHide, this);
  }
  override onEnable(): void {
    this.unschedule(this.timedHide);
    const seconds = secondsOf(this.configKey);
    if (seconds !== undefined) this.scheduleOnce(this.timedHide, seconds);
  }
  autoHide(): void {
    MultiSwitchInstance.Instance.getMultiItem(this.redType).addKey('AutoHideNode', false);
    this.onHide?.();
  }
  getReCheckTime(): number {
    return secondsOf(this.recheckKey) ?? 0;
  }
  private readonly timedHide = (): void => this.autoHide();
}
