export interface RecordKind<Info, R> {
  idOf(info: Info): number;
  make(info: Info): R;
  refill(record: R, info: Info): void;
}

/**
 * The player's unique things, such as pieces of equipment, with one record for each id. Views may keep a record: updates refill it, and
 * after its thing is gone, it isn't reused for another one.
 */
export class RecordsById<Info, R> {
  private readonly byId = new Map<number, R>();
  private readonly kind: RecordKind<Info, R>;
  /** Ids that first appeared in a whole list, not in a reward. */
  private readonly unannounced = new Set<number>();
  /** Ids that `takeUnannounced` has returned. Their rewards may still arrive. */
  private readonly found = new Set<number>();
  private hasList = false;
  private revision = 0;
  private loading: Promise<boolean> | null = null;

  constructor(kind: RecordKind<Info, R>) {
    this.kind = kind;
  }

  /** The records by id. Returns the same map on every call. */
  get all(): ReadonlyMap<number, R> {
    return this.byId;
  }
  /** Adds a record, or updates the existing one. */
  take(info: Info): R {
    this.unannounced.delete(this.kind.idOf(info));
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
    this.unannounced.delete(id);
    this.touch();
  }
  /** Replaces all records, in the order of `infos`. Existing records are updated and kept. */
  replaceAll(infos: readonly Info[]): void {
    const known = new Set(this.byId.keys());
    const records = infos.map(info => [this.kind.idOf(info), this.hold(info)] as const);
    this.byId.clear();
    for (const [id, record] of records) {
      this.byId.set(id, record);
      if (this.hasList && !known.has(id)) this.unannounced.add(id);
    }
    this.hasList = true;
  }
  /** Removes all records. The next list then counts as the first one. */
  clear(): void {
    this.byId.clear();
    for (const ids of [this.unannounced, this.found]) ids.clear();
    this.hasList = false;
    this.touch();
  }
  /** Returns the records that no reward has announced, so that the caller can show them. Returns each of them only once. */
  takeUnannounced(): R[] {
    const ids = [...this.unannounced];
    this.unannounced.clear();
    return ids.flatMap(id => {
      this.found.add(id);
      return this.byId.get(id) ?? [];
    });
  }
  wasFound(id: number): boolean {
    return this.found.has(id);
  }
  /** Reports that a record was changed directly. A list that is being fetched is then outdated. */
  touch(): void {
    this.revision++;
  }

  /**
   * Fetches the list. Concurrent calls share one request, which is repeated if a record changes in the meantime. Returns false if `fetch`
   * returns undefined.
   */
  load(fetch: () => Promise<readonly Info[] | undefined>, use = (infos: readonly Info[]) => this.replaceAll(infos)): Promise<boolean> {
    this.loading ??= this.fetchCurrent(fetch, use).finally(() => (this.loading = null));
    return this.loading;
  }
  private async fetchCurrent(fetch: () => Promise<readonly Info[] | undefined>, use: (infos: readonly Info[]) => void): Promise<boolean> {
    const { revision } = this;
    const infos = await fetch();
    if (!infos) return false;
    if (revision !== this.revision) return this.fetchCurrent(fetch, use);
    use(infos);
    return true;
  }
}
