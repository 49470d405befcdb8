export interface RecordKind<Info, R> {
  idOf(info: Info): number;
  make(info: Info): R;
  refill(record: R, info: Info): void;
}

/**
 * Things that exist once, each with one record for as long as the player has it. Views may keep a record: news refill it, and a vanished
 * one is dropped, but never used for another thing.
 */
export class RecordsById<Info, R> {
  private readonly byId = new Map<number, R>();
  private readonly kind: RecordKind<Info, R>;
  /** The ids that came with a whole list, without any news of them. */
  private readonly untold = new Set<number>();
  /** Those of them that were shown to the player. Their news may still come. */
  private readonly found = new Set<number>();
  private isWhole = false;
  private changes = 0;
  private loading: Promise<boolean> | null = null;

  constructor(kind: RecordKind<Info, R>) {
    this.kind = kind;
  }

  /** The same map at each call. */
  get all(): ReadonlyMap<number, R> {
    return this.byId;
  }
  /** Adds a record, or refills the one that is there. */
  take(info: Info): R {
    this.untold.delete(this.kind.idOf(info));
    return this.hold(info);
  }
  private hold(info: Info): R {
    const id = this.kind.idOf(info);
    const held = this.byId.get(id);
    if (held) this.kind.refill(held, info);
    const record = held ?? this.kind.make(info);
    this.byId.set(id, record);
    this.touch();
    return record;
  }
  delete(id: number): void {
    this.byId.delete(id);
    this.untold.delete(id);
    this.touch();
  }
  /** Replaces all records by these, in this order. */
  replaceAll(infos: readonly Info[]): void {
    const known = new Set(this.byId.keys());
    const records = infos.map(info => [this.kind.idOf(info), this.hold(info)] as const);
    this.byId.clear();
    for (const [id, record] of records) {
      this.byId.set(id, record);
      if (this.isWhole && !known.has(id)) this.untold.add(id);
    }
    this.isWhole = true;
  }
  /** Forgets all records, as before the first list. */
  clear(): void {
    this.byId.clear();
    for (const ids of [this.untold, this.found]) ids.clear();
    this.isWhole = false;
    this.touch();
  }
  /** The records that came without news. Each is returned once, and the caller shows it. */
  takeUntold(): R[] {
    const ids = [...this.untold];
    this.untold.clear();
    return ids.flatMap(id => {
      this.found.add(id);
      return this.byId.get(id) ?? [];
    });
  }
  wasFound(id: number): boolean {
    return this.found.has(id);
  }
  /** Called when a record was changed directly, so that a list that is on its way counts as older. */
  touch(): void {
    this.changes++;
  }

  /**
   * Loads the list. Callers that come meanwhile share the load, and a list that a change has overtaken is asked for again. False when
   * `fetch` returns none.
   */
  load(fetch: () => Promise<readonly Info[] | undefined>, use = (infos: readonly Info[]) => this.replaceAll(infos)): Promise<boolean> {
    this.loading ??= this.fetchCurrent(fetch, use).finally(() => (this.loading = null));
    return this.loading;
  }
  private async fetchCurrent(fetch: () => Promise<readonly Info[] | undefined>, use: (infos: readonly Info[]) => void): Promise<boolean> {
    const { changes } = this;
    const infos = await fetch();
    if (!infos) return false;
    if (changes !== this.changes) return this.fetchCurrent(fetch, use);
    use(infos);
    return true;
  }
}
