/*
 * Shows a single fund: its ladder of rewards, its remaining time and the button that leads to the
 * purchase. `onShow` picks the module and draws what depends on the settings, and `ask` requests
 * the current state. When `FUND_DATA_FRESH` arrives for this fund, the whole state is drawn;
 * claims and purchases afterwards refresh just the levels and the button. Closing the view runs
 * `returnFunc`, by which the opener can bring the player back.
 */
import type { LadderPage } from '#activities/common/LadderRow';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import type { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import type { HelpBtn } from '#ui/popups/HelpBtn';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { FundActivityItemData } from './FundActivityData';
import type { Fund } from './FundActivityModule';
import { type FundHeader, keysOf } from './FundHeader';
import { FUND_TEXTURES, FundHelpTool } from './FundHelpTool';
import { type FundInfo, FundInstance } from './FundInstance';
import { funds } from './FundModules';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FundView: FundView;
  }
}

export class FundView extends BaseUIComponent implements LadderPage {
  listView!: Part<CommonListView<FundActivityItemData>>;
  payGetRewardBtn!: Part<BaseButton>;
  payValue!: Part<Label>;
  payNum!: Part<PriceTag>;
  header!: Part<FundHeader>;
  titleLabel!: Part<Label>;
  helpBtnInfo!: Part<HelpBtn>;
  bg!: Part<Sprite>;
  fund_bg!: Part<Sprite>;
  /** The header of the free rewards. */
  leftSplit!: Part<Sprite>;
  /** The header of the paid rewards. */
  rightSplit!: Part<Sprite>;
  /** The background of the free rewards. */
  leftSplitBK!: Part<Sprite>;
  /** The background of the paid rewards. */
  rightSplitBK!: Part<Sprite>;
  /** The background of the fund's value in percent. */
  leftSplitTitle!: Part<Sprite>;
  private fund!: Fund;
  private info!: FundInfo;
  private returnFunc: (() => void) | undefined;

  override onLoad(): void {
    this.listView.setParentView(this);
    // Hidden until the levels are first drawn, since it isn't known before then whether the player
    // has already paid.
    this.payGetRewardBtn.node.active = false;
    // Reads `fund` and `info` at the time of the click, so the one listener serves whichever fund
    // the view was last opened with.
    this.payGetRewardBtn.addClick(() =>
      this.fund.isForSale ? GameUIManager.Instance.showView(ViewForms.FundPayView, this.info.activityType) : tell(languages.activity_end),
    );
  }
  override onShow(type: pb.ACTIVITY_TYPE, returnFunc?: () => void): void {
    liftTopBar(this, { hideMenu: true });
    this.returnFunc = returnFunc;
    this.fund = funds.of(type);
    this.info = FundInstance.Instance.fundInfo[type];
    // The fund centre requests the details of several funds, so replies for others can arrive
    // while this view is open.
    this.addEvent(EventEnum.FUND_DATA_FRESH, fresh => {
      if (fresh === type) this.redraw();
    });
    this.addEvent(EventEnum.FUND_GET_REWARD_REFRESH, this.showLevels);
    this.addEvent(EventEnum.FUND_PAY_COMPLETE_REFRESH, this.showLevels);
    this.addEvent(EventEnum.FUND_CLAIMED_FINISH, this.finish);
    this.report();
    this.showPictures();
  }
  override ask(): Promise<void> {
    return this.fund.getActivityDetail();
  }
  override onClose(): void {
    // Removes the listeners before going back, so that nothing the next view sets off is handled
    // here.
    this.offEvent();
    this.returnFunc?.();
  }
  onOneKeyGetRewardBtnClick(): unknown {
    return this.fund.oneKeyGetReward();
  }

  /**
   * Closes the view after the last claim. `returnFunc` is called only when the player has closed the rewards, since the view that it opens
   * would cover them.
   */
  private finish(): void {
    const { returnFunc } = this;
    // The old function is held in a local constant, because the field is overwritten here. `close`
    // leads to `onClose`, which calls the new one. The module has replaced `rewardsClosed` before
    // emitting the event, so this waits for the rewards of the last claim. If there was no
    // `returnFunc`, `then` receives undefined and nothing follows.
    this.returnFunc = () => void this.fund.rewardsClosed.then(returnFunc);
    this.close();
  }
  private report(): void {
    const goods = this.fund.ShopData;
    // The report names the goods, so a round without any isn't reported.
    if (!goods) return;
    const action = USER_ACTION_TYPE.USER_ACTION_TYPE_5;
    const time = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1;
    AnalyticsService.Instance.onUserBehaviorReport(0, this.info.page_id, action, time, 0, 0, 0, goods.PuchaseID);
  }
  private showPictures(): void {
    const { info } = this;
    const { key, suffix } = keysOf(info);
    // Each picture has two names. A fund with key 3 uses "MainView/3/fund_d_bg_03", while one
    // named after an activity type of, say, 7 uses "MainView/7/fund_d_bg", as the folder already
    // tells them apart.
    const paint = (sprite: Sprite, byType: string, byShortCut: string): void =>
      void this.setSpriteFrame(sprite, `${FUND_TEXTURES}/MainView/${key}/${info.useActivityTypeAsKey ? byType : byShortCut}`);
    paint(this.bg, 'fund_d_bg', `fund_d_bg_${suffix}`);
    paint(this.fund_bg, 'fund_bg', `fund_bg_${suffix}`);
    paint(this.leftSplitTitle, 'fund_title', `fund_1_title_${suffix}`);
    // The order of the array decides the picture: index 0 takes number 01 and index 3 takes 04.
    // With key 3 and no `useActivityTypeAsKey`, the left header gets "fund_3_load_01".
    for (const [at, sprite] of [this.leftSplit, this.rightSplit, this.leftSplitBK, this.rightSplitBK].entries())
      paint(sprite, `fund_load_0${at + 1}`, `fund_${key}_load_0${at + 1}`);
    this.titleLabel.string = languages[`fund_view_title_${key}`];
    this.titleLabel.colour = info.infoColor;
    this.helpBtnInfo.setHelpId(info.helpId);
    this.helpBtnInfo.node.active = !!info.helpId;
    this.payValue.string = `${FundHelpTool.GetCurConfig(info.activityType)?.benefit ?? 0}%`;
    // Draws the header from the data at hand, so it isn't blank until the reply comes; `redraw`
    // repeats it with the new data.
    this.header.show(info, this.fund.Data);
  }
  private redraw(): void {
    const { Data, ShopData } = this.fund;
    this.showLevels();
    // Must follow `showLevels`, as the index refers to the new rows. Claims and purchases call
    // `showLevels` alone, so they don't move the list under the player's finger.
    this.listView.scrollTo(Data.ladder.scrollIndex);
    this.header.show(this.info, Data);
    if (ShopData) this.payNum.show(ShopData);
    else this.payNum.showText('0');
  }
  private showLevels(): void {
    this.listView.setDataSource(this.fund.Data.getItemDatas());
    // The button offers the purchase, so it disappears once the fund is paid for.
    this.payGetRewardBtn.node.active = !this.fund.Data.getIsPay();
  }
}
