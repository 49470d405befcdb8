import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { pb } from '#protocol/pb';

export class ActivityQiXiData extends BaseActivityData {
  /** The start of the current round. Between two rounds, these times belong to the next one. */
  roundStartTime = 0;
  roundEndTime = 0;
  /** The index of the round, from 0. */
  curRound = 0;
  /** The leader of the current round. */
  curTopOne: pb.WishLotteryRankItem | null = null;
  /** The player's score in the round's ranking. */
  luckyValue = 0;

  initData(reply: pb.GetWishLotteryInfoRsp): void {
    this.roundStartTime = reply.StartTime;
    this.roundEndTime = reply.EndTime;
    this.curRound = reply.CurRound - 1;
    this.curTopOne = reply.CurTopOne ?? null;
    this.luckyValue = reply.LuckyScore;
  }
}
