import { BaseActivityData } from '#activities/core/BaseActivityData';
import { pb } from '#protocol/pb';

export const isBigPrize = ({ Type }: pb.LuckyTurntableHit): boolean => Type !== pb.TURNTABLE_REWARD_TYPE.TURNTABLE_REWARD_TYPE_SMALL;

/** The wheel's prizes and their stock. */
export class ActivityLuckyTurnTableData extends BaseActivityData {
  curNormalTurnTableInfos: readonly pb.LuckyTurntableInfo[] = [];
  /** The big prizes by position, counted from 0. */
  curBigRewardTurnTableInfos: ReadonlyMap<number, pb.LuckyTurntableInfo> = new Map();
  /** The big prizes before the last spin. */
  curLastBigRewardTurnTableInfos = this.curBigRewardTurnTableInfos;

  updateTurnTableInfos(slots: readonly pb.LuckyTurntableInfo[]): void {
    this.curNormalTurnTableInfos = slots.filter(slot => !isBigPrize(slot));
    this.curBigRewardTurnTableInfos = new Map(slots.filter(isBigPrize).map(slot => [slot.Index - 1, slot]));
  }
}
