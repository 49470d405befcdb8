/*
 * Builds a module class from a rush rank's settings: its type, red dot, storage key and reward
 * table. On login a module prepares its data, registers its dot and enters itself in `rushRanks`
 * under its type. The page later calls `getActivityDetail`, which sends the request and puts the
 * reply into the module's single data object.
 */
import { Utils } from '#framework/util/Utils';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { RankRewardTable } from '../core/ranks/BaseActivityRankData';
import { RankBoardModule } from '../core/ranks/RankBoardModule';
import { rushRanks } from '../core/ranks/RankUtils';
import { BaseRushRankData } from './BaseRushRankData';

export interface RushRank {
  readonly rankType: pb.USER_RANK_TYPE;
  readonly redDot: number;
  /** The storage key for the time when the player last opened the ranking. */
  readonly storageKey: string;
  readonly table: RankRewardTable;
}

/** Creates the base class for the module of a rush rank, a competition on new servers. */
export function BaseRushRankModule<T>({ rankType, redDot, storageKey, table }: RushRank) {
  abstract class BaseRushRankModule extends RankBoardModule<T>() {
    readonly data = new BaseRushRankData();

    override get Data(): BaseRushRankData {
      return this.data;
    }
    override get dots(): readonly number[] {
      return [redDot];
    }
    override onLoginSuccess(info: pb.UserGameInfo): void {
      super.onLoginSuccess(info);
      // The type and table are set at login, before any reply is read, because `initData` builds
      // list entries with the data's rank type.
      this.data.setRankTypeAndTable(rankType, table);
      RedDotModule.Instance.registerReddot(redDot);
      rushRanks.set(rankType, this);
    }

    getRankType(): pb.USER_RANK_TYPE {
      return rankType;
    }
    getRedDotID(): number {
      return redDot;
    }
    getStorageKey(): string {
      return storageKey;
    }
    override redDotCheck(): void {
      // The dot depends only on the stored time of the last opening, not on rewards. Whoever
      // writes that time must call this again to update the dot.
      RedDotModule.Instance.setRedDotCount(redDot, Utils.isTodayPassedByKey(storageKey) ? 1 : 0);
    }

    override async getActivityDetail(): Promise<void> {
      const reply = await this.getActivityDetailReq();
      // An invalid reply leaves the earlier data in place, so the page can still draw the last
      // known ranking.
      if (this.isValidRsp(reply)) this.data.initData(reply.SelfRankIItemInfo, reply.RushRankItemInfos);
    }
    override getActivityDetailReq(): Promise<pb.GetActRushRankInfoRsp | null> {
      return this.sendReq(new pb.GetActRushRankInfoReq({ RankType: rankType }));
    }
  }
  return BaseRushRankModule;
}

export type RushRankModule = InstanceType<ReturnType<typeof BaseRushRankModule<unknown>>>;
