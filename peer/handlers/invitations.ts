import { invitations } from '#content/signin/boards';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { Story } from './tasks';

const { ACTIVITY_TYPE_INVITE_FRIENDS: ActivityType } = pb.ACTIVITY_TYPE;

/** Who has invited the player. Only an account's first role can have been invited. */
export class Invitation {
  /** The id of the role that sent the invitation, or empty. */
  by = '';
}

function tasksOf(player: Player) {
  player.activities.get({ ActivityType });
  const invited = player.server.peer.players.filter(other => other !== player && other.part(Invitation).by === player.roleID);
  const friends = invited.filter(other => other.part(Story).hasClaimed(tasks.openPub.id)).length;
  return invitations.map(([target, ...TaskRewards], i) => {
    const ClaimedCount = claimsOf(player, i + 1).value;
    const CanReward = friends >= target && !ClaimedCount;
    return {
      TaskID: i + 1,
      TaskParams: [target],
      TaskProgress: Math.min(friends, target),
      ClaimedCount,
      ClaimLimit: 1,
      CanReward,
      TaskRewards,
    };
  });
}
/** How often a task's reward was claimed. Friends count for good, so a later run pays nothing twice. */
const claimsOf = (player: Player, taskID: number) => player.counter(`invitation ${taskID}`);

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'newcomer', days: 30 });
  handlers.on(pb.GetInviteActInfoReq, (_, { player }) => ({ InviteCountTaskList: tasksOf(player) }));
  handlers.on(pb.InviteActRewardReq, ({ TaskID }, { player }) => {
    const task = tasksOf(player).find(one => one.TaskID === TaskID) ?? refuse(pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    claimsOf(player, TaskID).claim();
    ensure(task.CanReward, pb.ERR_CODE.ERR_NOT_CONDITION);
    return { Rewards: [player.give(task.TaskRewards)] };
  });
};
