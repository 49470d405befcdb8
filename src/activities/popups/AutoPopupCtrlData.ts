import type { ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';

export interface AutoPopupGroupData {
  readonly groupID: number;
  /** How many pop-ups of the group may show in one series; 0 for no limit. */
  readonly limitNum: number;
  readonly priority: number;
}

export class AutoPopupCtrlData {
  readonly Group: AutoPopupGroupData;
  readonly Type: pb.AUTO_POPUP_TYPE;
  readonly Index: number;
  /** How often it may show on one day; 0 for no limit. */
  readonly DailyCount: number;

  constructor({ GroupID, LimitNum, Priority }: ConfigRow<'AutoPopupGroup'>, { Type, Index, DailyCount }: ConfigRow<'AutoPopup'>) {
    this.Group = { groupID: GroupID, limitNum: LimitNum, priority: Priority };
    this.Type = Type;
    this.Index = Index;
    this.DailyCount = DailyCount;
  }
  get Priority(): number {
    return this.Group.priority;
  }
}
