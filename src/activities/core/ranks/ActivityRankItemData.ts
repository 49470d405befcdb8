/*
 * Turns a ranking entry from the server into the values that a ranking shows, and picks the medal
 * picture for the top three ranks. An object can be filled again: `init` overwrites its values in
 * place and reuses the `UserData` it has already created.
 */
import { PlayerModule } from '#player/PlayerModule';
import { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';

export const medalPath = (rank: number): string | undefined =>
  rank >= 1 && rank <= 3 ? `System/RankItemBg/charts_icon_0${rank}` : undefined;

/** A player's or server's entry in a ranking. */
export class ActivityRankItemData {
  rankType: pb.USER_RANK_TYPE = pb.USER_RANK_TYPE.USER_RANK_TYPE_INIT;
  userData: UserData | null = null;
  /** The rank, from 1. Anything below 1 means unranked. */
  rankIndex = 0;
  rankValue = 0;
  heroUnitID = 0;
  /** An additional value, whose meaning depends on the ranking. */
  param1 = 0;

  /**
   * Without an entry, everything stays as it was. An entry without `BriefUserInfo` updates the
   * rank and the values but leaves the former `userData`.
   */
  init(rankType: pb.USER_RANK_TYPE, entry: pb.ActivityRankEntry | null | undefined): this {
    if (!entry) return this;
    this.rankType = rankType;
    if (entry.BriefUserInfo) (this.userData ??= new UserData()).init(entry.BriefUserInfo);
    this.updateRankIndex(entry.RankIndex);
    this.updateRankInfo(entry.RankValue, entry.Param1, entry.HeroUnitID);
    return this;
  }
  updateRankIndex(rank: number): void {
    this.rankIndex = rank;
  }
  updateRankInfo(value: number, param1: number, heroUnitID: number): void {
    this.rankValue = value;
    this.param1 = param1;
    this.heroUnitID = heroUnitID;
  }

  getRankImgUrl(): string | undefined {
    return medalPath(this.rankIndex);
  }
  getUserName(): string {
    return this.userData?.Name ?? '';
  }
  getRoleID(): string {
    return this.userData?.RoleID ?? '';
  }
  get IsSelf(): boolean {
    // The first check rules out entries without user data, so that two missing ids can't count as
    // a match.
    return !!this.userData && this.userData.UID === PlayerModule.Instance.Data?.UID;
  }
}
