import { fixSize } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Mask } from '#engine/widgets/mask';
import type { ScrollView } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { isEquipRecord } from '#items/contracts';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager, type Rewards } from '#items/rewards/RewardManager';
import type { PropItemView } from '#items/widget/PropItemView';
import type { RewardStrip, StripOptions } from '#items/widget/RewardStrip';

const ABREAST = 5;
/** Up to so many are the heart of the window: large, with room for the light around the best. */
const FEW = 4;
const LARGE = 1.3;
const LIGHT_ROOM = 28;
/** Between two or three, so that a neighbour doesn't cover half of the light. */
const APART = 46;

/**
 * Items five abreast in a window that grows with them up to `lines`, and scrolls beyond; a few are shown large. `rewardGrid` of the kit
 * makes one.
 */
export class RewardGrid extends BaseComponent {
  strip!: Part<RewardStrip>;
  scrollView!: Part<ScrollView>;
  /** Behind the items, around their middle. */
  light!: Part<Node>;
  lines = 2;
  private apart = 0;

  show(records: readonly BasePropData[], options?: StripOptions): void {
    // Rewards come after a wait, and the view may go in the very frame in which that ends.
    if (!this.isValid) return;
    const { strip, scrollView, lines } = this;
    const needed = Math.max(1, Math.ceil(records.length / ABREAST));
    const scrolls = needed > lines;
    const isFew = records.length <= FEW;
    const margin = isFew ? ((LARGE - 1) * strip.size) / 2 + LIGHT_ROOM : 0;
    // A piece of the next line tells that there is more.
    fixSize(scrollView.node, scrollView.node.width, (scrolls ? lines + 0.4 : needed) * (strip.size + strip.gap) + strip.gap + 2 * margin);
    scrollView.draggable = scrolls;
    // The light reaches over the edge.
    scrollView.window.getOrAdd(Mask).enabled = scrolls;
    // Lines that are all in sight share the items evenly, and stand in the middle.
    const columns = scrolls ? ABREAST : Math.max(1, Math.ceil(records.length / needed));
    this.apart = records.length < FEW ? APART : strip.gap;
    strip.container.need(Layout).set({ columns, gap: this.apart, padTop: margin, padBottom: margin });
    strip.container.scale = isFew ? LARGE : 1;
    this.light.active = false;
    void strip.fill(records, { each: markEquipment, ...options }).then(isDone => isDone && isFew && this.lightUp(records));
  }

  private lightUp(records: readonly BasePropData[]): void {
    const best = records.toSorted((a, b) => b.getQuailty() - a.getQuailty() || a.getPropDetlaCount() - b.getPropDetlaCount())[0];
    if (!best) return;
    this.light.x = LARGE * (this.strip.size + this.apart) * (records.indexOf(best) - (records.length - 1) / 2);
    this.light.active = true;
  }
}

/** A piece shows its level in place of a count, and whether it still keeps its secret. */
export function markEquipment(view: PropItemView, record: BasePropData): void {
  if (!isEquipRecord(record)) return;
  view.setPropCountNodeActive(false);
  void view.activeEquipLevelLabel(true, record.getEquipmentLevel());
  void view.activeUnIdentifilyEffect(!record.getIsIdentify());
}

/** What a reply has given, without what it has taken. */
export const gainsOf = (rewards: Rewards): BasePropData[] =>
  RewardManager.Instance.getPropDataListWithRewardList(rewards).filter(record => record.isAttr() || record.getPropDetlaCount() > 0);
