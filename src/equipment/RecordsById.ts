export interface RecordKind<Info, R> {
  idOf(info: Info): number;
  make(info: Info): R;
  refill(record: R, info: Info): void;
}

/**
 * Things that are one of a kind, each in one record for as long as the player has it. Views may hold a record: news refill it, and one
 * that has vanished is dropped, never used for another thing.
 */
export class RecordsById<Info, R> {
  private readonly byId = new Map<number, R>();
  private readonly kind: RecordKind<Info, R>;
  /** Those that a whole list has brought, and of which no news has told. */
  private readonly untold = new Set<number>();
  /** Those of them that the player was shown. The news may still come. */
  private readonly found = new Set<number>();
  private isWhole = false;
  private changes = 0;
  private loading: Promise<boolean> | null = null;

  constructor(kind: RecordKind<Info, R>) {
    this.kind = kind;
  }

  /** Always the same map. */
  get all(): ReadonlyMap<number, R> {
    return this.byId;
  }
  /** Adds it, or refills the one that is held. */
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
  /** These are all there are, in this order. */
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
  /** Before a first list. */
  clear(): void {
    this.byId.clear();
    for (const ids of [this.untold, this.found]) ids.clear();
    this.isWhole = false;
    this.touch();
  }
  /** What came unheard, once: whoever asks shows it. */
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
  /** For whoever changes a record itself: a list that is on its way may be older. */
  touch(): void {
    this.changes++;
  }

  /** Who calls meanwhile shares the load. A list that a change has overtaken is asked for again. False when `fetch` gives none. */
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
