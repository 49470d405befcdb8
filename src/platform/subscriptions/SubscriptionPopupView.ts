/*
 * Shows a popup with one switch per kind of message and a button that asks for all of them at
 * once. Opening it draws the rows from what SubscriptionModule knows already and requests the
 * current settings without waiting for them. A status change event draws the rows again while the
 * popup is open. A press on a switch goes to the module and is undone if it can't take effect.
 */
import type { Part } from '#engine/parts';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import { SubscriptionModule } from './SubscriptionModule';
import type { SubscriptionPopupItemView } from './SubscriptionPopupItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    SubscriptionPopupView: SubscriptionPopupView;
  }
}

interface Row {
  readonly view: SubscriptionPopupItemView;
  readonly template: string;
  readonly isOn: boolean;
  subscribe(): Promise<unknown>;
}

/** Lists all messages with a switch for each. Switching one off is possible only in the host's settings. */
export class SubscriptionPopupView extends OverGameView {
  recruitHallHeroRefreshSubscriptionItemView!: Part<SubscriptionPopupItemView>;
  dailySignRewardRefreshSubscriptionItemView!: Part<SubscriptionPopupItemView>;
  trialTowerRewardSettlementSubscriptionItemView!: Part<SubscriptionPopupItemView>;
  allSubscribeButton!: Part<BaseButton>;

  override onLoad(): void {
    // Rows stay hidden until `showRows` finds their template among the unlocked ones.
    for (const { view } of this.rows()) view.node.active = false;
    this.allSubscribeButton.addClick(() => void SubscriptionModule.Instance.subscribeAll());
  }
  override onShow(): void {
    EventManager.Instance.emit(EventEnum.SUBSCRIPTION_POPUP_SHOW);
    // Registered before the settings are requested, so a change reported during the request
    // already redraws the rows.
    this.addEvent(EventEnum.SUBSCRIPTION_STATUS_CHANGED, this.showRows);
    super.onShow();
    SubscriptionModule.Instance.setEnterSubscriptionPopup();
    void SubscriptionModule.Instance.updateSubscriptionsSetting();
    this.showRows();
  }
  override onClose(): void {
    this.offEvent();
  }

  private showRows(): void {
    const reached = SubscriptionModule.Instance.getUnlockedTemplateIdSet();
    // Must come before `rows()`, which copies the statuses into `isOn`.
    SubscriptionModule.Instance.updateTempSubscriptionStatuses();
    for (const { view, template, isOn, subscribe } of this.rows()) {
      view.node.active = reached.has(template);
      if (!view.node.active) continue;
      view.setSwitchButtonCheck(isOn);
      view.setSwitchButtonClick(async on => {
        // A switch that was turned off goes back to on. After turning on, a result of exactly
        // `false` turns it back; other results, such as 1 or null, leave it on.
        if (!on) view.setSwitchButtonCheck(true);
        else if ((await subscribe()) === false) view.setSwitchButtonCheck(false);
      });
    }
  }
  /**
   * Reads the module anew at each call, so `isOn` is a snapshot. The `subscribe` members are arrow
   * functions, so `showRows` can take them out of their row without losing `this`.
   */
  private rows(): readonly Row[] {
    const module = SubscriptionModule.Instance;
    const info = module.subscriptionInfo;
    return [
      {
        view: this.recruitHallHeroRefreshSubscriptionItemView,
        template: info.recruitHallHeroRefreshSubscriptionTemplateID,
        isOn: module.isRecruitHallHeroRefreshSubscribed(),
        subscribe: () => module.subscribeRecruitHall(),
      },
      {
        view: this.dailySignRewardRefreshSubscriptionItemView,
        template: info.dailySignRewardRefreshSubscriptionTemplateID,
        isOn: module.isDailySignRewardRefreshSubscribed(),
        subscribe: () => module.subscribeDailySign(),
      },
      {
        view: this.trialTowerRewardSettlementSubscriptionItemView,
        template: info.trialTowerRewardSettlementSubscriptionTemplateID,
        isOn: module.isTrialTowerRewardSettlementSubscribed(),
        subscribe: () => module.subscribeTrialTower(),
      },
    ];
  }
}
