import { GameTime } from '#framework/clock/GameTime';
import { waitSeconds } from '#framework/util/waits';
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CommonActivityCollectionEntranceModule } from '../collection/CommonActivityCollectionEntranceModule';
import { simpleCtrl } from './controllers';

const C = COMMON_ACTIVITY_COLLECTION_TYPE;

/**
 * Seconds to wait before the next pop-up. If the player follows the preview, the festival's entrance opens in that time and holds back
 * further pop-ups.
 */
const NEXT_POPUP_DELAY = 0.5;

/** Creates the controller for a festival's preview. It opens from the festival's preview time until the festival closes. */
function BaseAutoPopupActivityCollectionPreviewCtrl(type: COMMON_ACTIVITY_COLLECTION_TYPE) {
  const isAnnounced = (): boolean => {
    const now = GameTime.getGameTime();
    return CommonActivityCollectionEntranceModule.Instance.membersOf(type).some(one => one.previewTime < now && now < one.closeTime);
  };
  return simpleCtrl(isAnnounced, 'CommonActivityCollectionPreviewView', onClose =>
    GameViewCtrl.Instance.showCommonActivityCollectionPreviewView(type, () => void waitSeconds(NEXT_POPUP_DELAY).then(onClose)),
  );
}

export const AutoPopupMagicLotteryCtrl = BaseAutoPopupActivityCollectionPreviewCtrl(C.COMMON_ACTIVITY_COLLECTION_TYPE_MAGIC_LOTTERY);
export const AutoPopupCrazyLotteryCtrl = BaseAutoPopupActivityCollectionPreviewCtrl(C.COMMON_ACTIVITY_COLLECTION_TYPE_CRAZY_LOTTERY);
export const AutoPopupLuckyLotteryCtrl = BaseAutoPopupActivityCollectionPreviewCtrl(C.COMMON_ACTIVITY_COLLECTION_TYPE_LUCKY_TURNTABLE);
export const AutoPopupQiXiCtrl = BaseAutoPopupActivityCollectionPreviewCtrl(C.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI);
