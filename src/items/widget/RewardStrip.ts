import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Mask } from '#engine/widgets/mask';
import type { ScrollView } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { pause } from '#ui/helpers/animationWaits';
import { LootManager } from '../loot/LootManager';
import { MonsterModule } from '../props/MonsterModule';
import { PropModule } from '../props/PropModule';
import type { BasePropData } from '../records/BasePropData';
import { MonsterPropData } from '../records/MonsterPropData';
import { type ItemEntry, recordOf } from './itemEntry';
import { ITEM_SIZE, type PropItemView } from './PropItemView';
import type { PropItemViewConfig } from './PropItemViewConfig';
import { PropItemViewFactory } from './PropItemViewFactory';

export interface StripOptions extends PropItemViewConfig {
  /** Seconds between two items; 0 adds one per frame. By default all are added at once. */
  delay?: number;
  /** Lets the items pop up, precious ones with a light effect. */
  appear?: boolean;
  /** Called for each widget after it was given its record, for example to add marks. */
  each?: (view: PropItemView, record: BasePropData, index: number) => void;
}
/** The least scale of the items. Above it, one or two additional items are fitted in by shrinking all; below it, the strip scrolls. */
const minScale = 0.8;

type Entries = readonly (ItemEntry | null | undefined)[] | null | undefined;

/**
 * A row or grid of item widgets, created by the kit's `rewardStrip`. A new fill replaces the last one. When the strip is destroyed, its
 * widgets return to the pool.
 */
export class RewardStrip extends BaseComponent {
  /** The share of the next item that is seen, as a sign that the strip scrolls. */
  static readonly peek = 0.4;

  /** Must contain nothing but the widgets. */
  container!: Part<Node>;
  /** Contains the container, for strips that scroll sideways if their items don't fit into `room`. */
  scrollView?: Part<ScrollView>;
  /** The greatest width of the window. */
  room = 0;
  /** The space before the first item and after the last. */
  edge = 0;
  /** The width and height of an item. */
  size = ITEM_SIZE;
  /** The distance between two items. */
  gap = 0;

  private readonly views: PropItemView[] = [];
  /** Counts fills. A fill that finds the number changed is outdated. */
  private fills = 0;
  private showsCosts = false;

  /** The widgets, in the order of the entries. */
  get items(): readonly PropItemView[] {
    return this.views;
  }

  /** Shows the items. Unknown ones are left out. */
  show(entries: Entries, options?: StripOptions): void {
    void this.fill(entries, options);
  }
  /** Shows costs, each with a bar of what the player has. The bars stay up to date. */
  showCosts(costs: Entries, options?: StripOptions): void {
    this.show(costs, { disableCountNum: true, each: showOwned, ...options });
    this.showsCosts = true;
  }
  /** Shows loot. For equipment and runes, it asks the server for the very pieces that the player will get. */
  async showPreviewed(loots: readonly pb.Loot[] | null | undefined, options?: StripOptions): Promise<void> {
    this.clear();
    const fill = this.fills;
    const records = await LootManager.Instance.createPropDatasWithSendMsg(loots);
    if (this.isCurrent(fill)) await this.fill(records, options);
  }
  clear(): void {
    this.show([]);
  }
  /** Stops a fill that is still adding widgets. */
  cancel(): void {
    this.fills++;
  }

  /** As `show`, but resolves when all items are loaded. False if another fill has replaced this one. */
  async fill(entries: Entries, { delay, appear = false, each, ...config }: StripOptions = {}): Promise<boolean> {
    const fill = ++this.fills;
    const records = (entries ?? []).flatMap(entry => recordOf(entry) ?? []);
    const factory = PropItemViewFactory.Instance;
    this.showsCosts = false;
    factory.recyclePropItems(this.views.splice(delay === undefined ? records.length : 0));
    const nodeScale = this.fitWindow(records.length) / ITEM_SIZE;
    const loads: Promise<void>[] = [];
    for (const [index, record] of records.entries()) {
      if (delay !== undefined && index) await pause(this, delay);
      const view = this.views[index] ?? (await factory.take());
      if (!this.isCurrent(fill)) {
        if (view !== this.views[index]) factory.recyclePropItem(view);
        return false;
      }
      if (view === this.views[index]) view.clearMarks();
      else this.container.add((this.views[index] = view).node);
      loads.push(view.setPropItemView(record, { nodeScale, playAppearAnimation: appear, ...config }));
      if (appear && record.getQuailty() >= pb.PROP_QUALITY.PROP_QUALITY_GOLD) loads.push(view.activeAppearEffect(true));
      each?.(view, record, index);
    }
    // `clearMarks` has moved reused widgets to the origin.
    this.container.layout?.invalidate();
    await Promise.all(loads);
    return this.isCurrent(fill);
  }

  override onLoad(): void {
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, () => {
      if (this.showsCosts) for (const view of this.views) showOwned(view);
    });
  }
  override onDestroy(): void {
    super.onDestroy();
    PropItemViewFactory.Instance.recyclePropItems(this.views);
  }

  private isCurrent(fill: number): boolean {
    return fill === this.fills && this.isValid;
  }
  /** Sets the window's width for a number of items. Returns the size of an item. */
  private fitWindow(count: number): number {
    const { scrollView, room, edge, size, gap } = this;
    if (!scrollView) return size;
    const width = count * (size + gap) - gap + 2 * edge;
    const sizeFor = (shown: number): number => Math.min(size, (room - 2 * edge + gap) / shown - gap);
    const scrolls = sizeFor(count) < size * minScale;
    fixSize(scrollView.node, count && Math.min(width, room));
    if (scrollView.offsetX) scrollView.scrollToHead();
    scrollView.draggable = scrolls;
    // Items at rest keep their whole outline.
    scrollView.window.getOrAdd(Mask).enabled = scrolls;
    return sizeFor(scrolls ? Math.floor((room - 2 * edge + gap) / (size + gap)) + RewardStrip.peek : count);
  }
}

function showOwned(view: PropItemView): void {
  const cost = view.getPropData();
  if (!cost) return;
  const id = cost.getPropID();
  const owned =
    cost instanceof MonsterPropData ? MonsterModule.Instance.getMonsterPropCount(id) : PropModule.Instance.getConsumePropCount(id);
  void view.setNumSilder(owned, cost.getPropCount());
}
