import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';

/** The rows of a table by one of its columns. Built when first asked, and anew when the table was loaded again. */
class RowIndex<K extends ConfigTables> {
  private readonly table: K;
  private readonly column: keyof ConfigRow<K>;
  private rows: readonly ConfigRow<K>[] | undefined;
  private byId = new Map<unknown, ConfigRow<K>>();

  constructor(table: K, column: keyof ConfigRow<K>) {
    this.table = table;
    this.column = column;
  }
  find(id: number): ConfigRow<K> | undefined {
    const rows = ConfigModule.getConfigAry(this.table);
    if (rows !== this.rows) {
      this.rows = rows;
      this.byId = new Map(rows?.map(row => [row[this.column], row]));
    }
    return this.byId.get(id);
  }
}

/** What the tables say of items. */
export class PropConfigManager extends Singleton<PropConfigManager>() {
  private readonly props = new RowIndex('PropList', 'PropID');
  private readonly monsterCards = new RowIndex('MonsterCard', 'MonsterCardPropID');
  private readonly showConditions = new RowIndex('PropShowConditionList', 'PropID');

  getPropConfig(id: number): ConfigRow<'PropList'> | undefined {
    return this.props.find(id);
  }
  getMonsterConfigWithId(id: number): ConfigRow<'MonsterCard'> | undefined {
    return this.monsterCards.find(id);
  }
  getPropShowConditionConfigWithId(id: number): ConfigRow<'PropShowConditionList'> | undefined {
    return this.showConditions.find(id);
  }
}
