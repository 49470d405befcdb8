import { BaseActivityData } from '#activities/core/BaseActivityData';
import { pb } from '#protocol/pb';

export const isBig = ({ Type }: pb.LuckyTurntableHit): boolean => Type !== pb.TURNTABLE_REWARD_TYPE.TURNTABLE_REWARD_TYPE_SMALL;

export class ActivityLuckyTurnTableData extends BaseActivityData {
  curNormalTurnTableInfos: readonly pb.LuckyTurntableInfo[] = [];
  /** The big prizes by position, counted from 0. */
  curBigRewardTurnTableInfos: ReadonlyMap<number, pb.LuckyTurntableInfo> = new Map();
  /** The big prizes before the last spin. */
  curLastBigRewardTurnTableInfos = this.curBigRewardTurnTableInfos;

  updateTurnTableInfos(slots: readonly pb.LuckyTurntableInfo[]): void {
    this.curNormalTurnTableInfos = slots.filter(slot => !isBig(slot));
    this.curBigRewardTurnTableInfos = new Map(slots.filter(isBig).map(slot => [slot.Index - 1, slot]));
  }
}
