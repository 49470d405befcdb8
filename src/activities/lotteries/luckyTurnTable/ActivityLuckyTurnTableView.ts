/*
 * Runs the page of the wheel, from choosing the number of arrows to clearing the won prizes away.
 * A click on the spin button sends the request through the module, whose events lead back here. By
 * then the module already holds the stock after the spin, while the page and its arcs still show
 * the wheel before it. The page catches up only after the rewards have been revealed, and displays
 * all prizes afresh if a new round has begun.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { EventEnum } from '#framework/lists/EventEnum';
import { setBtnNodeGray } from '#framework/util/looks';
import { pb } from '#protocol/pb';
import { pause } from '#ui/helpers/animationWaits';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonNoticeBar } from '#ui/views/CommonNoticeBar';
import type { CostItem } from '#ui/widgets/props/CostItem';
import type { Finish } from '../common/BaseLotteryModule';
import { BaseLotteryView, canPayOrOffer } from '../common/BaseLotteryView';
import { flash, sound } from '../common/effects';
import type { SpinningWheel } from '../common/SpinningWheel';
import { isBigPrize } from './ActivityLuckyTurnTableData';
import { ActivityLuckyTurnTableModule } from './ActivityLuckyTurnTableModule';
import type { ActivityLuckyTurnTableNormalHighLightController } from './ActivityLuckyTurnTableNormalHighLightController';
import type { ActivityLuckyTurnTableBigBonusGridViewCell, ActivityLuckyTurnTableNormalBonusInfo } from './prizeCells';
import { type ArrowStop, SLOTS } from './WheelArcs';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityLuckyTurnTableView: ActivityLuckyTurnTableView;
  }
}

/** Seconds for which the arrows turn fast before they slow down. */
const FAST_SECONDS = 2;

/** The key of the slot that an arrow has hit, as `WheelArcs` counts them. */
const keyOf = (hit: pb.LuckyTurntableHit): number => hit.Index - 1 + (isBigPrize(hit) ? SLOTS : 0);

/** The page with the wheel. */
export class ActivityLuckyTurnTableView extends BaseLotteryView {
  lotteryNode!: Part<BaseButton>;
  lotteryCost!: Part<CostItem>;
  timesLabel!: Part<Label>;
  timesAddNode!: Part<BaseButton>;
  timesSubstractNode!: Part<BaseButton>;
  wheel!: Part<SpinningWheel>;
  /** The hub of the wheel, which turns with it. */
  ballNode!: Part<Node>;
  arrowNode!: Part<Node>;
  /** The arrows, each with its entry clip. */
  arrows!: Part<readonly ClipAnimation[]>;
  normalBonusInfo!: Part<ActivityLuckyTurnTableNormalBonusInfo>;
  bigCells!: Part<readonly ActivityLuckyTurnTableBigBonusGridViewCell[]>;
  highLightController!: Part<ActivityLuckyTurnTableNormalHighLightController>;
  freshSpine!: Part<SkeletonPlayer>;
  tipsNode!: Part<Node>;
  isSkipAnimationToggle!: Part<Toggle>;
  noticeBar!: Part<CommonNoticeBar>;

  protected readonly module = ActivityLuckyTurnTableModule.Instance;

  override onLoad(): void {
    const { module, isSkipAnimationToggle: skip } = this;
    this.setUp(module.pending, { currency: 'LuckyTurnTable' });
    this.noticeBar.init(pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_LUCKY_TURNTABLE);
    this.lotteryNode.addClick(this.startLottery, this);
    this.timesSubstractNode.addClick(() => this.setTimes(module.times - 1));
    this.timesAddNode.addClick(() => {
      sound('LOTTERY_POINTER_SHOW');
      this.setTimes(module.times + 1);
    });
    skip.node
      .on(ToggleEvent, () => (module.skipAnim = skip.isOn));
  }
  override onShow(): void {
    // The wheel stays hidden until LUCKY_TURN_TABLE_DATA_FRESH has brought its prizes and display
    // shows it.
    this.wheel.rotatePanelNode.visible = this.arrowNode.visible = false;
    this.addEvent(EventEnum.LUCKY_TURN_TABLE_DATA_FRESH, this.display);
    this.addEvent(EventEnum.LUCKY_TURN_TABLE_LOTTERY_FINISH, this.onLottery);
    this.addEvent(EventEnum.LUCKY_TURN_TABLE_LOTTERY_DATA_BACK, () => (this.lotteryNode.interactable = true));
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, () => this.module.checkRedDot());
    this.setTimes(this.module.times);
  }
  override onClose(): void {
    // The module outlives the page, so the choice would otherwise still hold at the next opening.
    this.module.skipAnim = false;
    this.closeMask();
  }

  private display(): void {
    this.wheel.rotatePanelNode.visible = this.arrowNode.visible = true;
    this.displayPrizes();
    this.setTimes(this.module.times);
    this.closeAt(this.module.Data.endTime);
  }
  private displayPrizes(): void {
    this.normalBonusInfo.displayBonus();
    for (const [position, cell] of this.bigCells.entries()) cell.onRefresh(this.module.Data.curBigRewardTurnTableInfos.get(position));
    this.highLightController.initAngleRanges();
  }
  /** Sets the number of arrows, within the allowed range. */
  private setTimes(wanted: number): void {
    const { module } = this;
    // The lower limit wins: with an inventoryCount of 0, times is still 1. That is why
    // startLottery checks for an empty wheel itself.
    const times = Math.max(module.minTimes, Math.min(wanted, module.inventoryCount));
    module.times = times;
    this.timesLabel.string = String(times);
    if (module.lotteryCost) this.lotteryCost.display(module.lotteryCost);
    for (const [i, arrow] of this.arrows.entries()) {
      // Read before the next line changes the node, so that only a newly added arrow plays its
      // entry clip. Going from 1 to 2 arrows plays it for the second alone.
      const comes = i < times && !arrow.node.active;
      arrow.node.active = i < times;
      if (comes) arrow.play();
    }
    setBtnNodeGray(this.timesSubstractNode, times <= module.minTimes);
    setBtnNodeGray(this.timesAddNode, times >= module.inventoryCount);
  }

  private startLottery(): void {
    const { lotteryCost, inventoryCount, Data } = this.module;
    // canPayOrOffer comes last, so it is not called when there is no price or no stock.
    if (!lotteryCost || inventoryCount === 0 || !canPayOrOffer(lotteryCost, Data.activityID)) return;
    this.lotteryNode.interactable = false;
    void this.module.requestLottery();
  }
  private async onLottery({ LotteryInfos }: pb.LuckyTurntableLotteryRsp, finish: Finish, isNewRound: boolean): Promise<void> {
    const keys = LotteryInfos.map(keyOf);
    // The controller's arcs still describe the wheel on screen. They are rebuilt in removePrizes,
    // so a big prize whose last piece was just won keeps its arc while the arrows turn towards it.
    const stops = this.highLightController.arcs.stopsFor(keys);
    this.tipsNode.visible = false;
    this.openMask();
    // The player may have changed the number of arrows before the reply came.
    for (const [i, arrow] of this.arrows.entries()) arrow.node.active = i < keys.length;
    if (!this.module.skipAnim) await this.playSpin(keys, stops);
    else for (const [i, { angle }] of stops.entries()) this.arrows[i].node.angle = angle;
    await this.reveal(finish);

    this.removePrizes(keys, isNewRound);
    this.setTimes(this.module.times);
    await (isNewRound ? this.playNewRound() : pause(this, 0.3));
    this.closeMask();
    this.tipsNode.visible = true;
  }

  private async playSpin(keys: readonly number[], stops: readonly ArrowStop[]): Promise<void> {
    sound('LOTTERY_WHEEL_SPIN_01');
    void this.wheel.spin(1, 0, angle => (this.ballNode.angle = angle));
    for (const [i, stop] of stops.entries()) this.turnArrow(i, stop);
    // Arrows on normal slots slow down for 3, 4 and 5 seconds, so three of them make this 2 + 5 =
    // 7 seconds. The 1 is the minimum for a reply without hits.
    await pause(this, FAST_SECONDS + Math.max(1, ...stops.map(stop => stop.duration)));
    for (const key of keys)
      (key < SLOTS ? this.normalBonusInfo.normalBonusLuckyTurnTables[key] : this.bigCells[key - SLOTS])?.playBonusEffect();
    await pause(this, keys.some(key => key >= SLOTS) ? 2 : 1);
  }
  /** Turns an arrow clockwise, while the wheel turns the other way. */
  private turnArrow(index: number, { angle, duration }: ArrowStop): void {
    const { node } = this.arrows[index];
    // The arrow and the wheel both turn, so their difference is the angle on the wheel that keyAt
    // expects. It is followed only while the arrow slows down.
    const onStep = (): void => this.highLightController.calculate(index, node.angle - this.wheel.rotatePanelNode.angle);
    // For a stop at 41 degrees, the fast part ends at -799 and the slow part at -1039, which is 41
    // minus three full turns. Setting the angle back to 41 keeps the picture and lets the next
    // spin turn clockwise again; from -1039, a move to -799 would go backwards.
    tween(node)
      .to(FAST_SECONDS, { angle: angle - 840 })
      .to(duration, { angle: angle - 1080 }, { easing: 'cubicOut', onStep })
      .call(() => (node.angle = angle))
      .start();
  }

  /** Removes the won prizes from the wheel's stock. Called after the player has seen the rewards. */
  private removePrizes(keys: readonly number[], isNewRound: boolean): void {
    // Each slot is handled once. With the keys 1, 1 and 8, slot 1 gets a single effect with the
    // count 2.
    for (const key of new Set(keys)) {
      if (key < SLOTS) this.normalBonusInfo.displayFlyEffect(key, keys.filter(other => other === key).length);
      else if (!isNewRound) this.bigCells[key - SLOTS]?.playHide(key - SLOTS);
    }
    this.highLightController.initAngleRanges();
  }
  private playNewRound(): Promise<void> {
    sound('TEAM_LEVEL_UP');
    // Refreshing comes first because it sets which big cells are active, and only those play their
    // entry.
    this.displayPrizes();
    this.normalBonusInfo.playAppear();
    for (const cell of this.bigCells) if (cell.node.active) cell.playAppear();
    return new Promise(done => flash(this.freshSpine, 'Anim', done));
  }
}
