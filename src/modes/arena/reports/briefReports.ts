/*
 * Turns the server's entries for a list of fights into read-only objects that the rows can show.
 * The base class copies what both kinds of list need and wraps the opponent in a `UserData`. The
 * subclasses add either the change in points or the ranks of both players before and after the
 * fight.
 */
import { UserData } from '#player/UserData';
import type { pb } from '#protocol/pb';

/** One line of a list of reports. */
export class BaseBriefArenaReportData {
  /**
   * The list view fetches the full report by this id when the details are opened.
   */
  readonly arenaReportID: number;
  /** The fight's duration in seconds. */
  readonly battleTime: number;
  /** When the fight ended (Unix seconds). */
  readonly reportTime: number;
  readonly isWin: boolean;
  /**
   * Undefined if the entry has no opponent; the row then hides the head icon and leaves the name
   * empty.
   */
  readonly targetUserData: UserData | undefined;

  constructor(entry: pb.BriefArenaReportInfo) {
    this.arenaReportID = entry.ArenaReportID;
    this.battleTime = entry.BattleTime;
    this.reportTime = entry.ReportTime;
    this.isWin = entry.IsWin;
    this.targetUserData = entry.TargetBriefUserInfo ? new UserData(entry.TargetBriefUserInfo) : undefined;
  }
}

export class BriefArenaReportData extends BaseBriefArenaReportData {
  /** Negative if the player lost points. */
  readonly resultRankPoint: number;

  constructor(entry: pb.BriefArenaReportInfo) {
    super(entry);
    this.resultRankPoint = entry.ResultRankPoint;
  }
}

export class BriefPeakArenaReportData extends BaseBriefArenaReportData {
  readonly preRankIndex: number;
  readonly afterRankIndex: number;
  readonly targetPreRankIndex: number;
  readonly targetAfterRankIndex: number;

  constructor(entry: pb.BriefArenaReportInfo) {
    super(entry);
    this.preRankIndex = entry.PreRankIndex;
    this.afterRankIndex = entry.AfterRankIndex;
    this.targetPreRankIndex = entry.TargetPreRankIndex;
    this.targetAfterRankIndex = entry.TargetAfterRankIndex;
  }
}
