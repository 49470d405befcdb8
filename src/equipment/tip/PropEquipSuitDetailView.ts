/*
 * Shows the bonus tiers of one equipment set in a bubble that is displayed for the node passed in.
 * onShow gets the set's state from suitState and fills one cell for each tier, which writes the
 * number of pieces and the bonuses. The title and the cells get their colours from the same
 * helper.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropBubbleViewAutoFit } from '#items/tips/PropBubbleViewAutoFit';
import { PropTipsHelpTool } from '#items/tips/PropTipsHelpTool';
import type { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { bonusText } from '../gear/AffixLine';
import type { EquipPropData } from '../gear/EquipPropData';
import { suitState } from '../gear/suits';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PropEquipSuitDetailView: PropEquipSuitDetailView;
  }
}

/** Shows all tiers of a set. Completed tiers are green. */
export class PropEquipSuitDetailView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  parentNode!: Part<Node>;
  suitSinglePb!: Part<RowTemplate>;
  autoFit!: Part<PropBubbleViewAutoFit>;

  override onShow(setID: number, piece: EquipPropData, sourceNode: Node): void {
    // Without a state, the title and cells are left as they are, but the bubble is still
    // displayed.
    const suit = suitState(setID, piece.getIsWear());
    if (suit) {
      const cells = new ReusedRows(this.parentNode, this.suitSinglePb, PropEquipSuitSingleGridViewCell);
      // The tiers are objects and includes compares them by identity, so reached has to hold the
      // very objects that are in tiers.
      cells.fill(suit.tiers, (cell, tier) => cell.fresh(tier, suit.reached.includes(tier)));
      this.titleLabel.string = suit.title;
      // One reached tier is enough for the title. With one of two tiers reached, the title and
      // that tier's cell are coloured as active, the other cell as inactive.
      this.titleLabel.colour = PropTipsHelpTool.GetSuitActivateOrNotColor(suit.reached.length > 0);
    }
    this.autoFit.display({ sourceNode, paddingHeight: 40, bubbleNodeOffsetHeight: 5 });
  }
}

export class PropEquipSuitSingleGridViewCell extends BaseComponent {
  title!: Part<Label>;
  /** The tier's bonuses, one attribute in each line. */
  bonuses!: Part<Label>;

  fresh({ CompleteCount, BonusAttrInfos }: pb.EquipmentSetBonusInfo, isActive: boolean): void {
    this.title.string = Formatter.formatText(languages.equip_enchant_suit_count, CompleteCount);
    this.bonuses.string = BonusAttrInfos.map(bonusText).join('\n');
    this.title.colour = this.bonuses.colour = PropTipsHelpTool.GetSuitActivateOrNotColor(isActive);
  }
}
