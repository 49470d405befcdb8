import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import type { SimulatedPlayer } from '../rules/simulatedPlayers';
import { row, rows } from '../tables';
import { type Guild, newGuild, newSeat, Title } from './Guild';

const { GUILD_JOIN_TYPE_FREE: FREE, GUILD_JOIN_TYPE_APPLY: APPLY, GUILD_JOIN_TYPE_CLOSE: CLOSED } = pb.GUILD_JOIN_TYPE;

type Plan = readonly [
  name: string,
  level: number,
  members: number,
  join: pb.GUILD_JOIN_TYPE,
  teamLevel: number,
  power: number,
  notice: string,
];

/** Initial guilds of a new server. On a settled server, each has one more level, and the first has no president until a player joins. */
const plans: readonly Plan[] = [
  ['炉火同盟', 3, 6, APPLY, 0, 0, '炉火不灭，伙伴常在。每天记得做公会任务，晚上一起打首领！'],
  ['拾穗人', 3, 8, FREE, 0, 0, '来者都是朋友，新人有问题尽管在频道里问。'],
  ['北境守望', 4, 9, APPLY, 30, 10_000, '冲榜公会，首领每日必打，三天不上线请离。'],
  ['猫尾酒馆', 2, 7, FREE, 0, 0, '不卷不催，有空来喝一杯。'],
  ['云上书院', 2, 5, CLOSED, 0, 0, '亲友小会，暂不招人。'],
  ['破晓旅团', 2, 6, APPLY, 15, 0, '天亮就出发。欢迎每天都在线的冒险者。'],
  ['铁砧兄弟会', 1, 3, FREE, 12, 0, '新会初建，缺一位副会长。'],
  ['萤火小队', 1, 3, APPLY, 0, 0, '一点点光，也能照亮一段路。'],
  ['溪边营地', 1, 4, FREE, 0, 0, ''],
];

/** Creates a server's guilds. A few simulated players stay without one. */
export function inventGuilds(server: GameServer): Guild[] {
  const { simulatedPlayers, openedAt, isSettled } = server;
  // 7 has no common divisor with the number of players, so each guild gets strong and weak ones.
  const unseated = simulatedPlayers.map((_, i) => simulatedPlayers[(i * 7) % simulatedPlayers.length]);
  const guilds = plans.map(([name, level, members, IsAllowJoin, TeamLevel, JoinMinPower, GuildNotice], i) => {
    const settings = { IsAllowJoin, TeamLevel, JoinMinPower, GuildNotice, StyleResID: (i % 5) + 1, EmblemResID: ((i * 5 + 1) % 12) + 1 };
    const guild = newGuild(String(server.id * 10_000 + i + 1), name, settings, openedAt, server.day);
    guild.level = level + Number(isSettled);
    guild.exp = Math.round((row('GuildLevel', { GuildLevel: guild.level }).NeedExp * (3 + i)) / 13);
    const titles = isSettled && i === 0 ? [Title.vice] : [Title.president, Title.vice];
    guild.seats = unseated
      .splice(0, members)
      .sort((a, b) => b.power - a.power)
      .map(({ brief }, place) => ({
        ...newSeat(brief.RoleID, openedAt + (isSettled ? place * 200_000 : 0), titles[place]),
        coins: (guild.level - 1) * (260 - 23 * place),
      }));
    return guild;
  });
  if (isSettled) addPendingWork(guilds[0], unseated.slice(0, 2), server.now);
  return guilds;
}

/** Leaves tasks for the president: open applications, and a few missing donations for the next level. */
function addPendingWork(guild: Guild, applicants: readonly SimulatedPlayer[], now: number): void {
  for (const [i, { brief }] of applicants.entries()) guild.applications.set(brief.RoleID, now - 1800 * (i + 1));
  guild.exp = row('GuildLevel', { GuildLevel: guild.level }).NeedExp;
  const tasks = rows('GuildUpTask').filter(({ GuildLevel }) => GuildLevel === guild.level);
  for (const [i, { TaskID, TargetValue, MaxDonation }] of tasks.entries())
    guild.donated.set(TaskID, TargetValue - MaxDonation * [1, 0.5, 0][i]);
}
