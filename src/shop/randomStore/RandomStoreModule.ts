/*
 * Fetches, re-rolls and exchanges the goods of the random store. Replies to the first two replace
 * all slot records in `data`, so a record held across a request can be outdated; `findOffers` maps
 * it to the current one. An exchange hands out the rewards but leaves the slot's count to the
 * caller.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { languages } from '#framework/text/languages';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RandomStoreData, type RandomStoreItemData } from './RandomStoreData';

/** A store whose goods the server draws anew each round. Its page fetches them whenever it is shown. */
export class RandomStoreModule extends BaseActivityModule<RandomStoreModule>() {
  private readonly data = new RandomStoreData();

  override get Data(): RandomStoreData {
    return this.data;
  }

  /**
   * Unix seconds; 0 until the first reply with goods has arrived.
   */
  protected override get roundEnd(): number {
    return this.data.nextRoundCD;
  }
  override readAnew(): Promise<pb.GetRandomStoreInfoRsp | null> {
    return this.initRandomStoreInfo();
  }
  /**
   * The reply is returned even if it is invalid, so callers have to check it. When a valid one is
   * returned, `data` is already up to date.
   */
  async initRandomStoreInfo(): Promise<pb.GetRandomStoreInfoRsp | null> {
    const reply = await this.sendReq(new pb.GetRandomStoreInfoReq());
    if (this.isValidRsp(reply)) await this.data.initData(reply);
    return reply;
  }
  /** Returns the slots that still offer what the player has seen. If one of them doesn't, he is told, and the result is undefined. */
  async findOffers(seen: readonly RandomStoreItemData[]): Promise<RandomStoreItemData[] | undefined> {
    if (!(await this.followRound())) return undefined;
    // A slot without a match adds nothing, so a shorter result reveals the change: 6 seen and 5
    // found means that one offer is gone. An empty list counts as found.
    const found = seen.flatMap(one => this.data.randomStoreItemDatas.find(other => other.isSameOffer(one)) ?? []);
    if (found.length === seen.length) return found;
    tell(languages.shop_goods_changed);
    return undefined;
  }
  /**
   * Resolves to true only after the new goods are in `data`, so the caller can draw them at once.
   * The automatic refresh at the end of a round is sent as quiet.
   */
  async refreshRandomStore(IsManual: boolean): Promise<boolean> {
    const reply = await this.ask(new pb.RandomStoreRefreshReq({ IsManual }), { isQuiet: !IsManual });
    if (!reply) return false;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    await this.data.initData(reply);
    return true;
  }
  async exchangeRandomStore(GridID: number, Num: number): Promise<boolean> {
    const grid = this.data.randomStoreItemDatas.find(({ gridID }) => gridID === GridID);
    // Free slots pass 0 even if the server lists a cost item for them. An unknown slot passes
    // undefined.
    const paidWith = grid?.IsFree ? 0 : grid?.consumePropID;
    const reply = await this.ask(new pb.RandomStoreExchangeReq({ GridID, Num }), { paidWith });
    if (!reply) return false;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    return true;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_RANDOM_STORE, RandomStoreModule);
