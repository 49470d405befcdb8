/** What rows were built for: an activity's id, with its stage, round or group. */
export type RowsKey = readonly (number | string | undefined)[];

/** The rows of a model, which stay the same objects until the activity moves on to other goods. */
export class KeyedRows<Row> {
  private built: readonly Row[] = [];
  private key: RowsKey | null = null;
  private fetching: Promise<boolean> | null = null;
  private failed = false;

  get rows(): readonly Row[] {
    return this.built;
  }

  /** Whether a page that fetches once per opening has to ask again when it is shown. */
  get needsFetch(): boolean {
    return this.key === null || this.failed;
  }

  isFor(key: RowsKey): boolean {
    return this.key?.length === key.length && this.key.every((part, at) => part === key[at]);
  }

  /** Builds the rows unless they were built for this key. True if they are new, so that the caller resets its flags and sums. */
  keep(key: RowsKey, build: () => readonly Row[]): boolean {
    if (this.isFor(key)) return false;
    this.built = build();
    this.key = key;
    return true;
  }

  /** Runs `load`, which tells whether a good reply came. Whoever asks meanwhile shares its outcome. */
  fetch(load: () => Promise<boolean>): Promise<boolean> {
    this.fetching ??= this.attempt(load).finally(() => {
      this.fetching = null;
    });
    return this.fetching;
  }

  private async attempt(load: () => Promise<boolean>): Promise<boolean> {
    this.failed = true;
    this.failed = !(await load());
    return !this.failed;
  }
}
