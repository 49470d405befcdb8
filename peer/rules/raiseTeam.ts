import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { Inventory } from './Inventory';
import { Team } from './Team';

const { PROP_ID_EXP } = pb.PROP_ID;
const { TASK_TYPE_TEAM_LEVEL } = pb.TASK_TYPE;

/**
 * Raises the team's level as far as the experience allows. Each level uses up its share. At the highest level before the next break, the
 * team keeps no more experience than the next level costs.
 *
 * Call this only for requests whose reply contains the level. After others, the client would show the remaining experience with the old
 * level.
 */
export function raiseTeam(player: Player): void {
  const team = player.part(Team);
  const inventory = player.part(Inventory);
  const before = team.level;
  while (team.level < team.topLevel && inventory.count(PROP_ID_EXP) >= team.levelUpExp) {
    inventory.add(PROP_ID_EXP, -team.levelUpExp);
    team.level++;
  }
  const surplus = inventory.count(PROP_ID_EXP) - team.levelUpExp;
  if (surplus > 0) inventory.add(PROP_ID_EXP, -surplus);
  // Lights the red dots of tasks and funds that count levels.
  player.did(TASK_TYPE_TEAM_LEVEL, { amount: team.level - before });
}
