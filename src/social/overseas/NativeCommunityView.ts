/*
 * Shows the overseas communities with their links and rewards. onLoad ties tabs, red dots and
 * buttons together by their index in communityLinks, and onShow picks the tab. A button opens a
 * link and leaves its index in NativeCommunityModule, which claims the reward on the return to the
 * game, if it is claimable, and then emits the event that redraws the rewards here.
 */
import { page } from '#engine/host/page';
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { PAGE_TYPE, SCENE_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import type { DropDownList } from '#ui/widgets/dropDown/DropDownList';
import type { CommunityTabs } from '../community/CommunityTabs';
import { reportVisit } from '../community/reportVisit';
import { socialSettings } from '../socialSettings';
import { communityLinks, FAN_PAGE, NativeCommunityModule } from './NativeCommunityModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    NativeCommunityView: NativeCommunityView;
  }
}

/** Shows the communities, each on its own tab. Lists of parts have the same order as the tabs. */
export class NativeCommunityView extends OverGameView {
  tabs!: Part<CommunityTabs>;
  gameGroupBtns!: Part<readonly BaseButton[]>;
  rewardContainers!: Part<readonly RewardStrip[]>;
  lineGroupDDL!: Part<DropDownList<string>>;

  override onLoad(): void {
    const { tabs, lineGroupDDL: groups } = this;
    // The index is added to the first page type, so tab 2 is reported as PAGE_TYPE_49 + 2. A new
    // tab order would change what is reported.
    tabs.init(index => reportVisit(SCENE_TYPE.SCENE_TYPE_22, PAGE_TYPE.PAGE_TYPE_49 + index, 'tapped', 'byPlayer'));
    communityLinks.forEach(({ type, dot }, index) => {
      tabs.bindRedDot(index, dot);
      // A community that is switched off, or has no row in the table, is hidden but keeps its
      // index, so the lists of parts still match.
      tabs.setVisible(index, NativeCommunityModule.Instance.Data.isSwitchedOn(type));
      this.gameGroupBtns[index].addClick(() => this.go(index));
    });
    groups.loadData([languages.community_group_name_1, languages.community_group_name_2]);
    groups.onSelectEvent.addCallBack(this, (_: number, name: string) => groups.setTitle(name));
    // The link is later looked up with this same index, so the names above must have the order of
    // LINE_GROUP_LINK_URLS.
    groups.selectIndex = 1;
    this.addEvent(EventEnum.NATIVE_COMMUNITY_STATUS_CHANGED, this.showRewards);
  }
  override onShow(position = 0, isAutomatic = false): void {
    super.onShow();
    const module = NativeCommunityModule.Instance;
    // Only the fan page has a fallback: position 1 becomes 0 if that community is switched off,
    // while other positions are taken as given.
    this.tabs.select(position === FAN_PAGE && !module.Data.isSwitchedOn(communityLinks[FAN_PAGE].type) ? 0 : position);
    // Openings by the player are stored too, which keeps checkPopup from opening the window again
    // that day.
    module.saveFreshTime();
    if (isAutomatic) reportVisit(SCENE_TYPE.SCENE_TYPE_22, PAGE_TYPE.PAGE_TYPE_20, 'shown', 'byItself');
    this.showRewards();
  }
  override async ask(): Promise<void> {
    await NativeCommunityModule.Instance.getActivityDetail();
    if (this.isValid) this.showRewards();
  }

  private showRewards(): void {
    const { Data } = NativeCommunityModule.Instance;
    for (const [i, { type }] of communityLinks.entries())
      this.rewardContainers[i].show(Data.lootOf(type), { showCompleteGreenMask: Data.isReceived(type) });
  }
  private go(index: number): void {
    const { LINE_GROUP_LINK_URLS, COMMUNITY_LINK_URLS } = socialSettings;
    const isGroup = communityLinks[index].type === pb.OVER_SEAS_TYPE.OVER_SEAS_TYPE_LINE;
    page.openUrl((isGroup ? LINE_GROUP_LINK_URLS[this.lineGroupDDL.selectIndex] : COMMUNITY_LINK_URLS[index]) ?? '');
    // Stored whether or not a reward is left, since the module checks that itself on resuming.
    NativeCommunityModule.Instance.curClickedIndex = index;
  }
}
