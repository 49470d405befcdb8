/*
 * Shows the fans group's window with a tab for tasks and one for the VIP service, plus a button to
 * enter or join the group. Loading sets up what stays fixed while the window exists, and each
 * showing updates the VIP tab, picks a tab and updates the buttons. On closing, the red dots are
 * recomputed and the menu icon is told to hide if nothing is left.
 */
import type { Part } from '#engine/parts';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { PAGE_TYPE, SCENE_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import type { CommunityTabs } from '../community/CommunityTabs';
import { reportVisit } from '../community/reportVisit';
import { FansGroupModule, FansGroupTab as Tab } from './FansGroupModule';
import { FansGroupTaskModule } from './FansGroupTaskModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FansGroupView: FansGroupView;
  }
}

export class FansGroupView extends OverGameView {
  tabs!: Part<CommunityTabs>;
  enterBtn!: Part<BaseButton>;
  joinBtn!: Part<BaseButton>;

  override onLoad(): void {
    for (const button of [this.enterBtn, this.joinBtn]) button.addClick(() => PlatformUtility.joinFansGroup());
    // Decided once at load, so claiming the last reward doesn't remove the tab under the player's
    // eyes.
    this.tabs.setVisible(Tab.Tasks, !FansGroupTaskModule.Instance.getAllReward());
    this.tabs.bindRedDot(Tab.Vip, RedDotEnum.RED_DOT_TYPE_FANS_GROUP_VIP_TAB);
    this.tabs.init(onTab);
    this.addEvent(EventEnum.FANS_GROUP_TASK_UPDATE, this.showButtons);
  }
  override onShow(tabIndex?: number): void {
    super.onShow();
    // Must precede the selection, since firstVisible looks at which tabs are visible. With the
    // tasks tab hidden and the VIP tab shown, it gives 1; if both were hidden, it would give 0.
    this.tabs.setVisible(Tab.Vip, FansGroupModule.Instance.isVIPActive());
    this.tabs.select(tabIndex ?? this.tabs.firstVisible);
    this.showButtons();
  }
  override onClose(): void {
    FansGroupTaskModule.Instance.reddotCheck();
    // Only ever sends false: this window can hide the icon but doesn't bring it back.
    if (!FansGroupModule.Instance.hasAnything) EventManager.Instance.emit(EventEnum.FANS_GROUP_MENU_ICON_FRESH, false);
  }

  /**
   * The two buttons exclude each other. This runs again on a task update, so a join finished
   * through the task list swaps them while the window is open.
   */
  private showButtons(): void {
    this.enterBtn.node.active = FansGroupTaskModule.Instance.isJoinFansGroup;
    this.joinBtn.node.active = !this.enterBtn.node.active;
  }
}

function onTab(index: number): void {
  if (index === Tab.Vip) {
    // Stored before the check, because remindsOfTab reads this time to decide on the dot.
    FansGroupModule.Instance.vip.noteTabSeen();
    FansGroupModule.Instance.redDotCheck();
  }
  reportVisit(SCENE_TYPE.SCENE_TYPE_22, PAGE_TYPE.PAGE_TYPE_20, 'shown', 'byPlayer', index === Tab.Tasks ? 6 : 4);
}
