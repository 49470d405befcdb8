/*
 * Lets the player pick the grand reward in two steps: a tap on a row only marks its index in the
 * shared lottery data, and the confirm button sends that index to the server. Setting the mark
 * emits an event, and each row answers it by comparing the mark with its own index, so the rows
 * need no link to each other or to the window.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import type { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { firstOf } from '../common/loots';
import { isUsedUp } from './EnergyForestLotteryData';
import { EnergyForestLotteryModule } from './EnergyForestLotteryModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EnergyForestLotteryCustomSelectView: EnergyForestCustomRewardSelectView;
  }
}

/**
 * A function, so the module's instance is looked up on use and not while this code loads.
 */
const data = () => EnergyForestLotteryModule.Instance.Data;

export class EnergyForestCustomRewardSelectView extends BaseUIComponent {
  rewardList!: Part<CommonListView<pb.EnergyForestCandidate>>;
  confirmNode!: Part<Node>;

  override onLoad(): void {
    this.addButtonEvent(this.confirmNode, this.confirm);
  }
  override onShow(candidates: readonly pb.EnergyForestCandidate[]): void {
    this.rewardList.setDataSource(candidates);
  }
  private confirm(): void {
    // Without a mark (-1) nothing is sent and the window just closes. It doesn't wait for the
    // reply either.
    if (data().selectCustomIndex >= 0) void EnergyForestLotteryModule.Instance.requestSelectCustom();
    this.close();
  }
}

export class EnergyForestCustomRewardSelectGridViewCell extends BaseComponent implements ListRow<pb.EnergyForestCandidate> {
  clickBtn!: Part<BaseButton>;
  bonusPropItemView!: Part<PropItemView>;
  limitLabel!: Part<Label>;
  roundLockLabel!: Part<Label>;
  selectNode!: Part<Node>;
  private index = -1;
  private candidate!: pb.EnergyForestCandidate;

  override onLoad(): void {
    this.clickBtn.addClick(() => this.choose());
    this.addEvent(EventEnum.ENERGY_FOREST_CUSTOM_SELECT_INDEX, this.showMark);
  }
  onBindItem(index: number, candidate: pb.EnergyForestCandidate): void {
    const { UnlockRound, DrawnTimes, TotalDrawnTimes: total } = candidate;
    // The unlock round itself already counts as open: with an UnlockRound of 5, the row is locked
    // in round 4 and free in round 5.
    const isLocked = data().curRound < UnlockRound;
    this.index = index;
    this.candidate = candidate;
    this.bonusPropItemView.show(firstOf(candidate.Loot), { disableBtn: true });
    this.bonusPropItemView.setGray(!isLocked && isUsedUp(candidate));
    this.roundLockLabel.node.active = isLocked;
    this.roundLockLabel.string = Formatter.formatText(languages.energy_forest_lottery_custom_select_tips, UnlockRound);
    this.limitLabel.node.active = !isLocked;
    // Shows what is left, then the total: 1 of 3 drawn gives 2 and 3.
    this.limitLabel.string = Formatter.formatText(languages.energy_forest_lottery_custom_select_limit, total - DrawnTimes, total);
    // A row can be bound to another index later, so the mark is also worked out on each bind, not
    // just on the event.
    this.showMark();
  }

  private showMark(): void {
    this.selectNode.active = data().selectCustomIndex === this.index;
  }
  /**
   * Tests the lock before the limit, so a locked reward gets the message about rounds. A valid tap
   * only sets the mark; the event from its setter then updates the rows.
   */
  private choose(): void {
    if (data().curRound < this.candidate.UnlockRound) {
      tell(languages.energy_forest_lottery_custom_select_round_unlock);
      this.bonusPropItemView.showDetailPanel();
    } else if (isUsedUp(this.candidate)) tell(languages.energy_forest_lottery_custom_select_limit_times_out);
    else data().selectCustomIndex = this.index;
  }
}
