import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { pb } from '#protocol/pb';

export class ActivityQiXiData extends BaseActivityData {
  /** When the present round begins. While the player waits for the next round, the times are those of that one. */
  roundStartTime = 0;
  roundEndTime = 0;
  /** Counts from 0. */
  curRound = 0;
  curTopOne: pb.WishLotteryRankItem | null = null;
  luckyValue = 0;

  initData(reply: pb.GetWishLotteryInfoRsp): void {
    this.roundStartTime = reply.StartTime;
    this.roundEndTime = reply.EndTime;
    this.curRound = reply.CurRound - 1;
    this.curTopOne = reply.CurTopOne ?? null;
    this.luckyValue = reply.LuckyScore;
  }
}
