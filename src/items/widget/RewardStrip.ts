import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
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
  /** Seconds from one item to the next; 0: one with each frame. */
  delay?: number;
  /** Lets each item pop up, the precious ones in a burst of light. */
  appear?: boolean;
  /** Puts marks on a widget that has just been given its record. */
  each?: (view: PropItemView, record: BasePropData, index: number) => void;
}
/**
 * The least share of their size to which items shrink when one or two more than fit are all shown. Nobody looks for a good that is hidden.
 */
const smallest = 0.8;

type Entries = readonly (ItemEntry | null | undefined)[] | null | undefined;

/** A row or grid of item widgets; `rewardStrip` of the kit makes one. The newest fill wins, and the widgets go back to the pool at its end. */
export class RewardStrip extends BaseComponent {
  /** Holds the widgets and nothing else. */
  container!: Part<Node>;
  /** The scroll view around the container, for strips in which more than `scrollAbove` widgets scroll sideways. */
  scrollView?: Part<ScrollView>;
  scrollAbove = 0;
  /** The width and height of a widget. */
  size = ITEM_SIZE;
  /** The room between two widgets. */
  gap = 0;

  private readonly views: PropItemView[] = [];
  private fills = 0;
  private showsCosts = false;

  /** The widgets, in the order of their entries. */
  get items(): readonly PropItemView[] {
    return this.views;
  }

  /** Shows the items. Entries that name no known item are left out. */
  show(entries: Entries, options?: StripOptions): void {
    void this.fill(entries, options);
  }
  /** Shows costs, each with a bar of how many the player has. The bars follow his counts. */
  showCosts(costs: Entries, options?: StripOptions): void {
    this.show(costs, { disableCountNum: true, each: showOwned, ...options });
    this.showsCosts = true;
  }
  /** Shows loot. Equipment and runes are those that the server will really give. */
  async showPreviewed(loots: readonly pb.Loot[] | null | undefined, options?: StripOptions): Promise<void> {
    this.clear();
    const fill = this.fills;
    const records = await LootManager.Instance.createPropDatasWithSendMsg(loots);
    if (this.isCurrent(fill)) await this.fill(records, options);
  }
  clear(): void {
    this.show([]);
  }
  /** Keeps away the widgets that haven't come yet. */
  cancel(): void {
    this.fills++;
  }

  /** As `show`, for callers that wait until all items are there. False when a newer fill has taken over. */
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
    // A widget that was reset has left its place.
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
  /** Fits the window to so many items, and gives the size at which they are shown. */
  private fitWindow(count: number): number {
    const { scrollView, scrollAbove, size, gap } = this;
    if (!scrollView) return size;
    // A piece of the next one tells that there is more.
    const room = (scrollAbove + 0.4) * (size + gap);
    const squeezed = room / count - gap;
    const isCrowded = count > scrollAbove;
    const scrolls = isCrowded && squeezed < size * smallest;
    fixSize(scrollView.node, isCrowded ? room : count * (size + gap));
    if (scrollView.isRunning) scrollView.scrollToHead();
    scrollView.draggable = scrolls;
    return isCrowded && !scrolls ? squeezed : size;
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
