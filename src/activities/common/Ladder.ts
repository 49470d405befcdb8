import { pb } from '#protocol/pb';
import { KeyedRows, type RowsKey } from './KeyedRows';

const { AVAILABLE_TYPE_INIT, AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** Amounts by item id, in the order in which the items were added. */
export type LootSums = Map<number, number>;

export function addLoots(sums: LootSums, loots: readonly pb.Loot[]): void {
  for (const { PropID, Value } of loots) sums.set(PropID, (sums.get(PropID) ?? 0) + Value);
}

/** A level of a ladder, with its rewards. */
export class Rung {
  readonly level: number;
  readonly freeLoot: readonly pb.Loot[];
  readonly payLoot: readonly pb.Loot[];
  /** The progress that is needed for this level. */
  readonly threshold: number;
  freeState: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_INIT;
  payState: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_INIT;
  isReached = false;
  /** True for the highest reached level. */
  isCurrent = false;

  constructor(level: number, freeLoot: readonly pb.Loot[], payLoot: readonly pb.Loot[], threshold = level) {
    this.level = level;
    this.freeLoot = freeLoot;
    this.payLoot = payLoot;
    this.threshold = threshold;
  }
  get isClaimable(): boolean {
    return this.freeState === AVAILABLE_TYPE_ABLE || this.payState === AVAILABLE_TYPE_ABLE;
  }
}

const stateOf = (isClaimed: boolean, isDue: boolean): pb.AVAILABLE_TYPE => {
  if (isClaimed) return AVAILABLE_TYPE_COMPLETE;
  return isDue ? AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE_UNABLE;
};

/** Levels with free rewards, and with others for buyers. After changing its fields, call `evaluate`. An index of -1 means none. */
export class Ladder<R extends Rung = Rung> {
  /** True if the player has bought the paid rewards. */
  isPay = false;
  claimedFreeLevel = 0;
  claimedPayLevel = 0;
  /** Index of the first level with something to claim. */
  minAvailableIndex = -1;
  /** Index of the last level with something to claim. */
  maxAvailableIndex = -1;
  /** Index of the highest reached level. */
  currentIndex = -1;
  /** The rewards that can be claimed now. */
  readonly claimable: LootSums = new Map();
  /** The rewards that a purchase would make claimable at once. Not updated after the purchase. */
  readonly atOnce: LootSums = new Map();
  /** All rewards of the ladder, or only the unclaimed ones, as chosen in the constructor. Not updated after the purchase. */
  readonly total: LootSums = new Map();
  private readonly list = new KeyedRows<R>();
  private readonly totalHolds: 'all' | 'unclaimed';

  constructor(totalHolds: 'all' | 'unclaimed' = 'all') {
    this.totalHolds = totalHolds;
  }

  get rungs(): readonly R[] {
    return this.list.rows;
  }
  get hasClaimable(): boolean {
    return this.maxAvailableIndex > -1;
  }
  /** The first level with something to claim, otherwise the current level. */
  get scrollIndex(): number {
    return this.hasClaimable ? this.minAvailableIndex : this.currentIndex;
  }

  /** If the key has changed, builds new levels, with nothing bought or claimed. Returns true if so. */
  keep(key: RowsKey, build: () => readonly R[]): boolean {
    if (!this.list.keep(key, build)) return false;
    this.isPay = false;
    this.claimedFreeLevel = this.claimedPayLevel = 0;
    this.atOnce.clear();
    this.total.clear();
    return true;
  }

  /** Updates the levels' states and the sums. `boughtLevels` is the number of levels that the purchase itself adds to the progress. */
  evaluate(progress: number, boughtLevels = 0): void {
    this.minAvailableIndex = this.maxAvailableIndex = -1;
    this.currentIndex = this.rungs.findLastIndex(rung => rung.threshold <= progress);
    this.claimable.clear();
    for (const [index, rung] of this.rungs.entries()) {
      rung.isReached = rung.threshold <= progress;
      rung.isCurrent = index === this.currentIndex;
      rung.freeState = stateOf(rung.level <= this.claimedFreeLevel, rung.isReached);
      rung.payState = stateOf(rung.level <= this.claimedPayLevel, rung.isReached && this.isPay);
      if (!rung.isClaimable) continue;
      if (this.minAvailableIndex < 0) this.minAvailableIndex = index;
      this.maxAvailableIndex = index;
      if (rung.freeState === AVAILABLE_TYPE_ABLE) addLoots(this.claimable, rung.freeLoot);
      if (rung.payState === AVAILABLE_TYPE_ABLE) addLoots(this.claimable, rung.payLoot);
    }
    if (!this.isPay) this.sumUp(this.currentIndex + boughtLevels);
  }

  private sumUp(lastAtOnce: number): void {
    this.atOnce.clear();
    this.total.clear();
    const add = (index: number, loots: readonly pb.Loot[], state: pb.AVAILABLE_TYPE): void => {
      const isOpen = state !== AVAILABLE_TYPE_COMPLETE;
      if (isOpen || this.totalHolds === 'all') addLoots(this.total, loots);
      if (isOpen && index <= lastAtOnce) addLoots(this.atOnce, loots);
    };
    for (const [index, rung] of this.rungs.entries()) {
      add(index, rung.freeLoot, rung.freeState);
      add(index, rung.payLoot, rung.payState);
    }
  }
}
