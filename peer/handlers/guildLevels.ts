/*
 * Lets a guild grow through its members. Guild coins that members earn fill its experience, and
 * once that is full, donations to the tasks of the current level complete the upgrade. Progress
 * per task belongs to the guild, while the number of donations, their times and the coins earned
 * today belong to the player. The donation request runs its checks first, then settles the
 * amounts, and passes the donation on to the guild last.
 */
import { coinsFor } from '#modes/guild/core/GuildConst';
import { pb } from '#protocol/pb';
import type { Guild } from '../guild/Guild';
import { guildOf, levelRowOf, membershipOf } from '../guild/Guilds';
import { Donations, donate, gainExp, isExpFull, lightUpgrade, missingFor, upTasksOf } from '../guild/levels';
import type { Handlers } from '../Handlers';
import { ensure, ensureCount } from '../refuse';
import { Team } from '../rules/Team';
import { row } from '../tables';

const { ERR_CODE, PROP_ID } = pb;

const progressOf = (guild: Guild) => upTasksOf(guild).map(({ TaskID }) => ({ TaskID, Progress: guild.donated.get(TaskID) ?? 0 }));

export default (handlers: Handlers): void => {
  handlers.onLogin((_, player) => {
    const guild = guildOf(player);
    if (guild) lightUpgrade(player.server, guild);
  });
  // The guild gets one experience point for every guild coin that a member earns.
  handlers.onDeed(({ type, id, amount }, player) => {
    const guild = type === pb.TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT && id === PROP_ID.PROP_ID_GUILD_COIN && guildOf(player);
    if (guild) gainExp(player.server, guild, amount);
  });

  handlers.on(pb.GetGuildUpTaskReq, (_, { player }) => {
    const { count, times } = player.part(Donations);
    return { TodayDonateCount: count, Tasks: progressOf(membershipOf(player).guild), DonateTime: Object.fromEntries(times) };
  });

  handlers.on(pb.GuildUpTaskDonateReq, ({ TaskID, Count }, { player }) => {
    const { guild, seat } = membershipOf(player);
    const task = row('GuildUpTask', { TaskID });
    const today = player.part(Donations);
    ensureCount(Count);
    // A task below the guild's level means that the guild has risen since the client loaded its
    // list, so this case gets its own error. A later level's task or missing experience is refused
    // next.
    ensure(task.GuildLevel >= guild.level, ERR_CODE.ERR_CODE_GUILD_UPGRADE);
    ensure(task.GuildLevel === guild.level && isExpFull(guild));
    // Limits the number of donations and not the amount donated.
    ensure(today.count < levelRowOf(guild).TodayLimitDonateCount, ERR_CODE.ERR_CODE_GUILD_TODAY_LIMIT_DONATE_COUNT);
    const missing = missingFor(guild, task);
    ensure(missing > 0, ERR_CODE.ERR_CODE_GUILD_UP_TASK_IS_FULL);
    // The wait applies to each task separately. With a DonateCD of 60, a donation at 1000 allows
    // the next to the same task at 1060.
    ensure(player.now >= (today.times.get(TaskID) ?? 0) + row('GuildConst').DonateCD, ERR_CODE.ERR_CODE_FREQ_LIMIT);
    // The minimum drops to what is missing, or the rest could never be filled: with a minimum of
    // 10 and 4 missing, 4 is accepted.
    ensure(Count >= Math.min(task.MinDonation, missing) && Count <= task.MaxDonation, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);

    // Other members may have donated meanwhile. Take no more than is missing.
    const count = Math.min(Count, missing);
    const limit = row('TeamLevel', { Level: player.part(Team).level }).GuildCoinTodayLimit;
    // Once the day's limit for coins is reached, donating still works but earns none. With a limit
    // of 100 and 90 earned, a donation worth 30 gives 10.
    const coins = Math.min(coinsFor(count, task), Math.max(0, limit - today.coins));
    today.count++;
    today.coins += coins;
    today.times.set(TaskID, player.now);
    // Taken before donate, which may raise the guild to a level with other tasks. The new amount
    // is therefore added by hand.
    const Tasks = progressOf(guild).map(one => (one.TaskID === TaskID ? { TaskID, Progress: one.Progress + count } : one));
    return {
      Cost: player.pay({ PropID: task.Cost?.PropID, Value: count }),
      Reward: coins ? player.give({ PropID: PROP_ID.PROP_ID_GUILD_COIN, Value: coins }) : undefined,
      Upgrade: donate(player.server, guild, seat, task, count, coins),
      Tasks,
      DonateTime: player.now,
    };
  });
};
