import { Layout } from '#engine/layout/layout';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { ScrollView } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PeakArenaUserRankData } from '../data/peakRecords';
import { PeakArenaMainItem } from './PeakArenaMainItem';

type Targets = readonly PeakArenaUserRankData[];

const GLIDE_SECONDS = 0.75;
/** Pixels above the top three when only they are shown, so that they stand on the arena's floor. */
const TOP_THREE_OFFSET = 130;

/** The peak arena's ladder as a list. The item of each rank is created once and reused. */
export class PeakLadder extends BaseComponent {
  scrollView!: Part<ScrollView>;
  /** Templates for the items. A rank uses the first one whose `lastRank` it doesn't exceed. */
  looks!: Part<readonly { readonly lastRank: number; readonly template: RowTemplate }[]>;
  /** If true, a refresh keeps the scroll position. */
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
    this.beginAt(TOP_THREE_OFFSET);
  }

  showAll(targets: Targets): void {
    for (const target of targets) this.append(target.rankIndex).refreshItem(target);
    this.beginAt(0);
  }

  /** Shows all ranks, with the rank below the player's at the lower edge, so that the next ones to beat are visible. */
  showAround(targets: Targets, ownRank: number, glides: boolean): void {
    this.showAll(targets);
    const focus = targets.find(target => target.rankIndex === ownRank + 1) ?? targets.find(target => target.rankIndex === ownRank);
    if (!focus || this.staysInPlace) return;
    // The items must be laid out before the list can scroll to one of them.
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
