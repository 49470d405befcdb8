import { tween } from '#engine/animation/tween';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import type { BasePropData } from '../records/BasePropData';
import { type DisplayOptions, tellClosed } from './RewardOptions';
import { RewardTopTipsItemView } from './RewardTopTipsItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RewardTopTipsView: RewardTopTipsView;
  }
}

const LINE = 60;
/** Seconds from one line to the next. */
const PACE = 0.2;
/** Seconds in which the earlier lines make room for a new one. */
const LIFT = 0.08;

/** Rewards as lines that rise and fade. Batches that come meanwhile join the stack; it closes when its last line has gone. */
export class RewardTopTipsView extends BaseUIComponent {
  rewardParent!: Part<Node>;
  linePrefab!: Part<Prefab>;
  private readonly batches: DisplayOptions[] = [];
  /** The number of lines that are still to come or on screen. */
  private unfinished = 0;

  override onShow(records: readonly BasePropData[], options: DisplayOptions = {}): void {
    this.batches.push(options);
    options.showCallback?.();
    this.unfinished += records.length;
    for (const [i, record] of records.entries()) {
      if (!options.banPropFly) void CommonAnimationHelper.PlayRewardCollectEffect(record.getPropID());
      this.scheduleOnce(() => this.addLine(record, options), i * PACE);
    }
    if (!this.unfinished) this.scheduleOnce(() => this.closeView());
  }
  /** Closes the view, but only once every line has been seen. */
  closeView(): void {
    if (!this.unfinished) this.close();
  }
  override onClose(): void {
    this.unscheduleAll();
    this.rewardParent.destroyChildren();
    this.unfinished = 0;
    for (const options of this.batches.splice(0)) tellClosed(options);
  }

  private addLine(record: BasePropData, options: DisplayOptions): void {
    for (const earlier of this.rewardParent.children) tween(earlier).by(LIFT, { y: LINE }).start();
    const line = this.rewardParent.add(this.linePrefab.instantiate());
    line.setPosition(0, LINE);
    line.need(RewardTopTipsItemView).setPropIconView(record, options, () => {
      line.destroy();
      this.unfinished--;
      this.closeView();
    });
  }
}
