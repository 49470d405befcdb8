import { invitations } from '#content/signin/boards';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { Story } from './tasks';

const { ACTIVITY_TYPE_INVITE_FRIENDS: ActivityType } = pb.ACTIVITY_TYPE;

/** The invitation through which the player joined. Only an account's first role can have one. */
export class Invitation {
  /** Id of the inviting role; empty if there was none. */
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
/** Number of claims for a task. The counter is permanent, since invited friends still count when the activity is repeated. */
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
