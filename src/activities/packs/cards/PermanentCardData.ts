import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';

const { PRIVILEGE_TYPE_EXCLUSIVE_TITLE } = pb.PRIVILEGE_TYPE;

export class PermanentCardData extends BaseActivityData {
  isActivate = false;

  /** Whether other views may show a link to the card. */
  get isShowExtraEntry(): boolean {
    return ConfigModule.getConfigObj('PermanentCardConst')?.IsShowExtraEntry === 1;
  }
  hasExclusiveTitlePrivilege(): boolean {
    return this.getExclusiveTitleID() > 0;
  }
  /** The id of the title that comes with the card; 0 for none. */
  getExclusiveTitleID(): number {
    const privileges = ConfigModule.getConfigAry('PermanentCardPrivilege')?.map(row => row.PrivilegeItem);
    return privileges?.findLast(item => item?.PrivilegeType === PRIVILEGE_TYPE_EXCLUSIVE_TITLE)?.Value ?? 0;
  }
  getActivityConfig(): ConfigRow<'PermanentCard'> | undefined {
    return ConfigModule.getConfigAry('PermanentCard')?.findLast(row => row.ActivityId === this.activityID);
  }
}
