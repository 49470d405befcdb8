/*
 * Fills two lists of attributes when the window opens, one from the equipped blessing and one from
 * the whole collection. Both go through showPairs, which lays the attributes out two to a row. The
 * values are read once in onShow, and the window listens to no events, so it shows the state at
 * opening.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { chunked } from '#framework/util/chunked';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonAttrItem } from '#ui/widgets/attributes/CommonAttrItem';
import { type AttrTotals, shownAttrs, totalsOf } from './blessAttributes';
import { GoddessModule } from './GoddessModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GoddessBlessTotalAttrInfoView: GoddessBlessTotalAttrInfoView;
  }
}

/** Lists the sum of the attributes from all blessings. */
export class GoddessBlessTotalAttrInfoView extends BaseUIComponent {
  /** Holds the attributes of the equipped blessing. */
  lineUpAttrParent!: Part<Node>;
  /** Holds the attributes that all active blessings give, equipped or not. */
  collectAttrParent!: Part<Node>;
  emptyLineUp!: Part<Node>;
  emptyCollect!: Part<Node>;
  rowPrefab!: Part<RowTemplate>;

  override onShow(): void {
    const { BlessData } = GoddessModule.Instance;
    // The equipped blessing gives raw attribute entries, which totalsOf must sum first. The
    // collection's attributes arrive as totals.
    this.showPairs(this.lineUpAttrParent, this.emptyLineUp, totalsOf(BlessData.getEquipedBlessData()?.getAttrInfos()));
    this.showPairs(this.collectAttrParent, this.emptyCollect, BlessData.getCollectAttrInfos());
  }

  private showPairs(parent: Node, emptyMark: Node, totals: AttrTotals): void {
    // Five attributes make three pairs, the last without a right half. The optional access below
    // then passes undefined for the right type and value.
    const pairs = chunked(shownAttrs(totals), 2);
    emptyMark.active = pairs.length === 0;
    new ReusedRows(parent, this.rowPrefab, CommonAttrItem).fill(pairs, (row, [left, right], index) =>
      row.init(index, ...left, right?.[0], right?.[1]),
    );
  }
}
