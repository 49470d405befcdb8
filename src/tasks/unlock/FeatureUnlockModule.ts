import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import type { pb } from '#protocol/pb';
import { MultipleTaskModule } from '#tasks/core/MultipleTaskModule';

declare module '#framework/services' {
  interface Services {
    FeatureUnlockModule: FeatureUnlockModule;
  }
}

/** What `FEATURE_UNLOCK_EVENT` carries. */
export interface FeatureUnlock {
  readonly FeatureType: pb.FEATURE_UNLOCK_TYPE;
}

/** Stand-in until tasks open features: those are open that the server lists. */
export class FeatureUnlockModule extends MultipleTaskModule<FeatureUnlockModule>() {
  private readonly open = new Set<pb.FEATURE_UNLOCK_TYPE>();

  override onLoginSuccess({ FeatureUnlockInfo }: pb.UserGameInfo): void {
    for (const feature of FeatureUnlockInfo?.UnlockFeatures ?? []) this.setFeatureUnlcok(feature);
  }
  override onGameStart(): void {
    EventManager.Instance.emit(EventEnum.FEATURE_UNLOCK_INIT);
  }

  isFeatureUnlock(feature: pb.FEATURE_UNLOCK_TYPE): boolean {
    return this.open.has(feature);
  }
  /** Without telling anybody. */
  setFeatureUnlcok(feature: pb.FEATURE_UNLOCK_TYPE): void {
    this.open.add(feature);
  }
  onFeatureUnlcok(unlock: FeatureUnlock): void {
    if (this.open.has(unlock.FeatureType)) return;
    this.open.add(unlock.FeatureType);
    EventManager.Instance.emit(EventEnum.FEATURE_UNLOCK_EVENT, unlock);
    void services.MenuViewManager.getMenuViewCtrlWithPageEnum()?.updateFuncMenu();
  }
}
provide('FeatureUnlockModule', () => FeatureUnlockModule.Instance);
