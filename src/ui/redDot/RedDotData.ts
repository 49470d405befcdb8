import { Logger } from '#framework/log/Logger';

type NodeListener = (dot: RedDotData) => void;

const logger = new Logger('RedDotData');

/**
 * A node in the tree of red dots, which may have several parents. Its count is the sum of its children's. A change updates all ancestors
 * before the call returns.
 */
export class RedDotData {
  private readonly id: number;
  private count = 0;
  /** If true, the count doesn't follow the children's. */
  private ignoreChildHide = false;
  private readonly parents: RedDotData[] = [];
  private readonly children: RedDotData[] = [];
  private countWatcher: NodeListener | null = null;
  private countChangeFuncs: readonly NodeListener[] = [];
  private updateCallback: ((count: number) => void) | null = null;

  constructor(id: number) {
    this.id = id;
  }
  initWithClient(count = 0, ignoreChildHide = false): void {
    this.count = count;
    this.ignoreChildHide = ignoreChildHide;
  }

  getRedDotID(): number {
    return this.id;
  }
  getRedDotCount(): number {
    return this.count;
  }
  setRedDotCount(count: number | null | undefined): void {
    if (count === null || count === undefined) return;
    this.count = count;
    this.countWatcher?.(this);
    for (const listener of this.countChangeFuncs) listener(this);
    for (const parent of this.parents) if (!parent.ignoreChildHide) parent.setRedDotCount(parent.sumOfChildren());
  }
  cleanCount(): void {
    this.setRedDotCount(0);
  }
  /** Lights the dot. A count above 0 stays. */
  showRedDot(): void {
    if (this.count <= 0) this.setRedDotCount(1);
  }

  /** Adds a child and its count. If the child was added before, its count is added again, until the next change recalculates the sum. */
  addChildData(child: RedDotData | null | undefined): void {
    if (!child) return;
    if (this.isBelow(child)) {
      logger.error(`red dot ${child.id} stands above ${this.id} already and can't hang below it as well`);
      return;
    }
    if (!this.children.includes(child)) {
      this.children.push(child);
      child.parents.push(this);
    }
    this.setRedDotCount(this.count + child.count);
  }
  getParentList(): readonly RedDotData[] {
    return this.parents;
  }
  getChildList(): readonly RedDotData[] {
    return this.children;
  }

  /** If true, the count no longer follows the children's. */
  setIgnoreChildHide(on: boolean): void {
    this.ignoreChildHide = on;
  }
  getIgnoreChildHide(): boolean {
    return this.ignoreChildHide;
  }

  /** Sets a callback for every count received from the server, changed or not. */
  setUpdateCallback(callback: (count: number) => void): void {
    this.updateCallback = callback;
  }
  callUpateCallback(): void {
    this.updateCallback?.(this.count);
  }
  /** Sets the callback that updates the views. It runs before all other listeners. */
  setCountWatcherFunc(watcher: NodeListener | null | undefined): void {
    if (watcher) this.countWatcher = watcher;
  }
  addCountChangeFunc(listener: NodeListener): void {
    this.countChangeFuncs = [...this.countChangeFuncs, listener];
  }
  clearCountChangeFunc(): void {
    this.countChangeFuncs = [];
  }

  private sumOfChildren(): number {
    let sum = 0;
    for (const child of this.children) sum += child.count;
    return sum;
  }
  private isBelow(other: RedDotData): boolean {
    return other === this || this.parents.some(parent => parent.isBelow(other));
  }
}
