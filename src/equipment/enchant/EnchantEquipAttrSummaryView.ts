/*
 * Asks the server what a piece could gain from the given materials, and lists the answer. One
 * request on opening supplies both the affix list and the rows of quality chances. If an earlier
 * result is still undecided, the window closes and passes that result to its opener instead.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { EquipEnchantModule } from './EquipEnchantModule';
import { EnchantEquipAttrRateItem } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EnchantEquipAttrSummaryView: EnchantEquipAttrSummaryView;
  }
}

export interface SummaryOptions {
  pid: number;
  materialPidList: number[];
  /** Called instead of showing the list if the player still has to decide on an earlier result. */
  unFinishEnchantHandle: (waiting: pb.EnchantInfo | null) => void;
}

/** Lists the affixes that the materials can give the piece, and the chance of each quality. */
export class EnchantEquipAttrSummaryView extends BaseUIComponent {
  attrListView!: Part<ListView<pb.EnchantAffixPoolInfo>>;
  rateItemLayoutNode!: Part<Node>;
  rateItemPrefab!: Part<RowTemplate>;

  override async onShow({ pid, materialPidList, unFinishEnchantHandle }: SummaryOptions): Promise<void> {
    // The request gives undefined when it fails. The empty array then makes both names undefined,
    // which ends in the error tip below.
    const [reply, isWaiting] = (await EquipEnchantModule.Instance.reqEquipEnchantAffixList(pid, materialPidList)) ?? [];
    if (!this.isValid) return;
    if (!reply) tell(languages.common_net_error);
    else if (isWaiting) {
      // Closes first, so that this window is out of the way when the opener shows the earlier
      // result.
      this.close();
      unFinishEnchantHandle(reply.LastEnchant);
    } else {
      this.attrListView.setDataSource(reply.AffixList);
      new ReusedRows(this.rateItemLayoutNode, this.rateItemPrefab, EnchantEquipAttrRateItem).fill(reply.QualityList, (item, rate) =>
        item.setItem(rate),
      );
    }
  }
}
