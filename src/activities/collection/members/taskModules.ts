/*
 * Defines the task modules of the festivals and enters them in `taskModules` under their task
 * activity types. `BaseCommonActivityTaskModule` turns a festival's record into the options of
 * `EventTaskModule`: the badge, the pictures, the source of the rows and the two requests.
 * `collectionTasks` calls it with a row background from the festival's page folder. One further
 * class is built without a festival and isn't entered in `taskModules`.
 */
import { businessEvents } from '#activities/business/businessEvents';
import { EventTaskModule, taskModules } from '#activities/business/tasks/EventTaskModule';
import { ConfigModule } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { pageFolderOf } from '../collections';
import { type Festival, festivals } from '../festivals';

const { dragonBoat, energyForest, magicLottery, crazyLottery, luckyTurntable, qiXi } = festivals;

/**
 * The part of a `Festival` that a task module needs. It is narrower than `Festival` so that
 * `noEvent` can take a festival's place without the other fields.
 */
interface TaskSource {
  readonly members: { readonly task: pb.ACTIVITY_TYPE };
  readonly dots: { readonly task: number };
  readonly taskTable?: Festival['taskTable'];
}
/**
 * The annotation matters: the factory's first parameter gets its type from this default, including
 * the optional `taskTable`, which the value itself lacks.
 */
const noEvent: TaskSource = { members: { task: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INIT }, dots: { task: 0 } };

/** Creates the base class for the module with a festival's tasks. */
const BaseCommonActivityTaskModule = <T>({ members, dots, taskTable } = noEvent, itemBgPath = 'Common/Textures/UI/panel_bg_04_08_gr2') =>
  EventTaskModule<T>({
    redDot: dots.task,
    newDay: businessEvents.festival.newDay,
    itemBgPath,
    tittleBgPath: 'Common/Textures/UI/chengjiu_bg_03',
    // Without a table the result is `undefined` and the configuration isn't read. Otherwise the
    // table is looked up at each call, not when the class is created.
    rows: () => taskTable && ConfigModule.getConfigAry(taskTable),
    // A function, so each call makes a new request object instead of sharing one.
    infoRequest: () => new pb.GetUniversalActTaskInfoReq({ ActivityType: members.task }),
    claimRequest: () => new pb.UniversalTaskRewardReq({ ActivityType: members.task }),
  });
/** For festivals whose task rows have a background of their own. */
const collectionTasks = <T>(festival: Festival) =>
  BaseCommonActivityTaskModule<T>(festival, `${pageFolderOf(festival.members.task)}/Textures/itemBg`);

/** Belongs to no event, and has neither tasks nor a badge. */
export class CommonActivityCollectionTaskModule extends BaseCommonActivityTaskModule<CommonActivityCollectionTaskModule>() {}
/**
 * This festival and Energy Forest pass no background, so their rows have the common panel picture.
 */
export class ActivityDragonBoatTaskModule extends BaseCommonActivityTaskModule<ActivityDragonBoatTaskModule>(dragonBoat) {}
export class ActivityEnergyForestTaskModule extends BaseCommonActivityTaskModule<ActivityEnergyForestTaskModule>(energyForest) {}
/**
 * The path for these four is worked out while the classes are created, so `pageFolderOf` must
 * already work when this module loads.
 */
export class ActivityMagicLotteryTaskModule extends collectionTasks<ActivityMagicLotteryTaskModule>(magicLottery) {}
export class ActivityCrazyLotteryTaskModule extends collectionTasks<ActivityCrazyLotteryTaskModule>(crazyLottery) {}
export class ActivityLuckyTurnTableTaskModule extends collectionTasks<ActivityLuckyTurnTableTaskModule>(luckyTurntable) {}
export class ActivityQiXiTaskModule extends collectionTasks<ActivityQiXiTaskModule>(qiXi) {}

taskModules.enter(dragonBoat.members.task, ActivityDragonBoatTaskModule);
taskModules.enter(energyForest.members.task, ActivityEnergyForestTaskModule);
taskModules.enter(magicLottery.members.task, ActivityMagicLotteryTaskModule);
taskModules.enter(crazyLottery.members.task, ActivityCrazyLotteryTaskModule);
taskModules.enter(luckyTurntable.members.task, ActivityLuckyTurnTableTaskModule);
taskModules.enter(qiXi.members.task, ActivityQiXiTaskModule);
