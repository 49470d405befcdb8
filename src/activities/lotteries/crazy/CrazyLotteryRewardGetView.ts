/*
 * A dialog in which the player ticks rewards of one floor and sends them as a single request. Each
 * row passes its click to the dialog, which keeps the chosen indexes in one set and answers
 * whether that reward is chosen now; the row merely draws the answer. The floor given to onShow
 * supplies both the rows and the number of rewards to choose, and confirming goes through only
 * when exactly that number is chosen.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CrazyLotteryActivityModule } from './CrazyLotteryActivityModule';
import type { CrazyLotteryConfigData, CrazyLotteryRewardData } from './CrazyLotteryConfigData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CrazyLotteryRewardGetView: CrazyLotteryRewardGetView;
  }
}

export class CrazyLotteryRewardGetPropItemView extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  propItemView!: Part<PropItemView>;
  nameLabel!: Part<Label>;
  ticked!: Part<Node>;
  lightNode!: Part<Node>;
  /**
   * Undefined until setData has run; a click before that leaves the row unticked.
   */
  private choose: (() => boolean) | undefined;

  override onLoad(): void {
    this.clickBtn.addClick(() => (this.selected = !!this.choose?.()));
  }
  set selected(isChosen: boolean) {
    this.ticked.active = this.lightNode.active = isChosen;
  }
  setData(reward: CrazyLotteryRewardData, owner: CrazyLotteryRewardGetView): void {
    // A row can be bound again to another reward, so an old tick must go. The dialog empties its
    // set before it fills the rows, which keeps both in step.
    this.selected = false;
    this.nameLabel.string = reward.propData.getPropName();
    this.propItemView.show(reward.propData, { disableBtn: true });
    this.choose = () => owner.onItemClick(reward);
  }
}

/** Lets the player choose a number of rewards from a floor. */
export class CrazyLotteryRewardGetView extends BaseUIComponent {
  rewardTemplate!: Part<RowTemplate>;
  rewardLayout!: Part<Node>;
  contentLabel!: Part<Label>;
  sureBtn!: Part<Node>;
  cancelBtn!: Part<Node>;
  private cells!: ReusedRows<CrazyLotteryRewardGetPropItemView>;
  private floor: CrazyLotteryConfigData | undefined;
  /** The indexes of the chosen rewards. */
  private readonly chosen = new Set<number>();

  override onLoad(): void {
    this.cells = new ReusedRows(this.rewardLayout, this.rewardTemplate, CrazyLotteryRewardGetPropItemView);
    this.addButtonEvent(this.sureBtn, this.onSure);
    this.addButtonEvent(this.cancelBtn, this.close);
  }
  override onShow(floor?: CrazyLotteryConfigData): void {
    this.floor = floor;
    this.chosen.clear();
    if (!floor) return;
    this.cells.fill(floor.rewardList, (cell, reward) => cell.setData(reward, this));
    this.contentLabel.string = Formatter.formatText(languages.crazy_lottery_select_reward_tip, floor.RewardCount);
  }

  /** Chooses a reward, or cancels the choice. Returns whether the reward is chosen now. */
  onItemClick({ Index }: CrazyLotteryRewardData): boolean {
    // Set.delete returns true only if the index was in the set, so a click on a chosen reward ends
    // here. With a RewardCount of 2 and {0, 3} chosen, a click on 3 leaves {0}, a click on 5 then
    // gives {0, 5}, and a click on 6 changes nothing but shows the hint.
    if (this.chosen.delete(Index)) return false;
    if (this.chosen.size === this.floor?.RewardCount) tell(languages.crazy_lottery_out_of_range_reward);
    else this.chosen.add(Index);
    return this.chosen.has(Index);
  }
  private onSure(): void {
    // Without a floor the right side is undefined, which no size equals, so the code below can
    // rely on the floor being there.
    if (this.chosen.size !== this.floor?.RewardCount) {
      tell(languages.crazy_lottery_reward_get_tip);
      return;
    }
    void CrazyLotteryActivityModule.Instance.onCrazyLotteryRewardReq(this.floor.ActivityID, [...this.chosen]);
    this.close();
  }
}
