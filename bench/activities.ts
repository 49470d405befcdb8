/*
 * Measures how much memory two frequent events of the activities allocate: a tick of the
 * countdowns and a change of an item count. Each function first fills the live singletons with
 * sample data, then passes only the repeated step to `bytesOf`. The setup thus stays out of the
 * result, but the data stays in the singletons afterwards.
 */
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ActivityFactory } from '#activities/live/ActivityFactory';
import { ActivityModule } from '#activities/live/ActivityModule';
import { AdventureTreasureActivityModule } from '#activities/packs/treasure/AdventureTreasureActivityModule';
import { GameTime } from '#framework/clock/GameTime';
import { ConsumePropData } from '#items/records/ConsumePropData';
import { pb } from '#protocol/pb';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import '#ui/menu/MenuItemDataFactory';
import { bytesOf, type Measure } from './measure';

export const activityMeasures: Measure[] = [
  { name: 'bytes allocated by a second of the live list, with an activity of every type', goal: 0.1, better: 'lower', run: bytesOfSecond },
  { name: 'bytes allocated by the packs that hear of a loot', goal: 0.1, better: 'lower', run: bytesOfLoot },
];

/** Bytes allocated by a second of countdowns. Each countdown changes and has a listener. The icons' texts aren't counted. */
function bytesOfSecond(): number {
  const module = ActivityModule.Instance;
  GameTime.setGameTime(Date.now());
  const StartTime = GameTime.getGameTime();
  for (const ActivityType of Object.values(pb.ACTIVITY_TYPE)) {
    // The type doubles as the schedule's ID, so each type gets an entry of its own.
    const info = new pb.ActivityInfo({ ActivityType, ScheduleID: ActivityType, StartTime, EndTime: StartTime + 10_000_000 });
    const data = new BaseActivityData();
    data.init(info);
    module.Data.add(info, data);
    ActivityFactory.Instance.createActivityMenuItem(info, MenuPageEnum.MAIN).LeftTime.addListener(() => {});
  }
  return bytesOf(() => {
    // The clock moves by hand before each tick. Without this, many ticks would fall into the same
    // second and the remaining times would hardly change.
    GameTime.setGameTime(GameTime.getGameTimeMS() + 1000);
    // The brackets reach the method even if it isn't public.
    module['countDown']();
  }, 10_000);
}

/** Bytes allocated by a piece of loot. While no view is open, only the treasure's pack listens to item counts. */
function bytesOfLoot(): number {
  const treasure = AdventureTreasureActivityModule.Instance;
  treasure.Data.activityExpInfo = new pb.PropInfo({ PropID: pb.PROP_ID.PROP_ID_ADVENTURE_BADGE });
  const coins = new ConsumePropData();
  coins.setPropID(pb.PROP_ID.PROP_ID_COIN);
  // The loot is coins while the pack's data holds the badge, so this is the case of an unrelated
  // item. One record is reused, which keeps its creation out of the count.
  return bytesOf(() => treasure['onPropCountChange'](coins), 100_000);
}
