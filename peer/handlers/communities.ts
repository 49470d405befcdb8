/*
 * Hands out rewards for joining, following and visiting the game's communities. Progress and
 * claims are kept in named player counters, and the task lists in this module supply goals and
 * rewards. Info requests read the counters, where a claim count above zero means rewarded. Reward
 * requests first record the claim and then give the loot.
 */
import { goods } from '#content/items/items';
import { coins, gems, item } from '#content/items/loots';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { row } from '../tables';

const { ACTIVITY_TYPE, WX_GAME_CLUB_TASK_TYPE: Club, TT_FANS_GROUP_TASK_TYPE: Fans, ERR_CODE } = pb;

/** Tasks of a host's game club. All except the first are repeated daily. */
const clubTasks = [
  { TaskID: 1, TaskType: Club.WX_GAME_CLUB_TASK_TYPE_JOIN, TaskGoal: 1, Rewards: [gems(100)] },
  { TaskID: 2, TaskType: Club.WX_GAME_CLUB_TASK_TYPE_LIKE, TaskGoal: 3, Rewards: [coins(1000)] },
  { TaskID: 3, TaskType: Club.WX_GAME_CLUB_TASK_TYPE_COMMENT, TaskGoal: 2, Rewards: [gems(10)] },
  { TaskID: 4, TaskType: Club.WX_GAME_CLUB_TASK_TYPE_POST, TaskGoal: 1, Rewards: [gems(20)] },
];
const fansTasks = [
  { TaskID: 1, TaskType: Fans.TT_FANS_GROUP_TASK_TYPE_JOIN, TaskGoal: 1, Rewards: [gems(100), coins(2000)] },
  { TaskID: 2, TaskType: Fans.TT_FANS_GROUP_TASK_TYPE_SUBSCRIBE, TaskGoal: 1, Rewards: [gems(50), item(goods.pubTicket.id)] },
  { TaskID: 3, TaskType: Fans.TT_FANS_GROUP_TASK_TYPE_LIKE, TaskGoal: 1, Rewards: [coins(1000)] },
];
const followReward = [gems(100), item(goods.pubTicket.id), coins(3000)];

/**
 * Steps and claims of a task must share the same period, or a new day would reset one without the
 * other. Task 1, joining, is counted once for all time and the rest per day.
 */
const clubCounter = (player: Player, what: 'steps' | 'claims', id: number) =>
  player.counter(`club ${what} ${id}`, id === 1 ? 'ever' : 'day');
/**
 * The text is the counter's identity. Changing it would make the code read another counter, and
 * earlier claims would no longer be seen.
 */
const fansClaims = (player: Player, id: number) => player.counter(`fans group task ${id}`);
const followClaims = (player: Player) => player.counter('official account');
const linkClaims = (player: Player, type: pb.OVER_SEAS_TYPE) => player.counter(`community link ${type}`);

const clubTasksOf = (player: Player) =>
  clubTasks.map(task => ({
    ...task,
    TaskProgress: Math.min(task.TaskGoal, clubCounter(player, 'steps', task.TaskID).value),
    IsRewarded: clubCounter(player, 'claims', task.TaskID).value > 0,
  }));
/**
 * Generic, so that callers get the full type of their own list back. Task IDs come from the
 * client, and one that isn't in the list is refused.
 */
const taskOf = <Task extends { TaskID: number }>(list: readonly Task[], id: number): Task =>
  list.find(({ TaskID }) => TaskID === id) ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);

/** Rewards for actions on the hosts' own pages. The server relies on the client's reports. */
export default (handlers: Handlers): void => {
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_COMMUNITY, { runs: 'permanent' });
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_TT_FANS_GROUP, { runs: 'settled' });
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_FOLLOW_MP, { runs: 'settled' });

  handlers.on(pb.GetWXGameClubTaskInfoReq, (_, { player }) => {
    const Tasks = clubTasksOf(player);
    return { Tasks, HasRewardableGift: Tasks.some(task => task.TaskProgress === task.TaskGoal && !task.IsRewarded) };
  });
  // The peer has no key for the host's encrypted data, so each packet counts as progress for every task.
  handlers.on(pb.WXGameClubSendDataReq, ({ EncryptedData }, { player }) => {
    // Only the presence of the data is checked; its content isn't read.
    ensure(EncryptedData, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // After two packets in a day, the tasks with goals 1 and 2 are complete and the like task
    // stands at 2 of 3.
    for (const { TaskID } of clubTasks) clubCounter(player, 'steps', TaskID).value++;
    return { Tasks: clubTasksOf(player) };
  });
  handlers.on(pb.WXGameClubTaskRewardReq, ({ TaskIDList }, { player }) => ({
    Rewards: TaskIDList.map(id => {
      // The tasks are computed anew for each ID, so the progress is current and has already been
      // capped. Each task gives its own entry in Rewards.
      const { TaskProgress, TaskGoal, Rewards } = taskOf(clubTasksOf(player), id);
      ensure(TaskProgress === TaskGoal);
      clubCounter(player, 'claims', id).claim();
      return player.give(Rewards);
    }),
  }));

  handlers.on(pb.GetTTFansGroupTaskInfoReq, (_, { player }) => ({
    Tasks: fansTasks.map(task => ({ ...task, IsRewarded: fansClaims(player, task.TaskID).value > 0 })),
  }));
  handlers.on(pb.TTFansGroupTaskRewardReq, ({ TaskIDList }, { player }) => {
    player.activities.get({ ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_TT_FANS_GROUP });
    for (const id of TaskIDList) fansClaims(player, id).claim();
    // Unlike the club tasks, the rewards of all requested tasks are joined and given in one go, so
    // the reply has a single entry.
    return { Rewards: [player.give(TaskIDList.flatMap(id => taskOf(fansTasks, id).Rewards))] };
  });

  handlers.on(pb.GetFollowMPActInfoReq, (_, { player }) => ({ IsRewardClaimed: followClaims(player).value > 0, Rewards: followReward }));
  handlers.on(pb.FollowMPActRewardReq, (_, { player }) => {
    player.activities.get({ ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_FOLLOW_MP });
    followClaims(player).claim();
    return { Rewards: [player.give(followReward)] };
  });

  handlers.on(pb.GetOverSeasCommunityInfoReq, ({ Types }, { player }) => ({
    List: Types.map(Type => ({ Type, Received: linkClaims(player, Type).value > 0 })),
  }));
  handlers.on(pb.OverSeasCommunityRewardReq, ({ Type }, { player }) => {
    // Claims are kept per link type, so each community pays separately. The loot comes from the
    // OverSeas table row for that type.
    linkClaims(player, Type).claim();
    return { Reward: [player.give(row('OverSeas', { AwardType: Type }).Loot)] };
  });
};
