import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseActivityRankData, type RankRewardTable } from './BaseActivityRankData';
import { RANK_TEXTURES, RankBoardModule } from './RankBoardModule';
import { activityRanks } from './RankUtils';

/** Creates the base class for an activity that is a ranking. Subclasses must define `getRankType`, and may override the looks. */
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
    /** The name of the ranking's own reward table. Empty if its rewards are in `UniversalRankReward`. */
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
    /** Whether to show a currency icon beside the players' values. */
    getIsShowCommonIcon(): boolean {
      return false;
    }
    getCommonIconPath(): string {
      return '';
    }
    getTittleImgPath(): string {
      return `${RANK_TEXTURES}activity_rank_title_${this.getRankType()}`;
    }

    /** If the request fails, the ranking is shown without players. */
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
