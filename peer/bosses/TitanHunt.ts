import { titanLevels } from '#content/guildBoss/levels';
import type { GameServer } from '../GameServer';
import type { Guild } from '../guild/Guild';
import { Guilds, guildsOf, seatIn } from '../guild/Guilds';
import { formFactor, type HeroReports } from './fights';
import { daysFought, seasonOf, startOfDay } from './seasons';

/** Seconds without a heartbeat after which a fight is abandoned. */
const FIGHT_TIMEOUT = 60;
const HOUR = 3600;

/** One member's attack on the titan. */
export interface TitanFight {
  id: string;
  roleID: string;
  /** An index of `titanLevels`. */
  level: number;
  damage: number;
  seconds: number;
  time: number;
  isKill: boolean;
  /** The line-up's power. Missing for simulated members, whose own holds. */
  power?: number;
  /** Statistics of each hero. For simulated members they are created on request. */
  lines?: HeroReports;
}

/** A guild's fight against the titan in one season. */
export class TitanHunt {
  /** Damage that the titan has taken on the current level. */
  wounds = 0;
  /** For each defeated level: the time, and the members at that time. */
  readonly kills: { time: number; members: string[] }[] = [];
  readonly fights: TitanFight[] = [];
  fighter: { roleID: string; heardAt: number } | null = null;
  /** Number of days for which simulated members have fought. */
  inventedDays = 0;
}

export const isCleared = (hunt: TitanHunt): boolean => hunt.kills.length >= titanLevels.length;
/** The guild's current level. After the last one it stays the same. */
export const levelOf = (hunt: TitanHunt): number => Math.min(hunt.kills.length, titanLevels.length - 1);
/** Health that the titan has left on the current level. */
export const healthOf = (hunt: TitanHunt): number => (isCleared(hunt) ? 0 : titanLevels[levelOf(hunt)].hp - hunt.wounds);
/** Role id of the member who is fighting the titan now; undefined if there is none. */
export const fighterOf = (server: GameServer, { fighter }: TitanHunt): string | undefined =>
  fighter && server.now - fighter.heardAt <= FIGHT_TIMEOUT ? fighter.roleID : undefined;

const storedHunt = (server: GameServer, guild: Guild, season: number): TitanHunt => server.part(TitanHunt, `${season} ${guild.id}`);

/** Returns a guild's current hunt. The titan doesn't change while a member is fighting it. */
export function huntOf(server: GameServer, guild: Guild, season = seasonOf(server).number): TitanHunt {
  const hunt = storedHunt(server, guild, season);
  while (hunt.inventedDays < daysFought(server, season) && !fighterOf(server, hunt))
    simulateEvening(server, guild, hunt, startOfDay(server, season, hunt.inventedDays++) + 18 * HOUR);
  return hunt;
}

/** Lets each simulated member of the guild fight once. */
function simulateEvening(server: GameServer, guild: Guild, hunt: TitanHunt, evening: number): void {
  if (guild.foundedAt > evening) return;
  for (const [place, { roleID }] of guild.seats.entries()) {
    const simulated = server.simulatedPlayers.find(({ brief }) => brief.RoleID === roleID);
    if (!simulated || isCleared(hunt)) continue;
    const factor = formFactor(simulated, hunt.inventedDays);
    const damage = Math.round(simulated.barePower * 36 * factor);
    strikeTitan(guild, hunt, { roleID, damage, seconds: Math.round(50 * factor), time: evening + place * 937 });
  }
}

/** Adds a fight to the hunt. A defeated titan starts the next level with full health. */
export function strikeTitan(guild: Guild, hunt: TitanHunt, blow: Omit<TitanFight, 'id' | 'level' | 'isKill'>): TitanFight {
  const health = healthOf(hunt);
  const fight = {
    ...blow,
    id: `${guild.id}${hunt.fights.length}`,
    level: levelOf(hunt),
    damage: Math.min(blow.damage, health),
    isKill: blow.damage >= health,
  };
  hunt.fights.push(fight);
  hunt.wounds = fight.isKill ? 0 : hunt.wounds + fight.damage;
  if (fight.isKill) {
    // An evening is simulated later, when others may have joined.
    const members = guild.seats.filter(({ joinedAt }) => joinedAt <= fight.time);
    hunt.kills.push({ time: fight.time, members: members.map(({ roleID }) => roleID) });
  }
  return fight;
}

// --- boards

export const damageOf = (fights: readonly TitanFight[]): number => fights.reduce((sum, { damage }) => sum + damage, 0);

/** Guilds that have fought, the best first. */
export const rankedGuilds = (server: GameServer, season?: number) =>
  guildsOf(server)
    .map(guild => ({ guild, hunt: huntOf(server, guild, season) }))
    .map(entry => ({ ...entry, damage: damageOf(entry.hunt.fights) }))
    .filter(({ damage }) => damage > 0)
    .sort((a, b) => b.damage - a.damage);

/** All guilds, including those that have been dissolved. */
function everyGuild(server: GameServer): Guild[] {
  const { all, dissolved } = server.part(Guilds);
  return [...all, ...dissolved];
}
export const allFights = (server: GameServer, season?: number): TitanFight[] =>
  everyGuild(server).flatMap(guild => huntOf(server, guild, season).fights);

/** The levels that were defeated in a season while the role was a member, in any guild. */
export const levelsWonBy = (server: GameServer, roleID: string, season: number): number[] =>
  everyGuild(server).flatMap(guild => {
    // A former guild's evenings were simulated when the member left. Simulating the rest of a long absence would only bloat the save.
    const { kills } = seatIn(guild, roleID) ? huntOf(server, guild, season) : storedHunt(server, guild, season);
    return kills.flatMap(({ members }, level) => (members.includes(roleID) ? level : []));
  });

export function rankedHunters(server: GameServer, season?: number): { roleID: string; damage: number }[] {
  const sums = new Map<string, number>();
  for (const { roleID, damage } of allFights(server, season)) if (damage) sums.set(roleID, (sums.get(roleID) ?? 0) + damage);
  return [...sums].map(([roleID, damage]) => ({ roleID, damage })).sort((a, b) => b.damage - a.damage);
}

/** The role's rank; 0 if it has none. */
export const rankOfHunter = (server: GameServer, roleID: string, season?: number): number =>
  rankedHunters(server, season).findIndex(one => one.roleID === roleID) + 1;
export const rankOfGuild = (server: GameServer, guild: Guild | undefined, season?: number): number =>
  rankedGuilds(server, season).findIndex(one => one.guild === guild) + 1;
