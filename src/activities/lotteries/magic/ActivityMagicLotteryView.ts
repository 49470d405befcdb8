/*
 * Displays the capsule lottery and turns presses into calls to the module, whose results come back
 * as events. A loaded set is laid out at once, a replaced set is dealt with an animation, and a
 * draw is played before its rewards are released through `finish`. The mask that `renew` opens is
 * closed at the end of `deal` or by the error event. The current set and the draw mode are kept in
 * the module's data object, so every change there has to be followed by a new display of the
 * prices.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { Utils } from '#framework/util/Utils';
import { PropModule } from '#items/props/PropModule';
import type { AdDailyFreeController } from '#platform/ads/AdDailyFreeController';
import { pb } from '#protocol/pb';
import { pause } from '#ui/helpers/animationWaits';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { askPlayer } from '#ui/helpers/askPlayer';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import type { ConfirmOptions } from '#ui/popups/ConfirmPopupView';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonNoticeBar } from '#ui/views/CommonNoticeBar';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { CostItem } from '#ui/widgets/props/CostItem';
import type { Finish } from '../common/BaseLotteryModule';
import { BaseLotteryView } from '../common/BaseLotteryView';
import { sound } from '../common/effects';
import { ActivityMagicLotteryModule } from './ActivityMagicLotteryModule';
import { ActivityQuickBuyPack } from './ActivityQuickBuyPack';
import type { CapsuleMachine } from './CapsuleMachine';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityMagicLotteryView: ActivityMagicLotteryView;
  }
}

export class ActivityMagicLotteryView extends BaseLotteryView {
  machine!: Part<CapsuleMachine>;
  lotteryNode!: Part<BaseButton>;
  lotteryCost!: Part<CostItem>;
  /** The button for replacing the set. */
  randomNode!: Part<Node>;
  freshCost!: Part<CostItem>;
  freeRandomNode!: Part<Node>;
  freeAdController!: Part<AdDailyFreeController>;
  isAllDrawToggle!: Part<Toggle>;
  isSkipAnimationToggle!: Part<Toggle>;
  selfPreviewNode!: Part<BaseButton>;
  commonNoticeBar!: Part<CommonNoticeBar>;

  protected readonly module = ActivityMagicLotteryModule.Instance;
  private readonly data = this.module.Data;
  private readonly askAgain = askAtEnd(this, () => this.ask());

  override onLoad(): void {
    const { freeAdController: video, isSkipAnimationToggle: skip } = this;
    this.setUp(this.module.pending, { currency: 'MagicLottery' });
    this.commonNoticeBar.init(pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_MAGIC_CAPSULE);
    this.lotteryNode.addClick(onePress(() => this.startLottery()));
    this.addButtonEvent(
      this.randomNode,
      onePress(() => this.onRefreshPressed()),
    );
    this.selfPreviewNode.addClick(() =>
      GameUIManager.Instance.showView(ViewForms.ActivityMagicLotterySelfPreview, this.data.curCapusleInfoBonusDic),
    );
    this.isAllDrawToggle.node.on(ToggleEvent, this.onAllDrawToggle, this);
    skip.node
      .on(ToggleEvent, () => (this.data.isSkipAnimation = skip.isOn));
    // Runs the same warning as the paid button. With a red capsule left, a refusal makes the
    // result false.
    video.preCheck = async check => {
      check.result = await this.confirmLosingRare();
    };
    video.callback = async () => {
      const reply = await this.renew(true);
      // The button may have been destroyed while the reply was awaited.
      if (video.isValid) video.updateAdInfo(reply?.AdInfo);
    };
  }
  override onShow(): void {
    // The module outlives the view, so the callbacks are set each time the view is shown and
    // removed in `onClose`.
    this.module.closeCallBack = () => void this.onLastRedTaken();
    this.module.autoCloseCallBack = () => void this.deal();
    this.addEvent(EventEnum.MAGIC_LOTTERY_DATA_FRESH, this.display);
    this.addEvent(EventEnum.MAGIC_LOTTERY_RANDOM_FINISH, this.deal);
    this.addEvent(EventEnum.MAGIC_LOTTERY_LOTTERY_FINISH, this.playDraw);
    this.addEvent(EventEnum.MAGIC_LOTTERY_ERROR, this.closeMask);
    this.isAllDrawToggle.isOn = this.data.isAllDraw;
    this.isAllDrawToggle.node.active = this.module.vipFit;
  }
  override onClose(): void {
    // Both choices end with the view. The next time, the data starts with single draws and with
    // animations.
    this.data.isSkipAnimation = this.data.isAllDraw = false;
    this.module.closeCallBack = this.module.autoCloseCallBack = null;
  }

  private display(): void {
    this.displayPrices();
    this.machine.layOut(this.data.curCapsuleInfoList);
    this.displayCountdown();
  }
  /**
   * An empty set can be replaced for free whatever the server's flag says. The questions and the
   * price check in `onRefreshPressed` are then skipped too.
   */
  private get isRefreshFree(): boolean {
    return this.data.isFreeFresh || !this.data.curCapsuleInfoList.length;
  }
  /**
   * Must run after each change of the set or of the draw mode, since both affect the price. An
   * empty set grays out drawing and the preview and hides the draw price.
   */
  private displayPrices(): void {
    const { lotteryCost, settings } = this.module;
    const isEmpty = !this.data.curCapsuleInfoList.length;
    for (const button of [this.lotteryNode, this.selfPreviewNode]) setBtnNodeGray(button, isEmpty);
    this.lotteryCost.node.active = !isEmpty;
    this.freeRandomNode.active = this.isRefreshFree;
    this.freshCost.node.active = !this.isRefreshFree;
    if (lotteryCost) this.lotteryCost.display(lotteryCost);
    if (settings.cost) this.freshCost.display(settings.cost);
  }
  private displayCountdown(): void {
    const { nextFreshTime } = this.data;
    // Stops the old countdown first, so that it doesn't run on when the new set has no renewal
    // time, which is 0 or -1.
    this.timerView.stopTime();
    this.timerView.node.active = nextFreshTime > 0;
    if (nextFreshTime > 0)
      this.timerView.init(nextFreshTime, TimeFormatType.AUTO_THIRD, languages.shop_refresh_time_desc, undefined, this.askAgain);
  }

  /** Asks the player for consent. Resolves after the dialog has disappeared, so that it can be opened again. */
  private async agrees(richContent: string, options: ConfirmOptions = {}): Promise<boolean> {
    // Any answer other than 'ok' counts as a refusal. The options come last in the object and can
    // override the defaults.
    const answer = await askPlayer({ richContent, clickEmptyEnabled: true, ...options });
    await pause(this, 0.1);
    return answer === 'ok';
  }

  // --- replacing the set

  private async onRefreshPressed(): Promise<void> {
    // Copied before the questions, because replies that arrive in the meantime update the data
    // object in place.
    const { nextFreshTime } = this.data;
    if (!this.isRefreshFree) {
      const key = StorageKey.MAGIC_LOTTERY_SKIP_START_RANDOM_TIP;
      // The general question comes first and can be silenced for the day, which is why the dialog
      // gets the same key. The warning about red capsules after it can't be silenced.
      if (Utils.isTodayPassedByKey(key) && !(await this.agrees(languages.magic_lottery_start_random_tips, { todayNotTipTimeKey: key })))
        return;
      if (!(await this.confirmLosingRare())) return;
      const { cost } = this.module.settings;
      // Comes after the questions because `isEnough` does more than compare: if the player has too
      // little, it shows ways to get the item.
      if (cost && !PropModule.Instance.isEnough(cost.getPropID(), cost.getPropCount())) return;
    }
    // A new set came for free while the player was asked.
    if (this.data.nextFreshTime !== nextFreshTime) return tell(languages.shop_goods_changed);
    await this.renew();
  }
  private async confirmLosingRare(): Promise<boolean> {
    // Without a red capsule in the set, this resolves to true and no dialog appears.
    return !this.module.checkHasRareBonus() || this.agrees(languages.magic_lottery_start_random_best_quality_tips);
  }
  private async onLastRedTaken(): Promise<void> {
    const wantsNewSet = await this.agrees(languages.magic_lottery_last_egg);
    // If the server has already sent a new set, it is shown whatever the player answers.
    if (this.module.isFull) await this.deal();
    else if (wantsNewSet) await this.renew();
  }
  private renew(isByVideo = false): Promise<pb.RefreshMagicCapsuleInfoRsp | undefined> {
    this.openMask();
    return this.module.requestFresh(isByVideo);
  }
  private async deal(): Promise<void> {
    // Repeated here because the close callbacks can lead to this method without `renew`.
    this.openMask();
    this.displayCountdown();
    await this.machine.deal(this.data.curCapsuleInfoList);
    // The buttons and prices change only after the last capsule has landed, while the countdown
    // above already belongs to the new set.
    this.displayPrices();
    this.closeMask();
  }

  // --- drawing

  private async onAllDrawToggle(): Promise<void> {
    // Keeps the data, the toggle and the price in step. If the remaining prices are 4, 5 and 6, a
    // single draw shows 4 and drawing everything shows 15.
    const choose = (isOn: boolean): void => {
      this.data.isAllDraw = this.isAllDrawToggle.isOn = isOn;
      this.displayPrices();
    };
    // Applied before the question, so the player sees the total price while deciding. A refusal
    // switches it back.
    choose(this.isAllDrawToggle.isOn);
    if (!this.data.isAllDraw) return;
    // If the view was closed during the question, `onClose` has already reset the mode and the
    // toggle must not be touched.
    if ((await askPlayer({ richContent: languages.magic_lottery_all_claim_change_tips })) !== 'ok' && this.isRunning) choose(false);
  }
  private async startLottery(): Promise<void> {
    const { lotteryCost: costItem, settings } = this.module;
    // The length is checked as well, because `lotteryCost` gives the first price even for an empty
    // set.
    if (!costItem || !this.data.curCapsuleInfoList.length) return;
    if (this.module.checkLotteryItemIsEnough()) {
      sound('LOTTERY_DRAW_EGG');
      await this.module.requestLottery();
    } else await ActivityQuickBuyPack.quickBuy({ costItem, packIndex: settings.packIndex });
  }
  private async playDraw({ GetMagicCapsuleInfos: drawn }: pb.MagicCapsuleLotteryRsp, finish: Finish): Promise<void> {
    if (!this.data.isSkipAnimation) {
      this.openMask();
      await this.machine.playDraw(drawn);
    }
    // A new set isn't shown before the player has seen the rewards.
    if (this.module.isFull) this.machine.hide(drawn);
    else {
      this.displayPrices();
      // Fills the slots from the first again, so the drawn capsules leave no gaps. If the one in
      // the second slot was drawn, the third capsule moves there and the others follow.
      this.machine.layOut(this.data.curCapsuleInfoList);
      this.closeMask();
    }
    // Comes last, so that the rewards don't cover the animation. With a new full set, a mask
    // opened above stays until the player closes the rewards and a callback leads to `deal`.
    finish();
  }
}
