import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseActivityRankData, type RankRewardTable } from './BaseActivityRankData';
import { RANK_TEXTURES, RankBoardModule } from './RankBoardModule';
import { activityRanks } from './RankUtils';

/** A fresh base for an activity that is a board. A subclass names its `getRankType`, and whatever of its looks is its own. */
export function BaseActivityRankModule<T>() {
  abstract class BaseActivityRankModule extends RankBoardModule<T>() {
    readonly data = new BaseActivityRankData();

    override get Data(): BaseActivityRankData {
      return this.data;
    }
    override onLoginSuccess(info: pb.UserGameInfo): void {
      super.onLoginSuccess(info);
      this.Data.setRankTypeAndTable(this.getRankType(), this.getRewardConfigTableName());
      activityRanks.set(this.getRankType(), this);
    }

    getRankServerType(): pb.USER_RANK_SRV_TYPE {
      return pb.USER_RANK_SRV_TYPE.USER_RANK_SRV_TYPE_COSSVR;
    }
    /** The board's own table of rewards. Empty where they stand in `UniversalRankReward`. */
    getRewardConfigTableName(): RankRewardTable | '' {
      return '';
    }
    getBgPath(): string {
      return `Activity/ActivityRank/Textures/${this.Data.activityType}/Rank/list_bg_di_01`;
    }
    getTopBgPath(): string {
      return `Activity/ActivityRank/Textures/${this.Data.activityType}/Rank/bg`;
    }
    getHelpTittleText(): string {
      return languages.help_tittle_common_rank_self;
    }
    getHelpDescText(): string {
      return languages.help_desc_common_rank_self;
    }
    getTabIconPath(): string {
      return `System/BottomIcon/Icon/Activity/${this.Data.activityType}`;
    }
    getTabNamePath(): string {
      return 'System/BottomIcon/Name/Other/bottom_duanwugerenbang_01_2';
    }
    /** Whether the value is shown with the icon of a currency. */
    getIsShowCommonIcon(): boolean {
      return false;
    }
    getCommonIconPath(): string {
      return '';
    }
    getTittleImgPath(): string {
      return `${RANK_TEXTURES}activity_rank_title_${this.getRankType()}`;
    }

    /** A request that fails leaves an empty board. */
    override async getActivityDetail(): Promise<void> {
      const reply = await this.getActivityDetailReq();
      this.Data.initData(reply?.SelfRankInfo, reply?.RankInfos);
    }
    override getActivityDetailReq(): Promise<pb.GetRankInfoRsp | null> {
      return this.sendReq(new pb.GetRankInfoReq({ RankType: this.getRankType(), RankServerType: this.getRankServerType() }));
    }
  }
  return BaseActivityRankModule;
}

export type ActivityRankModule = InstanceType<ReturnType<typeof BaseActivityRankModule<unknown>>>;
