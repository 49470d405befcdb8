/*
 * Sets up the leaderboard of the battlefield mode: it gives the shared rank module this mode's
 * rank type, reward table, textures and help texts. Loading it also registers the class under the
 * board's activity type.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityRankModule } from '#activities/core/ranks/BaseActivityRankModule';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { threeKingdoms } from '#modes/lobby/eventModes';
import { ThreeKingDomsModule } from './ThreeKingDomsModule';

const TEXTURE_PREFIX = 'Activity/ThreeKingDoms/Textures/Rank/sanguo_list_';

export class ThreeKingDomsActivityRankModule extends BaseActivityRankModule<ThreeKingDomsActivityRankModule>() {
  getRankType() {
    return threeKingdoms.board.rankType;
  }
  override getRewardConfigTableName() {
    return 'ThreeKingdomsRankReward' as const;
  }
  override getBgPath(): string {
    return `${TEXTURE_PREFIX}bg_di_01`;
  }
  override getTopBgPath(): string {
    return `${TEXTURE_PREFIX}bg_01`;
  }
  override getRankBgPath(rank: number, isOwn = false): string {
    // The first three ranks keep the base class's picture. Other ranks, 0 included, get a plain
    // strip: rank 4 gives `tab_01`, or `tab_02` if the row is the player's own.
    return rank >= 1 && rank <= 3 ? super.getRankBgPath(rank) : `${TEXTURE_PREFIX}tab_0${isOwn ? 2 : 1}`;
  }
  override getDefaultSelfRankBgPath(): string {
    return `${TEXTURE_PREFIX}tab_01`;
  }
  override getHelpTittleText(): string {
    return languages.help_tittle_25;
  }
  override getHelpDescText(): string {
    // The number of spent tickets is as old as the last lobby reply, since `initData` sets it.
    return Formatter.formatText(languages.help_desc_25, ThreeKingDomsModule.Instance.Data.historyAttackPropCount);
  }
}
enterActivityModule(threeKingdoms.board.type, ThreeKingDomsActivityRankModule);
