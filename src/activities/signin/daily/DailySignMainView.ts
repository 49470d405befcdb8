/*
 * Draws the sign-in page and turns presses into a claim, a shop offer or a hint. `show` waits for
 * `ask`, which fetches the data, loads the row prefab and fills the rows, and then scrolls to the
 * current day. The button and the rows share one press handler, which acts on the current day
 * whichever of them was pressed. After a claim or a delivery, `redraw` updates just the current
 * row and the button from the shared data of `DailySignModule`.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ScrollView } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import type { PropItemView } from '#items/widget/PropItemView';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { AutoCropComp } from '#ui/widgets/looks/AutoCropComp';
import type { DailySignItemData } from './DailySignData';
import { DailySignModule } from './DailySignModule';

const { AVAILABLE_TYPE_ABLE } = pb.AVAILABLE_TYPE;
const DAILY_SIGN_ITEM_PATH = 'Activity/DailySign/Prefabs/DailySignItemView';
/** The distance from the upper edge of the list to the middle of the current day, in pixels. */
const headroom = 90;

/**
 * Looked up afresh at each use, because a new reply can move the current day.
 */
const today = (): DailySignItemData | undefined => DailySignModule.Instance.Data.getCurrentShowSignItemData();

/** The welfare centre's page for the daily sign-in. */
export class DailySignMainView extends BaseComponent {
  scrollRect!: Part<ScrollView>;
  content!: Part<Node>;
  signBtn!: Part<BaseButton>;
  signBtnText!: Part<Label>;
  signBtnEffect!: Part<Node>;
  private days: ReusedRows<DailySignItemView> | undefined;
  /**
   * A single wrapped handler goes to the button and to each row, so both ways of claiming pass
   * through the same `onePress` wrapper.
   */
  private readonly sign = onePress(() => this.onSignClick());

  override onLoad(): void {
    this.signBtn.addClick(this.sign);
    this.addEvent(EventEnum.DAILY_SIGN_REFRESH_REWARD, this.redraw);
    this.addEvent(EventEnum.DELIVERY_COMPLETE, this.onDelivery);
  }
  async show(): Promise<void> {
    EventManager.Instance.emit(EventEnum.DAILY_SIGN_ENTER_VIEW);
    await this.ask();
    // The view may have been destroyed during the wait, hence the check before its rows are
    // touched. Without a current day the index is -1 and there is no target, so the list isn't
    // scrolled.
    const target = this.isValid && this.days?.shown[DailySignModule.Instance.Data.getCurrentJumpIndex()];
    // `scrollTo` reads the row's position and the height of the content, so it is scheduled for
    // later instead of running right after the rows were filled.
    if (target) this.scheduleOnce(() => this.scrollTo(target.node));
  }
  override async ask(): Promise<void> {
    await DailySignModule.Instance.getActivityDetail();
    const { Data } = DailySignModule.Instance;
    // An empty list leaves the page as it is and saves loading the prefab.
    if (!this.isValid || !Data.getItemDatas().length) return;
    const prefab = await this.loadAssetByPath<Prefab>(DAILY_SIGN_ITEM_PATH);
    // Loading the prefab is a second wait, so the view has to be checked again before rows are
    // added to it.
    if (!this.isValid) return;
    // The row pool is created once. Later calls refill it, and each row receives its day and the
    // shared handler through `init`.
    this.days ??= new ReusedRows(this.content, prefab, DailySignItemView);
    this.days.fill(Data.getItemDatas(), (view, item) => view.init(item, this.sign));
    this.redraw();
  }
  private scrollTo({ position }: Node): void {
    const { content } = this;
    AutoCropComp.attachScrollView(this.scrollRect.node, content.children);
    // Bottom plus height is the upper edge of the content, and subtracting the row's position
    // gives the row's distance below that edge. With bottom -1000, height 1000 and a row at -400,
    // the distance is 400 and the offset is 400 - 90 = 310, which puts the row's middle 90 pixels
    // below the top of the list.
    this.scrollRect.scrollToOffset(0, content.bottom + content.height - position.y - headroom);
  }
  private redraw(): void {
    const day = today();
    if (!day) return;
    // Only the current row is redrawn. The other rows get their state when `ask` fills the list.
    this.days?.shown[DailySignModule.Instance.Data.getCurrentJumpIndex()]?.showState();
    // An unsigned day shows the sign text. A signed day shows the text for one more claim until
    // the second reward is claimed too, and then the one for tomorrow.
    const again = day.isDone ? languages.daily_sign_tomorrow : languages.daily_sign_onemoretime;
    this.signBtnText.string = day.isSigned ? again : languages.daily_sign_sign;
    setNodeGray(this.signBtn.node, day.isDone);
    // The effect is off in two cases: when both rewards are claimed, and when the second one still
    // waits for a purchase.
    this.signBtnEffect.active = !day.isSigned || day.getIsRewardAble();
  }

  private async onSignClick(): Promise<void> {
    EventManager.Instance.emit(EventEnum.DAILY_SIGN_CLICK_SIGN);
    const day = today();
    if (!day) return;
    // The two tests exclude each other, since the second state is COMPLETE in one and UNABLE in
    // the other. What remains is a day to claim: `isSigned` is false for the free reward and true
    // for the second, which is just what the request needs as its flag.
    if (day.isDone) tell(languages.common_day_not_claim);
    else if (day.awaitsPurchase) offerShop();
    else await DailySignModule.Instance.getClaimReward(day.isSigned);
  }
  private onDelivery({ ContentTypes }: Delivery): void {
    const day = today();
    // A purchase unlocks the second claim. Further purchases on the same day have no effect.
    if (!day || day.isDone || !ContentTypes.includes(pb.PURCHASE_CONTENT_TYPE.PURCHASE_CONTENT_TYPE_DAILY_SIGN)) return;
    // The second claim is opened locally, without a new request. A day at COMPLETE and UNABLE
    // becomes COMPLETE and ABLE, so the next press claims instead of offering the shop. The first
    // state is passed on unchanged, because the purchase may come before the free claim.
    day.updateState(day.firstRewardAvailableType, AVAILABLE_TYPE_ABLE);
    this.redraw();
  }
}

function offerShop(): void {
  void GameViewCtrl.Instance.showConfirmPopup({
    title: languages.common_tip,
    content: languages.daily_sign_again_content,
    okTxt: languages.common_confirm,
    cancelTxt: languages.common_cancel,
    isMask: true,
    // Runs from the popup and opens the daily section of the shop, unless `isJumpPayClose` reports
    // true.
    callback() {
      if (!PlayerUtils.isJumpPayClose())
        void GameViewCtrl.Instance.showShopView(pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_DAILY, ViewLayer.Popup, 'Shop');
    },
  });
}

export class DailySignItemView extends BaseComponent {
  dayText!: Part<Label>;
  propItemView!: Part<PropItemView>;
  clickBtn!: Part<BaseButton>;
  blackMaskObj!: Part<Node>;
  greenLightObj!: Part<Node>;
  /** A note that a second claim can be bought. */
  oneMoreObj!: Part<Node>;
  canClaimObj!: Part<Node>;
  private item!: DailySignItemData;
  private sign!: () => unknown;

  override onLoad(): void {
    this.clickBtn.addClick(this.press, this);
    // A tap on the reward icon goes through `press` as well, so icon and row react alike.
    this.propItemView.setClickCallBack(() => this.press(), true);
  }
  /**
   * Can run again on the same row when the list is refilled, so it replaces the day and the
   * handler and redraws all that depends on them.
   */
  init(item: DailySignItemData, sign: () => unknown): void {
    this.item = item;
    this.sign = sign;
    this.dayText.string = Formatter.formatText(languages.common_day, item.day);
    this.propItemView.show(item.propData);
    this.showState();
  }
  showState(): void {
    const { item } = this;
    // The mask covers a signed day with nothing left to claim right now, which includes one that
    // waits for a purchase. It lifts again when the second reward becomes claimable.
    this.blackMaskObj.active = item.isSigned && !item.getIsRewardAble();
    this.greenLightObj.active = item.isDone;
    this.oneMoreObj.active = item.awaitsPurchase;
    this.canClaimObj.active = item.getIsRewardAble();
  }
  /**
   * Claims if the row's day has a reward ready, and otherwise shows the details of the item.
   */
  private press(): void {
    if (this.item.getIsRewardAble()) this.sign();
    else this.propItemView.showDetailPanel();
  }
}
