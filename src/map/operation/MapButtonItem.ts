import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { PropUnlockItemView } from '#items/counters/PropUnlockItemView';
import { pb } from '#protocol/pb';
import type { FunctionUnit } from '../unitKinds';

/** The button over a function unit. It shows a mark, a price, or a lock with the number of missing tasks. */
export class MapButtonItem extends BaseComponent {
  propCost1?: Part<PropUnlockItemView>;
  propCost2?: Part<PropUnlockItemView>;
  unlockDesc?: Part<RichText>;
  button!: Part<Button>;
  /** Makes the whole body of a wounded hero work as the button. */
  body?: Part<Button>;
  animation!: Part<ClipAnimation>;
  private unit: FunctionUnit | null = null;

  override onLoad(): void {
    this.body?.onClick(() => this.button.click());
  }
  override onEnable(): void {
    if (this.unlockDesc && services.GameMapManager.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD))
      this.addEvent(EventEnum.MAIN_TASK_COMPLETE, this.onMainTaskComplete);
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
  }

  setData(unit: FunctionUnit): void {
    this.unit = unit;
    if (this.body) this.body.node.active = unit.UnitType === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_DEATH_HERO;
    const costs = unit.getPropCostList() ?? [];
    for (const [i, counter] of [this.propCost1, this.propCost2].entries()) {
      if (!counter) continue;
      counter.node.active = i < costs.length;
      if (i < costs.length) counter.setPropData(costs[i]);
    }
    // Mists in the temple clear when their guards are beaten. They can't be tapped.
    const isGuarded =
      unit.UnitType === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY &&
      services.GameMapManager.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_HAVOC_TEMPLE);
    if (this.unlockDesc) this.unlockDesc.string = isGuarded ? languages.havoc_temple_mist_unlock_btn_desc : unit.getLockDesc();
    this.button.interactable = !isGuarded;
  }
  /** Counts the displayed price down to 0 during the payment. */
  tweenCount(seconds: number): void {
    for (const counter of [this.propCost1, this.propCost2]) if (counter?.node.active) counter.tweenCount(seconds);
  }

  private onMainTaskComplete(taskID: number): void {
    const { unit, unlockDesc } = this;
    if (unit && unlockDesc) unlockDesc.string = unit.getLockDesc(services.MainTaskModule.getTaskCount(taskID, unit.getMainTaskID()));
  }
}
