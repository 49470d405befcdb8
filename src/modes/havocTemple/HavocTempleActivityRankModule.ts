/*
 * Supplies the ranking board of the Havoc Temple event with its rank type, reward table,
 * backgrounds and help texts, and registers it under the board's activity type.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityRankModule } from '#activities/core/ranks/BaseActivityRankModule';
import { RANK_TEXTURES } from '#activities/core/ranks/RankBoardModule';
import { languages } from '#framework/text/languages';
import { havocTemple } from '#modes/lobby/eventModes';

export class HavocTempleActivityRankModule extends BaseActivityRankModule<HavocTempleActivityRankModule>() {
  getRankType() {
    return havocTemple.board.rankType;
  }
  override getRewardConfigTableName() {
    return 'HavocTempleActivityRankReward' as const;
  }
  override getBgPath(): string {
    return `${RANK_TEXTURES}newserver_bg_di_01`;
  }
  override getTopBgPath(): string {
    return `${RANK_TEXTURES}tghd_paihang_01`;
  }
  override getHelpTittleText(): string {
    return languages.help_tittle_17;
  }
  override getHelpDescText(): string {
    return languages.help_desc_17;
  }
}
// Runs when the module is loaded, so the board is registered only if something imports this
// module.
enterActivityModule(havocTemple.board.type, HavocTempleActivityRankModule);
