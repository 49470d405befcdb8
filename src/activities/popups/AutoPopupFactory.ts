/*
 * Turns the rows of two config tables into pop-up controllers, listed by priority.
 * `createAllAutoPopupCtrl` joins each row to its group by `GroupID` and finds the class for its
 * type in `ctrlClasses`. `AutoPopupModule` then walks the resulting map from priority 1 upwards.
 */
import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import type { AutoPopupBaseCtrl } from './AutoPopupBaseCtrl';
import { AutoPopupCtrlData } from './AutoPopupCtrlData';
import * as previews from './collectionPreviews';
import * as kinds from './controllers';

type CtrlClass = new (data: AutoPopupCtrlData) => AutoPopupBaseCtrl;

const T = pb.AUTO_POPUP_TYPE;

/**
 * A row whose type has no entry here is dropped without a message, so a new kind of pop-up needs
 * an entry as well as a table row.
 */
const ctrlClasses = new Map<pb.AUTO_POPUP_TYPE, CtrlClass>([
  [T.AUTO_POPUP_NOTICE, kinds.AutoPopupNoticeCtrl],
  [T.AUTO_POPUP_TYPE_TEMPLE_HAVOC, kinds.AutoPopupHavocTempleCtrl],
  [T.AUTO_POPUP_TYPE_LIMIT_PACKAGE, kinds.AutoPopupLimitPackage],
  [T.AUTO_POPUP_TYPE_PEAK_ARENA, kinds.AutoPopupPeakArenaCtrl],
  [T.AUTO_POPUP_TYPE_THREE_KINGDOMS, kinds.AutoPopupThreeKingDomsCtrl],
  [T.AUTO_POPUP_TYPE_NOVICE_SIGN, kinds.AutoPopupNoviceSignCtrl],
  [T.AUTO_POPUP_TYPE_GROUTH_FUND, kinds.AutoPopupGrowthFundCtrl],
  [T.AUTO_POPUP_TYPE_DRAGON_BOAT, kinds.AutoPopupDragonBoatCtrl],
  [T.AUTO_POPUP_TYPE_ENERGY_FOREST, kinds.AutoPopupEnergyForestCtrl],
  [T.AUTO_POPUP_TYPE_PUB_UP, kinds.AutoPopupPubUpPreviewCtrl],
  [T.AUTO_POPUP_TYPE_MAGIC_LOTTERY, previews.AutoPopupMagicLotteryCtrl],
  [T.AUTO_POPUP_TYPE_CRAZY_LOTTERY, previews.AutoPopupCrazyLotteryCtrl],
  [T.AUTO_POPUP_TYPE_LUCKY_TURNTABLE, previews.AutoPopupLuckyLotteryCtrl],
  [T.AUTO_POPUP_TYPE_QIXI_WISH, previews.AutoPopupQiXiCtrl],
  [T.AUTO_POPUP_TYPE_SERVER_100, kinds.AutoPopupServer100Ctrl],
]);

export const AutoPopupFactory = {
  /** Creates the controllers by priority, sorted by `Index`. Skips rows without a known group or type. */
  createAllAutoPopupCtrl(
    groups: readonly ConfigRow<'AutoPopupGroup'>[],
    rows: readonly ConfigRow<'AutoPopup'>[],
  ): Map<number, AutoPopupBaseCtrl[]> {
    // Each priority gets a list, even if it stays empty, because the module stops at the first
    // missing priority. Groups with equal priority share a list: priorities 1, 2 and 2 give two
    // lists.
    const byPriority = new Map(groups.map(({ Priority }): [number, AutoPopupBaseCtrl[]] => [Priority, []]));
    // `toSorted` returns a copy, so the config table keeps its order. Sorting before the
    // distribution puts each list in order of `Index`, even across groups that share it.
    for (const row of rows.toSorted((a, b) => a.Index - b.Index)) {
      const group = groups.find(({ GroupID }) => GroupID === row.GroupID);
      const Ctrl = ctrlClasses.get(row.Type);
      if (group && Ctrl) byPriority.get(group.Priority)?.push(new Ctrl(new AutoPopupCtrlData(group, row)));
    }
    return byPriority;
  },
};
