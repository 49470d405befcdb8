import type { ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';

/** A group of pop-ups that share a limit and a priority. */
export interface AutoPopupGroupData {
  readonly groupID: number;
  /** The number of the group's pop-ups that may open in one series; 0 for no limit. */
  readonly limitNum: number;
  readonly priority: number;
}

/** The settings of one pop-up in the series after the login. */
export class AutoPopupCtrlData {
  readonly Group: AutoPopupGroupData;
  readonly Type: pb.AUTO_POPUP_TYPE;
  readonly Index: number;
  /** The number of times that the pop-up may open per day; 0 for no limit. */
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
