/*
 * Turns a unit's drop into what the player sees: experience becomes a number animation, while
 * other consumables and attribute items become a loot unit that is set moving. Null and other
 * props show nothing.
 */
import { UnitLabelEffect } from '#battle/display/UnitLabelEffect';
import { Singleton } from '#framework/base/Singleton';
import { services } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import { PropConsume } from '#items/records/PropConst';
import type { BaseUnit } from '../core/BaseUnit';
import { currentMap } from '../core/currentMap';

/** Shows dropped loot. The settlement credits it to the player. */
export class BattleLoot extends Singleton<BattleLoot>() {
  onDealUnitLoot(unit: BaseUnit, prop: BasePropData | null | undefined, shown: number, credited: number): void {
    // Experience displays `credited`, other drops `shown`: with shown = 3 and credited = 120,
    // experience reads 120.
    if (prop?.isConsume() && prop.getPropID() === PropConsume.Exp)
      UnitLabelEffect.Instance.onPlayPropLootExpNumberAnimation(unit, credited);
    else if (prop?.isConsume() || prop?.isAttr()) this.dropLoot(unit, prop, shown);
  }
  dropLoot(unit: BaseUnit, prop: BasePropData, count: number): void {
    const loot = services.UnitFactory.createLootUnit(unit, prop, count);
    // Without a unit from the factory, nothing is added to the map.
    if (!loot) return;
    currentMap().addLootUnit(loot);
    loot.startMoveAction();
  }
}
