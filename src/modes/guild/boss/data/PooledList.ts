/** Records that each reply refills by position. The surplus of a shorter reply is kept for a longer one. */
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
