/*
 * Fills a boss ranking's reward list and the separate row for one's own result. On start the outer
 * view takes one of two records from the guild boss data, gives its tiers to the list and passes
 * the own tier and rank straight to a single row. The row component serves both uses: onBindItem
 * for a tier of the list, setSelfRankData for the own result. Both end in show, which sets the
 * nodes they share.
 */
import type { ActivityRankRewardItemData } from '#activities/core/ranks/ActivityRankRewardItemData';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { GuildBossModule } from '../GuildBossModule';

/** The rewards by rank. Below them are the rewards for the player's or his guild's own rank. */
export class GuildBossRankRewardView extends BaseComponent {
  rewardListView!: Part<CommonListView<ActivityRankRewardItemData>>;
  selfItemView!: Part<GuildBossRankRewardItemView>;
  /**
   * Must be set before start runs, since start reads it once and later changes have no effect.
   */
  record: 'SelfRankRewardData' | 'GuildRankRewardData' = 'SelfRankRewardData';

  override start(): void {
    const tiers = GuildBossModule.Instance.Data[this.record];
    this.rewardListView.setDataSource(tiers.getItemList());
    this.selfItemView.setSelfRankData(tiers.getMyRewardItemData(), tiers.getMyRank());
  }
}

export class GuildBossRankRewardItemView extends BaseComponent {
  floorSp!: Part<Sprite>;
  rankSp!: Part<Sprite>;
  rankNumText!: Part<Label>;
  normalRankBox!: Part<Node>;
  selfRankBox!: Part<Node>;
  selfRankLabel!: Part<Label>;
  rewards!: Part<RewardStrip>;
  normalLayout!: Part<Node>;
  noRankLayout!: Part<Node>;

  onBindItem(_index: number, tier: ActivityRankRewardItemData): void {
    const hasMedal = tier.getIsShowRankImage();
    this.rankSp.node.active = hasMedal;
    // Emptied for a medal tier, so that a row bound a second time shows no rank range from before.
    this.rankNumText.string = hasMedal ? '' : tier.getRankRangeLabel();
    if (hasMedal) void this.setSpriteFrame(this.rankSp, tier.getRankImageUrl() ?? '');
    const floor = hasMedal
      ? services.RankModule.getRankItemBgPath(tier.getRankType(), tier.getRankMin())
      : 'System/Rank/Textures/charts_normal_3';
    this.show(tier, floor, false);
  }

  setSelfRankData(tier: ActivityRankRewardItemData | undefined, rank: number): void {
    // The rank is written even if there is no tier for it.
    this.selfRankLabel.string = String(rank);
    this.show(tier, 'System/RankItemBg/charts_0_013', true);
  }

  private show(tier: ActivityRankRewardItemData | undefined, floor: string, isOwn: boolean): void {
    void this.setSpriteFrame(this.floorSp, floor);
    this.selfRankBox.active = isOwn;
    this.normalRankBox.active = !isOwn;
    // An own rank without a tier swaps the normal layout for noRankLayout, and the strip then gets
    // undefined instead of loots.
    this.normalLayout.active = !!tier;
    this.noRankLayout.active = !tier;
    this.rewards.show(tier?.getLoots());
  }
}
