/*
 * Draws the hero supply page: the item that comes with the purchase, the list of daily prizes, and
 * one button that sells or claims. The state stays in the module's data, and `redraw` copies it to
 * the parts, first with what is already loaded, then after the request and on each
 * HERO_SUPPLY_REFRESH. A row whose prize is due passes its click through the list to the page's
 * `onPayBtnClick`, so rows and button share one path.
 */
import type { WelfareCenterPage } from '#activities/centre/WelfareCenterMainView';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { HeroSupplyItemData } from './HeroSupplyData';
import { HeroSupplyModule } from './HeroSupplyModule';

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** The welfare centre's page for hero supply. */
export class HeroSupplyMainView extends BaseComponent implements WelfareCenterPage {
  content!: Part<CommonListView<HeroSupplyItemData>>;
  /** The button for the purchase. After that, it claims the prizes. */
  payBtn!: Part<BaseButton>;
  payBtnNum!: Part<PriceTag>;
  payBtnDesc!: Part<Node>;
  buyInstantItem!: Part<PropItemView>;
  tip!: Part<Label>;
  cdTimeView!: Part<CDTimerView>;
  private readonly module = HeroSupplyModule.Instance;

  override onLoad(): void {
    // Loading the page counts as seeing it, which puts out the badge for a player who hasn't
    // bought yet.
    this.module.markSeen();
    this.content.setParentView(this);
    this.payBtn.addClick(this.onPayBtnClick, this);
    this.addEvent(EventEnum.HERO_SUPPLY_REFRESH, this.redraw);
  }
  /**
   * Draws the loaded state first so that the page isn't blank during the request. The page may be
   * gone by the time of the reply, hence the check before the timer is touched. `scheduleID` is
   * read before the timer starts, so `leave` names the schedule that was shown even if the data
   * has changed since.
   */
  async show(type: pb.ACTIVITY_TYPE): Promise<void> {
    this.redraw();
    await this.ask();
    if (!this.isValid) return;
    const { closeTime, scheduleID } = this.module.Data;
    const leave = (): void => EventManager.Instance.emit(EventEnum.WELFARE_CENTER_DISABLE_ITEM, type, scheduleID);
    this.cdTimeView.init(closeTime, TimeFormatType.AUTO_THIRD, null, undefined, leave);
  }
  /**
   * The module doesn't emit HERO_SUPPLY_REFRESH after loading, so the page has to redraw by
   * itself. If the request brought no reply, this shows the former state again.
   */
  override async ask(): Promise<void> {
    await this.module.getActivityDetail();
    if (this.isValid) this.redraw();
  }
  /**
   * Also called by the rows. With a purchase, `claimDay` 3 and `currentDay` 3 only bring up a
   * message, while `currentDay` 5 sends a claim that covers days 4 and 5.
   */
  onPayBtnClick(): void {
    const { isPay, claimDay, currentDay } = this.module.Data;
    if (!isPay) void GameViewCtrl.Instance.showHeroSupplyPayView();
    else if (claimDay >= currentDay) tell(languages.common_day_not_claim);
    else void this.module.getClaimReward();
  }

  private redraw(): void {
    const data = this.module.Data;
    this.buyInstantItem.node.active = !!data.buyInstantLoot;
    this.buyInstantItem.show(data.buyInstantLoot, { showCompleteGreenMask: data.isPay });
    // Needed even if the prizes are the same, since the rows read their claim state only in
    // `onBindItem`.
    this.content.setDataSource(data.getItemDatas());
    this.payBtnNum.node.active = !data.isPay;
    this.payBtnNum.show(data.ShopData);
    this.payBtnDesc.active = data.isPay;
    this.tip.string = data.isPay ? languages.activity_hero_supply_pay_tip : languages.activity_hero_supply_not_pay_tip;
  }
}

/** A day's prize. */
export class HeroSupplyItemView extends BaseComponent implements ListRow<HeroSupplyItemData> {
  dayText!: Part<Label>;
  prize!: Part<PropItemView>;
  blackMaskObj!: Part<Node>;
  greenLightObj!: Part<Node>;
  canClaimObj!: Part<Node>;
  clickBtn!: Part<BaseButton>;
  list?: ListView<HeroSupplyItemData>;
  private isDue = false;

  override onLoad(): void {
    this.clickBtn.addClick(this.press, this);
    // Sends a click on the prize to the same handler as the button, so a due day can be claimed
    // from either.
    this.prize.setClickCallBack(() => this.press(), true);
  }
  onBindItem(_index: number, { day, propData }: HeroSupplyItemData): void {
    const state = HeroSupplyModule.Instance.Data.stateOf(day);
    this.dayText.string = Formatter.formatText(languages.common_day, day);
    this.prize.show(propData);
    this.blackMaskObj.active = this.greenLightObj.active = state === AVAILABLE_TYPE_COMPLETE;
    // `stateOf` ignores whether the supply is bought, so due days are marked before the purchase
    // too, and a click on them opens the purchase window. With `claimDay` 2 and `currentDay` 4,
    // days 1 and 2 are masked, 3 and 4 are due, and day 5 is neither.
    this.canClaimObj.active = this.isDue = state === AVAILABLE_TYPE_ABLE;
  }

  private press(): void {
    if (this.isDue) this.list?.getParentView<HeroSupplyMainView>().onPayBtnClick();
    else this.prize.showDetailPanel();
  }
}
