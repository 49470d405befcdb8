import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';
import { ArenaSeasonResultData, BaseArenaUserRankData } from './records';

/** A rank of the ladder, with the player who holds it. */
export class PeakArenaUserRankData extends BaseArenaUserRankData {
  fightStatus: pb.PEAK_ARENA_USER_FIGHT_TYPE = pb.PEAK_ARENA_USER_FIGHT_TYPE.PEAK_ARENA_USER_FIGHT_TYPE_INIT;
  /** When the player's protection from attacks ends. */
  selfFightDefTime = 0;
  /** When the lock ends that somebody's running attack puts on the player. */
  beAttackUnlockTime = 0;
  /** True if an attack on this player counts as revenge. */
  isRevenge = false;
  battleBuffIDs: readonly number[] = [];
  defendUnitIDs: readonly number[] = [];

  init(entry: pb.PeakArenaRankInfo): this {
    this.takeStanding(entry);
    this.fightStatus = entry.FightStatus;
    this.selfFightDefTime = entry.SelfFightDefTime;
    this.beAttackUnlockTime = entry.BeAttackUnlockTime;
    this.isRevenge = entry.IsRevenge;
    this.battleBuffIDs = entry.BattleBuffIDs;
    this.defendUnitIDs = entry.DefendUnitIDs;
    return this;
  }

  get isLocked(): boolean {
    return this.fightStatus === pb.PEAK_ARENA_USER_FIGHT_TYPE.PEAK_ARENA_USER_FIGHT_TYPE_BE_FIGHTED;
  }
  getTargetRoleID(): string {
    return this.userData.RoleID;
  }
}

/** An attack on the player. */
export class PeakArenaBeFightData {
  readonly userData: UserData | null;
  readonly rankIndex: number;

  constructor({ BeFightedBriefUserInfo: user, RankIndex }: pb.PeakArenaBeFightedInfo) {
    this.userData = user && new UserData(user);
    this.rankIndex = RankIndex;
  }

  getTipDesc(): string {
    return this.userData ? Formatter.formatText(languages.peak_arena_be_fighted_tip, this.userData.Name, this.rankIndex) : '';
  }
}

export class PeakArenaSeasonResultData extends ArenaSeasonResultData {
  readonly topUserRankDatas: readonly PeakArenaUserRankData[];

  constructor(info: pb.ArenaSeasonResultInfo) {
    super(info);
    this.topUserRankDatas = info.TopUserRankInfos.map(entry => new PeakArenaUserRankData().init(entry));
  }
}
