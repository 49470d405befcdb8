import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { untilEvent } from '#ui/helpers/animationWaits';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { flash, sound } from '../common/effects';
import { firstOf } from '../common/loots';
import type { EnergyForestButton } from './EnergyForestButton';
import type { EnergyForestLotteryItemView } from './EnergyForestLotteryItemView';
import { EnergyForestLotteryModule } from './EnergyForestLotteryModule';

/** The top floor, in the crown of the tree, with the grand reward that the player has chosen. */
export class EnergyForestCustomRewardFloor extends BaseComponent {
  customReward!: Part<EnergyForestLotteryItemView>;
  selectBtnNode!: Part<Node>;
  upSp!: Part<SkeletonPlayer>;
  lowerSp!: Part<SkeletonPlayer>;
  /** Shown until a grand reward is chosen. A tap opens the choice. */
  emptyNode!: Part<EnergyForestButton>;
  bonusNode!: Part<Node>;

  override onLoad(): void {
    this.emptyNode.onClickHandle.addCallBack(this, this.openChoice);
    this.addButtonEvent(this.selectBtnNode, this.openChoice);
    this.addEvent(EventEnum.ENERGY_FOREST_LOTTERY_CUSTOM_SELECT_FINISH, this.display);
  }

  display(): void {
    const { grandReward } = EnergyForestLotteryModule.Instance.Data;
    this.upSp.node.active = this.lowerSp.node.active = false;
    this.emptyNode.node.active = !grandReward;
    this.bonusNode.active = !!grandReward;
    if (grandReward) this.customReward.setPropItemView(firstOf(grandReward.Loot));
  }
  /** Plays the win of the grand reward. Resolves at the moment when the rewards should appear. */
  async playDraw(): Promise<void> {
    for (const effect of [this.upSp, this.lowerSp]) flash(effect, '3');
    sound('CHAMBER_HERO_SELECTED');
    await untilEvent(this.upSp, 'play');
  }

  private openChoice(): void {
    const candidates = EnergyForestLotteryModule.Instance.Data.grandRewardList;
    void GameUIManager.Instance.showView(ViewForms.EnergyForestLotteryCustomSelectView, candidates);
  }
}
