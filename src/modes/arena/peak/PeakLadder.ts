import { Layout } from '#engine/layout/layout';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { ScrollView } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PeakArenaUserRankData } from '../data/peakRecords';
import { PeakArenaMainItem } from './PeakArenaMainItem';

type Targets = readonly PeakArenaUserRankData[];

const GLIDE_SECONDS = 0.75;
/** Pixels above the best three when they stand alone, so that they stand on the arena's floor. */
const SKY = 130;

/** The list of the peak arena's page. An item is made once for its rank, and kept. */
export class PeakLadder extends BaseComponent {
  scrollView!: Part<ScrollView>;
  /** The templates of the ranks. A rank takes the first one that reaches down to it. */
  looks!: Part<readonly { readonly lastRank: number; readonly template: RowTemplate }[]>;
  /** Keeps the list from scrolling when it is shown anew before the player's eyes. */
  staysInPlace = false;
  private readonly items = new Map<number, PeakArenaMainItem>();

  itemOf(rank: number): PeakArenaMainItem | undefined {
    return this.items.get(rank);
  }
  itemShowing(roleID: string): PeakArenaMainItem | undefined {
    return [...this.items.values()].find(item => item.shows(roleID));
  }

  clear(): void {
    for (const item of this.items.values()) item.node.active = false;
  }

  showTopThree(targets: Targets): void {
    for (const rank of [1, 2, 3]) this.append(rank).refreshItem(targets.find(target => target.rankIndex === rank));
    this.beginAt(SKY);
  }

  showAll(targets: Targets): void {
    for (const target of targets) this.append(target.rankIndex).refreshItem(target);
    this.beginAt(0);
  }

  /** Shows all ranks, with the one below the player's at the lower edge, so that those whom he can pass stand above. */
  showAround(targets: Targets, ownRank: number, glides: boolean): void {
    this.showAll(targets);
    const focus = targets.find(target => target.rankIndex === ownRank + 1) ?? targets.find(target => target.rankIndex === ownRank);
    if (!focus || this.staysInPlace) return;
    // When this runs, the items have their places.
    this.scheduleOnce(() => {
      if (glides) this.scrollTo(targets[Math.max(0, targets.indexOf(focus) - 2)], 0);
      this.scrollTo(focus, glides ? GLIDE_SECONDS : 0);
    });
  }

  private beginAt(padTop: number): void {
    this.scrollView.content.need(Layout).set({ padTop });
    if (!this.staysInPlace) this.scrollView.scrollToHead();
  }

  private scrollTo({ rankIndex }: PeakArenaUserRankData, seconds: number): void {
    const node = this.items.get(rankIndex)?.node;
    if (node) this.scrollView.scrollToOffset(0, Math.max(0, -(node.y + node.bottom) - this.scrollView.window.height), seconds);
  }

  private append(rank: number): PeakArenaMainItem {
    const { content } = this.scrollView;
    const item = this.items.get(rank) ?? this.make(rank);
    item.node.siblingIndex = content.children.length - 1;
    item.node.active = true;
    return item;
  }

  private make(rank: number): PeakArenaMainItem {
    const { template } = this.looks.find(look => rank > 0 && rank <= look.lastRank) ?? this.looks[this.looks.length - 1];
    const item = this.scrollView.content.add(makeRow(template)).need(PeakArenaMainItem);
    this.items.set(rank, item);
    return item;
  }
}
