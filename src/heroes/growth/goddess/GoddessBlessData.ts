/*
 * Keeps the player's blessings by joining their configuration with the state sent by the server.
 * Configurations and player state arrive through separate calls, and the items are built in `init`
 * once configurations are present. The list of active ids and the equipped id are the source of
 * truth; the flags on the items are copies, which `markItems` renews after a change. The costs for
 * requesting fragments are read separately, when they are first asked for.
 */
import { BaseData } from '#framework/base/BaseData';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { PropModule } from '#items/props/PropModule';
import type { pb } from '#protocol/pb';
import { type AttrTotals, totalsOf } from './blessAttributes';
import { GoddessBlessItemData } from './GoddessBlessItemData';

/** The costs of one and of several requests for fragments. */
export class GoddessBlessSummonData {
  private offers: readonly ConfigRow<'GoddessBlessingSummonCost'>[] = [];

  init(): void {
    const rows = ConfigModule.getConfigAry('GoddessBlessingSummonCost') ?? [];
    // The first row is the single offer and the second the multiple one. With fewer than two rows
    // both are dropped, and the getters return no costs and a count of 0.
    this.offers = rows.length >= 2 ? rows : [];
  }
  getSingleCountCosts(): readonly pb.Cost[] {
    return this.offers.at(0)?.Costs ?? [];
  }
  getSingleCount(): number {
    return this.offers.at(0)?.Count ?? 0;
  }
  getMultCountCosts(): readonly pb.Cost[] {
    return this.offers.at(1)?.Costs ?? [];
  }
  getMultCount(): number {
    return this.offers.at(1)?.Count ?? 0;
  }
}

/** All blessings: which of them are active, and which one is equipped. */
export class GoddessBlessData extends BaseData {
  private configs: readonly pb.GoddessBlessingConfig[] = [];
  /** All blessings by id; undefined until both `initConfigs` and `init` have been called. */
  private items: Map<number, GoddessBlessItemData> | undefined;
  /**
   * Held apart from the items, so that the ids can be stored before any item exists.
   */
  private activeIds: readonly number[] = [];
  private equipBlessID = 0;
  private blessPower = 0;
  private summonData: GoddessBlessSummonData | undefined;

  initConfigs(configs: readonly pb.GoddessBlessingConfig[]): void {
    this.configs = configs;
    // Before the first `init` there is no map and these calls do nothing. Afterwards they refresh
    // the existing items.
    for (const config of configs) this.updateBlessData(config);
  }
  init(info: pb.UserGoddessBlessingInfo | null): void {
    // Null keeps the earlier state, but the items are still built below.
    if (info) {
      this.equipBlessID = info.EquipGoddessBlessID;
      this.activeIds = info.GoddessBlessIDs;
      this.blessPower = info.Power;
      PropModule.Instance.updateConsumePropDataWithPropInfoList(info.GoddessBlessingPropInfos, GameTime.getServerTimeMS());
    }
    // The map is built once. Without configurations it stays undefined, so a later call of `init`
    // can still build it.
    if (!this.items && this.configs.length) {
      this.items = new Map();
      for (const config of this.configs) this.updateBlessData(config);
    }
    // Needed when the map already existed, because the loop above is then skipped and the flags
    // would keep their old values.
    this.markItems();
  }
  updateBlessData(config: pb.GoddessBlessingConfig | null): void {
    if (!this.items || !config) return;
    const id = config.GoddessBlessingID;
    // An existing item is filled again and not replaced, so code that holds it sees the new
    // values.
    const item = this.items.get(id) ?? new GoddessBlessItemData();
    item.init(config, this.getBlessInfoConfig(id));
    this.items.set(id, item);
    this.markItems();
  }
  /** Marks a blessing as active. */
  activeBlessData(id: number, config: pb.GoddessBlessingConfig | null): void {
    // An id of 0 or one that is already active is ignored. A new array is made because the present
    // one may be in the hands of a caller of `getActiveBlessIds`.
    if (id && !this.isBlessActive(id)) this.activeIds = [...this.activeIds, id];
    this.updateBlessData(config);
  }
  /** Sets the equipped blessing; 0 for none. */
  setEquipBlessID(id: number): void {
    this.equipBlessID = id;
    this.markItems();
  }
  private markItems(): void {
    for (const [id, item] of this.items ?? []) {
      item.setIsActive(this.isBlessActive(id));
      // Comparing every item also clears the flag of the blessing that was equipped before, so at
      // most one carries it.
      item.setIsEquiped(id === this.equipBlessID);
    }
  }

  getBlessMaps(): ReadonlyMap<number, GoddessBlessItemData> | undefined {
    return this.items;
  }
  getBlessItemData(id: number): GoddessBlessItemData | undefined {
    return this.items?.get(id);
  }
  getBlessInfoConfig(id: number): ConfigRow<'GoddessBlessingInfo'> | undefined {
    return ConfigModule.getConfigAry('GoddessBlessingInfo')?.find(row => row.GoddessBlessingID === id);
  }
  getTotalBlessCount(): number {
    // Counts the configured blessings, active or not, and works before the items have been built.
    return this.configs.length;
  }
  getActiveBlessIds(): readonly number[] {
    return this.activeIds;
  }
  isBlessActive(id: number): boolean {
    return this.activeIds.includes(id);
  }
  getEquipBlessID(): number {
    return this.equipBlessID;
  }
  getEquipedBlessData(): GoddessBlessItemData | undefined {
    return this.getBlessItemData(this.equipBlessID);
  }
  /** The sum of the attributes from all active blessings. */
  getCollectAttrInfos(): AttrTotals {
    // An active id without an item adds nothing to the sum.
    return totalsOf(this.activeIds.flatMap(id => this.getBlessItemData(id)?.getCollectInfos() ?? []));
  }
  getBlessPower(): number {
    return this.blessPower;
  }
  setBlessPower(power: number): void {
    this.blessPower = power;
  }
  getSummonData(): GoddessBlessSummonData {
    if (!this.summonData) (this.summonData = new GoddessBlessSummonData()).init();
    return this.summonData;
  }
}
