/*
 * The screen of a lottery in which the player opens boxes on a board to find the key to the next
 * floor. Clicks only send requests through the module; its events then start the drawing, with a
 * handler each for loaded data, an opened box, a new floor and a claimed floor reward. The entry
 * and the opening of a box put a mask over the screen while they play. Whether the player goes on
 * to the next floor is settled after each opening or by a click on the key.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { PropPathManager } from '#items/props/PropPathManager';
import { showPicture } from '#items/widget/showPicture';
import { PlayerUtils } from '#player/PlayerUtils';
import type { pb } from '#protocol/pb';
import { pause, untilEvent } from '#ui/helpers/animationWaits';
import { askPlayer } from '#ui/helpers/askPlayer';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { Finish } from '../common/BaseLotteryModule';
import { BaseLotteryView } from '../common/BaseLotteryView';
import type { DragonBoatFestivalLotteryGridViewCell } from './DragonBoatFestivalLotteryGridViewCell';
import { DragonBoatFestivalLotteryModule } from './DragonBoatFestivalLotteryModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DragonBoatFestivalLotteryView: DragonBoatFestivalLotteryView;
  }
}

/** Seconds for which the screen stays covered while the floor changes. */
const COVER_SECONDS = 1;

export class DragonBoatFestivalLotteryView extends BaseLotteryView {
  titleLabel!: Part<Label>;
  /** All board positions, row by row. */
  cells!: Part<readonly DragonBoatFestivalLotteryGridViewCell[]>;
  /** The board's rows, which the entry animation fades in. */
  rowsAnimationList!: Part<readonly Node[]>;
  enterAnimation!: Part<ClipAnimation>;
  itemCountLabel!: Part<Label>;
  costSp!: Part<Sprite>;
  phaseBoxNode!: Part<Node>;
  bestRewardNode!: Part<Node>;
  bestRewardHasClaimNode!: Part<Node>;
  bestRewardAnimation!: Part<ClipAnimation>;
  bestRewardTitleLabel!: Part<Label>;
  /** Opens the festival's packs, tasks and fund. */
  rankNode!: Part<Node>;
  packageRedDotItemView!: Part<RedDotItemView>;

  protected readonly module = DragonBoatFestivalLotteryModule.Instance;
  /**
   * Tells the first data after onShow, which plays the entry, from later data, which just redraws
   * the board.
   */
  private isShown = false;

  override onLoad(): void {
    this.setUp(this.module.pending, { currency: 'DragonBoatEntrance' });
    this.rankNode.active = !PlayerUtils.isJumpPayClose();
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_DRAGON_BOAT_BUSSINESS, this.packageRedDotItemView);
    this.addButtonEvent(this.rankNode, () => GameViewCtrl.Instance.showActivityDragonBoatBussinessMainView());
    this.addButtonEvent(this.bestRewardNode, this.onBestReward);
    this.addButtonEvent(this.costSp.node, this.showCostTip);
    // The place in `cells` is also the index sent to the server, so the order of the cells must
    // match the board positions.
    for (const [index, cell] of this.cells.entries()) cell.btn.addClick(() => this.onBox(index));
  }
  override onShow(): void {
    this.isShown = false;
    // The rows stay transparent until data arrive, so that the board of an earlier showing can't
    // be seen.
    this.hideRows();
    this.phaseBoxNode.active = false;
    // Registered at each showing because onClose removes the listeners again. The button handlers
    // above are added once, in onLoad.
    this.addEvent(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_DATA_FRESH, this.display);
    this.addEvent(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_CLAIM_ITEM, this.openBox);
    this.addEvent(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_NEXT_FLOOR_DATA_FRESH, this.changeFloor);
    this.addEvent(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_CLAIM_FLOOR, this.displayBestReward);
    // Before a price is loaded the right side is undefined, so no change of an item's count
    // matches it.
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, prop => prop.getPropID() === this.module.Data.costItem?.getPropID() && this.displayCost());
    this.addEvent(EventEnum.ACTIVITY_OFFLINE, (type: pb.ACTIVITY_TYPE) => type === this.module.Data.activityType && this.close());
  }
  override onClose(): void {
    this.offEvent();
    this.timerView.stopTime(true);
    // The preview is a separate view and wouldn't close along with this one.
    void GameUIManager.Instance.closeView(ViewForms.DragonBoatFloorRewardPreviewView);
  }

  // --- floor

  private display(): void {
    const isEntering = !this.isShown;
    this.isShown = true;
    this.displayFloor(isEntering);
    this.timerView.init(this.module.Data.endTime, TimeFormatType.AUTO_THIRD, '{0}');
    if (isEntering) void this.playEnter();
  }
  private displayFloor(isEntering = true): void {
    const { curRound, curLevel } = this.module.Data;
    const title = curRound > 1 ? languages.dragon_boat_lottery_level_title : languages.dragon_boat_lottery_first_round_title;
    // Only the entry animation makes the rows visible again, so they may be hidden only if it
    // follows. On a plain refresh this would leave an empty board.
    if (isEntering) this.hideRows();
    this.titleLabel.string = Formatter.formatText(title, curLevel, curRound);
    // In the first round the box stays even when everything is claimed; from the second round on
    // it shows only while a reward is left. Checking curBestReward covers an empty list, for which
    // isAllClaimed is true.
    this.phaseBoxNode.active = !!this.module.curBestReward && (curRound === 1 || !this.module.isAllClaimed);
    for (const [index, cell] of this.cells.entries()) cell.bind(index);
    this.displayCost();
    this.displayBestReward();
  }
  private hideRows(): void {
    for (const row of this.rowsAnimationList) row.opacity = 0;
  }
  private async playEnter(): Promise<void> {
    this.openMask();
    this.enterAnimation.play();
    await untilEvent(this.enterAnimation);
    this.closeMask();
  }
  /**
   * Changes the floor behind a transition view. That view isn't part of this one, so it must be hidden even if this view was closed
   * meanwhile.
   */
  private async changeFloor(): Promise<void> {
    this.openMask();
    // If no transition view comes back, the steps that need it drop out and the floor changes
    // without a cover.
    const cover = await GameViewCtrl.Instance.showMapTransitionView();
    await cover?.onShowTransitionAnimation();
    // Waits on the cover and not on this view, which may be closed before the time is up.
    if (cover) await pause(cover, COVER_SECONDS);
    // Checked again after the next wait, too, as the view can be closed during either. The floor
    // is drawn while the cover still hides the change.
    if (this.isRunning) this.displayFloor();
    // Turns the callback into a promise, so that the entry starts only when the cover is gone.
    // Without a cover it resolves at once.
    await new Promise<void>(uncovered => (cover ? cover.onHideTransitionAnimation(uncovered) : uncovered()));
    if (this.isRunning) await this.playEnter();
  }

  private displayCost(): void {
    const cost = this.module.Data.costItem;
    if (!cost) return;
    // The owned count comes first, then the price: 12/1 means twelve items at a price of one.
    this.itemCountLabel.string = `${PropModule.Instance.getConsumePropCount(cost.getPropID())}/${cost.getPropCount()}`;
    void showPicture(this, this.costSp, PropPathManager.Instance.getPropPathById(cost.getPropID()));
  }
  private showCostTip(): void {
    const propId = this.module.Data.costItem?.getPropID();
    if (propId) void GameViewCtrl.Instance.showPropNormalTipView({ propId, propNode: this.costSp.node });
  }

  private displayBestReward(): void {
    const { curBestReward: best, canClaimBestReward } = this.module;
    if (!best) return;
    this.bestRewardTitleLabel.string = Formatter.formatText(languages.dragon_boat_lottery_best_reward_title, best.Floor);
    this.bestRewardHasClaimNode.active = best.IsRewarded;
    // 'Normal' plays both for a reward that isn't reached yet and for a claimed one; the node set
    // above tells the two apart.
    this.bestRewardAnimation.play(`An_DragonBoatFestivalLotteryView_Box_${canClaimBestReward ? 'Receive' : 'Normal'}`);
  }
  /**
   * A claimed reward ignores the click. One that can be claimed is requested, and one that is
   * still out of reach shows its contents instead.
   */
  private onBestReward(): void {
    const best = this.module.curBestReward;
    if (!best || best.IsRewarded) return;
    if (this.module.canClaimBestReward) void this.module.requestClaimFloorReward();
    else void GameViewCtrl.Instance.showPropShowTipView(best.Rewards, this.bestRewardNode);
  }

  // --- boxes

  private onBox(index: number): void {
    const { hasOpenDic, costItem: cost } = this.module.Data;
    if (this.module.hasSendMessage) return;
    // Tested before the open boxes, because the key's box is open, too. A click on it asks the
    // question again, which is the way on for a player who chose to stay. Other open boxes, a
    // missing price or too few items make the click do nothing.
    if (this.module.isKey(index)) void this.offerNextFloor(true);
    else if (!hasOpenDic.has(index) && cost && PropModule.Instance.isEnough(cost.getPropID(), cost.getPropCount()))
      void this.module.requestClaimItem(index);
  }
  private async openBox({ IsFloorKey }: pb.DragonBoatLotteryPlayRsp, index: number, finish: Finish): Promise<void> {
    const cell = this.cells[index];
    this.openMask();
    await cell.playOpening(IsFloorKey);
    // The rewards are revealed while the opening animation is still visible. endOpening hides it,
    // so it has to wait until the reveal is over.
    await this.reveal(finish);
    this.closeMask();
    cell.endOpening();
    const { hasClaimFinish } = this.module;
    // With the key just found, the player may stay only while closed boxes are left: found in the
    // last of 16 boxes, the question has no cancel button. If the last box holds no key, the key
    // was found earlier and the player stayed, so the next floor is requested without a question.
    if (IsFloorKey) await this.offerNextFloor(!hasClaimFinish);
    else if (hasClaimFinish) await this.module.requestNext();
  }
  private async offerNextFloor(mayStay: boolean): Promise<void> {
    // The last floor changes only the wording; the request is the same on each floor.
    const question = this.module.isLastLevel
      ? { richContent: languages.dragon_boat_lottery_next_round, okTxt: languages.dragon_boat_lottery_next_round_button }
      : { richContent: languages.dragon_boat_lottery_find_key, okTxt: languages.dragon_boat_lottery_next_level };
    // Any answer other than 'ok' changes nothing, and the board stays open for more boxes.
    if ((await askPlayer({ ...question, fontSize: 28, hideCancel: !mayStay })) === 'ok') await this.module.requestNext();
  }
}
