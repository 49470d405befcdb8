import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { briefOf } from '../handlers/player';
import type { Player } from '../Player';
import { refuse } from '../refuse';
import { teamPower } from '../rules/heroInfos';
import type { SimulatedPlayer } from '../rules/simulatedPlayers';
import { Team } from '../rules/Team';
import { withClan } from './Guilds';

/** A guild member or applicant, as others see them. Either `player` or `simulated` is set. */
export interface Person {
  readonly brief: Plain<pb.BriefUserInfo>;
  readonly name: string;
  readonly level: number;
  readonly power: number;
  readonly heroID: number;
  readonly isOnline: boolean;
  /** Time of the last visit (Unix seconds). */
  readonly seenAt: number;
  readonly player?: Player;
  readonly simulated?: SimulatedPlayer;
}

export class LastLogin {
  time = 0;
}

/** Describes the real or simulated player with this role id. */
export function personOf(server: GameServer, roleID: string): Person {
  const player = server.players.find(one => one.roleID === roleID);
  if (player) return describePlayer(player);
  return describeSimulated(
    server,
    server.simulatedPlayers.find(({ brief }) => brief.RoleID === roleID) ?? refuse(pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND),
  );
}

function describePlayer(player: Player): Person {
  const brief = briefOf(player);
  const { level, leader } = player.part(Team);
  return {
    player,
    brief,
    level,
    name: brief.Name ?? '',
    power: teamPower(player),
    heroID: leader,
    isOnline: [...player.server.peer.sessions].some(({ ticket }) => ticket.player === player),
    seenAt: player.part(LastLogin).time || player.createdAt,
  };
}

/** Describes a simulated player. Each is online for an hour, at regular intervals of their own. */
function describeSimulated(server: GameServer, simulated: SimulatedPlayer): Person {
  const { brief, level, power, team } = simulated;
  const seed = Number(brief.UID) % 17;
  const away = (server.now + seed * 5000) % ((2 + seed * (seed % 3)) * 3600);
  return {
    simulated,
    brief: withClan(server, brief),
    name: brief.Name,
    level,
    power,
    heroID: team[0].hero.id,
    isOnline: away < 3600,
    seenAt: server.now - away,
  };
}
