import { Singleton } from '#framework/base/Singleton';
import type { pb } from '#protocol/pb';

/** Stand-in until there are limited packages, whose pop-up it opens when one has arrived. */
export class ActivityTriggerManager extends Singleton<ActivityTriggerManager>() {
  tryTriggerLimitPackage(_infos: readonly (pb.ActivityInfo | null)[], _isTrigger = false): void {}
}
