/*
 * Shows the community window and keeps WeChat's native button in step with it. Loading wires up
 * the tabs, red dots, clicks and events; each showing then refills the texts and images from
 * CommunityModule and selects a tab. A selection runs through CommunityTabs to the tab handler,
 * which notes a look at the VIP tab, updates the host's button and reports the visit. The host's
 * button isn't a node of this window, so the view has to hide it and destroy it explicitly.
 */
import { page } from '#engine/host/page';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import type { ImageLoader } from '#framework/content/ImageLoader';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { PAGE_TYPE, SCENE_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { hostButtonOver } from '#platform/hosts/hostButtonOver';
import { type GameClubButton, hostObject } from '#platform/hosts/MiniGamePlatform';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { GamePlatform } from '#settings/GamePlatform';
import { thisBuild } from '#settings/thisBuild';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import { OverGameView } from '#ui/views/OverGameView';
import { socialSettings } from '../socialSettings';
import { CommunityModule, CommunityTab as Tab, welfareObstacle } from './CommunityModule';
import type { CommunityTabs } from './CommunityTabs';
import { reportVisit } from './reportVisit';

/**
 * Type-level only: merges the view into the shared Views interface and adds no runtime code.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    CommunityView: CommunityView;
  }
}

/** Shows the players' communities outside the game. The tabs depend on the platform. */
export class CommunityView extends OverGameView {
  tabs!: Part<CommunityTabs>;
  copyBtn!: Part<BaseButton>;
  accountName!: Part<Label>;
  copyAccountBtn!: Part<BaseButton>;
  gameGroupBtn!: Part<BaseButton>;
  welfareBtn!: Part<BaseButton>;
  qqGroupNum!: Part<Label>;
  /** Holds the number of the group, and its caption. */
  groupNode!: Part<Node>;
  qqImageLoader!: Part<ImageLoader>;
  vipImageLoader!: Part<ImageLoader>;
  /** WeChat's own button, invisible on top of `gameGroupBtn`. WeChat opens its club only when this button is tapped. */
  private hostButton: GameClubButton | undefined;

  override onLoad(): void {
    const { tabs } = this;
    const obstacle = welfareObstacle();
    if (obstacle) this.logger.info(`[CommunityView] ${obstacle}`);
    const { openTabs } = CommunityModule.Instance;
    // The values of Tab double as button indices in CommunityTabs. Each tab is set explicitly, so
    // those missing from openTabs are hidden.
    for (const tab of Object.values(Tab)) tabs.setVisible(tab, openTabs.includes(tab));
    tabs.bindRedDot(Tab.Vip, RedDotEnum.RED_DOT_TYPE_COMMUNITY_VIP_TAB);
    tabs.bindRedDot(Tab.GameClub, RedDotEnum.RED_DOT_TYPE_COMMUNITY_GAME_CLUB_TAB);
    // The handler has to be in place before onShow selects a tab, or that first selection would
    // switch no panel and report no visit.
    tabs.init((index, isAutomatic) => this.onTab(index, isAutomatic));
    this.copyBtn.addClick(() => PlatformUtility.copyTxt(CommunityModule.Instance.qqgroupNumber));
    this.accountName.string = thisBuild.officialAccount;
    this.copyAccountBtn.addClick(() => PlatformUtility.copyTxt(thisBuild.officialAccount));
    this.welfareBtn.addClick(() => page.openUrl(socialSettings.WELFARE_EVENT_URL));
    this.gameGroupBtn.addClick(() => this.onGameGroupClick());
    // Another window may open above this one or close again without any change of tab. The host's
    // button must be re-evaluated then, because it would otherwise stay in front and take taps
    // meant for the other window.
    this.addEvent(EventEnum.UI_OPEN, this.updateHostButton);
    this.addEvent(EventEnum.UI_CLOSE, this.updateHostButton);
  }
  override async onShow(tabIndex?: number): Promise<void> {
    super.onShow();
    const module = CommunityModule.Instance;
    // An explicit index 0 is kept, because ?? falls back only on null and undefined.
    const first = tabIndex ?? module.openTabs[0] ?? Tab.Vip;
    // Hidden until the answer of isVIPActive arrives at the end of this method, so the tab doesn't
    // appear for players who turn out not to have it.
    this.tabs.setVisible(Tab.Vip, false);
    this.qqGroupNum.string = module.qqgroupNumber;
    this.groupNode.active = module.qqgroupNumber !== '';
    this.qqImageLoader.node.active = module.qqQRCodeUrl !== '';
    // With an empty path, && passes on the empty string instead of the bare root address, so the
    // loader isn't pointed at a folder.
    this.qqImageLoader.url = module.qqQRCodeUrl && socialSettings.COMMUNITY_STATIC_ROOT + module.qqQRCodeUrl;
    this.vipImageLoader.url = module.VipQRCodeUrl && socialSettings.COMMUNITY_STATIC_ROOT + module.VipQRCodeUrl;
    StorageManager.Instance.setBooleanWithUID(StorageKey.COMMUNITY_MENU_ICON_CLICKED, true);
    // Opening on the VIP tab is passed on as automatic and is reported as 'byItself'; opening on
    // any other tab counts as 'byPlayer'.
    this.tabs.select(first, first === Tab.Vip);
    void module.redDotCheck();
    const isVip = await module.isVIPActive();
    // The window may have been destroyed during the wait, and its tabs must not be touched then.
    if (this.isValid) this.tabs.setVisible(Tab.Vip, isVip);
  }
  override onClose(): void {
    this.offEvent();
    this.unscheduleAll();
    // Only hides the button. It is kept so that a later update can show it again, until onDestroy
    // releases it.
    this.hostButton?.hide();
  }
  override onDestroy(): void {
    this.hostButton?.destroy();
    this.hostButton = undefined;
    super.onDestroy();
  }

  /** Handles a tap on the game club's button. On WeChat, the host's own button handles it. */
  private async onGameGroupClick(): Promise<void> {
    if (!(await CommunityModule.Instance.isGameClubActive())) EventManager.Instance.emit(EventEnum.COMMUNITY_GAME_CLUB_BUTTON_CLICK);
  }
  private onTab(index: number, isAutomatic: boolean): void {
    if (index === Tab.Vip) {
      // Stored before the dots are checked, since VipService.remindsOfTab depends on the time of
      // the last look.
      CommunityModule.Instance.vip.noteTabSeen();
      void CommunityModule.Instance.redDotCheck();
    }
    this.updateHostButton();
    // Tabs are reported counting from 1, so the first tab (index 0) is sent as 1 and differs from
    // reportVisit's default of 0.
    reportVisit(SCENE_TYPE.SCENE_TYPE_22, PAGE_TYPE.PAGE_TYPE_20, 'shown', isAutomatic ? 'byItself' : 'byPlayer', index + 1);
  }
  private updateHostButton(): void {
    if (!GamePlatform.isWXPlatform()) return;
    // The button may be shown only while the game club's tab is selected and this window is the
    // topmost pop-up. In any other case it is hidden.
    if (this.tabs.selected !== Tab.GameClub || !GameUIManager.Instance.isTopOnLayer(ViewLayer.Popup, 'CommunityView')) {
      this.hostButton?.hide();
      return;
    }
    const look = hostButtonOver(this.gameGroupBtn.node, this.node, hostObject('wx')?.getSystemInfoSync?.());
    // Created at the first need and reused afterwards. On a host without this function the field
    // stays undefined, the calls on it do nothing, and the next update tries again.
    this.hostButton ??= hostObject('wx')?.createGameClubButton?.(look);
    this.hostButton?.show();
  }
}
