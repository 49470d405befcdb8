import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { JumpUtils } from '#ui/jump/JumpUtils';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { FutureManager } from '#ui/views/FutureManager';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** Tells the player that something is missing. Shows a pack if the server offers one, then calls `guide`, which shows other sources. */
export async function handleShortfall(trigger: pb.ACT_MANUAL_TRIGGER_EVENT, guide: () => void): Promise<void> {
  tell(languages.common_tip_not_enough);
  await services.ActivityModule.triggerActivity(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE, trigger, [], isOffered => {
    const predicate = () => !GameUIManager.Instance.isTopOnLayer(ViewLayer.Popup, 'LimitPackagePopup');
    if (isOffered) FutureManager.Instance.addFuture({ priority: 1, action: guide, predicate });
    else guide();
  });
}

/** Opens the recruitment hall for a hero whom the player doesn't have. Returns whether it has opened. */
export async function goRecruit(): Promise<boolean> {
  return (await JumpUtils.isOpen(pb.JUMP_TYPE.JUMP_TYPE_PUB)) && !!(await GameViewCtrl.Instance.showPubMainView());
}

/** Opens the training ground if it has been built. */
export function goTrain(): unknown {
  const isBuilt = services.GameMapManager.WorldMapManager?.isBuildingTypeUnlock(pb.FUNCTION_BUILDING_TYPE.FUNCTION_BUILDING_TYPE_TRAINING);
  return isBuilt ? GameViewCtrl.Instance.showTrainingGroundView() : tell(languages.common_tip_coming_soon);
}
