/*
 * Keeps the state of the wheel and requests its details and spins. Both the detail reply and the
 * spin reply go through applyWheel, which replaces the prizes and the round and recomputes how
 * many arrows are possible. A spin first saves the big prizes as they were and announces its
 * result only at the end, so listeners already find the new stock in the data. The last line
 * registers the module for its activity type.
 */
import { festivals } from '#activities/collection/festivals';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseLotteryModule, type Finish, linkDots } from '../common/BaseLotteryModule';
import { firstOf } from '../common/loots';
import { ActivityLuckyTurnTableData } from './ActivityLuckyTurnTableData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.LUCKY_TURN_TABLE_DATA_FRESH]: [];
    [EventEnum.LUCKY_TURN_TABLE_LOTTERY_FINISH]: [reply: pb.LuckyTurntableLotteryRsp, finish: Finish, isNewRound: boolean];
    /** Sent after each spin request, even if it failed. */
    [EventEnum.LUCKY_TURN_TABLE_LOTTERY_DATA_BACK]: [];
  }
}

const { RED_DOT_TYPE_LUCKY_TURNTABLE_LOTTERY: ownDot } = pb.RED_DOT_TYPE;

export const ActivityLuckyTurnTableHelpTool = {
  /** The prices of a spin, beginning with the one for a single arrow. */
  get CostList(): (BasePropData | null)[] {
    return (ConfigModule.getConfigAry('LuckyTurntableCost') ?? []).map(row => firstOf(row.Loots));
  },
};

/** A wheel with a limited stock of prizes. Each arrow of a spin wins one. */
export class ActivityLuckyTurnTableModule extends BaseLotteryModule<ActivityLuckyTurnTableModule>() {
  readonly minTimes = 1;
  /** The number of arrows for the next spin. */
  times = 1;
  /** The most arrows that the wheel's stock and the price list allow. */
  inventoryCount = 3;
  skipAnim = false;
  private round = 0;
  private readonly data = new ActivityLuckyTurnTableData();

  override get Data(): ActivityLuckyTurnTableData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [ownDot];
  }
  override onLoginSuccess(): void {
    linkDots(festivals.luckyTurntable, [ownDot]);
  }

  get maxTimes(): number {
    // There is one price per number of arrows, so the length of the list is the limit. Without the
    // config table the list is empty and inventoryCount becomes 0.
    return ActivityLuckyTurnTableHelpTool.CostList.length;
  }
  get lotteryCost(): BasePropData | null {
    return ActivityLuckyTurnTableHelpTool.CostList[this.times - 1] ?? null;
  }
  checkRedDot(): void {
    const ticket = this.lotteryCost?.getPropID();
    // One owned ticket is enough for the dot, whatever the price for the chosen number of arrows.
    RedDotModule.Instance.light(ownDot, !!ticket && PropModule.Instance.getConsumePropCount(ticket) > 0);
  }

  async requestActivityDetailInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetLuckyTurntableInfoReq({ ActivityID: this.data.activityID }));
    if (!reply) return;
    this.applyWheel(reply.Round, reply.LuckyTurntableInfos);
    EventManager.Instance.emit(EventEnum.LUCKY_TURN_TABLE_DATA_FRESH);
  }
  async requestLottery(): Promise<void> {
    const reply = await this.draw(new pb.LuckyTurntableLotteryReq({ Num: this.times }));
    if (reply) this.applySpin(reply);
    // A null reply skips applySpin but still sends this event, which unlocks the view's spin
    // button. An undefined reply sends nothing.
    if (reply !== undefined) EventManager.Instance.emit(EventEnum.LUCKY_TURN_TABLE_LOTTERY_DATA_BACK);
  }

  private applySpin(reply: pb.LuckyTurntableLotteryRsp): void {
    // Has to be compared before applyWheel overwrites the stored round. The next line depends on
    // the same order: updateTurnTableInfos builds a new Map, so the reference kept here still
    // holds the old stock.
    const isNewRound = reply.Round !== this.round;
    this.data.curLastBigRewardTurnTableInfos = this.data.curBigRewardTurnTableInfos;
    this.applyWheel(reply.Round, reply.LeftInfos);
    const finish = this.keep(reply.Rewards, {
      multRewards: reply.GiveRewards,
      displayBottomConfig: isNewRound && reply.GiveRewards.length ? { desc: languages.lucky_turntable_all_clear } : undefined,
      closeCallback: () => this.checkRedDot(),
    });
    EventManager.Instance.emit(EventEnum.LUCKY_TURN_TABLE_LOTTERY_FINISH, reply, finish, isNewRound);
  }
  private applyWheel(round: number, slots: readonly pb.LuckyTurntableInfo[]): void {
    this.round = round;
    this.data.updateTurnTableInfos(slots);
    // With three prices and two slots that hold 1 piece each, at most 2 arrows can spin. An empty
    // wheel gives 0.
    this.inventoryCount = Math.min(
      this.maxTimes,
      slots.reduce((sum, { Inventory }) => sum + Inventory, 0),
    );
    this.checkRedDot();
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LUCKY_TURNTABLE, ActivityLuckyTurnTableModule);
