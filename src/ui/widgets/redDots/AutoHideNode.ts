import { Component } from '#engine/component';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { MultiSwitchInstance } from '../switches/MultiSwitchInstance';
import { secondsOf } from './delays';

/** Hides a hint after some time, or when its target is clicked. */
export class AutoHideNode extends Component {
  targetNode!: Part<Node>;
  /** Name of the hint's switch in `MultiSwitchInstance`, equal to that of its red dot. */
  redType = '';
  /** Column of `ClientConstConfig` with the seconds until the hint is hidden. */
  configKey = '';
  /** Column of `ClientConstConfig` with the seconds until the hint may reappear. */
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
  /** Hides the hint now. */
  autoHide(): void {
    MultiSwitchInstance.Instance.getMultiItem(this.redType).addKey('AutoHideNode', false);
    this.onHide?.();
  }
  /** Seconds until the hint may reappear. */
  getReCheckTime(): number {
    return secondsOf(this.recheckKey) ?? 0;
  }
  private readonly timedHide = (): void => this.autoHide();
}
