/*
 * Checks how progress is kept in a record, how reports and events reach the records through the
 * modules, and how descriptions read. `task` loads a record, a test then acts on it directly,
 * through a `TaskCenterModule` or through the event bus, and compares `CurProgress`. Services that
 * a test replaces are put back after it by way of `restores`. The event bus and the language texts
 * are shared by all tests.
 */
import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import texts from '#content/tasks/texts';
import { endScene, openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseTaskData, type DefeatedUnit } from './BaseTaskData';
import { BaseTaskModule } from './BaseTaskModule';
import { MultipleTaskModule } from './MultipleTaskModule';
import { TaskCenterModule } from './TaskCenterModule';
import { TaskTool } from './TaskTool';

const { TASK_TYPE: T, MONSTER_UNIT_TYPE: Monster, PROP_ID, FUNCTION_UNIT_TYPE } = pb;

/**
 * Adds nothing to its base: the test loads the one record it has, `Data`, with a task.
 */
class Story extends BaseTaskModule<Story>() {}
class Board extends MultipleTaskModule<Board>() {
  /**
   * Numbers the records by the map's size, since `task` gives every record the same `TaskID` and
   * they would replace each other under that key.
   */
  add(record: BaseTaskData): BaseTaskData {
    this._taskDataMap.set(this._taskDataMap.size + 1, record);
    return record;
  }
}

/**
 * Pass a `record` to load a new task into one that has been used already. The default target of
 * 100 is higher than the progress in most cases, so the limit doesn't hide a wrong sum.
 */
function task(TaskType: pb.TASK_TYPE, TaskParams: number[] = [], TargetValue = 100, record = new BaseTaskData()): BaseTaskData {
  record.loadTaskConfig({ TaskID: 1, TaskType, TaskParams, TargetValue });
  return record;
}
/**
 * A boss or elite that counts as a kill, unless `more` says otherwise: it is spread last, so its
 * fields win.
 */
const monster = (UnitType: number, more: Partial<DefeatedUnit> = {}): DefeatedUnit => ({
  UnitID: 8,
  UnitType,
  isMonster: () => true,
  isSummonMonster: () => false,
  ...more,
});
const emit = (event: number, ...args: [unknown?, unknown?]) => EventManager.Instance.emit(event, ...args);
/**
 * Imitates the event for a changed item count. A negative `delta` means that items were spent.
 */
const gain = (id: number, delta: number) => emit(EventEnum.PROP_COUNT_CHANGED_TASK, { getPropID: () => id }, delta);

/**
 * Each `replaceService` returns the function that undoes it. Push that here, or the replacement
 * stays for the tests that follow.
 */
const restores: (() => void)[] = [];
beforeAll(() => {
  openScene();
  EventManager.Instance.setEventEnum(EventEnum);
});
afterEach(() => {
  // `splice(0)` empties the list while handing out its functions, so none runs again after a later
  // test.
  for (const restore of restores.splice(0)) restore();
});
afterAll(endScene);

describe('a record', () => {
  it('ignores 0, can fall, finishes once and then stands still, until it is loaded anew', () => {
    const record = task(T.TASK_TYPE_HERO_STAR, [], 5);
    const finished = vi.spyOn(record, 'onTaskFinish');
    const after = (value: number) => {
      record.setProgress(value);
      return record.CurProgress.Value;
    };
    // With a target of 5: 3 is taken, 0 is ignored, 2 lowers the progress, and 7 is cut to 5 and
    // finishes the task. After that neither 9 nor 1 changes anything.
    expect([3, 0, 2, 7, 9, 1].map(after)).toEqual([3, 3, 2, 5, 5, 5]);
    // Adding to a finished task must not call `onTaskFinish` a second time.
    record.addProgress(1);
    expect([record.isFinish, finished.mock.calls.length]).toEqual([true, 1]);

    // Loading into the same record has to clear both the finished state and the progress, since
    // the story reuses its record for each task.
    task(T.TASK_TYPE_HERO_STAR, [], 4, record);
    expect([record.isFinish, record.CurProgress.Value]).toEqual([false, 0]);
    // Fills the progress up to the target of 4 but doesn't call `onTaskFinish`: the count is still
    // 1 from the first task.
    record.setFinish(true);
    expect([record.CurProgress.Value, finished.mock.calls.length]).toEqual([4, 1]);
  });

  // Each row gives the type, its parameter and the progress found without any report. The last
  // type has nothing to look up here, so it stays at 0.
  it.each([
    [T.TASK_TYPE_OWN_PROP_COUNT, 7, 70],
    [T.TASK_TYPE_TEAM_LEVEL, 0, 12],
    [T.TASK_TYPE_CLEAN_MISTY, 5, 1],
    [T.TASK_TYPE_CLEAN_MISTY, 6, 0],
    [T.TASK_TYPE_HELP_HERO, 5, 0],
    [T.TASK_TYPE_UNLOCK_BUILDING, 9, 1],
    [T.TASK_TYPE_HERO_STAR, 0, 0],
  ])('of type %i with parameter %i catches up to %i', (type, param, progress) => {
    // Only the mist with id 5 is unlocked. Id 6 therefore yields 0, and so does helping a hero
    // with id 5, because the kind differs.
    const isFunctionUnlock = (kind: number, id?: number) => kind === FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY && id === 5;
    // The item count depends on the id, so 7 must give 70. This shows that the task's parameter is
    // passed on. The team's level is 12 whatever the parameter.
    restores.push(
      replaceService('PropModule', { getConsumePropCount: id => 10 * (id ?? 0) }),
      replaceService('TeamModule', { Data: { TeamLevel: { Value: 12 } } }),
      replaceService('GameMapManager', { WorldMapManager: { isFunctionUnlock, isBuildingUnlock: id => id === 9 } }),
    );
    const record = task(type, [param]);
    record.checkTaskStatus();
    expect(record.CurProgress.Value).toBe(progress);
  });
});

describe('reports', () => {
  // Has stars but no id, so a task that asks for hero 4 must not count it.
  const hero = new pb.BriefHeroInfo({ Star: 4 });
  const { MONSTER_UNIT_TYPE_ELITE: elite, MONSTER_UNIT_TYPE_BOSS: boss } = Monster;

  // Each row gives a name, the task's type and parameters, the report, and the progress expected.
  // Some reports add up, such as 1 + 5 clips. Others set a level, such as 4 stars from one report.
  // Wood shows that spending takes nothing away: 5 and then -2 leave 5. The purchase of 600 ends
  // at the target, 100.
  it.each<[string, pb.TASK_TYPE, number[], (centre: TaskCenterModule) => void, number]>([
    ['any hero', T.TASK_TYPE_PUB_RECRUIT_HERO, [], c => c.updatePubRecruit(3), 1],
    ['another hero', T.TASK_TYPE_PUB_RECRUIT_HERO, [4], c => c.updatePubRecruit(3), 0],
    ['no id where one is asked for', T.TASK_TYPE_UPGRADE_HERO_TIMES, [4], c => c.updateUpgradeHero(hero), 0],
    ['clips', T.TASK_TYPE_HERO_CHIP_COUNT, [3], c => [c.updateGetHeroClipCount(3), c.updateGetHeroClipCount(3, 5)], 6],
    ['stars', T.TASK_TYPE_HERO_STAR, [], c => c.updateUpgradeHeroStar(hero), 4],
    [
      'a training',
      T.TASK_TYPE_UPGRADE_TEAM_TRAINING,
      [],
      c => [c.updateUpgradeTraining(7, true), c.updateUpgradeTrainingProgress(8, true)],
      1,
    ],
    ['its level', T.TASK_TYPE_UPGRADE_TRAINING_NORMAL, [], c => [c.updateUpgradeTraining(3, false), c.updateUpgradeTraining(7, true)], 3],
    ['towers', T.TASK_TYPE_CHALLENGE_TRIAL_TOWER, [], c => [c.updateTrialTowerTimes(), c.updateElementTowerTimes(1)], 1],
    ['dismantling', T.TASK_TYPE_DISMANTLE_EQUIP_NUM, [], c => [c.updateDismantleEquipNum(1), c.updateDismantleEquipNum(8)], 9],
    ['an elite', T.TASK_TYPE_KILL_ELITE_MONSTER, [], c => [elite, boss].map(type => c.updateKillUnitTask(monster(type))), 1],
    ['the hunted', T.TASK_TYPE_KILL_APPOINTED_MONSTER, [9], c => [8, 9].map(UnitID => c.updateKillUnitTask(monster(boss, { UnitID }))), 1],
    ['a summons', T.TASK_TYPE_KILL_MONSTER, [], c => c.updateKillUnitTask(monster(boss, { isSummonMonster: () => true })), 0],
    ['a fallen hero', T.TASK_TYPE_KILL_MONSTER, [], c => c.updateKillUnitTask(monster(boss, { isMonster: () => false })), 0],
    ['wood', T.TASK_TYPE_GATHER_WOOD_MATERIAL, [], () => [5, -2].map(n => gain(PROP_ID.PROP_ID_WOOD, n)), 5],
    ['ore', T.TASK_TYPE_GATHER_MINE_MATERIAL, [], () => [PROP_ID.PROP_ID_MINE, PROP_ID.PROP_ID_RED_MINE].map(id => gain(id, 2)), 2],
    ['a level', T.TASK_TYPE_TEAM_LEVEL, [], () => emit(EventEnum.TEAM_LEVEL_CHANGED, 9), 9],
    ['a purchase', T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT, [], () => emit(EventEnum.DELIVERY_COMPLETE, { PayAmount: 600 }), 100],
  ])('count for one task as for many: %s', (_, type, params, report, progress) => {
    // A new centre knows no modules from earlier rows, so only the two below get its reports.
    const centre = new TaskCenterModule();
    const story = new Story();
    const board = new Board();
    // The same task goes into the story's own record and into one on the board, so both kinds of
    // module must give the same result.
    const records = [task(type, params, 100, story.Data), board.add(task(type, params))];
    for (const module of [story, board]) {
      // The modules are set up before the report because the rows for items, level and purchase
      // don't use `centre`: they emit events that the modules must hear themselves.
      module.onInit();
      centre.updateTaskModuleAry(module);
    }
    report(centre);
    expect(records.map(({ CurProgress }) => CurProgress.Value)).toEqual([progress, progress]);
  });

  it('reach story and unlocks first, and a board once, however often it enters', () => {
    const centre = new TaskCenterModule();
    const story = new Story();
    const unlocks = new Board();
    const board = new Board();
    // Must come before `onGameStart`, which fetches both modules from the services.
    restores.push(replaceService('MainTaskModule', story as never), replaceService('FeatureUnlockModule', unlocks as never));
    const heard: string[] = [];
    const defeat = T.TASK_TYPE_TEAM_ACE;
    centre.updateTaskModuleAry(board);
    // Reports before the board has any task. It must still receive later reports.
    centre.updateTeamDefeat();
    const records = { board: board.add(task(defeat)), unlocks: unlocks.add(task(defeat)), story: task(defeat, [], 9, story.Data) };
    // Notes a name at each change of progress, so the list shows both the order of the modules and
    // any module that is told twice.
    for (const [name, { CurProgress }] of Object.entries(records)) CurProgress.addListener(() => heard.push(name));
    // The board was added first, yet story and unlocks must now move ahead of it.
    centre.onGameStart();
    // Entering again must move the board to the end and not list it twice, or it would be heard
    // twice.
    centre.updateTaskModuleAry(board);
    // Sent as an event, which also checks that `onGameStart` made the centre listen for defeats.
    emit(EventEnum.BATTLE_TEAM_DEFEATED);
    expect(heard).toEqual(['story', 'unlocks', 'board']);
  });
});

// Each row gives the type, target, parameters and text. An empty text is expected where a
// parameter is missing, and the last type has no template at all.
it.each<[number, number, number[], string]>([
  [T.TASK_TYPE_KILL_MONSTER, 6, [], '击败6只怪物'],
  [T.TASK_TYPE_HERO_UPGRADE_STAR, 1, [1, 3], '卫朔累计升星3次'],
  [T.TASK_TYPE_HERO_UPGRADE_STAR, 1, [1], ''],
  [T.TASK_TYPE_CONSUME_PROP, 50, [2], '消耗木材×50'],
  [T.TASK_TYPE_GAIN_PROP_COUNT, 50, [], ''],
  [T.TASK_TYPE_THREE_KINGDOMS_GET_SCORE, 10_000, [], '三国战场单局获得10000积分'],
  [T.TASK_TYPE_THREE_KINGDOMS_GET_SCORE, 25_000, [], '三国战场单局获得2.5万积分'],
  [T.TASK_TYPE_HERO_LEVEL_X_COUNT, 5, [15], '5名英雄达到15级'],
  [T.TASK_TYPE_HERO_STAR_X_COUNT, 5, [3], '5名英雄各升星3次'],
  [T.TASK_TYPE_FINISH_MAINTASK, 1008, [], '再完成1个主线任务'],
  [999, 1, [], '不存在的类型描述999'],
])('type %i with target %i and %j reads "%s"', (type, target, params, text) => {
  // The name has two dots, to show that only the part after the last one is used.
  Object.assign(languages, texts, { hero_name_1: '晨星·骑士·卫朔', common_num_w: '万' });
  // The distance from 1008 to 1008 is 0 here, so the text has to say 1 task.
  restores.push(
    replaceService('PropUtils', { getPropName: () => '木材' }),
    replaceService('MainTaskModule', { getCurMainTaskID: () => 1008, getTaskCount: (from, to) => to - from }),
  );
  expect(TaskTool.GetTaskDesc(type as pb.TASK_TYPE, target, params)).toBe(text);
});
