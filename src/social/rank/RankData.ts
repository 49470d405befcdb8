/*
 * Turns the server's reply for one leaderboard into entries that the rows can show. `RankData`
 * stamps its type and scope on each entry, including the player's own, so that a row can format,
 * colour and like an entry without knowing its board.
 */
import { BaseData } from '#framework/base/BaseData';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { DragonNestRankParamData } from '#modes/dragonNest/DragonNestRankParamData';
import { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';
import { chapterAndStage, isElementTowerRank } from './RankConst';

const T = pb.USER_RANK_TYPE;
/**
 * Types shown as a bare number. Types outside this list, other than the campaign, need a text
 * named after their number.
 */
const plainValues: readonly pb.USER_RANK_TYPE[] = [T.USER_RANK_TYPE_POWER, T.USER_RANK_TYPE_ARENA_PEAK, T.USER_RANK_TYPE_GUILD_BOSS_SELF];

/** An entry of a leaderboard. */
export class RankItemData extends BaseData {
  readonly RankType: pb.USER_RANK_TYPE;
  readonly RankSrvType: pb.USER_RANK_SRV_TYPE;
  readonly UserData: UserData | null;
  /** The rank on the leaderboard; 0 if not listed. */
  readonly RankNum: number;
  readonly RankValue: number;
  /**
   * Changes after construction: a row raises it after a successful like, so the cached board shows
   * the new count when the entry is bound again.
   */
  LikeNum: number;
  private readonly dragonNest: DragonNestRankParamData | null;

  constructor(type: pb.USER_RANK_TYPE, scope: pb.USER_RANK_SRV_TYPE, info: pb.UserNormalRankItemInfo) {
    super();
    this.RankType = type;
    this.RankSrvType = scope;
    // Missing user data stays null, so readers must handle an entry without a user.
    this.UserData = info.BriefUserInfo && new UserData(info.BriefUserInfo);
    this.RankNum = info.Rank;
    this.RankValue = info.RankValue;
    this.LikeNum = info.LikeNum;
    this.dragonNest = info.DragonNestRankParam && new DragonNestRankParamData().init(info.DragonNestRankParam);
  }

  getDragonNestRankParamData(): DragonNestRankParamData | null {
    return this.dragonNest;
  }
  updateLikeNum(count: number): void {
    this.LikeNum = count;
  }
  getRankValueStr(): string {
    const { RankType: type, RankValue: value } = this;
    if (type === T.USER_RANK_TYPE_CAMPAGIN) return chapterAndStage(value);
    if (plainValues.includes(type)) return String(value);
    // The element towers share the text of the infinite tower; other types use the one with their
    // own number.
    return Formatter.formatText(languages[`rank_itemDesc_${isElementTowerRank(type) ? T.USER_RANK_TYPE_INFTOWER : type}`], value);
  }
}

/** One leaderboard, either for this server or across servers. */
export class RankData extends BaseData {
  readonly SelfRankItemInfo: RankItemData | null;
  private readonly scope: pb.USER_RANK_SRV_TYPE;
  private readonly items: readonly RankItemData[];

  constructor(
    type: pb.USER_RANK_TYPE,
    scope: pb.USER_RANK_SRV_TYPE,
    infos: readonly pb.UserNormalRankItemInfo[],
    own: pb.UserNormalRankItemInfo | null,
  ) {
    super();
    this.scope = scope;
    this.items = infos.map(info => new RankItemData(type, scope, info));
    // Kept apart from the list, since the player may have a rank far below the listed entries or
    // none at all.
    this.SelfRankItemInfo = own && new RankItemData(type, scope, own);
  }

  /** The entries; empty if the leaderboard has another scope. */
  getRankItems(scope: pb.USER_RANK_SRV_TYPE = pb.USER_RANK_SRV_TYPE.USER_RANK_SRV_TYPE_CURRENT): readonly RankItemData[] {
    return scope === this.scope ? this.items : [];
  }
}
