import { Ladder, Rung } from '#activities/common/Ladder';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule } from '#framework/config/ConfigModule';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const DEFAULT_RES_ID = 85002;

/** The state of the level pass. The player's level results from the count of an experience item. */
export class AdventureTreasureActivityData extends BaseActivityData {
  readonly ladder = new Ladder();
  readonly constLevelUpPropId = pb.PROP_ID.PROP_ID_GEM;
  /** Experience for a level. */
  constLevelUpExp = 0;
  /** Gems for buying a level. */
  constLevelUpGem = 0;
  /** Levels that come with the purchase of the pass. */
  constPayUpLevel = 0;
  /** The experience item, with the player's count. */
  activityExpInfo: pb.PropInfo | null = null;
  currentLevel = 0;
  /** The experience since the last level. */
  currentExp = 0;
  goods: ShopPayData | null = null;
  /** The name of the folder with the pass's pictures. */
  resID = DEFAULT_RES_ID;

  get maxLevel(): number {
    return this.ladder.rungs.at(-1)?.level ?? 0;
  }
  /** The experience that the player gets with the purchase. */
  getCurrentLevelStrightCount(): number {
    return this.constPayUpLevel * this.constLevelUpExp;
  }
  getTreasureConfigByLevel(level: number): Rung | undefined {
    return this.ladder.rungs.find(rung => rung.level === level);
  }

  initData(info: pb.AdventureTreasureActivityInfo | null): void {
    if (!info || !this.activityID) return;
    const { ladder } = this;
    ladder.keep([this.activityID], () => this.begin());
    ladder.isPay = info.IsPay;
    ladder.claimedFreeLevel = info.ClaimedFreeLevel;
    ladder.claimedPayLevel = info.ClaimedPayLevel;
    this.activityExpInfo = info.ActivityExpInfo;
    this.updateDatas(info.ActivityExpInfo?.Count ?? 0);
  }
  updateDatas(exp = this.activityExpInfo?.Count ?? 0): void {
    const perLevel = this.constLevelUpExp;
    const level = perLevel ? Math.floor(exp / perLevel) : 0;
    this.ladder.evaluate(level, this.constPayUpLevel);
    this.currentLevel = Math.min(level, this.maxLevel);
    this.currentExp = perLevel ? Math.min(exp, this.ladder.rungs.length * perLevel) % perLevel : 0;
  }
  onConsumeChanged(propID: number): void {
    if (propID !== this.activityExpInfo?.PropID) return;
    const count = PropModule.Instance.getConsumePropCount(propID);
    if (count <= 0) return;
    this.activityExpInfo.Count = count;
    this.updateDatas();
  }

  private begin(): Rung[] {
    const consts = ConfigModule.getConfigAry('AdventureTreasureConst');
    if (consts?.length === 1) {
      this.constLevelUpExp = consts[0].LevelUpExp;
      this.constLevelUpGem = consts[0].LevelUpGem;
      this.constPayUpLevel = consts[0].PayUpLevel;
    }
    const sale = ConfigModule.getConfigAry('AdventureTreasurePurchase')?.find(row => row.ActivityId === this.activityID);
    this.goods = sale ? ShopPayData.of(sale.PurchaseId) : null;
    this.resID = sale?.ResId || DEFAULT_RES_ID;
    const rows = ConfigModule.getConfigAry('AdventureTreasure')?.filter(row => row.ActivityID === this.activityID) ?? [];
    return rows.map(row => new Rung(row.Level, row.FreeLoot, row.PayLoot));
  }
}
