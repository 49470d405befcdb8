/*
 * Drives the wish wheel's main screen from the module's events. Info replies lead to
 * `displayDetailInfo`, which fills the screen and works out the phase. A draw button checks phase
 * and cost, opens the mask and sends the request; the successful reply leads to `doLottery`, which
 * plays the wheel and only then calls `finish`. Info that arrives during a draw is noted and
 * displayed afterwards.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { CommonNoticeBar } from '#ui/views/CommonNoticeBar';
import type { CostItem } from '#ui/widgets/props/CostItem';
import type { Finish } from '../common/BaseLotteryModule';
import { BaseLotteryView, canPayOrOffer } from '../common/BaseLotteryView';
import type { LuckyTurnTableRotateLayout } from '../common/circleLayouts';
import type { ActivityQiXiEffect } from './ActivityQiXiEffect';
import { ActivityQiXiHelpTool } from './ActivityQiXiHelpTool';
import { ActivityQiXiModule } from './ActivityQiXiModule';
import type { ActivityQiXiTopOneInfo } from './ActivityQiXiTopOneInfo';
import type { ActivityQiXiNormalBonusDisplay } from './wheelSlots';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityQiXiView: ActivityQiXiView;
  }
}

export class ActivityQiXiView extends BaseLotteryView {
  noticeBar!: Part<CommonNoticeBar>;
  lotteryOnceNode!: Part<Node>;
  lotteryTenNode!: Part<Node>;
  singleCost!: Part<CostItem>;
  tenCost!: Part<CostItem>;
  /** The heading above the leader's name. */
  qixiLabel!: Part<Label>;
  topOneInfo!: Part<ActivityQiXiTopOneInfo>;
  bigReward!: Part<PropItemView>;
  rotateLayout!: Part<LuckyTurnTableRotateLayout>;
  normalBonusDisplay!: Part<ActivityQiXiNormalBonusDisplay>;
  effect!: Part<ActivityQiXiEffect>;

  protected readonly module = ActivityQiXiModule.Instance;
  /**
   * One callback serves both countdowns, before and during a round.
   */
  private readonly askAgain = askAtEnd(this, () => this.ask());
  /**
   * Worked out again whenever new info is displayed. Only 'running' lets a draw start.
   */
  private phase: 'waiting' | 'running' | 'ended' = 'running';
  /** True while a draw is played. New data must not change the wheel's slots then. */
  private isDrawing = false;
  /**
   * Set if info arrived during a draw, which tells `doLottery` to refresh the screen at its end.
   */
  private isOutdated = false;

  override onLoad(): void {
    this.setUp(this.module.pending, { currency: 'QiXi' });
    this.noticeBar.init(pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_QiXi);
    this.addButtonEvent(this.lotteryOnceNode, () => this.startLottery(false));
    this.addButtonEvent(this.lotteryTenNode, () => this.startLottery(true));
  }
  override onShow(): void {
    this.addEvent(EventEnum.QIXI_DATA_FRESH, this.displayDetailInfo);
    this.addEvent(EventEnum.QIXI_LOTTERY_FRESH, this.doLottery);
    this.addEvent(EventEnum.QIXI_LOTTERY_ERROR, this.closeMask);
  }
  override onClose(): void {
    this.closeMask();
    this.timerView.stopTime(true);
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_QIXI_LOTTERY);
  }

  private displayDetailInfo(): void {
    // During a draw this call only leaves a note. However many replies arrive meanwhile, one
    // refresh afterwards is enough, because it reads the latest values from `Data`.
    this.isOutdated = this.isDrawing;
    if (this.isDrawing) return;
    const { curTopOne, curRound, roundStartTime, roundEndTime } = this.module.Data;
    this.topOneInfo.display(curTopOne);
    this.normalBonusDisplay.display(curRound);
    this.bigReward.show(ActivityQiXiHelpTool.GetBestReward(curRound));
    for (const [isTen, item] of [
      [false, this.singleCost],
      [true, this.tenCost],
    ] as const) {
      const cost = this.module.getLotteryCost(isTen);
      // Without a cost in the tables, the item keeps what it showed before.
      if (cost) item.display(cost);
    }

    const now = GameTime.getGameTime();
    // Both borders belong to the round. With a start of 1000 and an end of 2000, 999 is 'waiting',
    // 1000 and 2000 are 'running', and 2001 is 'ended'.
    this.phase = now < roundStartTime ? 'waiting' : now > roundEndTime ? 'ended' : 'running';
    this.qixiLabel.string = this.phase === 'running' ? languages.qixi_wish_cur_leader : languages.qixi_wish_last_leader;
    // The old countdown has to go first, because the 'ended' phase starts no new one to replace
    // it.
    this.timerView.stopTime(true);
    this.timerView.node.active = false;
    if (this.phase === 'waiting') this.countDown(roundStartTime, languages.qixi_wish_next_round_start_time);
    else if (this.phase === 'running') this.countDown(roundEndTime, languages.qixi_wish_cur_round_end_time);
  }
  private countDown(end: number, text: string): void {
    this.timerView.init(end, TimeFormatType.AUTO_THIRD, text, undefined, this.askAgain);
  }

  private startLottery(isTen: boolean): void {
    const cost = this.module.getLotteryCost(isTen);
    // The phase comes before the cost, so outside a round the player gets a message and is not
    // asked to pay. Without a cost, the press does nothing.
    if (this.phase === 'ended') tell(languages.activity_closed);
    else if (this.phase === 'waiting') tell(languages.qixi_wish_activity_not_open);
    else if (cost && canPayOrOffer(cost, this.module.Data.activityID)) {
      // Opened before the request, so the mask also covers the wait for the reply. `doLottery` or
      // the error event closes it.
      this.openMask();
      void this.module.requestLottery(isTen);
    }
  }
  private async doLottery({ WheelIndexs, IsTopOne }: pb.WishLotteryPlayRsp, pointer: number, finish: Finish): Promise<void> {
    const cellOf = (slot: number) => this.normalBonusDisplay.getItem(slot - 1);
    // Slots count from 1, so 0 means that there is no leader slot, and the filter below then
    // removes nothing.
    const leaderSlot = IsTopOne ? ActivityQiXiHelpTool.GetLuckyIndex(this.module.Data.curRound) : 0;
    // Ten draws can hit a slot repeatedly, but its cell should play once. The leader's slot is
    // taken out because its cell is passed separately. Hits 7, 3, 7, 5 with leader slot 5 become
    // 3, 7. The comparison is numeric, as the default sort would put 10 before 2.
    const hit = [...new Set(WheelIndexs)].filter(slot => slot !== leaderSlot).sort((a, b) => a - b);
    this.openMask();
    this.isDrawing = true;
    // The angle is negated because the wheel turns back by the slot's own angle: a slot at 90
    // degrees needs a target of -90.
    await this.effect.playEffect(
      -this.rotateLayout.getAngleByIndex(pointer - 1),
      hit.flatMap(slot => cellOf(slot) ?? []),
      cellOf(leaderSlot),
    );
    // Must be reset before `displayDetailInfo` runs below, which would otherwise just set
    // `isOutdated` again and return.
    this.isDrawing = false;
    finish();
    this.closeMask();
    if (this.isOutdated) this.displayDetailInfo();
  }
}
