/*
 * Shows one opponent's profile, defence line-up and the price of attacking. `onShow` draws the
 * record it is given, and `ask` replaces it with a fetched one; both go through `showTarget`,
 * which also stores the record for the fight button. The button only emits an event with that
 * record and closes the view, and `PeakArenaMainView`, which listens for it, carries out the
 * attack.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropModule } from '#items/props/PropModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { CommonHeroIcon } from '#ui/widgets/props/CommonHeroIcon';
import type { PeakArenaUserRankData } from '../data/peakRecords';
import { PeakArenaModule } from '../PeakArenaModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PeakArenaTargetDetailView: PeakArenaTargetDetailView;
  }
}
/**
 * Types the event's argument, so that the emitter here and the listener in `PeakArenaMainView`
 * agree on a single record.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PEAK_ARENA_TARGET_ITEM_FIGHT_BTN_CLICK]: [target: PeakArenaUserRankData];
  }
}

/** A slot of the defence line-up. */
export class PeakArenaTargetDetailItem extends BaseComponent {
  heroIcon!: Part<CommonHeroIcon>;
  emptyNode!: Part<Node>;

  /**
   * A unit ID of 0 means an empty slot. The default covers slots beyond the end of the line-up:
   * with three IDs, the fourth slot gets undefined and is drawn as empty.
   */
  updateItem(unitID = 0): void {
    this.emptyNode.active = !unitID;
    this.heroIcon.setNodeActive(!!unitID);
    if (unitID) this.heroIcon.showWithConfig(UnitConfigManager.Instance.getHeroConfig(unitID));
  }
}

/** Shows an opponent and the price of an attack. The arena's page starts the fight. */
export class PeakArenaTargetDetailView extends BaseUIComponent {
  headIcon!: Part<CommonHeadIcon>;
  rankText!: Part<Label>;
  userName!: Part<Label>;
  serverName!: Part<Label>;
  powerText!: Part<Label>;
  slots!: Part<readonly PeakArenaTargetDetailItem[]>;
  fightBtn!: Part<BaseButton>;
  freeNode!: Part<Node>;
  costItem!: Part<CommonCostItem>;
  usedUpNode!: Part<Node>;
  private target: PeakArenaUserRankData | undefined;

  override onLoad(): void {
    this.fightBtn.addClick(() => this.onFightBtnClick());
  }

  /** Shows the cached record. `ask` then fetches the current one. */
  override onShow(target?: PeakArenaUserRankData): void {
    if (target) this.showTarget(target);
  }
  override async ask(): Promise<void> {
    // Taken before the request, so that an answer arriving after the view has closed is dropped.
    // Without an answer the cached record stays on display.
    const token = this.getCancelToken();
    const fresh = await PeakArenaModule.Instance.getTargetInfo(this.target?.getTargetRoleID() ?? '');
    if (fresh && !token.isCancellationRequested) this.showTarget(fresh);
  }

  private showTarget(target: PeakArenaUserRankData): void {
    // The assignment inside the destructuring keeps `target` in step with the display, so a tap
    // challenges the record last drawn.
    const { rankIndex, userData, defPower, defendUnitIDs } = (this.target = target);
    this.rankText.string = PeakArenaModule.Instance.getRankStr(rankIndex);
    this.headIcon.showWithUserData(userData);
    this.userName.string = userData.Name;
    this.serverName.string = userData.ServerName;
    this.powerText.string = String(defPower);
    for (const [i, slot] of this.slots.entries()) slot.updateItem(defendUnitIDs[i]);
    this.showCost();
  }

  /** Shows the price of the attack: free, a coupon, or the price of an extra attack. */
  private showCost(): void {
    const data = PeakArenaModule.Instance.Data;
    const isFree = data.freeAttackTimes > 0;
    const PropID = data.getAttackConsumePropID();
    const hasCoupon = PropModule.Instance.getConsumePropCount(PropID) > 0;
    // A coupon goes before a purchase. With 3 coupons the price is one of them; with none it is
    // the first entry of the buying cost, and if there is no such entry, the item is hidden.
    const cost = hasCoupon ? { PropID, Value: 1 } : data.getBuyCost()?.[0];
    this.freeNode.active = isFree;
    this.usedUpNode.active = !isFree && !hasCoupon && data.hasBoughtAll;
    this.costItem.setNodeActive(!isFree && !!cost);
    // Filled in even while hidden, because the fight button asks this item whether the player can
    // pay.
    this.costItem.init(cost, false, undefined, true);
  }

  private onFightBtnClick(): void {
    const { Data: data, unansweredRun } = PeakArenaModule.Instance;
    const canPay = (): boolean => !data.hasBoughtAll && (data.freeAttackTimes > 0 || this.costItem.isEnough());
    // `canPay` is a function so that it is asked only when needed: an `unansweredRun` lets the tap
    // through without it.
    if (!this.target || !(unansweredRun || canPay())) return;
    EventManager.Instance.emit(EventEnum.PEAK_ARENA_TARGET_ITEM_FIGHT_BTN_CLICK, this.target);
    this.close();
  }
}
