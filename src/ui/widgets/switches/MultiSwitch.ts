/** A switch with several keys. It is on while all of them are true. */
export class MultiSwitch {
  readonly itemName: string;
  /** Called before a key changes. */
  onKeyValueChange: (() => void) | null = null;
  onValueChange: ((item: MultiSwitch) => void) | null = null;
  private readonly _keyDic = new Map<string, 0 | 1>();
  private _value: 0 | 1 = 0;

  constructor(itemName = '') {
    this.itemName = itemName;
  }
  /** Undefined if the key was never set. */
  getKey(key: string): 0 | 1 | undefined {
    return this._keyDic.get(key);
  }
  /** Sets a key. The switch is updated at once. */
  addKey(key: string, flag: boolean): void {
    const next = flag ? 1 : 0;
    if (this._keyDic.get(key) !== next) this.onKeyValueChange?.();
    this._keyDic.set(key, next);
    const value = [...this._keyDic.values()].every(v => v === 1) ? 1 : 0;
    if (value === this._value) return;
    this._value = value;
    this.onValueChange?.(this);
  }
  get value(): 0 | 1 {
    return this._value;
  }
  /** Removes only `onKeyValueChange`. The keys stay. */
  clear(): void {
    this.onKeyValueChange = null;
  }
}
