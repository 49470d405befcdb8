import { tween } from '#engine/animation/tween';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import type { BasePropData } from '../records/BasePropData';
import { type DisplayOptions, runCloseCallbacks } from './RewardOptions';
import { RewardTopTipsItemView } from './RewardTopTipsItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RewardTopTipsView: RewardTopTipsView;
  }
}

const LINE_HEIGHT = 60;
/** Seconds between two lines. */
const LINE_DELAY = 0.2;
/** Seconds in which the earlier lines move up for a new one. */
const LIFT_SECONDS = 0.08;

/** Shows rewards as lines that rise and fade. Further rewards are added to the open view, which closes after its last line. */
export class RewardTopTipsView extends BaseUIComponent {
  rewardParent!: Part<Node>;
  linePrefab!: Part<Prefab>;
  private readonly batches: DisplayOptions[] = [];
  /** The number of lines that haven't faded yet, including those still to come. */
  private unfinished = 0;

  override onShow(records: readonly BasePropData[], options: DisplayOptions = {}): void {
    this.batches.push(options);
    options.showCallback?.();
    this.unfinished += records.length;
    for (const [i, record] of records.entries()) {
      if (!options.banPropFly) void CommonAnimationHelper.PlayRewardCollectEffect(record.getPropID());
      this.scheduleOnce(() => this.addLine(record, options), i * LINE_DELAY);
    }
    if (!this.unfinished) this.scheduleOnce(() => this.closeView());
  }
  /** Closes the view, unless lines are left. */
  closeView(): void {
    if (!this.unfinished) this.close();
  }
  override onClose(): void {
    this.unscheduleAll();
    this.rewardParent.destroyChildren();
    this.unfinished = 0;
    for (const options of this.batches.splice(0)) runCloseCallbacks(options);
  }

  private addLine(record: BasePropData, options: DisplayOptions): void {
    for (const earlier of this.rewardParent.children) tween(earlier).by(LIFT_SECONDS, { y: LINE_HEIGHT }).start();
    const line = this.rewardParent.add(this.linePrefab.instantiate());
    line.setPosition(0, LINE_HEIGHT);
    line.need(RewardTopTipsItemView).setPropIconView(record, options, () => {
      line.destroy();
      this.unfinished--;
      this.closeView();
    });
  }
}
