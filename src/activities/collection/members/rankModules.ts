import { enterActivityModule } from '#activities/core/activityModules';
import type { RankRewardTable } from '#activities/core/ranks/BaseActivityRankData';
import { BaseActivityRankModule } from '#activities/core/ranks/BaseActivityRankModule';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { allFestivals, type BoardKind, boardKinds, type Festival } from '../festivals';
import { rankLooks } from './rankLooks';

/** The twelve boards differ only in their looks, and are found by their types. */
function boardOf({ word, ranks, score }: Festival, kind: BoardKind) {
  const look = rankLooks[word][kind];

  class FestivalRankModule extends BaseActivityRankModule<FestivalRankModule>() {
    getRankType(): pb.USER_RANK_TYPE {
      return ranks[kind];
    }
    override getRewardConfigTableName(): RankRewardTable | '' {
      return look.table ?? '';
    }
    override getBgPath(): string {
      return look.bg;
    }
    override getTopBgPath(): string {
      return look.topBg;
    }
    override getRankBgPath(rank: number, isOwn = false): string {
      if (this.getRankIconPath(rank)) return super.getRankBgPath(rank);
      return isOwn ? look.ownRow : look.row;
    }
    override getDefaultSelfRankBgPath(): string {
      return look.unrankedRow;
    }
    override getTittleImgPath(): string {
      return look.tittle ?? super.getTittleImgPath();
    }
    override getHelpTittleText(): string {
      return languages[`help_tittle_${look.help}`];
    }
    override getHelpDescText(): string {
      return languages[`help_desc_${look.help}`];
    }
    override getTabIconPath(): string {
      return look.tabIcon;
    }
    override getTabNamePath(): string {
      return kind === 'selfRank' ? super.getTabNamePath() : 'System/BottomIcon/Name/Other/bottom_duanwukuafu_01_2';
    }
    override getIsShowCommonIcon(): boolean {
      return kind === 'selfRank';
    }
    override getCommonIconPath(): string {
      return services.PropPathManager.getPropCurrencyResIconPath(score) ?? '';
    }
  }
  return FestivalRankModule;
}

for (const festival of allFestivals) for (const kind of boardKinds) enterActivityModule(festival.members[kind], boardOf(festival, kind));
