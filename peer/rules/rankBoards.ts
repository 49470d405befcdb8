/*
 * Builds ranking lists that mix real and simulated players. A map holds one board for each ranking
 * type, and modes add theirs through enterRankBoard. rankingOf has the board score both groups,
 * turns the scores into entries, drops values of 0 or less, sorts, and numbers the result from 1.
 */
import { stageOf, taskIDs } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import { withClan } from '../guild/Guilds';
import { briefOf } from '../handlers/player';
import { Story } from '../handlers/tasks';
import { isUnranked } from '../operator/bans';
import type { Player } from '../Player';
import { refuse } from '../refuse';
import { servers } from '../servers';
import { teamPower } from './heroInfos';
import { type SimulatedPlayer, simulatePlayers } from './simulatedPlayers';

const T = pb.USER_RANK_TYPE;

/** The value that ranks a player, the highest first. Players with 0 aren't listed. */
type Score =
  | number
  | {
      value: number;
      DragonNestRankParam?: Plain<pb.DragonNestRankParam>;
      /** The rank on a ladder, which takes precedence over the value. */
      place?: number;
    };

/** What a ranking compares. */
export interface RankBoard {
  /** True if the ranking covers all servers of the same age. */
  isAcross?: boolean;
  /**
   * rankingOf takes both functions off the board and calls them bare, so an implementation can't
   * rely on `this`.
   */
  scoreOfPlayer(player: Player): Score;
  scoreOfSimulated(simulated: SimulatedPlayer, server: GameServer): Score;
}

export interface RankEntry {
  BriefUserInfo: Plain<pb.BriefUserInfo>;
  Rank: number;
  RankValue: number;
  DragonNestRankParam?: Plain<pb.DragonNestRankParam>;
}

/** Returns the client's number for chapter and stage. */
function chapterAndStage(done: number): number {
  // Chapter 3, stage 7 becomes 30007. With nothing done the result is 0, which keeps the player
  // off the board.
  const [chapter, stage] = stageOf(done);
  return done && chapter * 10_000 + stage;
}

const boards = new Map<pb.USER_RANK_TYPE, RankBoard>([
  [T.USER_RANK_TYPE_POWER, { scoreOfPlayer: player => teamPower(player), scoreOfSimulated: ({ power }) => power }],
  [
    T.USER_RANK_TYPE_CAMPAGIN,
    {
      scoreOfPlayer: player => chapterAndStage(player.part(Story).claimedCount),
      // Progress is estimated from the level: level 50 gives 10 + 26 = 36 tasks, capped at the
      // number of tasks.
      scoreOfSimulated: ({ level }) => chapterAndStage(Math.min(taskIDs.length, 10 + Math.round(level * 0.52))),
    },
  ],
]);

/** Registers a mode's ranking. */
export function enterRankBoard(type: pb.USER_RANK_TYPE, board: RankBoard): void {
  boards.set(type, board);
}

/** Returns the ranking. Simulated players come first in a tie. */
export function rankingOf(server: GameServer, type: pb.USER_RANK_TYPE, board = boards.get(type)): RankEntry[] {
  const { isAcross, scoreOfPlayer, scoreOfSimulated } = board ?? refuse(pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  // Another server joins only if its `isSettled` equals this server's. Without `isAcross` the list
  // stays empty.
  const others = isAcross ? servers.filter(({ id, isSettled }) => id !== server.id && isSettled === server.isSettled) : [];
  const simulatedPlayers = [...server.simulatedPlayers, ...others.flatMap(simulatePlayers)];
  const players = [...server.players, ...server.peer.players.filter(player => others.some(({ id }) => id === player.serverID))];
  // The sort uses a temporary Rank: ladder places ascend, and entries without a place all hold 0,
  // so their value decides. The sort is stable, hence simulated players must stay first in this
  // array. Values 50 (simulated), 80 and 50 (both real) end as ranks 2, 1 and 3.
  return [
    ...simulatedPlayers.map(simulated => entryOf(withClan(server, simulated.brief), scoreOfSimulated(simulated, server))),
    ...players.filter(player => !isUnranked(player)).map(player => entryOf(briefOf(player), scoreOfPlayer(player))),
  ]
    .filter(({ RankValue }) => RankValue > 0)
    .sort((a, b) => a.Rank - b.Rank || b.RankValue - a.RankValue)
    .map((entry, i) => ({ ...entry, Rank: i + 1 }));
}

function entryOf(BriefUserInfo: Plain<pb.BriefUserInfo>, score: Score): RankEntry {
  if (typeof score === 'number') return { BriefUserInfo, Rank: 0, RankValue: score };
  return { BriefUserInfo, Rank: score.place ?? 0, RankValue: score.value, DragonNestRankParam: score.DragonNestRankParam };
}
