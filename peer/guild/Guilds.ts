import type { ConfigRow } from '#framework/config/ConfigModule';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { refuse } from '../refuse';
import { row, rows } from '../tables';
import { type Guild, newSeat, type Seat, Title } from './Guild';
import { inventGuilds } from './invented';

/** All guilds of a server. */
export class Guilds {
  all: Guild[];
  /** Guilds that their last member has left. What they did in a season still counts for those who were in them. */
  readonly dissolved: Guild[] = [];
  lastID: number;
  /** Id of the guild that settled players start in. */
  readonly homeID: string;
  /** Ids of the settled roles that have joined the home guild, so that each does so only once. */
  readonly settled = new Set<string>();
  /** When a role last left a guild by its own choice, by role id. */
  readonly leftAt = new Map<string, number>();

  constructor(server: GameServer) {
    this.all = inventGuilds(server);
    this.lastID = Math.max(...this.all.map(({ id }) => Number(id)));
    this.homeID = server.isSettled ? this.all[0].id : '';
  }
}

export const guildsOf = (server: GameServer): readonly Guild[] => server.part(Guilds).all;
export const seatIn = (guild: Guild, roleID: string): Seat | undefined => guild.seats.find(seat => seat.roleID === roleID);
export const guildWith = (server: GameServer, roleID: string): Guild | undefined => guildsOf(server).find(guild => seatIn(guild, roleID));

export function guildOf(player: Player): Guild | undefined {
  if (player.isSettled) joinHomeGuild(player);
  return guildWith(player.server, player.roleID);
}
/** Makes the first settled role the guild's president. Later roles become members while there is room. */
function joinHomeGuild({ server, roleID }: Player): void {
  const { settled, all, homeID } = server.part(Guilds);
  if (settled.has(roleID)) return;
  const home = all.find(({ id }) => id === homeID);
  if (home && !isFull(home))
    home.seats.push({ ...newSeat(roleID, home.foundedAt, settled.size ? Title.member : Title.president), coins: 860 });
  settled.add(roleID);
}

/** Returns the player's guild and membership. Refuses the request if the player has no guild. */
export function membershipOf(player: Player): { guild: Guild; seat: Seat } {
  const guild = guildOf(player);
  const seat = guild && seatIn(guild, player.roleID);
  return guild && seat ? { guild, seat } : refuse(pb.ERR_CODE.ERR_CODE_NOT_IN_GUILD);
}
/** The guild's real players, without simulated members. */
export const playersIn = (server: GameServer, guild: Guild): Player[] => server.players.filter(({ roleID }) => seatIn(guild, roleID));

export const levelRowOf = ({ level }: Guild): ConfigRow<'GuildLevel'> => row('GuildLevel', { GuildLevel: level });
export const isFull = (guild: Guild): boolean => guild.seats.length >= levelRowOf(guild).LimitCount;
/** The level of the player's guild; 0 without one. */
export const guildLevelOf = (player: Player): number => guildOf(player)?.level ?? 0;
/** Unit ids of the buildings that a guild has at a level. */
export const buildingsAt = (level: number): number[] =>
  rows('GuildFunctionUnit').flatMap(unit => (unit.GuildLevel <= level ? [unit.UnitID] : []));
export const hasGuildBuilding = (player: Player, { id }: { id: number }): boolean => buildingsAt(guildLevelOf(player)).includes(id);

type Brief = Plain<pb.BriefUserInfo>;
export const clanFields = (guild: Guild | undefined): Brief => (guild ? { ClanID: guild.id, ClanName: guild.name } : {});
/** Adds the current guild to a player's brief information. A simulated player's stored brief doesn't contain it, since it can change. */
export const withClan = (server: GameServer, brief: Brief): Brief => ({ ...brief, ...clanFields(guildWith(server, brief.RoleID ?? '')) });
