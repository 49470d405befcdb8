import { pb } from '#protocol/pb';
import type { Player } from '../Player';

const Kind = pb.BAN_ACC_REASON_TYPE;

/** A role's ban. A new ban replaces the former one. */
export class Ban {
  kind: pb.BAN_ACC_REASON_TYPE = Kind.BAN_ACC_REASON_TYPE_INIT;
  until = 0;
}

/** Returns the active ban. A banned account takes precedence and applies to all of its roles. */
export function banOf(player: Player): Ban | undefined {
  const isActive = ({ until }: Ban): boolean => until > player.now;
  const roleBans = player.server.peer.findPlayers(player.openID).map(role => role.part(Ban));
  return [...roleBans.filter(({ kind }) => kind === Kind.BAN_ACC_REASON_TYPE_BANNED), player.part(Ban)].find(isActive);
}

const bannedAs =
  (...kinds: pb.BAN_ACC_REASON_TYPE[]) =>
  (player: Player): boolean =>
    kinds.includes(banOf(player)?.kind ?? Kind.BAN_ACC_REASON_TYPE_INIT);
export const isLockedOut = bannedAs(Kind.BAN_ACC_REASON_TYPE_BANNED, Kind.BAN_ACC_REASON_TYPE_BANNED_ROLE);
export const isUnranked = bannedAs(Kind.BAN_ACC_REASON_TYPE_BANNED_RANK);
const isMuted = bannedAs(Kind.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION, Kind.BAN_ACC_REASON_TYPE_BANNED_STANDALONE);
export const maySpeak = (player: Player): boolean => !isMuted(player) && !isLockedOut(player);

/** Bans a player and notifies the client. Players who are locked out are disconnected. */
export function ban(player: Player, kind: pb.BAN_ACC_REASON_TYPE, seconds: number): void {
  const { until } = Object.assign(player.part(Ban), { kind, until: player.now + seconds });
  player.push(pb.BroadcastBanUser, { BanUserInfo: { BanType: kind, ExpireTime: until } });
  for (const role of player.server.peer.findPlayers(player.openID).filter(isLockedOut))
    role.push(pb.BroadcastSrvCloseConnect, { DisconnectReason: pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_BANNED });
}
export const pardon = (player: Player): void => ban(player, Kind.BAN_ACC_REASON_TYPE_INIT, 0);
