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
  lastID: number;
  /** The guild in which settled roles find themselves. */
  readonly homeID: string;
  /** Ids of the settled roles that were led to the home guild, which happens once. */
  readonly settled = new Set<string>();
  /** When somebody last left a guild of their own accord, by role id. */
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
  if (player.isSettled) settleIn(player);
  return guildWith(player.server, player.roleID);
}
/** The first role of a settled server leads its guild; later ones are members while there is room. */
function settleIn({ server, roleID }: Player): void {
  const { settled, all, homeID } = server.part(Guilds);
  if (settled.has(roleID)) return;
  const home = all.find(({ id }) => id === homeID);
  if (home && !isFull(home))
    home.seats.push({ ...newSeat(roleID, home.foundedAt, settled.size ? Title.member : Title.president), coins: 860 });
  settled.add(roleID);
}

/** The player's guild and his seat in it. Refuses the request of somebody who is in none. */
export function membershipOf(player: Player): { guild: Guild; seat: Seat } {
  const guild = guildOf(player);
  const seat = guild && seatIn(guild, player.roleID);
  return guild && seat ? { guild, seat } : refuse(pb.ERR_CODE.ERR_CODE_NOT_IN_GUILD);
}
/** The members who aren't invented. */
export const playersIn = (server: GameServer, guild: Guild): Player[] => server.players.filter(({ roleID }) => seatIn(guild, roleID));

export const levelRowOf = ({ level }: Guild): ConfigRow<'GuildLevel'> => row('GuildLevel', { GuildLevel: level });
export const isFull = (guild: Guild): boolean => guild.seats.length >= levelRowOf(guild).LimitCount;
/** The level of the player's guild; 0 without one. */
export const guildLevelOf = (player: Player): number => guildOf(player)?.level ?? 0;
/** Unit ids of a guild's buildings, which open by themselves with its level. */
export const buildingsAt = (level: number): number[] =>
  rows('GuildFunctionUnit').flatMap(unit => (unit.GuildLevel <= level ? [unit.UnitID] : []));
export const hasGuildBuilding = (player: Player, { id }: { id: number }): boolean => buildingsAt(guildLevelOf(player)).includes(id);

type Brief = Plain<pb.BriefUserInfo>;
export const clanFields = (guild: Guild | undefined): Brief => (guild ? { ClanID: guild.id, ClanName: guild.name } : {});
/** Adds the present guild to a brief. A stranger's brief names none by itself, for that can change. */
export const withClan = (server: GameServer, brief: Brief): Brief => ({ ...brief, ...clanFields(guildWith(server, brief.RoleID ?? '')) });
