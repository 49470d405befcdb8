import { festivals } from '#activities/collection/festivals';
import { BaseModule } from '#net/BaseModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ThemedShell } from '../shell/ThemedShell';

export class ActivityDragonBoatEntranceModule extends BaseModule<ActivityDragonBoatEntranceModule>() {
  readonly Data = new ThemedShell({
    festival: festivals.dragonBoat,
    name: 'ActivityDragonBoat',
    game: 'DragonBoatFestivalLotteryView',
    bannerNames: {
      sign: 'dragon_bg_02_1',
      holiday: 'dragon_bg_03_1',
      lottery: 'dragon_bg_06_1',
      rank: 'dragon_bg_05_1',
      store: 'dragon_bg_04_1',
    },
    descKey: 'dragon_boat_entrance_desc_',
    reportPageID: 45,
    showEntrance: () => GameViewCtrl.Instance.showActivityDragonBoatEntranceMainView(),
    showPreview: () => GameViewCtrl.Instance.showActivityDragonBoatPreviewView(),
  });

  onLoginSuccess(): void {
    this.Data.registerRedDots();
  }
}
