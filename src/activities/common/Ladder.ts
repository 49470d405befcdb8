import { pb } from '#protocol/pb';
import { KeyedRows, type RowsKey } from './KeyedRows';

const { AVAILABLE_TYPE_INIT, AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** Amounts by the item's id, in the order in which the items came. */
export type LootSums = Map<number, number>;

export function addLoots(sums: LootSums, loots: readonly pb.Loot[]): void {
  for (const { PropID, Value } of loots) sums.set(PropID, (sums.get(PropID) ?? 0) + Value);
}

/** One level of a ladder. */
export class Rung {
  readonly level: number;
  readonly freeLoot: readonly pb.Loot[];
  readonly payLoot: readonly pb.Loot[];
  /** The progress at which the level is reached. */
  readonly threshold: number;
  freeState: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_INIT;
  payState: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_INIT;
  isReached = false;
  /** True for the highest level that is reached. */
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

/** Levels with a free and a paid track. Set what the server says, then `evaluate`. Indexes count from 0; -1 is none. */
export class Ladder<R extends Rung = Rung> {
  isPay = false;
  claimedFreeLevel = 0;
  claimedPayLevel = 0;
  minAvailableIndex = -1;
  maxAvailableIndex = -1;
  currentIndex = -1;
  /** What a claim would give. */
  readonly claimable: LootSums = new Map();
  /** What the purchase would make claimable at once. It stays as it was when the purchase was made. */
  readonly atOnce: LootSums = new Map();
  /** What the ladder gives in all. It also stays as it was at the purchase. */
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
  /** The first with something to claim, else the current one. */
  get scrollIndex(): number {
    return this.hasClaimable ? this.minAvailableIndex : this.currentIndex;
  }

  /** Starts anew for another key, unbought and unclaimed. True if it did. */
  keep(key: RowsKey, build: () => readonly R[]): boolean {
    if (!this.list.keep(key, build)) return false;
    this.isPay = false;
    this.claimedFreeLevel = this.claimedPayLevel = 0;
    this.atOnce.clear();
    this.total.clear();
    return true;
  }

  /** Works out every level's state, and the sums. `boughtLevels` says how many levels above the current one the purchase brings. */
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
