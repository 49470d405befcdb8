import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { row } from '../tables';

export const teamLevelOf = (player: Player): number => player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_TEAM_LEVEL });

/** Takes items that are used, or refuses: they must be of this type, and the team of their level. */
export function useUp(player: Player, PropID: number, PropType: pb.PROP_TYPE, count = 1): Plain<pb.Reward> {
  ensure(teamLevelOf(player) >= row('PropList', { PropID, PropType }).TeamLevel);
  return player.pay({ PropID, Value: 1 }, count);
}
