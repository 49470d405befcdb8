import { Singleton } from '#framework/base/Singleton';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';

export class ActivityTriggerManager extends Singleton<ActivityTriggerManager>() {
  /** Offers the current limited packs if one of the records is a limited pack. */
  tryTriggerLimitPackage(infos: readonly (pb.ActivityInfo | null)[], isTrigger = false): void {
    for (const info of infos)
      if (info?.ActivityType === pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE) services.LimitPackageModule.showPopup(isTrigger);
  }
}
