/*
 * Draws a board's price and buttons, sends the player's recruits and refusals through `PubModule`,
 * and hands the outcome to the page, which animates it. `initWithParams` supplies the page and the
 * board, and until then the handlers have nothing to act on. Recruiting and giving up share one
 * press guard. Both check after the server's answer whether the page is still there, because the
 * player may have left in the meantime.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { whileShown } from '#framework/base/whileShown';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GameSetting } from '#framework/util/GameSetting';
import { playRollNumAnimation } from '#framework/util/looks';
import { Utils } from '#framework/util/Utils';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import { untilQuietFor } from '#items/rewards/quietMoment';
import { RewardManager } from '#items/rewards/RewardManager';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { APP_ENV } from '#settings/APP_ENV';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { HeroPubInfoData } from '../model/HeroPubInfoData';
import { PubModule, type RecruitResult } from '../PubModule';
import type { BetPicker } from './BetPicker';
import type { PubRecruitBaseView } from './PubRecruitBaseView';

const { PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE, PRIVILEGE_TYPE_PUB_AUTO_RECRUIT } = pb.PRIVILEGE_TYPE;
const emit = (event: EventEnum): void => EventManager.Instance.emit(event);

function skipsAnimation(): boolean {
  const env = GameSetting.Instance.getEnv();
  const isDeveloping = env === APP_ENV.DEVELOP || env === APP_ENV.TEST;
  // The module's own flag counts only in the develop and test environments; elsewhere the player's
  // setting alone decides.
  return services.SettingPanelModule.Data.IsSkipPubAnimOn || (isDeveloping && PubModule.Instance.isJumpAnimation);
}

/** Shows the result of a recruit if the player left the page before it was shown there. */
export async function showAfterLeaving({ unitID, isNew, rewards }: RecruitResult): Promise<void> {
  if (!isNew) return void RewardManager.Instance.onProcessRewards(rewards, { banUpdatePropModule: true });
  await untilQuietFor(rewards);
  await GameViewCtrl.Instance.showPubNewHeroView([unitID]);
}

/** The controls below a board: the bet, the price, and the buttons to recruit, to give up and to recruit automatically. */
export class PubRecruitButtonView extends BaseComponent {
  betNode!: Part<BetPicker>;
  propIcon!: Part<Sprite>;
  /** The price after the discount. */
  propNum!: Part<Label>;
  /** The price before the discount. */
  propNumOrigin!: Part<Label>;
  discountNode!: Part<Node>;
  discountLabel!: Part<Label>;
  recruitBtn!: Part<Button>;
  giveUpBtn!: Part<Button>;
  tipsTxt!: Part<Label>;
  recruitSettingBtn!: Part<Button>;
  private page!: PubRecruitBaseView;
  private board: HeroPubInfoData | undefined;
  /**
   * The bet for which the price was last drawn. `onBetChange` compares it with the board's bet.
   */
  private shownBet = 1;
  private readonly requests = new PressGuard();

  override onLoad(): void {
    this.addButtonEvent(this.recruitBtn.node, () => this.onClickRecruit());
    this.addButtonEvent(this.giveUpBtn.node, this.onGiveUpTip);
    this.addButtonEvent(this.recruitSettingBtn.node, this.onRecruitSetting);
    this.addEvent(EventEnum.PUB_BET_CHANGE, this.onBetChange);
    this.addEvent(EventEnum.PRIVILEGE_CHANGE, types => types.includes(PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE) && this.onRefresh());
    // Only gains redraw the price here. The loss caused by a recruit is ignored, and `finish`
    // redraws the controls later.
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, (prop, change) => {
      if (change > 0 && prop.getPropID() === this.board?.getConsumeData().getPropID()) this.onRefresh();
    });
  }
  initWithParams(page: PubRecruitBaseView, board: HeroPubInfoData): void {
    this.page = page;
    this.board = board;
    this.onRefresh();
  }
  /**
   * Also called by the page when its disappear clip ends. Events may call it before there is a
   * board, hence the early return.
   */
  onRefresh(): void {
    const { board } = this;
    if (!board) return;
    const price = board.getConsumeData();
    this.shownBet = board.BetNum;
    this.betNode.show(board);
    this.giveUpBtn.node.active = board.isShowGiveUp();
    this.tipsTxt.node.active = !board.isShowGiveUp();
    this.recruitSettingBtn.node.active = board.getIsShowAutoRecruit();
    void this.setSpriteFrame(this.propIcon, price.getCurrencyIcon());
    this.propNum.string = String(price.getConusmeCount());
    this.propNum.colour = price.getCostLabelColor();
    this.discountNode.active = this.propNumOrigin.node.active = price.getIsDiscount();
    this.discountLabel.string = price.getDiscountLabel();
    this.propNumOrigin.string = String(price.getPropCount());
  }
  /**
   * Called at the end of the page's appear clip, and after a recruit, whose press has disabled the
   * button.
   */
  onStateMachineAppearComplete(): void {
    this.recruitBtn.interactable = !!this.board?.isRecruitAble();
  }
  /** Updates the price when the bet has changed. The event doesn't name the pool, so the bet is compared. */
  private onBetChange(): void {
    if (!this.board || this.board.BetNum === this.shownBet) return;
    // Has to be read before `onRefresh` overwrites the label. If the label says 100 and the new
    // price is 200, the number rolls from 100 to 200.
    const former = Number(this.propNum.string);
    this.onRefresh();
    playRollNumAnimation(this.propNum, '{0}', former, this.board.getConsumeData().getConusmeCount(), 0.3, true);
    // The cards' clips and points are multiplied by the bet: 20 clips at a bet of 1 become 60 at a
    // bet of 3.
    this.page.onChangeBet();
  }

  // --- recruiting

  /** Recruits a hero. In the tutorial, it resolves when everything has been shown. */
  readonly onClickRecruit = onePress(async (inTutorial: boolean = false) => {
    const { board, page } = this;
    if (!board || page.IsAniming) return;
    // The cards still show an older board, so this press only brings in the present one. Otherwise
    // the player would pay for cards they haven't seen.
    if (!page.isUpToDate) return page.onRefreshSucc();
    if (!board.getConsumeData().enough) return this.offerCurrency(board);
    this.recruitBtn.interactable = false;
    const result = await holdingInput(this, () => PubModule.Instance.startRecruitHero(board.scheduleID));
    // The recruit has already taken place, so its result is shown even if the page is gone.
    if (result) return this.isRunning ? this.show(result, inTutorial) : showAfterLeaving(result);
    // Without a result, the board counts as outdated and automatic recruiting stops. Both happen
    // before the check below, so they also apply if the page has been closed.
    board.ChangeTime = 0;
    board.setAutoRecruitTag(false);
    if (!this.isValid || !this.node.activeInHierarchy) return;
    // `finish` doesn't run on this path, so the button has to be enabled here.
    this.onStateMachineAppearComplete();
    await page.initView();
  }, this.requests);
  private async show(result: RecruitResult, inTutorial: boolean): Promise<void> {
    const { page } = this;
    const finish = (): void => {
      this.onRefresh();
      this.onStateMachineAppearComplete();
      emit(EventEnum.PUB_RECRUIT_FINISH);
    };
    page.onRecruitAfter();
    // This path doesn't wait for the end, not even in the tutorial. The page calls `finish`
    // itself, for a new hero even before the hero is presented.
    if (skipsAnimation()) return void page.onSkipAnimationHandle(result, finish);
    let end = (): void => {};
    // The promise runs its function at once, so `end` already resolves `isOver` when it is passed
    // to the page.
    const isOver = new Promise<void>(over => (end = whileShown(page, over)));
    // Resolves once the shuffle has started. Outside the tutorial, `finish` therefore runs during
    // the animation, and `IsAniming` keeps the enabled button from starting another recruit.
    await page.playRecruitHeroEntry(result, end);
    if (inTutorial) {
      emit(EventEnum.NEW_HERO_APPEAR_FINISH);
      await isOver;
    }
    if (this.isValid) finish();
  }
  private async offerCurrency(board: HeroPubInfoData): Promise<void> {
    const currency = board.getConsumeData().getPropID();
    tell(languages.common_tip_not_enough);
    board.setAutoRecruitTag(false);
    // For gems the shop opens, unless jumps to payment are closed. For other currencies the player
    // sees the ways to get them, and the shortage may trigger a package activity.
    if (currency !== pb.PROP_ID.PROP_ID_GEM) {
      CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, currency);
      const shortage = pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_RECRUITMENT_HEARO_RESOURCE_NOT_ENOUGH;
      await services.ActivityModule.triggerActivity(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE, shortage);
    } else if (!PlayerUtils.isJumpPayClose())
      await GameViewCtrl.Instance.showShopView(pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM, ViewLayer.Popup);
  }

  // --- giving up

  private onGiveUpTip(): void {
    if (!this.board || this.page.IsAniming) return;
    if (!this.board.getGiveUpTip() || !Utils.isTodayPassedByKey(StorageKey.PUB_HIGH_QUALITY_TIP)) return void this.onGiveUp();
    // The popup gets a key for staying silent today only from a certain team level on. If
    // `HighQualityHeroGiveUpLevel` is 10, a team at level 9 gets none and is asked each time,
    // while a team at level 10 gets one.
    void GameViewCtrl.Instance.showSystemConfirmPopup({
      title: languages.common_tip,
      content: languages.pub_give_up_high_quality,
      okTxt: languages.common_confirm,
      cancelTxt: languages.common_cancel,
      isMask: true,
      todayNotTipTimeKey: PubModule.Instance.Data.getHighQualityGiveUpTip() ? StorageKey.PUB_HIGH_QUALITY_TIP : undefined,
      callback: () => void this.onGiveUp(),
    });
  }
  /**
   * Gives the board up without asking. The page calls this directly after presenting a new hero
   * during automatic recruiting.
   */
  readonly onGiveUp = onePress(async () => {
    const { board, page } = this;
    if (!board) return;
    emit(EventEnum.PUB_CLICK_GIVE_UP);
    // A refused request ends automatic recruiting, but the page is redrawn all the same, which
    // also removes its mask.
    if (!(await PubModule.Instance.refreshPub(pb.HERO_PUB_REFRESH_TYPE.HERO_PUB_REFRESH_TYPE_QUIT, board.scheduleID)))
      board.setAutoRecruitTag(false);
    if (!this.isValid || !this.node.activeInHierarchy) return;
    page.onGiveUpAfter();
    page.onRefreshSucc();
  }, this.requests);

  private onRecruitSetting(): void {
    if (services.PrivilegeModule.tryActivePrivilege(PRIVILEGE_TYPE_PUB_AUTO_RECRUIT))
      void GameViewCtrl.Instance.showPubAutoRecruitSettingView();
    else tell(languages.pub_recruit_auto_no_has_tip);
  }
}
