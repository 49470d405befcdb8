import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { rows } from '../tables';
import { recordTrend } from './Chronicle';
import type { Guild, Seat } from './Guild';
import { levelRowOf, playersIn } from './Guilds';
import { personOf } from './people';

export type UpTask = ConfigRow<'GuildUpTask'>;

/** A player's donations on one day, to any guild. */
export class Donations {
  static readonly lasts = 'day';
  count = 0;
  coins = 0;
  /** When the player last donated to each task (Unix seconds). */
  readonly times = new Map<number, number>();
}

/** The tasks that a guild must complete for its next level; empty at the highest. */
export const upTasksOf = ({ level }: Guild): UpTask[] => rows('GuildUpTask').filter(({ GuildLevel }) => GuildLevel === level);
export const missingFor = (guild: Guild, task: UpTask): number => task.TargetValue - (guild.donated.get(task.TaskID) ?? 0);
export const isExpFull = (guild: Guild): boolean => guild.exp >= levelRowOf(guild).NeedExp;
export const coinsToday = (server: GameServer, seat: Seat): number => (seat.coinDay === server.day ? seat.dayCoins : 0);

/** Updates the members' red dots: lit for those who can donate now. */
export function lightUpgrade(server: GameServer, guild: Guild): void {
  const isCollecting = isExpFull(guild) && upTasksOf(guild).length > 0;
  for (const player of playersIn(server, guild)) {
    const mayDonate = isCollecting && player.part(Donations).count < levelRowOf(guild).TodayLimitDonateCount;
    player.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_GUILD_UPGRADE, Number(mayDonate));
  }
}

export function gainExp(server: GameServer, guild: Guild, amount: number): void {
  guild.exp = Math.min(levelRowOf(guild).NeedExp, guild.exp + amount);
  lightUpgrade(server, guild);
}

/** Adds a donation by the member in `seat`. Returns true if the guild has reached the next level. */
export function donate(server: GameServer, guild: Guild, seat: Seat, task: UpTask, count: number, coins: number): boolean {
  recordTrend(
    server,
    guild,
    pb.GUILD_TRENDS_TYPE.GUILD_TRENDS_TYPE_DONATE,
    personOf(server, seat.roleID).name,
    count,
    task.Cost?.PropID ?? 0,
  );
  guild.donated.set(task.TaskID, (guild.donated.get(task.TaskID) ?? 0) + count);
  Object.assign(seat, { coins: seat.coins + coins, dayCoins: coinsToday(server, seat) + coins, coinDay: server.day });
  const hasLevelledUp = upTasksOf(guild).every(one => missingFor(guild, one) <= 0);
  if (hasLevelledUp) {
    guild.level++;
    guild.exp = 0;
    guild.donated.clear();
  }
  lightUpgrade(server, guild);
  return hasLevelledUp;
}
