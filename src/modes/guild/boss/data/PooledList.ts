/** Records that each reply refills by index. Surplus records are kept for longer replies. */
export class PooledList<Entry, Record extends { init(entry: Entry): void }> {
  readonly records: Record[] = [];
  private readonly spare: Record[] = [];
  private readonly Type: new () => Record;

  constructor(Type: new () => Record) {
    this.Type = Type;
  }

  refill(entries: readonly Entry[]): void {
    const { records, spare } = this;
    spare.push(...records.splice(entries.length));
    for (const [i, entry] of entries.entries()) (records[i] ??= spare.pop() ?? new this.Type()).init(entry);
  }
}
