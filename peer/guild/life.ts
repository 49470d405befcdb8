import { coinsFor, isOfficer } from '#modes/guild/core/GuildConst';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { row } from '../tables';
import type { Guild } from './Guild';
import { guildOf, guildsOf, guildWith, isFull, playersIn, seatIn } from './Guilds';
import { donate, gainExp, isExpFull, lightUpgrade, missingFor, upTasksOf } from './levels';
import { admitMember, applyToGuild, meetsTerms } from './members';

/** Seconds until a simulated officer accepts an application. */
const ANSWER_TIME = 20;
const EXP_A_DAY = 40;

/** Simulates what other members have done since the last call, for the player's guild or applications. */
export function simulateGuild(player: Player): void {
  const { server } = player;
  const guild = guildOf(player);
  if (!guild) answerApplications(player);
  else if (guild.livedDay < server.day) {
    guild.livedDay = server.day;
    simulateMembers(server, guild);
    addApplicant(server, guild);
    lightUpgrade(server, guild);
  }
}

function answerApplications({ server, roleID, now }: Player): void {
  const acceptingGuild = guildsOf(server).find(
    guild =>
      now - (guild.applications.get(roleID) ?? now) >= ANSWER_TIME &&
      !isFull(guild) &&
      !playersIn(server, guild).some(member => isOfficer(seatIn(guild, member.roleID)?.title ?? 0)),
  );
  if (acceptingGuild) admitMember(server, acceptingGuild, roleID);
}

function simulateMembers(server: GameServer, guild: Guild): void {
  for (const seat of guild.seats.filter(({ roleID }) => server.simulatedPlayers.some(({ brief }) => brief.RoleID === roleID))) {
    // The last donation for each task is left to real players.
    const task = upTasksOf(guild).find(one => missingFor(guild, one) >= 2 * one.MaxDonation);
    if (!isExpFull(guild)) gainExp(server, guild, EXP_A_DAY);
    else if (task) donate(server, guild, seat, task, task.MaxDonation / 2, coinsFor(task.MaxDonation / 2, task));
  }
}

/** Lets a simulated player join the guild or apply. Two places stay free for real players. */
function addApplicant(server: GameServer, guild: Guild): void {
  if (guild.seats.length + guild.applications.size + 2 >= row('GuildLevel', { GuildLevel: guild.level }).LimitCount) return;
  const roleID = server.simulatedPlayers
    .map(({ brief }) => brief.RoleID)
    .find(id => !guildWith(server, id) && !guild.applications.has(id) && meetsTerms(server, guild, id));
  if (!roleID) return;
  if (guild.settings.IsAllowJoin === pb.GUILD_JOIN_TYPE.GUILD_JOIN_TYPE_FREE) admitMember(server, guild, roleID);
  else if (guild.applications.size < row('GuildConst').ApplyListCount) applyToGuild(server, guild, roleID);
}
