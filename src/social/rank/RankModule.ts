/*
 * Fetches leaderboards, likes and milestones from the server and keeps them for the views. Boards
 * and milestones are each looked up in a map first and requested only if absent. The likes are one
 * shared record: board replies overwrite it, and a successful like adjusts it locally. Changes are
 * announced by events without data, so listeners read the new state from this module. Claiming a
 * reward updates the cached milestones first and then derives the red dot from them.
 */
import { medalPath } from '#activities/core/ranks/ActivityRankItemData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { whenUnlocked } from '../whenUnlocked';
import { isElementTowerRank } from './RankConst';
import { RankData } from './RankData';
import { RankLikeData } from './RankLikeData';
import { RankRewardData } from './RankRewardData';
import { getRankItemBgPath, getSelfRankItemBgPath } from './rankLooks';

declare module '#framework/services' {
  interface Services {
    RankModule: RankModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.RANK_MAINVIEW_LIKENUM_REFRESH]: [];
    [EventEnum.RANK_LISTVIEW_REWARD_REFRESH]: [];
  }
}

type Type = pb.USER_RANK_TYPE;
type Scope = pb.USER_RANK_SRV_TYPE;

/**
 * Only these types have a red dot; `getRedDotEnum` returns 0 for the others.
 */
const redDots = new Map<Type, number>([
  [pb.USER_RANK_TYPE.USER_RANK_TYPE_POWER, RedDotEnum.RED_DOT_TYPE_RANK_POWER],
  [pb.USER_RANK_TYPE.USER_RANK_TYPE_CAMPAGIN, RedDotEnum.RED_DOT_TYPE_RANK_CAMPAGIN],
  [pb.USER_RANK_TYPE.USER_RANK_TYPE_ARENA, RedDotEnum.RED_DOT_TYPE_RANK_ARENA],
]);

/** Leaderboards with their likes and milestones. Leaderboards and milestones are fetched on demand, and cached until the window closes. */
export class RankModule extends BaseModule<RankModule>() {
  // Exposed here for the leaderboards of guilds, towers and activities.
  readonly isElementTowerRank = isElementTowerRank;
  readonly getRankNumImgPath = medalPath;
  readonly getRankItemBgPath = getRankItemBgPath;
  readonly getSelfRankItemBgPath = getSelfRankItemBgPath;

  // Closing the window replaces these maps, so that late replies fill the old ones and have no effect.
  private boards = new Map<`${Scope} ${Type}`, RankData>();
  private rewards = new Map<Type, RankRewardData>();
  /**
   * Null until a reply brings like data or the player gives a like. `clearRankDatas` leaves it
   * alone, as it belongs to the player and not to one board.
   */
  private likes: RankLikeData | null = null;

  onLoginSuccess(): void {
    // The red dots are linked only once the feature is open: each board's dot under the rank icon,
    // and the icon under the tab for more.
    whenUnlocked(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_RANK, () => {
      RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_MORE_TAB, RedDotEnum.RED_DOT_TYPE_RANK_ICON);
      for (const dot of redDots.values()) RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_RANK_ICON, dot);
    });
  }
  clearRankDatas(): void {
    this.boards = new Map();
    this.rewards = new Map();
  }

  // --- boards
  async getRankDataByType(scope: Scope, type: Type): Promise<RankData | undefined> {
    return this.boards.get(`${scope} ${type}`) ?? this.initRankData(scope, type);
  }
  async initRankData(RankSrvType: Scope, RankType: Type): Promise<RankData | undefined> {
    const { boards } = this;
    const reply = await this.ask(new pb.GetUserRankListReq({ RankSrvType, RankType }));
    if (!reply) return undefined;
    // Replaces the whole record, so the server's count prevails over local changes. A reply
    // without like data leaves the earlier one in place.
    if (reply.UserRankLikeInfo) (this.likes ??= new RankLikeData()).updateData(reply.UserRankLikeInfo);
    const board = new RankData(RankType, RankSrvType, reply.UserNormalRankItemInfos, reply.SelfRankIItemInfo);
    // An empty board is returned but not cached, so selecting it again asks the server once more.
    if (reply.UserNormalRankItemInfos.length) boards.set(`${RankSrvType} ${RankType}`, board);
    return board;
  }
  /** Fetches the player's own rank on this server. */
  getSelfRankInfo(RankType: Type): Promise<pb.GetUserRankInfoRsp | null> {
    // Not cached: each call sends a request.
    return this.sendReq(new pb.GetUserRankInfoReq({ RankSrvType: pb.USER_RANK_SRV_TYPE.USER_RANK_SRV_TYPE_CURRENT, RankType }));
  }

  // --- likes
  getRankLikeData(): RankLikeData | null {
    return this.likes;
  }
  isHadLikeUser(RoleID: string, RankType: Type, RankSrvType: Scope): boolean {
    // Before any like data has arrived, nobody counts as liked.
    return this.likes?.isHadLiked({ RoleID, RankType, RankSrvType }) ?? false;
  }
  setUserLike(RoleID: string, RankType: Type, RankSrvType: Scope): void {
    this.likes ??= new RankLikeData();
    this.likes.createRankLikeUserData({ RoleID, RankType, RankSrvType });
    this.likes.updateRankLikeTimes(-1);
  }
  async sendLikeReq(RankSrvType: Scope, RankType: Type, RoleID: string): Promise<pb.GiveLikeInUserRankRsp | undefined> {
    // Refuses without a request only if the remaining number is known to be 0. Without like data,
    // the decision is left to the server.
    if (this.likes && this.likes.LikeTimes <= 0) return void tell(languages.rank_tip_like_max_count);
    const reply = await this.ask(new pb.GiveLikeInUserRankReq({ RankSrvType, RankType, RoleID }));
    if (!reply) return undefined;
    // Must precede the event, since the window reads the remaining likes from this module when it
    // hears it.
    this.setUserLike(RoleID, RankType, RankSrvType);
    EventManager.Instance.emit(EventEnum.RANK_MAINVIEW_LIKENUM_REFRESH);
    return reply;
  }

  // --- milestones
  async getRankRewardDataByType(type: Type): Promise<RankRewardData> {
    return this.rewards.get(type) ?? this.initRankRewardData(type);
  }
  private async initRankRewardData(RankType: Type): Promise<RankRewardData> {
    const { rewards } = this;
    const reply = await this.sendReq(new pb.GetUserRankAchievementInfoListReq({ RankType }));
    const data = new RankRewardData();
    if (reply) data.init(RankType, reply.UserRankRewardInfos);
    rewards.set(RankType, data);
    return data;
  }
  /** Claims the reward of a milestone. */
  async getRankRewardReq(RankType: Type, RankRewardID: number): Promise<pb.ClaimUserRankAchievementRewardRsp | undefined> {
    // A failed claim ends here, with the milestone, the event and the red dot unchanged.
    const reply = await this.ask(new pb.ClaimUserRankAchievementRewardReq({ RankRewardID, RankType }));
    if (!reply) return undefined;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    // The window may have closed during the request and dropped the milestones. There is then
    // nothing to mark, and the event below is skipped as well.
    this.rewards.get(RankType)?.setClaimed(RankRewardID);
    if (this.rewards.has(RankType)) EventManager.Instance.emit(EventEnum.RANK_LISTVIEW_REWARD_REFRESH);
    // Comes after the milestone is marked, because the check reads `hasClaimable` from the same
    // data.
    this.onCheckRewardReddot(RankType);
    return reply;
  }

  /** The id of a leaderboard's red dot; 0 if it has none. */
  getRedDotEnum(type: Type): number {
    return redDots.get(type) ?? 0;
  }
  /**
   * Sets or clears the board's red dot from the cached milestones. If none are cached, the dot
   * stays as it is, since nothing is known about the rewards.
   */
  onCheckRewardReddot(type: Type): void {
    const data = this.rewards.get(type);
    if (data?.hasClaimable) RedDotModule.Instance.setRedDotCount(this.getRedDotEnum(type), 1);
    else if (data) RedDotModule.Instance.cleanRedDot(this.getRedDotEnum(type));
  }
}
// Passes a function, so registering the service does not itself access the instance.
provide('RankModule', () => RankModule.Instance);
