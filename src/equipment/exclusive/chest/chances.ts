/** The two windows with the chances of the chest. */

import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { PropBubbleViewAutoFit } from '#items/tips/PropBubbleViewAutoFit';
import type { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { BaseUpgradeChestData, ChancePair } from './BaseUpgradeChestData';

/**
 * Adds both windows to the `Views` interface by declaration merging. This affects types alone and
 * leaves nothing at run time, so it doesn't register the views.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ExclusiveEquipmentChestLevelPreviewView: ExclusiveEquipmentChestLevelPreviewView;
    ExclusiveEquipmentChestQualityTipView: ExclusiveEquipmentChestQualityTipView;
  }
}

/**
 * The text key is put together from the condition type: type 2 reads `exclusive_chest_name_2`. A
 * new type therefore needs a text under the matching key.
 */
const kindOf = ({ AttrCondType }: pb.RateAttrLoot): string => languages[`exclusive_chest_name_${AttrCondType}`];
/**
 * `Rate` counts hundredths of a percent: 1250 becomes "12.50%" and 5 becomes "0.05%". No chance
 * gives an empty text, while a rate of 0 still gives "0.00%".
 */
const percentOf = (chance: pb.RateAttrLoot | null): string => (chance ? `${(chance.Rate / 100).toFixed(2)}%` : '');

/** Shows the pool's chances at the present level and at the next one. */
export class ExclusiveEquipmentChestLevelPreviewView extends BaseUIComponent {
  currentLevelText!: Part<Label>;
  nextLevelNode!: Part<Node>;
  nextLevelText!: Part<Label>;
  listView!: Part<ListView<ChancePair>>;

  override onShow(chest: BaseUpgradeChestData): void {
    this.nextLevelNode.active = !chest.getIsMaxPoolLevel();
    this.currentLevelText.string = languages.exclusive_chest_current_level + chest.getPoolLevel();
    this.nextLevelText.string = languages.exclusive_chest_next_level + chest.getPoolNextLevel();
    this.listView.setDataSource(chest.getPoolRateAttrItemDatas());
  }
}

export class ExclusiveEquipmentChestLevelPreviewItem extends BaseComponent {
  highLight!: Part<Node>;
  exclusiveName!: Part<Label>;
  currentRateText!: Part<Label>;
  nextRateImgNode!: Part<Node>;
  nextRateText!: Part<Label>;

  /**
   * Sets all parts on each call, whether or not there is a next level, so that a row bound to
   * another pair keeps nothing of the earlier one.
   */
  onBindItem(index: number, pair: ChancePair): void {
    const current = pair.getCurrentRateAttrLoot();
    const hasNext = !pair.getIsMaxPoolLevel();
    // Rows 1, 3, 5 and so on get the highlight, row 0 doesn't.
    this.highLight.active = index % 2 === 1;
    this.exclusiveName.string = current ? languages[`hero_quality_${current.Quality}`] + kindOf(current) : '';
    this.currentRateText.string = percentOf(current);
    // Without a next rate beside it the current rate moves 104 units to the right, from -132 to
    // -28.
    this.currentRateText.node.setPosition(hasNext ? -132 : -28, 2);
    this.nextRateText.string = percentOf(pair.getNextRateAttrLoot());
    // Depends on the level and not on the chance itself: below the top level a pair without a next
    // chance shows the image beside an empty text.
    this.nextRateImgNode.active = this.nextRateText.node.active = hasNext;
  }
}

/** Shows the chances of the chest at its present stage. */
export class ExclusiveEquipmentChestQualityTipView extends BaseUIComponent {
  item!: Part<PropBubbleViewAutoFit>;
  itemParent!: Part<Node>;
  itemPrefab!: Part<RowTemplate>;

  override onShow(chances: readonly pb.RateAttrLoot[], sourceNode: Node): void {
    new ReusedRows(this.itemParent, this.itemPrefab, ExclusiveEquipmentChestQualityTipItem).fill(chances, (line, chance) =>
      line.init(chance),
    );
    // A position with an x of exactly 0 gets `leftDown`.
    this.item.displayBy(sourceNode, at => (at.x > 0 ? 'rightDown' : 'leftDown'));
  }
}

export class ExclusiveEquipmentChestQualityTipItem extends BaseComponent {
  tipName!: Part<Label>;

  init(chance: pb.RateAttrLoot): void {
    this.tipName.string = `${kindOf(chance)}:${percentOf(chance)}`;
  }
}
