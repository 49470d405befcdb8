import type { ConfigRow } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import type { DaemonRecord } from '#items/contracts';
import { CostManager } from '#items/loot/CostManager';
import { PropPathManager } from '#items/props/PropPathManager';
import type { BasePropData } from '#items/records/BasePropData';
import { ConsumePropData } from '#items/records/ConsumePropData';
import { PropConfigManager } from '#items/records/PropConfigManager';
import { PropPoolMgr } from '#items/records/PropPoolMgr';
import { pb } from '#protocol/pb';

/** A daemon (a guardian beast) with its number of stars: either a stack in the bag, or the one that a hero wears. */
export class DaemonData extends ConsumePropData implements DaemonRecord {
  DaemonID = 0;
  Star = 0;
  /** Id of the same daemon with one more star; 0 if there is none. */
  UpgradeStarID = 0;
  AttrInfos: readonly pb.AttrInfo[] = [];
  UpgradeCost: readonly BasePropData[] = [];
  Expiretime = 0;
  Name = '';
  Desc = '';
  /** The hero who wears the daemon; null for a stack in the bag. */
  heroData: HeroData | null = null;

  init(row: ConfigRow<'DaemonConfig'>, count = 1, expiry = 0, withCost = true): void {
    this._categroy = pb.PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
    this._propType = pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_DAEMON;
    this._propID = this.DaemonID = row.DaemonID;
    this._resID = row.ResID;
    this._quality = row.Quality;
    this._count = this._deltaCount = count;
    this._texturePath = PropPathManager.Instance.getPropPathByType(this._propType, row.ResID);
    this.Star = row.Star;
    this.UpgradeStarID = row.UpgradeStarID;
    this.AttrInfos = row.AttrInfos;
    this.Expiretime = expiry;
    if (row.NameKey) this.Name = languages[`daemon_name_${row.NameKey}`];
    if (row.DescKey) this.Desc = languages[`daemon_desc_${row.DescKey}`];
    if (withCost) this.UpgradeCost = CostManager.Instance.createPropDataListWithCostListConfig(row.UpgradeCost);
  }
  override initWithLoot(loot: pb.Loot | null | undefined): void {
    super.initWithLoot(loot);
    if (loot) this.initWithEntry(loot, true);
  }
  /** Skips the daemon's own costs. Daemons are paid with daemons, so reading those costs would recurse without end. */
  override initWithCost(cost: pb.Cost | null | undefined): void {
    super.initWithCost(cost);
    if (cost) this.initWithEntry(cost, false);
  }
  initDaemonCountWithPropInfo(info: pb.PropInfo, time: number): void {
    if (!time || info.PropID !== this._propID) return;
    this._count = info.Count;
    this._lastUpdateTime = time;
  }

  setPropCount(count: number): void {
    this._count = count;
  }
  setPropCountWithDetla(delta: number): void {
    this._count += delta;
  }
  override getPropName(): string {
    return this.Name;
  }
  override getPropIconScale(): number {
    return 0.85;
  }

  override dispose(): void {
    super.dispose();
    this.DaemonID = this.Star = this.UpgradeStarID = this.Expiretime = 0;
    this.AttrInfos = this.UpgradeCost = [];
    this.Name = this.Desc = '';
    this.heroData = null;
  }

  private initWithEntry({ PropID, Value }: pb.Loot | pb.Cost, withCost: boolean): void {
    const row = PropConfigManager.Instance.getDaemonConfigWithId(PropID);
    if (row) this.init(row, Value, 0, withCost);
  }
}
PropPoolMgr.Instance.register('DaemonData', DaemonData);
