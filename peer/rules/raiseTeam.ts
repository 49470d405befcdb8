import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { row } from '../tables';
import { Inventory } from './Inventory';
import { Team } from './Team';

const { PROP_ID_EXP } = pb.PROP_ID;

/**
 * Raises the team's level as far as the experience allows. Each level uses up its share. At the highest level, the experience is capped at
 * the next level's share.
 *
 * Only call it for requests whose answer contains the level. After others the client would show the remaining experience with the old level.
 */
export function raiseTeam(player: Player): void {
  const team = player.part(Team);
  const needed = (): number => row('TeamLevel', { Level: team.level }).Exp;
  const held = player.count(PROP_ID_EXP);
  let left = held;
  while (team.level < team.topLevel && left >= needed()) {
    left -= needed();
    team.level++;
  }
  player.part(Inventory).add(PROP_ID_EXP, Math.min(left, needed()) - held);
}
