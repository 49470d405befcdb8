/*
 * Finds rows of six config tables by id. A getter of the manager hands the id to the index of its
 * table, which asks `ConfigModule` for the current rows, rebuilds its map if they are another
 * array than last time, and looks the id up. An id without a row gives undefined, which the
 * factory takes as "not listed here".
 */
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';

/** Finds a table's rows by one of its columns. The index is built at first use, and again when the table was reloaded. */
class RowIndex<K extends ConfigTables> {
  private readonly table: K;
  private readonly column: keyof ConfigRow<K>;
  private rows: readonly ConfigRow<K>[] | undefined;
  private byId = new Map<unknown, ConfigRow<K>>();

  constructor(table: K, column: keyof ConfigRow<K>) {
    this.table = table;
    this.column = column;
  }
  forget(): void {
    this.rows = undefined;
  }
  find(id: number): ConfigRow<K> | undefined {
    const rows = ConfigModule.getConfigAry(this.table);
    // Compares the arrays themselves, not their contents. Rows changed within the same array go
    // unnoticed until `forget` clears the remembered one.
    if (rows !== this.rows) {
      this.rows = rows;
      // A missing table gives an empty map, so that lookups return undefined instead of failing.
      // If two rows share an id, the later one wins.
      this.byId = new Map(rows?.map(row => [row[this.column], row]));
    }
    return this.byId.get(id);
  }
}

/** Finds items' rows in the tables. */
export class PropConfigManager extends Singleton<PropConfigManager>() {
  private readonly props = new RowIndex('PropList', 'PropID');
  private readonly equipmentNames = new RowIndex('EquipmentLanguage', 'PropID');
  private readonly suits = new RowIndex('EquipmentSet', 'EquipmentSetID');
  private readonly daemons = new RowIndex('DaemonConfig', 'DaemonID');
  /**
   * The key is the card's item id, not its `MonsterUintID`.
   */
  private readonly monsterCards = new RowIndex('MonsterCard', 'MonsterCardPropID');
  private readonly showConditions = new RowIndex('PropShowConditionList', 'PropID');

  /** Called at each login, which may bring new tables. */
  init(): void {
    for (const index of [this.props, this.equipmentNames, this.suits]) index.forget();
  }

  getPropConfig(id: number): ConfigRow<'PropList'> | undefined {
    return this.props.find(id);
  }
  getEquipmentLanguageConfig(id: number): ConfigRow<'EquipmentLanguage'> | undefined {
    return this.equipmentNames.find(id);
  }
  getEquipSuitConfig(id: number): ConfigRow<'EquipmentSet'> | undefined {
    return this.suits.find(id);
  }
  getDaemonConfigWithId(id: number): ConfigRow<'DaemonConfig'> | undefined {
    return this.daemons.find(id);
  }
  getMonsterConfigWithId(id: number): ConfigRow<'MonsterCard'> | undefined {
    return this.monsterCards.find(id);
  }
  getPropShowConditionConfigWithId(id: number): ConfigRow<'PropShowConditionList'> | undefined {
    return this.showConditions.find(id);
  }
}
