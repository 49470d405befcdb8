/*
 * Shows the customizable packs on a store page and draws each pack's slots inside its cell.
 * Showing the page asks the module for the state; the module stores it and emits an event, on
 * which the page redraws the list and the countdown. Tapping a slot opens the panel for choosing,
 * and a changed choice reaches the cells through a shared callback rather than through the page.
 */
import { OfferCell, type OfferPage } from '#activities/common/OfferCell';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import type { pb } from '#protocol/pb';
import { StorePage } from '#shop/store/StorePage';
import { VipModule } from '#social/vip/VipModule';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { ChoiceCell } from './ChoiceCell';
import { type CustomSelectPackageItemData as Pack, SelectGridItemChangeHandle } from './CustomSelectPackageItemData';
import { CustomSelectPackageModule } from './CustomSelectPackageModule';

const report = { scene: 1018, page: 47 };

export class CustomSelectPackageView extends StorePage implements OfferPage<Pack> {
  listView!: Part<CommonListView<Pack>>;
  timerView!: Part<CDTimerView>;
  private readonly module = CustomSelectPackageModule.Instance;
  /**
   * Made once for the page; `showStage` hands it to the timer with each new end time.
   */
  private readonly askForNextStage = askAtEnd(this, () => this.ask());

  override onLoad(): void {
    this.listView.setParentView(this);
    this.addEvent(EventEnum.CUSTOM_SELECT_PACKAGE_DATA_FRESH, this.showStage);
    // A purchase doesn't change the stage, so this redraws the list and leaves the countdown
    // alone.
    this.addEvent(EventEnum.CUSTOM_SELECT_BUY_TIMES_CHANGE, this.listPacks);
  }
  override show(type: pb.STORE_FIRST_TYPE): void {
    super.show(type);
    const action = USER_ACTION_TYPE.USER_ACTION_TYPE_5;
    const trigger = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2;
    const vipLevel = VipModule.Instance.Data.getVipLevel();
    AnalyticsService.Instance.onUserBehaviorReport(report.scene, report.page, action, trigger, 0, 0, 0, 0, vipLevel);
    void this.ask();
  }
  override ask(): Promise<void> {
    return this.module.getActivityDetail();
  }
  /** Does nothing: the module's own event updates the list after a delivery. */
  reFreshListView(): void {}
  /**
   * Sends the purchase only if every slot has a choice, and shows a hint otherwise. A pack without
   * slots passes at once.
   */
  paySingleItem(pack: Pack): void {
    if (pack.getIsSelectFinish()) void this.module.buyCustomGiftPackRewardReq(pack);
    else tell(languages.custom_select_package_no_full_tip);
  }

  private showStage(): void {
    this.listPacks();
    const { nextFreshTime } = this.module.Data;
    this.timerView.init(nextFreshTime, TimeFormatType.AUTO_THIRD, languages.daemon_draw_refresh_time, undefined, this.askForNextStage);
  }
  private listPacks(): void {
    // Sorts a copy, because `sort` works in place and the module matches its rows to the server's
    // items by position.
    const packs = [...this.module.offers.rows];
    // Sold-out packs go last, and the index decides the rest: if pack 0 of 0, 1 and 2 is sold out,
    // the order is 1, 2, 0.
    this.listView.setDataSource(packs.sort((a, b) => Number(a.getSellOut()) - Number(b.getSellOut()) || a.getIndex() - b.getIndex()));
  }
}

export class CustomSelectPackageGridViewCell extends OfferCell<Pack> {
  addNode!: Part<Node>;
  slotArea!: Part<Node>;
  slotPrefab!: Part<RowTemplate>;
  private slots: ReusedRows<ChoiceCell> | undefined;

  override onEnable(): void {
    // The handle serves all packs, so a choice in one pack calls every enabled cell.
    SelectGridItemChangeHandle.addCallBack(this, this.showSlots);
  }
  override onDisable(): void {
    super.onDisable();
    SelectGridItemChangeHandle.removeCallBack(this, this.showSlots);
  }
  override onBindItem(index: number, pack: Pack): void {
    super.onBindItem(index, pack);
    this.contents.node.active = pack.propDatas.length > 0;
    this.slotArea.active = pack.slots.length > 0;
    // Visible only if the pack has both fixed rewards and slots.
    this.addNode.active = this.contents.node.active && this.slotArea.active;
    this.showSlots(pack);
  }

  private showSlots(pack: Pack): void {
    // Skips calls meant for the pack of another cell.
    if (pack !== this.offer) return;
    const isGrey = pack.getSellOut();
    this.slots ??= new ReusedRows(this.slotArea, this.slotPrefab, ChoiceCell);
    // A slot without a choice gets an undefined reward. In a sold-out pack the cells are grey and
    // have no tap handler, so the choices can't be edited from here.
    this.slots.fill(pack.slots, (cell, slot) =>
      cell.onRefresh(pack.getGridBonus(slot), { isGrey, onTap: isGrey ? undefined : () => openSelectPanel(pack, slot) }),
    );
  }
}

/**
 * The setter notifies listeners only if the slot differs from the last edited one; the panel
 * receives the index in its parameters either way.
 */
function openSelectPanel(data: Pack, gridIndex: number): void {
  data.curSelectGridIndex = gridIndex;
  void GameUIManager.Instance.showView(ViewForms.CustomSelectPackageSelectView, { gridIndex, data });
}
