import type { Guild, Seat } from '#peer/guild/Guild';
import { membershipOf } from '#peer/guild/Guilds';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';

const { GUILD_MEM_TITLE: Title } = pb;

export const guildOfPlayer = (player: Player): Guild => membershipOf(player).guild;

/**
 * Makes the last invented member president in place of the settled player, who gets this title. Call it before the login. Returns the
 * player's seat.
 */
export function demote(player: Player, title: pb.GUILD_MEM_TITLE): Seat {
  const { guild, seat } = membershipOf(player);
  guild.seats.findLast(other => other !== seat)!.title = Title.GUILD_MEM_TITLE_PRESIDENT;
  seat.title = title;
  return seat;
}
/** Takes a settled player out of his guild, as if he had never joined one. Call it before the login. */
export function withoutGuild(player: Player): void {
  const guild = guildOfPlayer(player);
  const seat = demote(player, Title.GUILD_MEM_TITLE_MEMBER);
  guild.seats = guild.seats.filter(other => other !== seat);
}
