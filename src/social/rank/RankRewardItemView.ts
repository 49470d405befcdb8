/*
 * Shows one milestone as a row of a list. Binding stores the milestone in the row and derives the
 * title, the achiever, the rewards and the claim state from it. The claim button sends a request
 * for whichever milestone the row holds at that moment; the row itself doesn't mark it as claimed.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { chapterAndStage } from './RankConst';
import { RankModule } from './RankModule';
import type { RankRewardItemData } from './RankRewardData';

function getTaskStr({ RankType, TargetValue }: RankRewardItemData): string {
  // A campaign target of [30012] reaches chapterAndStage as 30012, that is chapter 3, number 12.
  // Other targets are joined as they are, so [500] gives "500". The length check sends an empty
  // list to join, which gives an empty text instead of passing on undefined.
  const isStage = RankType === pb.USER_RANK_TYPE.USER_RANK_TYPE_CAMPAGIN && TargetValue.length > 0;
  return Formatter.formatText(languages[`rank_achieve_${RankType}`], isStage ? chapterAndStage(TargetValue[0]) : TargetValue.join());
}

export class RankRewardItemView extends BaseComponent implements ListRow<RankRewardItemData> {
  tittleText!: Part<RichText>;
  /** Holds portrait, name and date of the first player who reached the milestone. */
  achiever!: Part<Node>;
  headIcon!: Part<CommonHeadIcon>;
  userNameText!: Part<Label>;
  refreshTimeText!: Part<Label>;
  notArrivedObj!: Part<Node>;
  rewardContent!: Part<RewardStrip>;
  canGetBtn!: Part<BaseButton>;
  hadGetedBtn!: Part<Node>;
  notArrivedBtn!: Part<Node>;
  private item!: RankRewardItemData;

  override onLoad(): void {
    // Reads this.item at the press, not at load, so this one handler stays right when the row is
    // bound to another milestone.
    this.canGetBtn.addClick(onePress(() => RankModule.Instance.getRankRewardReq(this.item.RankType, this.item.RankRewardId)));
  }
  onBindItem(_index: number, item: RankRewardItemData): void {
    this.item = item;
    const isReached = item.getIsComplete();
    this.tittleText.string = getTaskStr(item);
    // Hides the whole achiever block of an unreached milestone, whose CompleteTime is 0 and would
    // give a meaningless date below.
    this.achiever.active = isReached;
    this.notArrivedObj.active = !isReached;
    this.headIcon.showWithUserData(item);
    this.userNameText.string = item.Name;
    this.refreshTimeText.string = Formatter.formatTimeStampToDate(item.CompleteTime);
    // Just one of these three is active: claimed comes first, then reached decides between the
    // claim button and the "not arrived" one.
    this.hadGetedBtn.active = item.IsClaimed;
    this.canGetBtn.node.active = !item.IsClaimed && isReached;
    this.notArrivedBtn.active = !item.IsClaimed && !isReached;
    this.rewardContent.show(item.Loots);
  }
}
