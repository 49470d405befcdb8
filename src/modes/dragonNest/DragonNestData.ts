import { BaseData } from '#framework/base/BaseData';
import { ConfigModule } from '#framework/config/ConfigModule';
import { BaseRankRewardData } from '#modes/arena/rewards/BaseRankRewardData';
import { rankText, type Season } from '#modes/boss/seasonTime';
import { pb } from '#protocol/pb';
import { DragonNestBattleData } from './DragonNestBattleData';
import { DragonNestLevelData } from './DragonNestLevelData';
import { DragonNestRankParamData } from './DragonNestRankParamData';

/** The season as of the last reply. The records of the level and the fight are updated in place. */
export class DragonNestData extends BaseData {
  readonly currentLevelData = new DragonNestLevelData();
  /** The saved line-up. */
  currentAttackHeroUnitIDs: readonly number[] = [];
  /** The saved line-up's power, as calculated by the server. */
  currentPower = 0;
  /** True while the server allows no fights. */
  isClose = false;
  /** 0: not ranked. */
  currentRankIndex = 0;
  /** The player's best fight; undefined before the first reply. */
  currentRankParamData: DragonNestRankParamData | undefined;
  private readonly currentBattleData = new DragonNestBattleData();
  private seasonInfo = new pb.DragonNestSeasonInfo();

  init(info: pb.DragonNestInfo | null): void {
    if (!info) return;
    this.seasonInfo = info.SeasonInfo ?? this.seasonInfo;
    this.currentLevelData.init(info.LeveLInfo);
    this.currentPower = info.CurrentPower;
    this.currentAttackHeroUnitIDs = info.AttackHeroUnitIDs;
    this.isClose = info.IsClose;
    this.currentRankIndex = info.SelfRankInfo?.RankIndex ?? this.currentRankIndex;
    const best = (this.currentRankParamData ??= new DragonNestRankParamData());
    if (info.SelfRankInfo?.RankParam) best.init(info.SelfRankInfo.RankParam);
    else best.dispose();
  }

  get season(): Season {
    return { isClosed: this.isClose, status: this.seasonInfo.Status, until: this.seasonInfo.StatusTime };
  }
  get isInSeason(): boolean {
    return this.seasonInfo.Status === pb.DRAGON_NEST_STATUS_TYPE.DRAGON_NEST_STATUS_IN_PROGRESS;
  }
  getSeasonID(): number {
    return this.seasonInfo.SeasonID;
  }
  getCurrentRankStr(): string {
    return rankText(this.currentRankIndex);
  }
  getCurrentPower(): number {
    return this.currentPower;
  }
  getCurrentBattleData(): DragonNestBattleData {
    return this.currentBattleData;
  }

  getSeasonRewardDatas(): BaseRankRewardData[] {
    const { SeasonID, SeasonRewardRoundID } = this.seasonInfo;
    return (ConfigModule.getConfigAry('DragonNestSeasonRankReward') ?? [])
      .filter(row => row.SeasonID === SeasonID && row.SeasonRewardRoundID === SeasonRewardRoundID)
      .map(row => new BaseRankRewardData(row));
  }
}
