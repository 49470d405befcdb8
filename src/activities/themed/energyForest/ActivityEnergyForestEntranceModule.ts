import { festivals } from '#activities/collection/festivals';
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ThemedShell } from '../shell/ThemedShell';

declare module '#framework/services' {
  interface Services {
    ActivityEnergyForestEntranceModule: ActivityEnergyForestEntranceModule;
  }
}

export class ActivityEnergyForestEntranceModule extends BaseModule<ActivityEnergyForestEntranceModule>() {
  readonly Data = new ThemedShell({
    festival: festivals.energyForest,
    name: 'ActivityEnergyForest',
    game: 'EnergyForestLotteryView',
    bannerNames: { sign: 'qiandao', holiday: 'qitianle', lottery: 'choujiang', rank: 'paihangbang', store: 'shangdian' },
    descKey: 'energy_forest_entrance_desc_',
    reportPageID: 49,
    showEntrance: () => GameViewCtrl.Instance.showActivityEnergyForestEntranceMainView(),
    showPreview: () => GameViewCtrl.Instance.showActivityEnergyForestPreviewView(),
  });

  onLoginSuccess(): void {
    this.Data.registerRedDots();
  }
}
provide('ActivityEnergyForestEntranceModule', () => ActivityEnergyForestEntranceModule.Instance);
