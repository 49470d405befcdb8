import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import type { Rung } from './Ladder';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** Implemented by the parent view of a list with ladder rows. */
export interface LadderPage {
  onOneKeyGetRewardBtnClick(): unknown;
}

/** A reward of a level. If it is claimable, a tap claims all rewards; otherwise it opens the item's tip. */
export class LadderRewardItemView extends BaseComponent {
  item!: Part<PropItemView>;
  canReceive!: Part<Node>;
  lock!: Part<Node>;

  show(row: { onGetRewardBtnClick(): void }, state: pb.AVAILABLE_TYPE, isLocked: boolean, loot: pb.Loot | undefined): void {
    this.node.active = !!loot;
    if (!loot) return;
    const isDue = state === AVAILABLE_TYPE_ABLE;
    this.canReceive.active = isDue;
    this.lock.active = isLocked;
    this.item.show(loot, { showCompleteGreenMask: state === AVAILABLE_TYPE_COMPLETE });
    this.item.setClickCallBack(isDue ? () => row.onGetRewardBtnClick() : null, isDue);
  }
}

/** A row for one level: the free reward, the progress track, and one or two rewards for buyers. */
export class LadderRow<R extends Rung = Rung> extends BaseComponent implements ListRow<R> {
  freeRewardItem!: Part<LadderRewardItemView>;
  payRewardItem1!: Part<LadderRewardItemView>;
  payRewardItem2!: Part<LadderRewardItemView>;
  /** The lit part of the track above the level's plate. */
  trackAbove!: Part<Node>;
  /** The lit part of the track below the level's plate. */
  trackBelow!: Part<Node>;
  lineYellow!: Part<Node>;
  maskBg!: Part<Node>;
  progressNumLabel!: Part<Label>;
  list?: ListView<R>;

  onBindItem(_index: number, rung: R): void {
    const { isReached, isCurrent, freeLoot, payLoot, payState } = rung;
    this.progressNumLabel.string = this.captionOf(rung);
    this.maskBg.active = !isReached;
    this.trackAbove.active = isReached;
    this.trackBelow.active = isReached && !isCurrent;
    this.lineYellow.active = isCurrent;
    const isLocked = payState === AVAILABLE_TYPE_UNABLE;
    this.freeRewardItem.show(this, rung.freeState, false, freeLoot[0]);
    this.payRewardItem1.show(this, payState, isLocked, payLoot[0]);
    this.payRewardItem2.show(this, payState, isLocked, payLoot.length === 2 ? payLoot[1] : undefined);
  }
  onGetRewardBtnClick(): void {
    this.list?.getParentView<LadderPage | undefined>()?.onOneKeyGetRewardBtnClick();
  }

  protected captionOf(rung: R): string {
    return String(rung.threshold);
  }
}
