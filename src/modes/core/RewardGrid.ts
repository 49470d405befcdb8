import { stopTweens } from '#engine/animation/tween';
import { fixSize } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { Mask } from '#engine/widgets/mask';
import type { ScrollView } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { isEquipRecord } from '#items/contracts';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager, type Rewards } from '#items/rewards/RewardManager';
import type { PropItemView } from '#items/widget/PropItemView';
import type { RewardStrip, StripOptions } from '#items/widget/RewardStrip';

const COLUMNS = 5;

interface Look {
  readonly scale: number;
  /** Pixels between two items. The best item's light and the names below the items need the room. */
  readonly itemGap: number;
  /** Pixels between two lines, if that differs from `itemGap`. */
  readonly lineGap?: number;
  readonly above: number;
  readonly below: number;
}
/** Layouts for up to `most` items. Few items are shown larger. */
const looks: readonly (Look & { readonly most: number })[] = [
  { most: 3, scale: 1.3, itemGap: 46, above: 42, below: 42 },
  { most: 4, scale: 1.3, itemGap: 14, above: 42, below: 42 },
  { most: 5, scale: 1, itemGap: 14, above: 10, below: 38 },
  { most: 8, scale: 1.15, itemGap: 33, above: 10, below: 38 },
];
const many: Look = { scale: 1, itemGap: 14, lineGap: 42, above: 0, below: 38 };
/** The most items at which the best one has a light behind it. */
const MAX_ITEMS_WITH_LIGHT = 4;
/** Pixels from an item's lower edge to the middle of its name. */
const NAME_OFFSET = 18;

/**
 * A grid of rewards with their names, five in a line. The window grows up to `lines` lines, and scrolls beyond that. `rewardGrid` of the
 * kit makes one.
 */
export class RewardGrid extends BaseComponent {
  strip!: Part<RewardStrip>;
  scrollView!: Part<ScrollView>;
  /** The light behind the best item. */
  light!: Part<Node>;
  /** Parent of the name labels, which are reused. */
  nameLayer!: Part<Node>;
  nameRow!: Part<RowTemplate>;
  lines = 2;
  private readonly names: Label[] = [];

  show(records: readonly BasePropData[], options?: StripOptions): void {
    // Callers may have awaited an animation, and the view may be destroyed by now.
    if (!this.isValid) return;
    const { strip, light } = this;
    const { length } = records;
    const lineCount = Math.max(1, Math.ceil(length / COLUMNS));
    const look = (lineCount <= this.lines && looks.find(({ most }) => length <= most)) || many;
    const middleOf = this.arrange(length, lineCount, look);
    light.active = false;
    this.clearNames();
    const mark = options?.each ?? markEquipment;
    const each: StripOptions['each'] = (view, record, i) => {
      mark(view, record, i);
      const name = (this.names[i] ??= this.nameLayer.add(makeRow(this.nameRow)).need(Label));
      const { x, y } = middleOf(i);
      name.node.setPosition(x, y - (look.scale * strip.size) / 2 - NAME_OFFSET);
      fixSize(name.node, look.scale * (strip.size + look.itemGap) - 4);
      name.string = record.getPropName();
      if (options?.appear) view.fadeInAfterAppearing(name.node);
    };
    void strip.fill(records, { ...options, each }).then(isDone => {
      if (!isDone || !length || length > MAX_ITEMS_WITH_LIGHT) return;
      light.x = middleOf(records.indexOf(bestOf(records))).x;
      light.active = true;
    });
  }

  /** Lays out the window and the items. Returns a function for the centre of each item. */
  private arrange(length: number, lineCount: number, look: Look): (index: number) => Point {
    const { strip, scrollView, lines } = this;
    const { scale, itemGap, lineGap = itemGap, above, below } = look;
    const scrolls = lineCount > lines;
    // Part of the next line stays visible, as a sign that the list scrolls.
    const shown = scrolls ? lines + 0.4 : lineCount;
    fixSize(scrollView.node, scrollView.node.width, shown * (strip.size + lineGap) - lineGap + 2 * strip.gap + above + below);
    scrollView.draggable = scrolls;
    // Only a scrolling list is clipped, since the light extends beyond the edge.
    scrollView.window.getOrAdd(Mask).enabled = scrolls;
    // If nothing scrolls, the items are spread evenly over the lines.
    const columns = scrolls ? COLUMNS : Math.max(1, Math.ceil(length / lineCount));
    strip.container.need(Layout).set({ columns, gap: itemGap, lineGap, padTop: above, padBottom: below });
    strip.container.scale = scale;
    const columnWidth = scale * (strip.size + itemGap);
    const lineHeight = scale * (strip.size + lineGap);
    return index => ({
      x: columnWidth * ((index % columns) - (columns - 1) / 2),
      y: (scale * (below - above)) / 2 + lineHeight * ((lineCount - 1) / 2 - Math.floor(index / columns)),
    });
  }
  private clearNames(): void {
    for (const name of this.names) {
      name.string = '';
      stopTweens(name.node);
      name.node.opacity = 255;
    }
  }
}

const bestOf = (records: readonly BasePropData[]): BasePropData =>
  records.toSorted((a, b) => b.getQuailty() - a.getQuailty() || a.getPropDetlaCount() - b.getPropDetlaCount())[0];

/** Shows an equipment's level in place of its count, and marks it if it is unidentified. */
export function markEquipment(view: PropItemView, record: BasePropData): void {
  if (!isEquipRecord(record)) return;
  view.setPropCountNodeActive(false);
  void view.activeEquipLevelLabel(true, record.getEquipmentLevel());
  void view.activeUnIdentifilyEffect(!record.getIsIdentify());
}

/** The gains among a reply's rewards, without the costs. */
export const gainsOf = (rewards: Rewards): BasePropData[] =>
  RewardManager.Instance.getPropDataListWithRewardList(rewards).filter(record => record.isAttr() || record.getPropDetlaCount() > 0);
