/*
 * Holds the state of the box lottery and sends its requests: loading the board, opening a box,
 * going to the next floor and claiming a floor reward. Each of them stops without a change if no
 * reply comes. Otherwise it updates the data first and emits its event last, so that listeners
 * already read the new state. The view reacts to these events and doesn't wait for a result of the
 * calls.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { BaseLotteryModule, type Finish } from '../common/BaseLotteryModule';
import { DragonBoatFestivalHelpTool } from './DragonBoatFestivalHelpTool';
import { DragonBoatFestivalLotteryData } from './DragonBoatFestivalLotteryData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_DATA_FRESH]: [];
    /**
     * `finish` belongs to the rewards kept back from the reply, so the listener decides at which
     * point of its animation they are revealed.
     */
    [EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_CLAIM_ITEM]: [reply: pb.DragonBoatLotteryPlayRsp, index: number, finish: Finish];
    [EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_NEXT_FLOOR_DATA_FRESH]: [];
    [EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_CLAIM_FLOOR]: [];
  }
}

/** A lottery with a board of boxes on each floor. One of the boxes contains the key to the next floor. */
export class DragonBoatFestivalLotteryModule extends BaseLotteryModule<DragonBoatFestivalLotteryModule>() {
  static readonly Rows = 4;
  static readonly Cols = 4;
  private readonly data = new DragonBoatFestivalLotteryData();

  override get Data(): DragonBoatFestivalLotteryData {
    return this.data;
  }
  /**
   * Replaces the inherited step with nothing, so this hook loads no board at login.
   */
  override onLoginSuccess(): void {}

  get isLastLevel(): boolean {
    // Also true if the floor table is empty, because MaxFloor is then 0 and levels start from 1.
    return this.data.curLevel >= DragonBoatFestivalHelpTool.MaxFloor;
  }
  /** The first unclaimed floor reward. If all are claimed, the last one. */
  get curBestReward(): pb.DragonBoatFloorChest | undefined {
    // Relies on the order of the server's list. If the first of three chests is claimed, the
    // second is returned; an empty list gives undefined.
    return this.data.floorReward.find(chest => !chest.IsRewarded) ?? this.data.floorReward.at(-1);
  }
  /** True if all floor rewards are claimed. */
  get isAllClaimed(): boolean {
    // An empty list counts as all claimed, so a caller that needs a reward to exist must check
    // curBestReward, too.
    return this.data.floorReward.every(chest => chest.IsRewarded);
  }
  get canClaimBestReward(): boolean {
    const best = this.curBestReward;
    const { curRound, curLevel } = this.data;
    // The floor matters only in the first round. A chest for floor 5 needs level 5 in round 1, but
    // in round 2 it can be claimed on floor 1 already.
    return !!best && !best.IsRewarded && (curRound > 1 || curLevel >= best.Floor);
  }
  /** True if all boxes on this floor are open. */
  get hasClaimFinish(): boolean {
    // Before a board is loaded this is 0 >= 0 and thus true, so the answer means something only
    // after a reply.
    return this.data.hasClaimCount >= this.data.maxCount;
  }
  hasGrid(index: number): boolean {
    return this.data.gridDicInfo.has(index);
  }
  isKey(index: number): boolean {
    return this.data.keyIndex === index;
  }

  async requestActivityDetailInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetDragonBoatLotteryInfoReq({ ActivityID: this.data.activityID }));
    if (!reply) return;
    this.data.initData(reply);
    EventManager.Instance.emit(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_DATA_FRESH);
  }
  /** Opens a box. */
  async requestClaimItem(BoxIndex: number): Promise<void> {
    const reply = await this.draw(new pb.DragonBoatLotteryPlayReq({ BoxIndex }));
    if (!reply) return;
    // The box and the key must be recorded before the event, since the handler ends by redrawing
    // the cell and asking whether all boxes are open.
    this.data.addOpen(BoxIndex);
    if (reply.IsFloorKey) this.data.markKey(BoxIndex);
    EventManager.Instance.emit(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_CLAIM_ITEM, reply, BoxIndex, this.keep(reply.Rewards));
  }
  async requestNext(): Promise<void> {
    const reply = await this.move(new pb.DragonBoatLotteryNextFloorReq());
    if (!reply) return;
    this.data.fresh(reply);
    EventManager.Instance.emit(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_NEXT_FLOOR_DATA_FRESH);
  }
  async requestClaimFloorReward(): Promise<void> {
    // Kept in a variable because the getter moves on to the next unclaimed chest as soon as this
    // one is marked below.
    const best = this.curBestReward;
    const reply = best && (await this.move(new pb.DragonBoatLotteryFloorRewardReq({ Floor: best.Floor })));
    if (!best || !reply) return;
    best.IsRewarded = true;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    EventManager.Instance.emit(EventEnum.DRAGON_BOAT_FESTIVAL_LOTTERY_CLAIM_FLOOR);
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DRAGON_BOAT_LOTTERY, DragonBoatFestivalLotteryModule);
