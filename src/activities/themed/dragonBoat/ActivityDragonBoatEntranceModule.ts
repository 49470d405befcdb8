/*
 * Sets up the shared themed shell for the dragon boat festival: its entrances, pictures, texts and
 * views. The module keeps the shell in `Data`, where the festival's views pick it up, and
 * registers the shell's red dots at login.
 */
import { festivals } from '#activities/collection/festivals';
import { BaseModule } from '#net/BaseModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ThemedShell } from '../shell/ThemedShell';

/**
 * The values are the keys of `entranceMap` below. `DRAGON_BOAT_ENTRANCE_TYPE_INIT` (0) has no
 * entry there, so a lookup with 0 finds nothing.
 */
export const DRAGON_BOAT_ENTRANCE_TYPE = {
  DRAGON_BOAT_ENTRANCE_TYPE_INIT: 0,
  DRAGON_BOAT_ENTRANCE_TYPE_SIGN: 1,
  DRAGON_BOAT_ENTRANCE_TYPE_HAPPY_DAY: 2,
  DRAGON_BOAT_ENTRANCE_TYPE_LOTTERY: 3,
  DRAGON_BOAT_ENTRANCE_TYPE_RANK: 4,
  DRAGON_BOAT_ENTRANCE_TYPE_STORE: 5,
} as const;
const T = DRAGON_BOAT_ENTRANCE_TYPE;

export class ActivityDragonBoatEntranceModule extends BaseModule<ActivityDragonBoatEntranceModule>() {
  /**
   * Created once per module instance. Views share this object, so what one changes in it, the
   * others see too.
   */
  readonly Data = new ThemedShell({
    festival: festivals.dragonBoat,
    name: 'ActivityDragonBoat',
    game: 'DragonBoatFestivalLotteryView',
    entranceMap: {
      [T.DRAGON_BOAT_ENTRANCE_TYPE_SIGN]: ['sign', 'dragon_bg_02_1'],
      [T.DRAGON_BOAT_ENTRANCE_TYPE_HAPPY_DAY]: ['holiday', 'dragon_bg_03_1'],
      [T.DRAGON_BOAT_ENTRANCE_TYPE_LOTTERY]: ['lottery', 'dragon_bg_06_1'],
      [T.DRAGON_BOAT_ENTRANCE_TYPE_RANK]: ['rank', 'dragon_bg_05_1'],
      [T.DRAGON_BOAT_ENTRANCE_TYPE_STORE]: ['store', 'dragon_bg_04_1'],
    },
    descKey: 'dragon_boat_entrance_desc_',
    reportPageID: 45,
    // A function, so `GameViewCtrl.Instance` is read when the entrance is opened and not while
    // this module is being constructed.
    showEntrance: () => GameViewCtrl.Instance.showActivityDragonBoatEntranceMainView(),
    showPreview: () => GameViewCtrl.Instance.showActivityDragonBoatPreviewView(),
  });

  onLoginSuccess(): void {
    this.Data.registerRedDots();
  }
}
