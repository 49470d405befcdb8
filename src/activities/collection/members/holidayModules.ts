/*
 * Gives each festival its own seven-day task module and enters it in `dayTasks` under the
 * festival's holiday activity type. `holidayTasks` creates a new base class at each call, and that
 * class takes its badge and analytics ids from the call's arguments. The entries are a side effect
 * of loading, so this module must be imported before such a module is looked up.
 */
import { dayTasks } from '#activities/signin/tasks/DayTasksModule';
import { SevenDayTaskModule } from '#activities/signin/tasks/SevenDayTaskModule';
import { type Festival, festivals } from '../festivals';

const { dragonBoat, energyForest, magicLottery, crazyLottery, luckyTurntable, qiXi } = festivals;

/** Creates the base class for a festival's seven-day tasks. `sceneId` and `pageId` are for analytics. */
function holidayTasks<T>({ dots }: Festival, sceneId = 119, pageId = 31) {
  abstract class FestivalHolidayModule extends SevenDayTaskModule<T>() {
    /**
     * Only Dragon Boat passes ids of its own; the other five festivals get 119 and 31.
     */
    override onInitHoliday(): void {
      this.sceneId = sceneId;
      this.pageId = pageId;
    }
    override getMainRedEnum(): number {
      return dots.holiday;
    }
  }
  return FestivalHolidayModule;
}

/**
 * The 0 is kept as the page id, because a default value replaces only `undefined`.
 */
export class DragonBoatHolidayTaskModule extends holidayTasks<DragonBoatHolidayTaskModule>(dragonBoat, 137, 0) {}
export class EnergyForestHolidayTaskModule extends holidayTasks<EnergyForestHolidayTaskModule>(energyForest) {}
export class MagicLotteryHolidayTaskModule extends holidayTasks<MagicLotteryHolidayTaskModule>(magicLottery) {}
export class CrazyLotteryHolidayTaskModule extends holidayTasks<CrazyLotteryHolidayTaskModule>(crazyLottery) {}
export class LuckyTurnTableHolidayTaskModule extends holidayTasks<LuckyTurnTableHolidayTaskModule>(luckyTurntable) {}
export class QiXiHolidayTaskModule extends holidayTasks<QiXiHolidayTaskModule>(qiXi) {}

// These calls come after the classes, since a class can't be used before its declaration has run.
dayTasks.enter(dragonBoat.members.holiday, DragonBoatHolidayTaskModule);
dayTasks.enter(energyForest.members.holiday, EnergyForestHolidayTaskModule);
dayTasks.enter(magicLottery.members.holiday, MagicLotteryHolidayTaskModule);
dayTasks.enter(crazyLottery.members.holiday, CrazyLotteryHolidayTaskModule);
dayTasks.enter(luckyTurntable.members.holiday, LuckyTurnTableHolidayTaskModule);
dayTasks.enter(qiXi.members.holiday, QiXiHolidayTaskModule);
