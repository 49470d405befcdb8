import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { pb } from '#protocol/pb';

export class ActivityQiXiData extends BaseActivityData {
  /** Of the present round, or of the next while the player waits for it. */
  roundStartTime = 0;
  roundEndTime = 0;
  /** From 0. */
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
