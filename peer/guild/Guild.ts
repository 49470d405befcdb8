import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

export const Title = {
  president: pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_PRESIDENT,
  vice: pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_VICE_PRESIDENT,
  member: pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_MEMBER,
} as const;

/** A real or simulated member. Times are Unix seconds. */
export interface Seat {
  readonly roleID: string;
  readonly joinedAt: number;
  title: pb.GUILD_MEM_TITLE;
  /** Guild coins earned by donations. */
  coins: number;
  /** Guild coins earned by donations on `coinDay`, a day number of the server. */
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

/** Settings that the president can change, named as in the protocol. */
export type Settings = Required<Plain<pb.EditGuildReq>>;

/** A guild on one server. Times are Unix seconds. */
export interface Guild {
  readonly id: string;
  readonly foundedAt: number;
  name: string;
  settings: Settings;
  level: number;
  exp: number;
  /** Donations towards the next level, by task id. */
  readonly donated: Map<number, number>;
  seats: Seat[];
  /** Time of each application, by role id. */
  readonly applications: Map<string, number>;
  isRenamed: boolean;
  handedOverAt: number;
  /** The server's day on which simulated members last contributed. */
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
