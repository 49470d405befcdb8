/*
 * Shows how far a floor lies between two reward boxes, with a slot for each floor strictly between
 * them, a label and a bar. updateView() does all the drawing from the tower's box floors and the
 * floor it is given, which may lag behind the tower's current one during a climb. It also
 * remembers the tower, from which the box button takes its rewards when clicked.
 */
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BaseTowerData } from '../data/BaseTowerData';

export class TrialTowerMainRewardProgressItemView extends BaseComponent {
  progressNum!: Part<Label>;
  /** Marks the current floor. */
  highLightNode!: Part<Node>;
  /** Marks a floor that has been passed. */
  greenLightNode!: Part<Node>;
}

/** The progress from the last reward box to the next. */
export class TrialTowerMainRewardProgressView extends BaseComponent {
  rewardBoxBtn!: Part<BaseButton>;
  itemParent!: Part<Node>;
  itemPrefab!: Part<RowTemplate>;
  progressLabel!: Part<Label>;
  progressSlider!: Part<Sprite>;

  private slots: ReusedRows<TrialTowerMainRewardProgressItemView> | undefined;
  private tower: BaseTowerData | undefined;

  override onLoad(): void {
    // The tower is unknown until the first updateView(), hence the optional access.
    this.rewardBoxBtn.addClick(() => GameViewCtrl.Instance.showPropShowTipView(this.tower?.nextBoxFloorPropDatas, this.rewardBoxBtn.node));
  }

  /** Shows the progress at a floor. With `seconds`, the bar moves there smoothly. */
  updateView(floor: number, tower: BaseTowerData, seconds = 0): void {
    this.tower = tower;
    const { towerLastBoxFloor: last, towerNextBoxFloor: next } = tower;
    // With boxes at 10 and 15 this gives 11, 12, 13 and 14. Adjacent or equal box floors give an
    // empty list, as the length can't go below 0.
    const floors = Array.from({ length: Math.max(0, next - last - 1) }, (_, i) => last + 1 + i);
    this.slots ??= new ReusedRows(this.itemParent, this.itemPrefab, TrialTowerMainRewardProgressItemView);
    this.slots.fill(floors, (slot, its) => {
      // Slots count from the last box, so floor 12 after a box at 10 reads 2.
      slot.progressNum.string = String(its - last);
      slot.greenLightNode.active = its < floor;
      slot.highLightNode.active = its === floor;
    });
    this.progressLabel.string = `${floor}/${next}`;
    // The start of the fill falls as the player advances: floor 12 between 10 and 15 gives 1 - 2/5
    // + 0.05 = 0.65. Reaching the next box gives 0, which also keeps equal box floors from
    // dividing by zero there.
    const fillStart = floor >= next ? 0 : 1 - (floor - last) / (next - last) + 0.05;
    if (seconds) tween(this.progressSlider).to(seconds, { fillStart }, 'sineOut').start();
    else this.progressSlider.fillStart = fillStart;
  }
}
