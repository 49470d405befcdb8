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
  /** Those of the last whole list that no news had told of. */
  found: readonly R[] = [];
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
    this.touch();
  }
  /** These are all there are, in this order. */
  replaceAll(infos: readonly Info[]): void {
    const known = new Set(this.byId.keys());
    const records = infos.map(info => [this.kind.idOf(info), this.take(info)] as const);
    this.byId.clear();
    for (const [id, record] of records) this.byId.set(id, record);
    this.found = this.isWhole ? records.flatMap(([id, record]) => (known.has(id) ? [] : [record])) : [];
    this.isWhole = infos.length > 0;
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
    this.found = [];
    const infos = await fetch();
    if (!infos) return false;
    if (changes !== this.changes) return this.fetchCurrent(fetch, use);
    use(infos);
    return true;
  }
}
