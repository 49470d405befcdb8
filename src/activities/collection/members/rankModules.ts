/*
 * Defines two ranking modules for each festival, one per board kind, and enters them under the
 * festival's `selfRank` and `serverRank` activity types. `board` combines the festival's record
 * with the matching entry of `rankLooks`, and the methods of the resulting class answer from these
 * two. Where a look leaves something open, or a rank has an icon of its own, the class falls back
 * on `BaseActivityRankModule`. Loading this module makes the entries.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import type { RankRewardTable } from '#activities/core/ranks/BaseActivityRankData';
import { BaseActivityRankModule } from '#activities/core/ranks/BaseActivityRankModule';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { type BoardKind, type Festival, festivals } from '../festivals';
import { rankLooks } from './rankLooks';

const { dragonBoat, energyForest, magicLottery, crazyLottery, luckyTurntable, qiXi } = festivals;

/** Creates the base class for a festival's ranking. The rankings differ in their looks and reward tables. */
function board<T>({ key, ranks, score }: Festival, kind: BoardKind) {
  // Chosen once, when the class is created, so all methods below share one look.
  const look = rankLooks[key][kind];

  abstract class FestivalRankModule extends BaseActivityRankModule<T>() {
    getRankType(): pb.USER_RANK_TYPE {
      // For Dragon Boat, 'selfRank' gives `USER_RANK_TYPE_DRAGON_BOAT_SELF` and 'serverRank' gives
      // `USER_RANK_TYPE_DRAGON_BOAT_SERVER`.
      return ranks[kind];
    }
    override getRewardConfigTableName(): RankRewardTable | '' {
      // Only the looks of Dragon Boat and Energy Forest name a table; the other four festivals
      // take the fallback.
      return look.table ?? '';
    }
    override getBgPath(): string {
      return look.bg;
    }
    override getTopBgPath(): string {
      return look.topBg;
    }
    override getRankBgPath(rank: number, isOwn = false): string {
      // A rank with an icon keeps the base class's background, even in the player's own row, as
      // `isOwn` isn't passed on. The look's two row pictures therefore serve only the ranks
      // without an icon.
      if (this.getRankIconPath(rank)) return super.getRankBgPath(rank);
      return isOwn ? look.ownRow : look.row;
    }
    override getDefaultSelfRankBgPath(): string {
      return look.unrankedRow;
    }
    override getTittleImgPath(): string {
      // Dragon Boat's looks have no `tittle`, so its pages show the base class's picture.
      return look.tittle ?? super.getTittleImgPath();
    }
    override getHelpTittleText(): string {
      // The suffix may be a number or a word: 32 gives the key 'help_tittle_32', and
      // 'common_rank_self' gives 'help_tittle_common_rank_self'.
      return languages[`help_tittle_${look.help}`];
    }
    override getHelpDescText(): string {
      // Shares its suffix with the title, so a new `help` value needs a text under both keys.
      return languages[`help_desc_${look.help}`];
    }
    override getTabIconPath(): string {
      return look.tabIcon;
    }
    override getTabNamePath(): string {
      // The server rankings of all festivals share this one picture for the tab's name, whatever
      // their look.
      return kind === 'selfRank' ? super.getTabNamePath() : 'System/BottomIcon/Name/Other/bottom_duanwukuafu_01_2';
    }
    override getIsShowCommonIcon(): boolean {
      // The common icon belongs to the player ranking only; the server ranking turns it off.
      return kind === 'selfRank';
    }
    override getCommonIconPath(): string {
      // The icon is that of the festival's score item, which for Dragon Boat is
      // `PROP_ID_SUMMER_MELON_SCORE`.
      return services.PropPathManager.getPropCurrencyResIconPath(score) ?? '';
    }
  }
  return FestivalRankModule;
}

/**
 * Each class names its board kind here and is entered under an activity type below. The two must
 * agree, or a page would show the other ranking's look and rank type.
 */
export class DragonBoatSelfActivityRankModule extends board<DragonBoatSelfActivityRankModule>(dragonBoat, 'selfRank') {}
export class DragonBoatServerActivityRankModule extends board<DragonBoatServerActivityRankModule>(dragonBoat, 'serverRank') {}
export class EnergyForestSelfActivityRankModule extends board<EnergyForestSelfActivityRankModule>(energyForest, 'selfRank') {}
export class EnergyForestServerActivityRankModule extends board<EnergyForestServerActivityRankModule>(energyForest, 'serverRank') {}
export class MagicLotterSelfActivityRankModule extends board<MagicLotterSelfActivityRankModule>(magicLottery, 'selfRank') {}
export class MajicLotteryServerActivityRankModule extends board<MajicLotteryServerActivityRankModule>(magicLottery, 'serverRank') {}
export class CrazyLotterSelfActivityRankModule extends board<CrazyLotterSelfActivityRankModule>(crazyLottery, 'selfRank') {}
export class CrazyLotteryServerActivityRankModule extends board<CrazyLotteryServerActivityRankModule>(crazyLottery, 'serverRank') {}
export class LuckyTurnTableSelfActivityRankModule extends board<LuckyTurnTableSelfActivityRankModule>(luckyTurntable, 'selfRank') {}
/**
 * `Cross` in a class name goes with 'serverRank', just as `Server` does in the others.
 */
export class LuckyTurnTableCrossActivityRankModule extends board<LuckyTurnTableCrossActivityRankModule>(luckyTurntable, 'serverRank') {}
export class QiXiSelfActivityRankModule extends board<QiXiSelfActivityRankModule>(qiXi, 'selfRank') {}
export class QiXiCrossActivityRankModule extends board<QiXiCrossActivityRankModule>(qiXi, 'serverRank') {}

enterActivityModule(dragonBoat.members.selfRank, DragonBoatSelfActivityRankModule);
enterActivityModule(dragonBoat.members.serverRank, DragonBoatServerActivityRankModule);
enterActivityModule(energyForest.members.selfRank, EnergyForestSelfActivityRankModule);
enterActivityModule(energyForest.members.serverRank, EnergyForestServerActivityRankModule);
enterActivityModule(magicLottery.members.selfRank, MagicLotterSelfActivityRankModule);
enterActivityModule(magicLottery.members.serverRank, MajicLotteryServerActivityRankModule);
enterActivityModule(crazyLottery.members.selfRank, CrazyLotterSelfActivityRankModule);
enterActivityModule(crazyLottery.members.serverRank, CrazyLotteryServerActivityRankModule);
enterActivityModule(luckyTurntable.members.selfRank, LuckyTurnTableSelfActivityRankModule);
enterActivityModule(luckyTurntable.members.serverRank, LuckyTurnTableCrossActivityRankModule);
enterActivityModule(qiXi.members.selfRank, QiXiSelfActivityRankModule);
enterActivityModule(qiXi.members.serverRank, QiXiCrossActivityRankModule);
