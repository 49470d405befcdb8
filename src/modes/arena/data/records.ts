import { BaseData } from '#framework/base/BaseData';
import { percentOf } from '#framework/util/fraction';
import { UserData } from '#player/UserData';
import type { pb } from '#protocol/pb';

/** A ranked player. `rankIndex` is 0 if the player isn't ranked. */
export class BaseArenaUserRankData extends BaseData {
  readonly userData = new UserData();
  rankIndex = 0;
  rankPoint = 0;
  /** The rank of the daily settlement. */
  dailyRank = 0;
  /** The power of the attack line-up. */
  power = 0;
  /** The power of the defence line-up. */
  defPower = 0;
  /** The hero shown for the player on boards. */
  heroUnitID = 0;

  protected takeStanding(info: pb.ArenaUserRankInfo | pb.PeakArenaRankInfo): void {
    this.userData.init(info.BriefUserInfo);
    this.rankIndex = info.RankIndex;
    this.power = info.Power;
    this.defPower = info.DefPower;
    this.heroUnitID = info.HeroUnitID;
  }
}

export class ArenaUserRankData extends BaseArenaUserRankData {
  winTimes = 0;
  loseTimes = 0;

  init(info: pb.ArenaUserRankInfo): this {
    this.takeStanding(info);
    this.rankPoint = info.RankPoint;
    this.winTimes = info.WinTimes;
    this.loseTimes = info.LoseTimes;
    return this;
  }

  getWinRateLabel(): string {
    return `${percentOf(this.winTimes, this.winTimes + this.loseTimes, 0)}%`;
  }
}

/** An opponent whom the normal arena offers. */
export class ArenaTargetData {
  readonly userData: UserData;
  readonly rankPoint: number;
  readonly power: number;
  readonly isDefeat: boolean;
  readonly isRobot: boolean;

  constructor(info: pb.ArenaTargetInfo) {
    this.userData = new UserData(info.BriefUserInfo);
    this.rankPoint = info.RankPoint;
    this.power = info.Power;
    this.isDefeat = info.IsDefeat;
    this.isRobot = info.IsRobot;
  }
}

/** How the player's last season ended. */
export class ArenaSeasonResultData extends BaseData {
  readonly lastSeasonID: number;
  readonly rankIndex: number;
  readonly rankPoint: number;
  readonly previewRewards: readonly pb.PreviewReward[];

  constructor(info: pb.ArenaSeasonResultInfo) {
    super();
    this.lastSeasonID = info.LastSeasonID;
    this.rankIndex = info.RankIndex;
    this.rankPoint = info.RankPoint;
    this.previewRewards = info.PreviewReward;
  }
}
