/*
 * Lets the player spread a stack of chests over the items on offer and opens them by that choice.
 * The base class fetches the preview and hands its records to `showContents`, which builds the
 * rows. A row only reports the number wanted; the tip limits it against the other rows and writes
 * it back. The edit boxes are the only place where the numbers are kept.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BasePropData } from '../records/BasePropData';
import type { PropItemView } from '../widget/PropItemView';
import { ChestModule } from './ChestModule';
import { countIn, type Opening, UsableChestTip } from './chestTips';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ChoiceChestTipView: PropChoiceChestTipView;
  }
}

/** An item that the chest offers, with the number that the player wants. */
export class PropChoiceChestTipItemView extends BaseComponent {
  icon!: Part<PropItemView>;
  nameLabel!: Part<Label>;
  plusButton!: Part<BaseButton>;
  minusButton!: Part<BaseButton>;
  numEditBox!: Part<EditBox>;

  /** `onCountWanted` is called with the number that the player wants. The caller limits the number and sets it by `setNum`. */
  init(record: BasePropData, onCountWanted: (count: number) => void): void {
    this.icon.show(record);
    this.nameLabel.string = record.getPropName();
    // The box needs a number before it is first read, since `countIn` takes other text for 1.
    this.setNum(0);
    this.plusButton.addClick(() => onCountWanted(this.getNum() + 1));
    this.minusButton.addClick(() => onCountWanted(this.getNum() - 1));
    this.numEditBox.node.on(EditEvent.Ended, () => onCountWanted(this.getNum()));
  }
  getNum(): number {
    return countIn(this.numEditBox);
  }
  setNum(count: number): void {
    this.numEditBox.string = String(count);
  }
}

/** The tip of a chest from which the player chooses items. Each chosen item takes one chest. */
export class PropChoiceChestTipView extends UsableChestTip {
  content!: Part<Node>;
  chestItemPrefab!: Part<Prefab>;
  /**
   * In the order of the records, because a row's position is sent to the server as `Index`.
   */
  private readonly rows: PropChoiceChestTipItemView[] = [];

  /**
   * The last argument counts the runs after the first, so 3 records give 2. Each run picks the
   * next record by the number of rows so far.
   */
  protected showContents(records: readonly BasePropData[]): void {
    // Adds one row per frame.
    if (records.length) this.schedule(() => this.addRow(records[this.rows.length]), 0, records.length - 1);
  }
  /**
   * Stops the adding of rows if the tip closes before all are there.
   */
  override onClose(): void {
    this.unscheduleAll();
  }
  protected open(): Opening | undefined {
    // Positions are taken before the filter, so counts of 0, 2 and 1 send `Index` 1 and 2, not 0
    // and 1.
    const chosen = this.rows.map((row, Index) => ({ Index, Num: row.getNum() })).filter(({ Num }) => Num > 0);
    if (chosen.length) return ChestModule.Instance.openChoiceChestRsp(this.chest.getPropID(), chosen);
    void GameViewCtrl.Instance.showToast(languages.common_tip_no_item_selected);
    return undefined;
  }

  private addRow(record: BasePropData): void {
    const row = this.content.add(this.chestItemPrefab.instantiate()).need(PropChoiceChestTipItemView);
    this.rows.push(row);
    row.init(record, count => {
      // Leaves out this row, whose box may already hold the newly typed number. With a limit of 10
      // and 7 in the other rows, a wish for 5 becomes 3, and -1 becomes 0.
      const others = this.rows.reduce((sum, other) => (other === row ? sum : sum + other.getNum()), 0);
      row.setNum(Math.max(0, Math.min(count, this.limit - others)));
    });
  }
}
