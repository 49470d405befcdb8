/*
 * Registers the activities that all festivals have in common and keeps their ranking scores. Each
 * festival's data supplies the activity types, red dots, boards and tables, so one loop serves
 * them all. Task requests name an activity type, which is matched to a task list built once at
 * load. Ranking scores need no request, as they grow when the player gains the festival's score
 * item.
 */
import { allFestivals, boardKinds } from '#activities/collection/festivals';
import { FESTIVAL_DAYS } from '#content/festivals/places';
import { memberNames } from '#content/festivals/texts';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { refuse } from '../refuse';
import { rankValueOf, setRankValue } from '../rules/activityBoards';
import { EventTasks, enterEventTasks, type TaskList } from '../rules/EventTasks';
import { enterMultiPack } from '../rules/packOffers';
import { clearBoard } from '../rules/rankRewards';
import { rows } from '../tables';

const taskLists = allFestivals.map((festival): TaskList => {
  const { members, dots, taskTable } = festival;
  // The rows are passed as a function, so the table is read when the tasks need it and not while
  // this module loads.
  return { name: memberNames(festival).task, type: members.task, dot: dots.task, rows: () => rows(taskTable) };
});
const listOf = (wanted: pb.ACTIVITY_TYPE): TaskList =>
  taskLists.find(({ type }) => type === wanted) ?? refuse(pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);

/** Shared activities of all festivals: stores, tasks, packs and rankings. The other members have their own handlers. */
export default (handlers: Handlers): void => {
  for (const { members, dots, ranks, packTable } of allFestivals) {
    for (const type of [members.store, members.pack]) handlers.activity(type, { runs: 'event', days: FESTIVAL_DAYS });
    // Each kind of ranking is an activity of its own, and its clear step empties just the board of
    // that kind.
    for (const kind of boardKinds)
      handlers.activity(members[kind], { runs: 'event', days: FESTIVAL_DAYS, clear: player => clearBoard(player, ranks[kind]) });
    enterMultiPack(handlers, { type: members.pack, rows: () => rows(packTable), dot: dots.pack });
  }

  for (const list of taskLists) enterEventTasks(handlers, list, FESTIVAL_DAYS);
  handlers.on(pb.GetUniversalActTaskInfoReq, ({ ActivityType }, { player }) => new EventTasks(listOf(ActivityType), player).info());
  handlers.on(pb.UniversalTaskRewardReq, ({ ActivityType }, { player }) => new EventTasks(listOf(ActivityType), player).claim());

  handlers.onDeed(({ type, id, amount }, player) => {
    const festival = type === pb.TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT && allFestivals.find(({ score }) => score === id);
    if (!festival) return;
    for (const kind of boardKinds) {
      const board = festival.ranks[kind];
      // A gain counts in full on each board whose activity the player has: with 30 gained, a board
      // at 120 goes to 150. Boards without such an activity stay unchanged.
      if (player.activities.find({ ActivityType: festival.members[kind] }))
        setRankValue(player, board, rankValueOf(player, board) + amount);
    }
  });
};
