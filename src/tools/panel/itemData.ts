/*
 * Holds what the user has entered in an item, apart from the config that describes it. The views
 * in `itemViews.ts` create one object per item and read it back in their handlers.
 */
import type { IGMItemConfig } from './GMPageConfig';

/** The state of an item in the panel. */
export class GMItemData {
  readonly Config: IGMItemConfig;

  constructor(config: IGMItemConfig) {
    this.Config = config;
  }
}

export class GMItemTextData extends GMItemData {
  text = '';
}

export class GMItemTwoToggleData extends GMItemData {
  private readonly values: boolean[] = [];

  setValue(index: number, on: boolean): void {
    this.values[index] = on;
  }
  /**
   * Undefined until `setValue` has been called for this index.
   */
  getValue(index: number): boolean | undefined {
    return this.values[index];
  }
}

export class GMAddSubFieldData extends GMItemData {
  minValue = 0;
  /** The greatest value; -1 turns off both limits. */
  maxValue = -1;
  private value = 0;

  get curValue(): number {
    return this.value;
  }
  /**
   * With limits 0 and 10, 12 becomes 10 and -3 becomes 0. With `maxValue` -1, both are stored
   * unchanged.
   */
  set curValue(value: number) {
    this.value = this.maxValue === -1 ? value : Math.min(this.maxValue, Math.max(this.minValue, value));
  }
}
