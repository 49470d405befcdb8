import { item } from '#content/items/loots';
import { maps, monsters, tasks } from '#content/world';
import { pb } from '#protocol/pb';
import { upTo } from './growth';

const { TASK_TYPE: T, PROP_ID } = pb;

/** Stars that a hero can have at each cap. More could need a break of his own, which nobody can make at the cap of his level. */
const starsBeforeBreak = [3, 5, 9];

/** The tasks that the team must finish before each break of its level. `text` takes the target, then the parameters. */
export const breakTasks = upTo(3).flatMap(index =>
  [
    { text: '{0}名英雄达到{1}级', TaskType: T.TASK_TYPE_HERO_LEVEL_X_COUNT, TargetValue: 3, TaskParams: [5 + 20 * index] },
    { text: '完成{0}项基础训练', TaskType: T.TASK_TYPE_UPGRADE_TRAINING_NORMAL, TargetValue: 45 * index },
    { text: '任一英雄累计升星{0}次', TaskType: T.TASK_TYPE_HERO_STAR, TargetValue: starsBeforeBreak[index - 1] },
    {
      text: `击败${monsters.chief.name}`,
      TaskType: T.TASK_TYPE_KILL_APPOINTED_MONSTER,
      TargetValue: index,
      TaskParams: [monsters.chief.id],
      MapID: maps.homeland.id,
      PlaceID: 13,
      AreaPointID: tasks.beatChief.id,
    },
  ].map((task, n) => ({
    ...task,
    index,
    TaskID: 100 * index + n + 1,
    Loot: [item(PROP_ID.PROP_ID_GEM, 50 * index), item(n % 2 ? PROP_ID.PROP_ID_STAR_STONE : PROP_ID.PROP_ID_AWAKE_STONE, 5 * index)],
  })),
);
