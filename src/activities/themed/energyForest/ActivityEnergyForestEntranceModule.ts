/*
 * Sets up the shared themed shell for the energy forest festival and offers the module as a
 * service. The shell in `Data` combines the festival with its entrances, pictures and views, and
 * the festival's views read it from there. Login registers the shell's red dots.
 */
import { festivals } from '#activities/collection/festivals';
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ThemedShell } from '../shell/ThemedShell';

/**
 * Types the service name. It must stay equal to the string given to `provide` at the end.
 */
declare module '#framework/services' {
  interface Services {
    ActivityEnergyForestEntranceModule: ActivityEnergyForestEntranceModule;
  }
}

/**
 * The values are the keys of `entranceMap`. Type 0 is left out of that map, so only types 1 to 5
 * have a page and a picture.
 */
export const ENERGY_FOREST_ENTRANCE_TYPE = {
  ENERGY_FOREST_ENTRANCE_TYPE_INIT: 0,
  ENERGY_FOREST_ENTRANCE_TYPE_SIGN: 1,
  ENERGY_FOREST_ENTRANCE_TYPE_HAPPY_DAY: 2,
  ENERGY_FOREST_ENTRANCE_TYPE_LOTTERY: 3,
  ENERGY_FOREST_ENTRANCE_TYPE_RANK: 4,
  ENERGY_FOREST_ENTRANCE_TYPE_STORE: 5,
} as const;
const T = ENERGY_FOREST_ENTRANCE_TYPE;

export class ActivityEnergyForestEntranceModule extends BaseModule<ActivityEnergyForestEntranceModule>() {
  readonly Data = new ThemedShell({
    festival: festivals.energyForest,
    name: 'ActivityEnergyForest',
    game: 'EnergyForestLotteryView',
    entranceMap: {
      [T.ENERGY_FOREST_ENTRANCE_TYPE_SIGN]: ['sign', 'qiandao'],
      [T.ENERGY_FOREST_ENTRANCE_TYPE_HAPPY_DAY]: ['holiday', 'qitianle'],
      [T.ENERGY_FOREST_ENTRANCE_TYPE_LOTTERY]: ['lottery', 'choujiang'],
      [T.ENERGY_FOREST_ENTRANCE_TYPE_RANK]: ['rank', 'paihangbang'],
      [T.ENERGY_FOREST_ENTRANCE_TYPE_STORE]: ['store', 'shangdian'],
    },
    descKey: 'energy_forest_entrance_desc_',
    reportPageID: 49,
    // Looks up `GameViewCtrl.Instance` at the time of opening, so constructing this module doesn't
    // need it.
    showEntrance: () => GameViewCtrl.Instance.showActivityEnergyForestEntranceMainView(),
    showPreview: () => GameViewCtrl.Instance.showActivityEnergyForestPreviewView(),
  });

  onLoginSuccess(): void {
    this.Data.registerRedDots();
  }
}
// Runs when this module is imported. The service is passed as a function, so this line doesn't
// itself read `Instance`.
provide('ActivityEnergyForestEntranceModule', () => ActivityEnergyForestEntranceModule.Instance);
