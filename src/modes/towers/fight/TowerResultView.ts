import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RunResult } from '#modes/core/RunResult';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { floorLabel } from '../data/TowerItemData';
import { foughtTower } from '../TowerBattleModule';

/** Base of the views for a won and for a lost floor. They store the player's choice in the tower's data. */
export abstract class TowerResultView extends BaseUIComponent {
  result!: Part<RunResult>;
  currentFloorNum!: Part<Label>;

  private closeCallback: (() => unknown) | undefined;

  /** Calls the callback once, however the view closes. */
  override onClose(): void {
    const { closeCallback } = this;
    this.closeCallback = undefined;
    closeCallback?.();
  }

  protected open(floor: number, closeCallback: () => unknown): void {
    this.closeCallback = closeCallback;
    this.currentFloorNum.string = `${foughtTower()?.currentBattleData?.enemyName ?? ''} ${floorLabel(floor)}`;
  }
}
