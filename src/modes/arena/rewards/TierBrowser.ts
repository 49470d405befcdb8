/*
 * Shows the reward tiers of the selected tab and, below them, what the player's own rank earns. A
 * subclass passes its tabs to `showTabs`, which keeps them and selects one; the tab group's
 * callback then fills the view. Of the three nodes below the list exactly one is active: no rank,
 * a rank without rewards, or the rewards.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { tierOf } from '#ui/widgets/ranks/tiers';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { BaseRankRewardData } from './BaseRankRewardData';

export interface CommonRankRewardTabConfig {
  tabName: string;
  rewardDatas: readonly BaseRankRewardData[];
  /** True if the player has no rank on this tab. */
  showNotPlayContent?: boolean;
  tip?: string;
  /**
   * Counts as 0 if it is missing.
   */
  selfRankIndex?: number;
}

/** Lists the rewards by rank. Below the list are the rewards for the player's own rank. */
export abstract class TierBrowser extends BaseUIComponent {
  listView!: Part<CommonListView<BaseRankRewardData>>;
  tabGroup!: Part<TabGroup>;
  tip!: Part<Label>;
  activeContent!: Part<Node>;
  activeRankText!: Part<Label>;
  activeRewards!: Part<RewardStrip>;
  notPlayContent!: Part<Node>;
  notArriveContent!: Part<Node>;
  private tabs: readonly CommonRankRewardTabConfig[] = [];

  override onLoad(): void {
    this.tabGroup.onChanged = index => this.onTabChanged(index);
  }

  /**
   * `first` leaves out the tabs before it without shifting the indexes. With two tabs and `first`
   * 1, only button 1 is switched on and selected. Buttons outside the range are not touched, so
   * they are not hidden here either.
   */
  protected showTabs(tabs: readonly CommonRankRewardTabConfig[], first = 0): void {
    // Kept before the selection below, because the tab callback reads from it.
    this.tabs = tabs;
    this.tabGroup.getButtons().forEach((button, i) => {
      if (i < first || i >= tabs.length) return;
      button.setNodeActive(true);
      button.setBtnText(tabs[i].tabName);
    });
    this.tabGroup.SelectedIndex = first;
  }

  private onTabChanged(index: number): void {
    if (!this.tabs[index]) return;
    const { rewardDatas, showNotPlayContent = false, tip = '', selfRankIndex = 0 } = this.tabs[index];
    // Ranges are in whole ranks, so a rank of 12.5 is looked up as 12.
    const own = tierOf(rewardDatas, Math.floor(selfRankIndex), tier => [tier.getRankRange().Min, tier.getRankRange().Max]);
    // A tab marked as having no rank gives no rewards, even if the number would fit a tier.
    const loots = showNotPlayContent ? [] : (own?.getLoots() ?? []);
    this.listView.setDataSource(rewardDatas);
    this.listView.scrollToHead();
    this.tip.string = tip;
    this.notPlayContent.active = showNotPlayContent;
    this.notArriveContent.active = !showNotPlayContent && !loots.length;
    this.activeContent.active = loots.length > 0;
    this.activeRankText.string = String(selfRankIndex);
    // With no loots the strip keeps its old content, which is not seen because `activeContent` is
    // inactive.
    if (loots.length) this.activeRewards.show(loots);
  }
}
