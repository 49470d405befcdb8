import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { row } from '../tables';

export const teamLevelOf = (player: Player): number => player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_TEAM_LEVEL });

/** Consumes items. Refuses the request if they have another type, or if the team's level is too low. */
export function useUp(player: Player, PropID: number, PropType: pb.PROP_TYPE, count = 1): Plain<pb.Reward> {
  ensure(teamLevelOf(player) >= row('PropList', { PropID, PropType }).TeamLevel);
  return player.pay({ PropID, Value: 1 }, count);
}
