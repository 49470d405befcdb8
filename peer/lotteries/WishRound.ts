import { chance, hash } from '#art/brush/chance';
import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import { atClockTime, midnight } from '../calendar';
import type { GameServer } from '../GameServer';
import { briefOf } from '../handlers/player';
import { rows } from '../tables';

const SIMULATED_WISHERS = 9;

/** The scores and likes of one round. */
class WishTally {
  /** Luck scores by role id. */
  readonly luck = new Map<string, { Score: number; Time: number }>();
  readonly likers = new Set<string>();
}

/** An entry of a round's ranking. */
export interface Wisher {
  readonly User: Plain<pb.BriefUserInfo>;
  readonly Score: number;
  readonly Time: number;
}

/** A round of the wish wheel. `date` is the midnight at the start of its day. */
export class WishRound {
  readonly row: pb.QiXiWishLotteryRoundRow;
  readonly date: number;
  private readonly server: GameServer;

  constructor(server: GameServer, date: number, row: pb.QiXiWishLotteryRoundRow) {
    this.server = server;
    this.date = date;
    this.row = row;
  }
  static onDayOf(server: GameServer, time: number): WishRound[] {
    return rows('QiXiWishLotteryRound').map(row => new WishRound(server, midnight(time), row));
  }
  /** Returns the round at a time. Rounds follow each other without gaps. */
  static at(server: GameServer, time: number): WishRound {
    const rounds = WishRound.onDayOf(server, time);
    return rounds.findLast(round => round.start <= time) ?? rounds[0];
  }

  get start(): number {
    return atClockTime(this.date, this.row.StartTime);
  }
  get end(): number {
    return atClockTime(this.date, this.row.EndTime);
  }
  get tally(): WishTally {
    return this.server.part(WishTally, this.start);
  }

  /** The ranking by luck score; the earlier player wins a tie. Empty before the round starts. */
  board(): Wisher[] {
    const { simulatedPlayers, players, now } = this.server;
    if (now < this.start) return [];
    const random = chance(hash(`wishes ${this.start}`));
    const first = Math.floor(random() * simulatedPlayers.length);
    const invented = Array.from({ length: SIMULATED_WISHERS }, (_, i) => ({
      User: simulatedPlayers[(first + i * 7) % simulatedPlayers.length].brief,
      Score: 40 + Math.floor(random() * 140),
      Time: Math.min(now, this.start + Math.floor(random() * (this.end - this.start))),
    }));
    const { luck } = this.tally;
    const real = players.flatMap(player => {
      const own = luck.get(player.roleID);
      return own ? [{ User: briefOf(player), ...own }] : [];
    });
    return [...invented, ...real].sort((a, b) => b.Score - a.Score || a.Time - b.Time);
  }
  get leaderID(): string | undefined {
    return this.board().at(0)?.User.RoleID;
  }
  get likes(): number {
    return 10 + (hash(`likes ${this.start}`) % 40) + this.tally.likers.size;
  }
  /** Returns the leader, and whether this role has liked the leader. */
  leaderFor(roleID: string): Plain<pb.WishLotteryRankItem> {
    const which = { Round: this.row.Round, Date: this.date };
    const leader = this.board().at(0);
    return leader ? { ...which, ...leader, BeLikedNum: this.likes, IsLiked: this.tally.likers.has(roleID) } : which;
  }
}
