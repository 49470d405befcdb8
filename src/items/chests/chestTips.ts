import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { setQualityLabelWithOutLine } from '#framework/util/qualityLabels';
import type { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { LootManager } from '../loot/LootManager';
import type { BasePropData } from '../records/BasePropData';
import { PropUtils } from '../records/PropUtils';
import { RewardManager } from '../rewards/RewardManager';
import { mayUse } from '../tips/mayUse';
import type { PropItemView } from '../widget/PropItemView';
import type { PropItemViewConfig } from '../widget/PropItemViewConfig';
import type { RewardStrip } from '../widget/RewardStrip';
import { ChestModule } from './ChestModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ChestTipView: PropChestTipView;
    RandomChestTipView: PropRandomChestTipView;
    AllChoiceChestTipView: PropAllChoiceChestTipView;
  }
}

export type Opening = Promise<{ Rewards: pb.Reward[] } | undefined>;

/** The number typed into the box, or 1 if it isn't a number. */
export function countIn(box: EditBox): number {
  const count = Number.parseInt(box.string, 10);
  return Number.isNaN(count) ? 1 : count;
}

/** The base of all chest tips: shows a chest and its possible contents, which the server names. */
abstract class BaseChestTip extends BaseUIComponent {
  icon!: Part<PropItemView>;
  nameLabel!: Part<Label>;
  descLabel!: Part<Label>;
  protected chest!: BasePropData;

  protected abstract showContents(records: readonly BasePropData[]): void;
  protected texts(): [name: string, desc: string] {
    return [this.chest.getPropName(), PropUtils.getPropDesc(this.chest.getPropID())];
  }

  override async onShow(chest: BasePropData, _tapped?: Node | null, _config?: PropItemViewConfig): Promise<void> {
    this.chest = chest;
    [this.nameLabel.string, this.descLabel.string] = this.texts();
    setQualityLabelWithOutLine(this.nameLabel, chest.getQuailty());
    this.icon.show(chest);
    const reply = await ChestModule.Instance.getChestPreviewRsp(chest.getPropID());
    if (!this.isValid) return;
    if (!reply) {
      this.logger.warn(`the chest ${chest.getPropID()} has no preview`);
      this.scheduleOnce(() => this.close());
      return;
    }
    const records = await LootManager.Instance.createPropDatasWithSendMsg(reply.Loots);
    if (this.isValid) this.showContents(records);
  }
}

/** The tip of a chest that can't be opened here. */
export class PropChestTipView extends BaseChestTip {
  contents!: Part<RewardStrip>;

  protected showContents(records: readonly BasePropData[]): void {
    this.contents.show(records, { delay: 0 });
  }
}

/** The base for tips in the bag, in which chests can be opened. */
export abstract class UsableChestTip extends BaseChestTip {
  useButton!: Part<BaseButton>;

  /** Requests to open the chosen number of chests. Returns undefined if the player has chosen nothing. */
  protected abstract open(): Opening | undefined;
  protected get limit(): number {
    return Math.min(this.chest.getPropCount(), ChestModule.Instance.batchOpenMax);
  }

  override onLoad(): void {
    this.useButton.addClick(onePress(() => this.use()));
  }
  private async use(): Promise<void> {
    const reply = mayUse(this.chest) && (await this.open());
    if (!reply) return;
    // Takes the rewards even if the tip was closed before the reply.
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    if (this.isValid) this.close();
    EventManager.Instance.emit(EventEnum.BAG_LISTVIEW_REFRESH_TOTAL);
  }
}

/** The tip of a chest without a choice: the player only sets how many to open. */
export abstract class CountedChestTip extends UsableChestTip {
  contents!: Part<RewardStrip>;
  numEditBox!: Part<EditBox>;
  plusButton!: Part<BaseButton>;
  minusButton!: Part<BaseButton>;
  maxButton!: Part<BaseButton>;
  minButton!: Part<BaseButton>;

  protected get count(): number {
    return countIn(this.numEditBox);
  }
  private setCount(count: number): void {
    this.numEditBox.string = String(Math.min(Math.max(1, count), this.limit));
  }

  override onLoad(): void {
    super.onLoad();
    this.numEditBox.string = '1';
    this.plusButton.addClick(() => this.setCount(this.count + 1));
    this.minusButton.addClick(() => this.setCount(this.count - 1));
    this.maxButton.addClick(() => this.setCount(this.limit));
    this.minButton.addClick(() => this.setCount(1));
    this.numEditBox.node.on(EditEvent.Ended, () => this.setCount(this.count));
  }
  protected showContents(records: readonly BasePropData[]): void {
    this.contents.show(records, { delay: 0 });
  }
}

export class PropRandomChestTipView extends CountedChestTip {
  protected open(): Opening {
    return ChestModule.Instance.openRandomChestRsp(this.chest.getPropID(), this.count);
  }
}

/** The tip of a chest of which the player gets the whole content. */
export class PropAllChoiceChestTipView extends CountedChestTip {
  protected override texts(): [string, string] {
    const id = this.chest.getPropID();
    return [languages[`prop_name_${id}`], languages[`prop_desc_${id}`]];
  }
  protected open(): Opening {
    return ChestModule.Instance.openSelectAllChestReq(this.chest.getPropID(), this.count);
  }
}
