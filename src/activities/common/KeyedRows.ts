/** Identifies what the rows belong to: an activity's id, often with its stage, round or group. */
export type RowsKey = readonly (number | string | undefined)[];

/** Keeps a list of rows. The same objects stay in use until the key changes. */
export class KeyedRows<Row> {
  private built: readonly Row[] = [];
  private key: RowsKey | null = null;
  private fetching: Promise<boolean> | null = null;
  private failed = false;

  get rows(): readonly Row[] {
    return this.built;
  }

  /** Whether the rows are missing or the last fetch has failed. */
  get needsFetch(): boolean {
    return this.key === null || this.failed;
  }

  isFor(key: RowsKey): boolean {
    return this.key?.length === key.length && this.key.every((part, at) => part === key[at]);
  }

  /** Builds new rows if the key has changed. Returns true if so; callers then reset what depends on the rows. */
  keep(key: RowsKey, build: () => readonly Row[]): boolean {
    if (this.isFor(key)) return false;
    this.built = build();
    this.key = key;
    return true;
  }

  /** Runs `load`, which resolves to whether it succeeded. Calls during a running fetch get that fetch's result. */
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
