import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

export const Title = {
  president: pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_PRESIDENT,
  vice: pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_VICE_PRESIDENT,
  member: pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_MEMBER,
} as const;

/** A member, real or invented. Times are seconds. */
export interface Seat {
  readonly roleID: string;
  readonly joinedAt: number;
  title: pb.GUILD_MEM_TITLE;
  /** Guild coins earned by donations. */
  coins: number;
  /** Guild coins earned by donations on `coinDay`, a day of the server. */
  dayCoins: number;
  coinDay: number;
}
export const newSeat = (roleID: string, joinedAt: number, title: pb.GUILD_MEM_TITLE = Title.member): Seat => ({
  roleID,
  joinedAt,
  title,
  coins: 0,
  dayCoins: 0,
  coinDay: 0,
});

/** What a president decides, under the names that it travels by. */
export type Settings = Required<Plain<pb.EditGuildReq>>;

export interface Guild {
  readonly id: string;
  readonly foundedAt: number;
  name: string;
  settings: Settings;
  level: number;
  exp: number;
  /** What has been donated for the next level, by task id. */
  readonly donated: Map<number, number>;
  seats: Seat[];
  /** When somebody applied, by role id. */
  readonly applications: Map<string, number>;
  isRenamed: boolean;
  handedOverAt: number;
  /** The server's day on which its invented members last did their share. */
  livedDay: number;
}

export const newGuild = (id: string, name: string, settings: Settings, foundedAt: number, day: number): Guild => ({
  id,
  name,
  settings,
  foundedAt,
  level: 1,
  exp: 0,
  donated: new Map(),
  seats: [],
  applications: new Map(),
  isRenamed: false,
  handedOverAt: 0,
  livedDay: day,
});
