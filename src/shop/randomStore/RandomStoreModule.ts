import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { RandomStoreData } from './RandomStoreData';

/** A store whose goods the server draws anew each round. Its page fetches them whenever it is shown. */
export class RandomStoreModule extends BaseActivityModule<RandomStoreModule>() {
  private readonly data = new RandomStoreData();

  override get Data(): RandomStoreData {
    return this.data;
  }

  protected override get roundEnd(): number {
    return this.data.nextRoundCD;
  }
  override readAnew(): Promise<boolean> {
    return this.initRandomStoreInfo();
  }
  async initRandomStoreInfo(): Promise<boolean> {
    const reply = await this.ask(new pb.GetRandomStoreInfoReq());
    if (!reply) return false;
    await this.data.initData(reply);
    return true;
  }
  async refreshRandomStore(IsManual: boolean): Promise<boolean> {
    const reply = await this.ask(new pb.RandomStoreRefreshReq({ IsManual }), { isQuiet: !IsManual });
    if (!reply) return false;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    await this.data.initData(reply);
    return true;
  }
  async exchangeRandomStore(GridID: number, Num: number): Promise<boolean> {
    const grid = this.data.randomStoreItemDatas.find(({ gridID }) => gridID === GridID);
    const paidWith = grid?.IsFree ? 0 : grid?.consumePropID;
    const reply = await this.ask(new pb.RandomStoreExchangeReq({ GridID, Num }), { paidWith });
    if (!reply) return false;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    return true;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_RANDOM_STORE, RandomStoreModule);
