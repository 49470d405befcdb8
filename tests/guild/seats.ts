import type { Guild, Seat } from '#peer/guild/Guild';
import { membershipOf } from '#peer/guild/Guilds';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';

const { GUILD_MEM_TITLE: Title } = pb;

export const guildOfPlayer = (player: Player): Guild => membershipOf(player).guild;

/** Lets the settled president change places with the last invented member. To be called before the login. Returns his seat. */
export function demote(player: Player, title: pb.GUILD_MEM_TITLE): Seat {
  const { guild, seat } = membershipOf(player);
  guild.seats.findLast(other => other !== seat)!.title = Title.GUILD_MEM_TITLE_PRESIDENT;
  seat.title = title;
  return seat;
}
/** Makes a settled player who never had a guild. To be called before the login. */
export function withoutGuild(player: Player): void {
  const guild = guildOfPlayer(player);
  const seat = demote(player, Title.GUILD_MEM_TITLE_MEMBER);
  guild.seats = guild.seats.filter(other => other !== seat);
}
