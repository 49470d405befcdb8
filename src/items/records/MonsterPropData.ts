/*
 * Fills a record of a monster's card. The parent's methods run first and cap the count, then the
 * methods here write the full count back and load the card's own table row. That row gives the
 * item's id, quality and monster, and the monster's config gives the picture.
 */
import type { ConfigRow } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { PropPathManager } from '../props/PropPathManager';
import { ConsumePropData } from './ConsumePropData';
import { PropConfigManager } from './PropConfigManager';
import { PropUtils } from './PropUtils';

const { PROP_TYPE_CONSUME_MONSTER_CARD } = pb.PROP_TYPE;

/** A monster's card. Its count has no upper limit. */
export class MonsterPropData extends ConsumePropData {
  protected monsterUnitId = 0;

  getMonsterUnitId(): number {
    return this.monsterUnitId;
  }

  override initWithIdAndCount(id: number, count: number): void {
    super.initWithIdAndCount(id, count);
    // Undoes the parent's cap: with a cap of 10, a count of 30 would otherwise stay at 10.
    this._count = count;
    this.initWithMonsterConfig(PropConfigManager.Instance.getMonsterConfigWithId(id));
  }
  override initWithCost(cost: pb.Cost | null | undefined): void {
    if (!cost) return;
    // This call keeps the discount; the next one restores the full count and loads the card's row.
    super.initWithCost(cost);
    this.initWithIdAndCount(cost.PropID, cost.Value);
  }
  override initWithLoot(loot: pb.Loot | null | undefined): void {
    if (!loot) return;
    super.initWithLoot(loot);
    this.initWithIdAndCount(loot.PropID, loot.Value);
  }

  /**
   * Both the total and the reward path of the parent end here, so one override covers the two.
   */
  protected override takeInfo(info: pb.PropInfo, count: number): void {
    super.takeInfo(info, count);
    this._count = count;
    this.initWithMonsterConfig(PropConfigManager.Instance.getMonsterConfigWithId(info.PropID));
  }
  initWithMonsterConfig(row: ConfigRow<'MonsterCard'> | null | undefined): void {
    if (!row) return;
    this._categroy = pb.PROP_CATEGORY.PROP_CATEGORY_CONSUME;
    this._propID = row.MonsterCardPropID;
    this._propType = PROP_TYPE_CONSUME_MONSTER_CARD;
    this._quality = row.Quality;
    this.monsterUnitId = row.MonsterUintID;
    const monster = services.UnitConfigManager.getMonsterAttrConfig(row.MonsterUintID);
    // Without a monster config the former picture and resource id stay.
    if (!monster) return;
    this._resID = monster.ResID;
    this._texturePath = PropPathManager.Instance.getPropPathByType(PROP_TYPE_CONSUME_MONSTER_CARD, monster.ResID);
  }

  override getPropName(): string {
    return PropUtils.getMonsterPropName(this._propID);
  }
  override dispose(): void {
    super.dispose();
    // Otherwise a reused record would still name its former monster.
    this.monsterUnitId = 0;
  }
}
