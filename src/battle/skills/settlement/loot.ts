/*
 * Pays out the loot of killed monsters and gathered materials, and settles the gathering hits
 * themselves. For each dropped item the base amount grows by bonuses and is then cut twice, by the
 * map's soft limit and by what the player can still hold. The difference from the base goes back
 * into the unit's loot list. settleGatherHit runs the whole path for a material, from the hero's
 * gathering attack to the completed strike.
 */
import { TenThousand } from '#battle/units/attributes/AttributeData';
import { MONSTER_CHEST_UINT_ID } from '#battle/units/core/UnitConst';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { BattleLoot } from '#battle/units/loot/BattleLoot';
import type { MaterialUnit } from '#battle/units/material/MaterialUnit';
import type { MonsterUnit } from '#battle/units/monster/MonsterUnit';
import { services } from '#framework/services';
import { BuffPropModule } from '#items/potions/BuffPropModule';
import { PropDataFactory } from '#items/records/PropDataFactory';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { BattleResult } from './BattleResult';
import { GatherResult } from './GatherResult';

// Loot of kills and gathering.

/** False for a unit placed by the server whose time is up. */
export const yieldsLoot = (unit: MonsterUnit | MaterialUnit): boolean => !(unit.isServerControlled() && unit.isExpired());

/** Shows the dropped loot, and corrects the unit's loot list to the amounts that the player receives. */
export function handleLoot(result: BattleResult | GatherResult): void {
  const unit = result.TargetUnit;
  const map = GameMapManager.Instance.CurMapManager;
  const props = unit.Attribute.getLootPropDataList();
  if (!props || !map) return;
  for (const prop of props) {
    const base = prop.getPropCount();
    let bonus = map.tryExecutePrivilegeBonus(prop);
    // Both experience bonuses are computed from the base amount, so they don't compound with each
    // other or with the privilege bonus.
    if (prop.getPropID() === pb.PROP_ID.PROP_ID_EXP) bonus += getHeroExpAttrBonus(result, base) + getExpBonusValue(base);
    const allowed = map.getSoftCtrlPropAvailableCount(prop, base + bonus);
    const fits = RewardManager.Instance.getInsertMaxPropCount(prop.getPropID(), prop.getPropType(), allowed);
    // The soft limit is charged with what fits, not with what it allowed.
    map.updateSoftCtrlPropAvailableCount(fits, prop);
    // With a base of 10, a bonus of 5 and room for 12, the correction is 2. With room for 8 it is
    // -2, so the list still adds up to the amount received.
    if (fits !== base) {
      const correction = PropDataFactory.Instance.getCachePropData();
      correction.cloneWithPropData(prop, fits - base);
      unit.Attribute.addExtraLootPropData(correction);
    }
    // Uses the allowed amount, so loot is also shown when none of it fits.
    if (allowed > 0) BattleLoot.Instance.onDealUnitLoot(unit, prop, allowed, fits);
  }
}

export function getHeroExpAttrBonus(result: BattleResult | GatherResult, count: number): number {
  // In a gathering the hero is the acting unit; in a battle it is the source unit behind the hit.
  const hero = result instanceof GatherResult ? result.Unit : result.SourceUnit;
  const data = hero.isHero() && services.TeamModule.getHeroDataById(hero.UnitID);
  // An ExpPercent of 1500 on 33 points gives 4.95, and so 4. A source that isn't a hero, or has no
  // hero data, gives 0.
  return data ? Math.floor(((data.AttributeData?.getExpPercent() ?? 0) * count) / TenThousand) : 0;
}

export const getExpBonusValue = (count: number): number => BuffPropModule.Instance.getExpBonus(count, pb.MAP_TYPE.MAP_TYPE_WORLD);

export async function createFunctionChest(monster: MonsterUnit): Promise<void> {
  const maps = GameMapManager.Instance;
  if (!maps.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD)) return;
  const holdsChest = monster.Attribute.getLootPropDataList()?.some(prop => prop.getPropType() === pb.PROP_TYPE.PROP_TYPE_MAP_UNIT_CHEST);
  // Stops if the monster drops no chest, if the chests have run out, or if this monster already
  // has one on the map.
  if (!holdsChest || services.FunctionChestModule.isChestRunOut() || maps.WorldMapView?.hasMonsterChest(monster.UnitID)) return;
  await maps.WorldMapManager?.addMonsterChestUnit(MONSTER_CHEST_UINT_ID, monster);
}

export function settleGatherHit(hero: HeroUnit, material: MaterialUnit): void {
  const attack = hero.getGatherAtk(material.getGatherAnimType());
  // A hero without attack for this kind of gathering leaves no trace: neither the AI nor the map
  // is told.
  if (attack <= 0) return;
  const result = new GatherResult(hero, material, attack);
  const map = GameMapManager.Instance.CurMapManager;
  material.getUnitAi().onGatherDamage(result);
  if (result.IsStruckDown && yieldsLoot(material)) {
    // Comes before handleLoot, which reads the material's loot list.
    map?.checkMaterialRandomLoot(result);
    handleLoot(result);
  }
  map?.onReceiveGatherResult(result);
  services.HeroBubbleManager.onReceiveGatherResult(result);
  // Comes last, so that the loot, the map and the hero's bubble are dealt with before the material
  // completes its end.
  if (result.IsStruckDown) material.onCompleteStruckDown();
}
