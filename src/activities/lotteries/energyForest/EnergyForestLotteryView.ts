/*
 * Shows the tree with its floors, the round progress with its chests and the prices, and plays the
 * draws. Buttons call the module, the module updates its data and emits events, and the handlers
 * added in onShow redraw the parts concerned. A finished draw goes through playDraw instead: by
 * then the data has already moved on, while the screen still shows the floors from before, and it
 * catches up step by step between the animations. The state is shared with the module, and
 * displayRound also writes to it.
 */
import { ActivityModule } from '#activities/live/ActivityModule';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { Handle } from '#framework/async/Handle';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { CommonTaskChestNode } from '#tasks/board/chestNodes';
import { pause } from '#ui/helpers/animationWaits';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { CommonNoticeBar } from '#ui/views/CommonNoticeBar';
import { enlarge } from '#ui/views/enlarge';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { fillByShares } from '#ui/widgets/props/ChestBar';
import type { CostItem } from '#ui/widgets/props/CostItem';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { BaseLotteryView, canPayOrOffer } from '../common/BaseLotteryView';
import { flash, sound } from '../common/effects';
import type { EnergyForestCustomRewardFloor } from './EnergyForestCustomRewardFloor';
import { isUsedUp } from './EnergyForestLotteryData';
import { EnergyForestLotteryModule, type ForestOutcome } from './EnergyForestLotteryModule';
import { EnergyForestLotteryFloorInfoGridViewCell } from './floorRows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EnergyForestLotteryView: EnergyForestLotteryView;
  }
}

const { ACTIVITY_TYPE: T } = pb;
const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

const REPORT_PAGE = 49;
/** What the tree has room for at full size. */
const ROOM = { floors: 3, prizes: 6 };
/**
 * One of these activities is enough for the pack button to appear.
 */
const hubActivities = [T.ACTIVITY_TYPE_FUND_ENERGY_FOREST, T.ACTIVITY_TYPE_ENERGY_FOREST_PACK, T.ACTIVITY_TYPE_ENERGY_FOREST_TASK];

export class EnergyForestLotteryView extends BaseLotteryView {
  /** Contains all floors below the one with the player's choice, from the lowest to the highest. */
  floorsNode!: Part<Node>;
  floorPb!: Part<RowTemplate>;
  customRewardFloor!: Part<EnergyForestCustomRewardFloor>;
  curRoundLabel!: Part<Label>;
  curProgressSp!: Part<ProgressBar>;
  /** Contains the chests along the progress bar. Must be as wide as the bar. */
  stagesNode!: Part<Node>;
  stagePb!: Part<RowTemplate>;
  singleDrawNode!: Part<Node>;
  tenDrawNode!: Part<Node>;
  singleCost!: Part<CostItem>;
  tenCost!: Part<CostItem>;
  freeNode!: Part<Node>;
  freeCDTimerView!: Part<CDTimerView>;
  packNode!: Part<Node>;
  packageRed!: Part<RedDotItemView>;
  skipAnimToggle!: Part<Toggle>;
  commonNoticeBar!: Part<CommonNoticeBar>;
  appearSp!: Part<SkeletonPlayer>;
  /** Tells the player to choose a grand reward first. */
  emptyTipsAnimation!: Part<ClipAnimation>;

  energyForestStage!: ReusedRows<CommonTaskChestNode>;
  protected readonly module = EnergyForestLotteryModule.Instance;
  private floorInfos!: ReusedRows<EnergyForestLotteryFloorInfoGridViewCell>;

  override onLoad(): void {
    this.setUp(this.module.pending, { currency: 'EnergyForestEntrance' });
    // The row sets are made once and refilled on each redraw, so whatever depends on an entry has
    // to be set again in the fill callbacks.
    this.floorInfos = new ReusedRows(this.floorsNode, this.floorPb, EnergyForestLotteryFloorInfoGridViewCell);
    this.energyForestStage = new ReusedRows(this.stagesNode, this.stagePb, CommonTaskChestNode);
    this.commonNoticeBar.init(pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_ENERGY_FOREST);
    this.packNode.active = hubActivities.some(type => ActivityModule.Instance.Data.getActivityInfoByActivityType(type));
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_ENERGY_FOREST_BUSSINESS, this.packageRed);
    this.addButtonEvent(this.packNode, () => GameViewCtrl.Instance.showActivityEnergyForestBussinessMainView());
    this.addButtonEvent(this.emptyTipsAnimation.node, this.hideChooseTip);
    this.addButtonEvent(this.singleDrawNode, () => this.startDraw(false));
    this.addButtonEvent(this.tenDrawNode, () => this.startDraw(true));
    // Kept in the module, so the setting outlasts this window; onShow copies it back to the
    // toggle.
    this.skipAnimToggle.node.on(ToggleEvent, () => (this.module.skipAnim = this.skipAnimToggle.isOn));
  }
  override onShow(): void {
    AnalyticsService.Instance.onUserBehaviorReport(
      0,
      REPORT_PAGE,
      USER_ACTION_TYPE.USER_ACTION_TYPE_5,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1,
    );
    // Fresh data redraws everything, while the other events touch only their own part. The top
    // floor isn't redrawn here after a choice, because it listens for that event itself.
    this.addEvent(EventEnum.ENERGY_FOREST_LOTTERY_DATA_FRESH, this.display);
    this.addEvent(EventEnum.ENERGY_FOREST_STAGE_CLAIM_FINISH, this.displayRound);
    this.addEvent(EventEnum.ENERGY_FOREST_LOTTERY_FREE_INFO_CHANGE, this.displayPrices);
    this.addEvent(EventEnum.ENERGY_FOREST_LOTTERY_CUSTOM_SELECT_FINISH, this.hideChooseTip);
    this.addEvent(EventEnum.ENERGY_FOREST_LOTTERY_FINISH, this.playDraw);
    this.hideChooseTip();
    // Hides both the free mark and the price until displayPrices knows which of them applies.
    this.freeNode.active = this.singleCost.node.active = false;
    this.skipAnimToggle.isOn = this.module.skipAnim;
    this.closeAt(this.module.Data.endTime);
  }
  /**
   * Stops the countdowns, or the one for the free draw could still send its request after the
   * window has closed.
   */
  override onClose(): void {
    this.timerView.stopTime(true);
    this.freeCDTimerView.stopTime(true);
  }

  private display(): void {
    this.displayFloors();
    this.displayRound();
    this.displayPrices();
  }
  private displayFloors(): void {
    // Leaves out the last and highest floor, which customRewardFloor shows.
    const floors = this.module.Data.levelInfos.slice(0, -1);
    const prizes = Math.max(...floors.map(({ RewardInfos }) => RewardInfos.length));
    // Shrinks the tree to fit but never enlarges it. Five floors with up to 8 prizes give min(1,
    // 3/5, 6/8) = 0.6; two floors with up to 4 prizes stay at 1.
    enlarge(this.floorsNode, Math.min(1, ROOM.floors / floors.length, ROOM.prizes / prizes));
    this.floorInfos.fill(floors, (row, floor, index) => row.onRefresh(floor, index));
    this.customRewardFloor.display();
  }
  private displayRound(): void {
    const { curRound, stageRewardInfos } = this.module.Data;
    this.curRoundLabel.string = Formatter.formatText(languages.energy_forest_lottery_round, curRound);
    // Draws don't return the state of the stages, so work out here which ones were reached.
    for (const stage of stageRewardInfos)
      if (stage.Status !== AVAILABLE_TYPE_COMPLETE && curRound >= stage.Round) stage.Status = AVAILABLE_TYPE_ABLE;
    this.energyForestStage.fill(stageRewardInfos, (chest, { StageID, Round, Status, Loot }, i) => {
      // Each redraw makes new handles, because the callback is tied to the StageID and a reused
      // chest may now stand for another stage.
      const claimHandle = new Handle();
      claimHandle.setCallBack(this, () => this.module.requestClaimStageReward(StageID));
      // Spaces the chests evenly, with the last at the right end: 4 stages on a width of 400 stand
      // at -100, 0, 100 and 200.
      chest.node.setPosition(((i + 1) / stageRewardInfos.length - 0.5) * this.stagesNode.width, 0);
      chest.setData({
        title: languages.energy_forest_lottery_progress_title,
        needProgress: Round,
        status: Status,
        rewards: Loot,
        claimHandle,
      });
    });
    const rounds = stageRewardInfos.map(stage => stage.Round);
    // The chests are evenly spaced even if their rounds are not, so a plain ratio wouldn't match
    // them. With stages at rounds 1, 2 and 10, round 2 is a fifth of the way by number, but its
    // chest stands at two thirds. The helper therefore gets all the rounds.
    this.curProgressSp.progress = fillByShares(rounds, curRound);
  }
  private displayPrices(): void {
    const { singleCost, tenCost, hasFreeTimes, nextFreeTime } = this.module.Data;
    // A price that is still null is skipped, which leaves the widget as it was.
    if (singleCost) this.singleCost.display(singleCost);
    if (tenCost) this.tenCost.display(tenCost);
    this.freeNode.active = hasFreeTimes;
    this.singleCost.node.active = !hasFreeTimes;
    const timer = this.freeCDTimerView;
    // This method runs again after each draw and each change of the free draw, so the former
    // countdown is ended before a new one may start.
    timer.stopTime(true);
    timer.node.active = false;
    // No countdown is needed while a free draw is ready, or when -1 says that none is to come.
    if (hasFreeTimes || nextFreeTime === -1) return;
    // When the time is up, the server is asked for the new state. Its reply emits the event that
    // leads back to this method, which then shows the free draw or starts the next countdown.
    timer.init(nextFreeTime, TimeFormatType.AUTO_THIRD, languages.energy_forest_free_left_time, undefined, () => {
      timer.stopTime(true);
      void this.module.requestFreeInfo();
    });
  }
  private hideChooseTip(): void {
    this.emptyTipsAnimation.node.active = false;
  }

  /**
   * Tests in order: the last round must not be over, a grand reward must be chosen, and the cost
   * must be covered. Only then is a request sent. If just the cost is missing, the player is led
   * to the offer; with no cost known yet, nothing happens.
   */
  private startDraw(isTen: boolean): void {
    const { isMaxRound, grandReward, activityID } = this.module.Data;
    const cost = this.module.getCost(isTen);
    if (isMaxRound) tell('最后一轮已抽完');
    else if (!grandReward) {
      // The tip stays until it is tapped, a choice arrives or the window is shown again.
      this.emptyTipsAnimation.node.active = true;
      this.emptyTipsAnimation.play();
    } else if (this.module.checkCostIsEnough(isTen)) void this.module.requestLottery(isTen);
    else if (cost) canPayOrOffer(cost, activityID);
  }
  /**
   * Plays the animation first, then reveals the loot, and only then changes the floors, since an
   * earlier redraw would give away the result.
   */
  private async playDraw(outcome: ForestOutcome): Promise<void> {
    const { Data: data } = this.module;
    const rows = this.floorInfos.shown;
    // The rows don't include the top floor, so a draw there finds none: with 4 floors there are 3
    // rows, and index 3 yields undefined. The animation then runs on customRewardFloor.
    const row = rows.at(outcome.levelIndex);
    this.displayPrices();
    this.openMask();
    await (row ? row.playDraw(outcome) : this.customRewardFloor.playDraw());
    await this.reveal(outcome.call);
    // Waits until the win has been shown, so the chosen reward stays visible during it. Passing
    // null clears the choice but keeps the candidates, and the event makes the top floor show its
    // empty button again.
    if (data.grandReward && isUsedUp(data.grandReward)) data.setGrandRewardIndex(null);
    // Only a new round replaces the floors. Otherwise the rows keep their contents and just update
    // their marks.
    if (outcome.isNewRound) await this.playNewRound();
    else for (const one of rows) one.mark();
    // Holds when the draw led to a higher floor: from floor 2 to 3, the index 2 exceeds 1. A new
    // round that begins on floor 1 gives 0, which is not greater than any floor's index.
    if (data.curLevel - 1 > outcome.levelIndex) row?.playPassed();
    this.closeMask();
  }
  /** Shows the floors of a new round, one after another from the lowest. */
  private async playNewRound(): Promise<void> {
    // The data was replaced before the draw was animated; the screen follows only now.
    this.displayFloors();
    this.displayRound();
    const rows = this.floorInfos.shown;
    const topFloor = this.customRewardFloor;
    // Hides all floors together before the first appears. Opacity is used, so the nodes stay
    // active meanwhile.
    for (const { node } of [...rows, topFloor]) node.opacity = 0;
    sound('HERO_LEVEL_UP');
    flash(this.appearSp, 'Upgrade');
    for (const row of rows) {
      row.node.opacity = 255;
      row.playAppear();
      // The pause also follows the last row, so the top floor appears one step after it.
      await pause(this, 0.2);
    }
    topFloor.node.opacity = 255;
    topFloor.customReward.playAppear();
  }
}
