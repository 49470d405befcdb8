import type { MessageClass } from '#protocol/message';
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';
import { ResManager } from '../content/ResManager';

type TableProc = (table: object) => void;

/** Loads single tables, with an optional function that processes each. The game's own tables are loaded by `ConfigModule`. */
export class TableManager extends SingletonComponent<TableManager>('TableManager') {
  private readonly procs = new Map<string, TableProc>();
  private readonly processed = new Set<string>();

  override onEnable(): void {
    ResManager.onTableLoadedEvent.add(this.onTableLoaded);
  }
  override onDisable(): void {
    ResManager.onTableLoadedEvent.remove(this.onTableLoaded);
  }

  addCfg(key: string, type: MessageClass): void {
    ResManager.bindProtoClass(key, type);
  }
  /** Makes `dependency` load before the table `key`. */
  setDepent(key: string, dependency: string): void {
    ResManager.setProtoDependency(key, dependency);
  }
  /** Sets a function that processes a table when it is first loaded. Must be called before that. */
  setCustomProc(name: string, proc: TableProc | null | undefined): void {
    if (proc) this.procs.set(name, proc);
  }
  loadTable(key: string): Promise<object | null> {
    return ResManager.loadProto(key);
  }

  private readonly onTableLoaded = (name: string, table: object): void => {
    if (this.processed.has(name)) return;
    this.processed.add(name);
    this.procs.get(name)?.(table);
  };
}
nameClass('TableManager', TableManager);
