import { dayTasks } from '#activities/signin/tasks/DayTasksModule';
import { SevenDayTaskModule } from '#activities/signin/tasks/SevenDayTaskModule';
import { type Festival, festivals } from '../festivals';

const { dragonBoat, energyForest, magicLottery, crazyLottery, luckyTurntable, qiXi } = festivals;

function holiday<T>({ dots }: Festival, sceneId = 119, pageId = 31) {
  abstract class FestivalHolidayModule extends SevenDayTaskModule<T>() {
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

export class DragonBoatHolidayTaskModule extends holiday<DragonBoatHolidayTaskModule>(dragonBoat, 137, 0) {}
export class EnergyForestHolidayTaskModule extends holiday<EnergyForestHolidayTaskModule>(energyForest) {}
export class MagicLotteryHolidayTaskModule extends holiday<MagicLotteryHolidayTaskModule>(magicLottery) {}
export class CrazyLotteryHolidayTaskModule extends holiday<CrazyLotteryHolidayTaskModule>(crazyLottery) {}
export class LuckyTurnTableHolidayTaskModule extends holiday<LuckyTurnTableHolidayTaskModule>(luckyTurntable) {}
export class QiXiHolidayTaskModule extends holiday<QiXiHolidayTaskModule>(qiXi) {}

dayTasks.enter(dragonBoat.members.holiday, DragonBoatHolidayTaskModule);
dayTasks.enter(energyForest.members.holiday, EnergyForestHolidayTaskModule);
dayTasks.enter(magicLottery.members.holiday, MagicLotteryHolidayTaskModule);
dayTasks.enter(crazyLottery.members.holiday, CrazyLotteryHolidayTaskModule);
dayTasks.enter(luckyTurntable.members.holiday, LuckyTurnTableHolidayTaskModule);
dayTasks.enter(qiXi.members.holiday, QiXiHolidayTaskModule);
