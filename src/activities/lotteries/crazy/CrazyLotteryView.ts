/*
 * The screen of a tower lottery in which a draw moves the player up or down by some floors. A draw
 * first checks the round, the free play or the price, then sends the request while input is held,
 * runs the number row to the drawn move and scrolls the list to the player's floor. The view reads
 * the module's lottery info anew at each step and keeps no copy of its values. When a round is
 * over, the dialog for choosing rewards opens, and the event at the end of claiming redraws the
 * floors.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { pause } from '#ui/helpers/animationWaits';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { CostItem } from '#ui/widgets/props/CostItem';
import { BaseLotteryView } from '../common/BaseLotteryView';
import { flash, sound } from '../common/effects';
import { CrazyLotteryActivityModule } from './CrazyLotteryActivityModule';
import type { CrazyLotteryConfigData } from './CrazyLotteryConfigData';
import type { NumberRow } from './NumberRow';
import { CrazyLotteryLayerItemView, chooseRewards, type FloorRewards, ITEM_UPDATE } from './towerFloors';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CrazyLotteryView: CrazyLotteryView;
  }
}

export const CrazyLotteryTipItem = 'Activity/CrazyLottery/Prefabs/CrazyLotteryTipView';
/** The alignment for scrolling a floor to the middle of the list, so that its neighbours are visible, too. */
const MIDDLE = 0.5;
/** The alignment for scrolling a floor to the lower end of the list. */
const BOTTOM = 1;

const announce = (text: string): void => void GameViewCtrl.Instance.showToast(text, CrazyLotteryTipItem);

export class CrazyLotteryView extends BaseLotteryView {
  /** The button for a free draw. */
  freeBtn!: Part<Node>;
  /** Contains the free draw's button and its description. */
  freeNode!: Part<Node>;
  payBtn!: Part<Node>;
  payBtnText!: Part<Label>;
  cost!: Part<CostItem>;
  protectLabel!: Part<Label>;
  numberRow!: Part<NumberRow>;
  /** The list of all floors except the top one. */
  layerScroll!: Part<CommonListView<CrazyLotteryConfigData>>;
  maxLayerLabel!: Part<Label>;
  maxLayerRewards!: Part<FloorRewards>;
  maxLayerSpine!: Part<SkeletonPlayer>;
  refreshSkeleton!: Part<SkeletonPlayer>;
  fullScreenMask!: Part<Node>;
  skipToggle!: Part<Toggle>;

  protected readonly module = CrazyLotteryActivityModule.Instance;
  /**
   * Fetched once per view, so later changes show up here only if the module updates this same
   * object and doesn't replace it.
   */
  private readonly info = this.module.Data.CrazyLotteryInfo;

  override onLoad(): void {
    // Both buttons go through the same wrapper, so a free and a paid draw count as the same press.
    const play = onePress((isFree: boolean) => this.onStartLottery(isFree));
    this.setUp(this.module.pending, { currency: 'CrazyLottery', keepButtons: true });
    this.addButtonEvent(this.freeBtn, () => play(true));
    this.addButtonEvent(this.payBtn, () => play(false));
    // Kept in the module's data, from where onShow sets the toggle again and play decides whether
    // the light runs.
    this.skipToggle.node.on(ToggleEvent, () => (this.module.Data.IsSkipAnim = this.skipToggle.isOn));
    this.addEvent(EventEnum.CRAZY_LOTTERY_GET_REWARD_END, this.onGetRewardEnd);
  }
  override onShow(): void {
    this.timerView.init(this.module.Data.endTime, TimeFormatType.AUTO_THIRD);
    this.skipToggle.isOn = this.module.Data.IsSkipAnim;
    this.showFloor();
  }

  /**
   * Whether floors were known has to be noted before the reply can fill them. The first reply
   * scrolls to the player's floor, because onShow had no rows to scroll to. Later replies redraw
   * without asking for a position. The view may have stopped running during the wait, hence the
   * check before drawing.
   */
  override async ask(): Promise<void> {
    const wasKnown = this.info.layers.length > 0;
    await super.ask();
    if (this.isRunning) wasKnown ? this.onRefresh() : this.showFloor();
  }

  private showFloor(): void {
    this.layerScroll.setDataSourceAt(this.info.layers, this.info.getLayerSelectIndex(), BOTTOM);
    this.showAroundFloors();
  }

  /**
   * Gives the list no position, so callers that want to move it scroll after this call, as
   * goToFloor and onUpdateRound do.
   */
  private onRefresh(): void {
    this.layerScroll.setDataSource(this.info.layers);
    this.showAroundFloors();
  }
  private showAroundFloors(): void {
    const { info } = this;
    // On the top floor no price is asked for. Both this case and a missing price hide the cost and
    // skip its drawing.
    const cost = info.IsMaxLayer ? null : info.getPropCost();
    this.maxLayerLabel.string = String(info.getMaxLayer());
    this.maxLayerRewards.show(info.getMaxLayerRewardList());
    this.cost.node.active = !!cost;
    if (cost) this.cost.display(cost);
    this.freeNode.active = info.CanFreePlay;
    this.payBtnText.string = info.getPayBtnText();
    this.protectLabel.string = info.getGuranteeTimesText();
  }

  /**
   * The order of the checks matters: a finished round rules out both kinds of draw before free
   * plays or the price count. A free draw then needs CanFreePlay and a paid one Enough. The draw
   * itself is awaited, so the promise handed to onePress stays pending as long as the held input
   * does.
   */
  private async onStartLottery(isFree: boolean): Promise<void> {
    const { info } = this;
    if (info.IsRoundEnd) announce(languages.crazy_lottery_round_end_tip_2);
    else if (isFree && !info.CanFreePlay) this.logger.error('no free play on floor', info.CurFloor);
    else if (!isFree && !info.Enough) this.showWayToCost();
    else await holdingInput(this, () => this.play(isFree), this.fullScreenMask);
  }
  /**
   * The hint appears in each case. After it, a price in diamonds leads to the gem shop unless
   * isJumpPayClose returns true, and any other item leads to the view of ways to get it.
   */
  private showWayToCost(): void {
    const cost = this.info.getPropCost();
    tell(languages.common_tip_not_enough);
    if (!cost) return;
    if (!cost.isDiamond()) CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, cost.getPropID());
    else if (!PlayerUtils.isJumpPayClose())
      void GameViewCtrl.Instance.showShopView(pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM, ViewLayer.Popup);
  }

  private async play(isFree: boolean): Promise<void> {
    const { info } = this;
    // Read before the request, so that switching the toggle during the wait doesn't change the
    // draw that is already under way.
    const { IsSkipAnim } = this.module.Data;
    const move = await this.module.onCrazyLotteryPlayReq(info.ActivityID, isFree);
    if (!this.isRunning) return;
    // The request may have moved the player even if its reply was lost.
    if (!move) return this.showFloor();
    // Awaited so that the list doesn't reveal the new floor before the light has stopped on the
    // number.
    await this.numberRow.play(move, IsSkipAnim);
    if (move < 0) sound('LOTTERY_DRAW_UNLUCKY');
    else sound(info.IsMaxLayer ? 'CHAMBER_HERO_SELECTED' : 'COMMON_REWARD_SHOW');

    // A downward move on a paid draw leaves the player in place and changes only the guarantee
    // text. So -2 on a paid draw doesn't scroll, -2 on a free draw calls goToFloor(false), and 3
    // calls goToFloor(true) either way.
    const isProtected = move < 0 && !isFree;
    if (isProtected) this.protectLabel.string = info.getGuranteeTimesText();
    else this.goToFloor(move > 0);
    // The end of the round takes precedence over the message about protection, so a single toast
    // appears. The pause leaves it time to be read before the dialog opens.
    if (info.IsRoundEnd) {
      announce(info.IsMaxLayer ? languages.crazy_lottery_round_end_tip_3 : languages.crazy_lottery_round_end_tip);
      await pause(this, 1.5);
      chooseRewards();
    } else if (isProtected) announce(languages.crazy_lottery_protected_succ);
  }
  private goToFloor(isRising: boolean): void {
    const { layerScroll: list } = this;
    const position = this.info.getLayerSelectIndex();
    // A listener from an earlier move may still be waiting if its floor's row was never bound.
    // Removing it first keeps the animation from running twice, or from running for a list row
    // when the player is on the top floor. The same function and target must be passed as at
    // registration, or nothing is removed.
    list.notifier.off(ITEM_UPDATE, this.onPlayLayerItemAnim, this);
    // The top floor isn't in the list, so no row would ever announce it; its own skeleton plays
    // instead. For other floors the listener must be in place before onRefresh, which can already
    // bind the row and emit the event.
    if (this.info.IsMaxLayer) flash(this.maxLayerSpine, '6');
    else list.notifier.once(ITEM_UPDATE, this.onPlayLayerItemAnim, this);
    this.onRefresh();
    list.scrollTo(position, 0.8, isRising ? MIDDLE : BOTTOM);
  }
  private onPlayLayerItemAnim(_position: number, row: CrazyLotteryLayerItemView): void {
    row.playReachLayer();
  }

  /**
   * The redraw happens in both cases, so that claimed rewards get their ticks. The animation for a
   * new round follows only if the info no longer reports the round as ended.
   */
  private onGetRewardEnd(): void {
    this.onRefresh();
    if (!this.info.IsRoundEnd) this.onUpdateRound();
  }
  private onUpdateRound(): void {
    flash(this.refreshSkeleton, 'appear');
    sound('HERO_LEVEL_UP');
    // Has to come before the loop, which animates the rows in view and should find those around
    // the player's floor.
    this.layerScroll.scrollTo(this.info.getLayerSelectIndex(), 0, BOTTOM);
    for (const row of this.layerScroll.shownItems) if (row instanceof CrazyLotteryLayerItemView) row.rewards.playItemAppear(0.2);
    this.maxLayerRewards.playItemAppear(0);
  }
}
