import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { ViewLayer } from '../lists/ViewLayer';
import { GameUIManager } from '../views/GameUIManager';
import { GameViewCtrl } from '../views/GameViewCtrl';
import { type Jump, jumpMap } from './jumps';

/** Opens the view that a task, item or button refers to. */
export class JumpUtils {
  static async jumpTo(type: pb.JUMP_TYPE, ...args: unknown[]): Promise<void> {
    if (!(await JumpUtils.isOpen(type, ...args))) return;
    await GameUIManager.Instance.closeAllView(ViewLayer.Popup);
    await jumpMap.get(type)?.open(...args);
  }

  /** Whether a jump is possible. If not, a toast tells the reason. */
  static async isOpen(type: pb.JUMP_TYPE, ...args: unknown[]): Promise<boolean> {
    const jump = jumpMap.get(type);
    const refusal = (isBuildingMissing(type, args) && 'common_tip_coming_soon') || (jump && (await refusalOf(jump)));
    if (refusal) await GameViewCtrl.Instance.showToast(languages[refusal]);
    return !refusal;
  }
}

/** Whether the jump leads to a building that isn't built yet. The first argument is the building's unit id. */
function isBuildingMissing(type: pb.JUMP_TYPE, args: readonly unknown[]): boolean {
  if (type !== pb.JUMP_TYPE.JUMP_TYPE_BUILDING || !args.length) return false;
  return !services.GameMapManager.WorldMapManager?.isBuildingUnlock(args[0] as number);
}

/** Text key of the reason why a jump isn't possible; undefined if it is. */
async function refusalOf({ building, feature, activity, check }: Jump): Promise<string | undefined> {
  const { GameMapManager, FeatureUnlockModule, ActivityModule } = services;
  if (building !== undefined && !GameMapManager.WorldMapManager?.isBuildingTypeUnlock(building)) return 'common_tip_coming_soon';
  if (feature !== undefined && !FeatureUnlockModule.isFeatureUnlock(feature)) return 'common_tip_coming_soon';
  if (activity !== undefined && !ActivityModule.Data.getActivityInfoByActivityType(activity)) return 'common_activity_offline';
  if (check && !(await check())) return 'common_tip_coming_soon';
  return undefined;
}
