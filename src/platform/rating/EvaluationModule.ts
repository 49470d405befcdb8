import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import { FutureManager } from '#ui/views/FutureManager';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { today } from '../today';

/** How often a scene occurred in a day (`triggerTimes`), and how often the player was asked to rate the game (`popupTimes`). */
interface Counts {
  popupTimes: number;
  triggerTimes: number;
  timestamp: string;
}
type Scene = pb.TAP_TAP_EVALUATION_SCENE;

/** Views that must be closed before the player is asked. */
const blockingViews: readonly ViewFormName[] = ['PubMainView', 'PubNewHeroView', 'LimitPackageView', 'LimitPackagePopup'];

/** Asks the player to rate the game after successful moments, until the store has been opened once. */
export class EvaluationModule extends BaseActivityModule<EvaluationModule>() {
  private rows: readonly ConfigRow<'TapTapEvaluation'>[] = [];

  /** Doesn't call the base method, since this module has no activity of its own. */
  override onLoginSuccess(): void {
    this.rows = ConfigModule.getConfigAry('TapTapEvaluation') ?? [];
    EventManager.Instance.on(EventEnum.TRIGGER_EVALUATION_VIEW, this.onTriggerEvaluationHandle, this);
  }

  onTriggerEvaluationHandle(scene: Scene): void {
    this.onPopupCheck(scene);
  }
  onPopupCheck(scene: Scene): void {
    if (StorageManager.Instance.getBooleanWithUID(StorageKey.TAPTAP_EVALUATIONVIEW_POPUP)) return;
    if (!services.ActivityModule.Data.getActivityInfoByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_TAPTAP_SIGN)) return;
    const { popupTimes, triggerTimes } = countUp(scene, { triggerTimes: 1 });
    const row = this.rows.find(({ SceneID, LimitTimes }) => SceneID === scene && LimitTimes > popupTimes);
    if (!row || !isInRange(triggerTimes, row.Params)) return;
    const ask = (): void => {
      void GameViewCtrl.Instance.showEvaluationView();
      countUp(scene, { popupTimes: 1 });
    };
    const isFree = (): boolean => !blockingViews.some(name => GameUIManager.Instance.isViewShowing(ViewForms[name]));
    if (GameUIManager.Instance.hasShowingView()) FutureManager.Instance.addFuture({ priority: 1, action: ask, predicate: isFree });
    else ask();
  }
}

/** True if the count matches `params`: a number such as "3", or an inclusive range such as "1-3". */
function isInRange(count: number, params: string): boolean {
  const [from, to = from] = params.split('-').map(part => Number.parseInt(part, 10));
  return from <= count && count <= to;
}

/** Adds to today's counts of the scene, and returns them. */
function countUp(scene: Scene, added: Partial<Record<'popupTimes' | 'triggerTimes', number>>): Counts {
  const all = readCounts();
  const known = all[scene]?.timestamp === today() ? all[scene] : undefined;
  const counts = {
    popupTimes: (known?.popupTimes ?? 0) + (added.popupTimes ?? 0),
    triggerTimes: (known?.triggerTimes ?? 0) + (added.triggerTimes ?? 0),
    timestamp: today(),
  };
  StorageManager.Instance.setWithUID(StorageKey.TAPTAP_EVALUATIONVIEW_POPUP_TIMES, JSON.stringify({ ...all, [scene]: counts }));
  return counts;
}
/** Reads the stored counts. Damaged data counts as empty. */
function readCounts(): { [scene: number]: Counts | undefined } {
  try {
    return JSON.parse(StorageManager.Instance.getWithUID(StorageKey.TAPTAP_EVALUATIONVIEW_POPUP_TIMES) || '{}') ?? {};
  } catch {
    return {};
  }
}
