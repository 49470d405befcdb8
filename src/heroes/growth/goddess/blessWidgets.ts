/*
 * Holds the parts that windows of blessings share. Two functions present a blessing through its
 * fragment: one draws the item, the other measures progress towards the next upgrade. The summon
 * panel sets its labels and clicks once on load, but draws its costs only when showCosts is
 * called, and sends its requests through GoddessModule. The attribute section refills the same
 * rows at each call.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { PNComponent } from '#framework/base/PNComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { AttrStepRow } from '#heroes/growth/collection/ActiveSuccViewAttrItem';
import type { PropItemView } from '#items/widget/PropItemView';
import type { PropItemViewConfig } from '#items/widget/PropItemViewConfig';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { AttrTotals, ShownAttr } from './blessAttributes';
import type { GoddessBlessItemData } from './GoddessBlessItemData';
import { GoddessModule } from './GoddessModule';

/** Shows a blessing as the item of its fragment. */
export function showBlessing(view: PropItemView, blessing: GoddessBlessItemData, config?: PropItemViewConfig): void {
  const fragment = { PropType: pb.PROP_TYPE.PROP_TYPE_CONSUME_GODDESS_BLESSING_CLIP, PropID: blessing.getPropClipId() };
  // Clears a gray state left by an earlier use of the view; a caller that wants gray must set it
  // after this call.
  view.setGray(false);
  // `config` is spread last, so it can override both defaults: passing disableCountNum: false
  // brings the count back.
  view.show(fragment, { disableCountNum: true, disableQuailtBg: true, ...config });
}

/** The number of fragments that the player has, compared with the cost of the next upgrade. */
export function clipProgress(blessing: GoddessBlessItemData): { share: number; text: string } {
  const held = blessing.getCount();
  const cost = blessing.getCostCount() ?? 0;
  // At the top level there is nothing left to pay for, so the bar is full and the text is the bare
  // count, or empty for none.
  if (blessing.isTopLevel()) return { share: 1, text: held ? String(held) : '' };
  // A surplus does not overfill the bar: 12 fragments for a cost of 10 give a share of 1, while
  // the text still reads 12/10.
  return { share: blessing.hasEnoughClips() ? 1 : fraction(held, cost, 0), text: `${held}/${cost}` };
}

/** Two buttons that request fragments: one summon, or several at once. */
export class BlessSummonPanel extends PNComponent {
  recruitSingleBtn!: Part<BaseButton>;
  recruitMultBtn!: Part<BaseButton>;
  recruitSingleCostItem!: Part<CommonCostItem>;
  recruitMultCostItem!: Part<CommonCostItem>;
  singleText!: Part<Label>;
  multText!: Part<Label>;

  override onLoad(): void {
    const goddess = GoddessModule.Instance;
    const offers = goddess.BlessData.getSummonData();
    this.singleText.string = Formatter.formatText(languages.goddess_bless_summon_times, offers.getSingleCount());
    this.multText.string = Formatter.formatText(languages.goddess_bless_summon_times, offers.getMultCount());
    // Both buttons go through this one wrapped function, not one each. If the cost is not covered,
    // `&&` stops before the request and nothing is sent.
    const summon = onePress((cost: CommonCostItem, count: number) => cost.isEnough() && goddess.goddessBlessSummonReq(count));
    // The count is read at the click, whereas the label above keeps the number from the time of
    // loading.
    this.recruitSingleBtn.addClick(() => void summon(this.recruitSingleCostItem, offers.getSingleCount()));
    this.recruitMultBtn.addClick(() => void summon(this.recruitMultCostItem, offers.getMultCount()));
  }
  showCosts(): void {
    const offers = GoddessModule.Instance.BlessData.getSummonData();
    // Only the first cost of each offer is used. The click handlers ask these same items whether
    // the player has enough, so the costs must be set before a summon.
    this.recruitSingleCostItem.init(offers.getSingleCountCosts().at(0));
    this.recruitMultCostItem.init(offers.getMultCountCosts().at(0));
  }
}

/** Rows of attributes under a heading, with a placeholder for an empty list. */
export class BlessAttrSection extends PNComponent {
  attrParent!: Part<Node>;
  emptyNode!: Part<Node>;
  rowPrefab!: Part<RowTemplate>;
  /**
   * Created at the first `show` and then kept, so later calls reuse the rows.
   */
  private rows: ReusedRows<GoddessBlessInfoAttrItem> | undefined;

  show(attributes: readonly ShownAttr[], next?: AttrTotals): void {
    this.rows ??= new ReusedRows(this.attrParent, this.rowPrefab, GoddessBlessInfoAttrItem);
    // Without `next`, or for a type that it lacks, the row gets undefined, which `init` turns into
    // 0.
    this.rows.fill(attributes, (row, [type, value], index) => row.init(index, type, value, next?.get(type)));
    this.emptyNode.active = attributes.length === 0;
  }
}

export class GoddessBlessInfoAttrItem extends AttrStepRow {
  init(index: number, type: pb.ATTR_TYPE, value: number, next = 0): void {
    this.write(index, type, value, next);
  }
}
