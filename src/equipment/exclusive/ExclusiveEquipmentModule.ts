import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { BaseModule } from '#net/BaseModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

declare module '#framework/services' {
  interface Services {
    ExclusiveEquipmentModule: ExclusiveEquipmentModule;
  }
}

/** Stand-in until heroes have equipment of their own: its chest is closed. */
export class ExclusiveEquipmentModule extends BaseModule<ExclusiveEquipmentModule>() {
  readonly Data = { setIsUpgradeChestDirty(_isDirty: boolean): void {} };

  async getIsChestActived(): Promise<boolean> {
    return false;
  }
  async checkExclusiveRedDot(_hero: HeroData): Promise<void> {}
  async openChestView(): Promise<void> {
    await GameViewCtrl.Instance.showToast(languages.common_system_close_tip);
  }
}
provide('ExclusiveEquipmentModule', () => ExclusiveEquipmentModule.Instance);
