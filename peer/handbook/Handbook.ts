import { itemTables, keyOf, sameTag, type Tagged } from '#heroes/growth/handbook/tags';
import { pb } from '#protocol/pb';
import type { AttributeValue, Piece } from '../equipment/pieces';
import type { Rune } from '../runes/runes';
import { rows } from '../tables';

const { ILLUSTRATED_STATUS: Status } = pb;

export type Entry = pb.HeroIllustratedRow;

/** All entries, cached because every calculation of a hero's attributes reads them. */
let entries: readonly Entry[] | undefined;
const groups = new Map<number, Entry[]>();

export function everyEntry(): readonly Entry[] {
  if (entries) return entries;
  entries = Object.values(itemTables).flatMap(table => rows(table));
  for (const entry of entries) groups.set(entry.IllustratedGroupID, [...(groups.get(entry.IllustratedGroupID) ?? []), entry]);
  return entries;
}
export function entriesOf(IllustratedGroupID: number): readonly Entry[] {
  everyEntry();
  return groups.get(IllustratedGroupID) ?? [];
}

/** A player's handbook: which collectibles the player has owned, stored in it, and been rewarded for. */
export class Handbook {
  /** Status of each entry. Entries that the player has never owned are missing. */
  readonly statuses = new Map<number, pb.ILLUSTRATED_STATUS>();
  /** Runes and equipment that are stored in the handbook, by entry. */
  readonly runes = new Map<number, Rune>();
  readonly pieces = new Map<number, Piece>();
  readonly activeGroups = new Set<number>();
  /** The last claimed level, by type and tag. The key "0_0" is the whole handbook. */
  readonly claimed = new Map<string, number>();

  statusOf({ IllustratedItemID }: Entry): pb.ILLUSTRATED_STATUS {
    return this.statuses.get(IllustratedItemID) ?? Status.ILLUSTRATED_STATUS_INVALID;
  }
  isActive(entry: Entry): boolean {
    return this.statusOf(entry) > Status.ILLUSTRATED_STATUS_NEW;
  }
  canActivate(groupID: number): boolean {
    return !this.activeGroups.has(groupID) && entriesOf(groupID).every(entry => this.isActive(entry));
  }

  /** Attributes that all heroes get from the handbook. */
  get attributes(): AttributeValue[] {
    const entryAttributes = everyEntry().flatMap(entry => [
      ...(this.isActive(entry) ? entry.ActiveAttrInfos : []),
      ...(this.statusOf(entry) === Status.ILLUSTRATED_STATUS_STORED ? entry.StoreAttrInfos : []),
    ]);
    const groupAttributes = rows('IllustratedGroup').flatMap(group =>
      this.activeGroups.has(group.IllustratedGroupID) ? group.ActiveAttrInfos : [],
    );
    const sums = new Map<pb.ATTR_TYPE, number>();
    for (const { AttrType, Value } of [...entryAttributes, ...groupAttributes]) sums.set(AttrType, (sums.get(AttrType) ?? 0) + Value);
    return [...sums].map(([AttrType, Value]) => ({ AttrType, Value }));
  }

  /**
   * Returns a page's progress: one point for each active entry. Without a tag, the page covers the whole type; without a type, the whole
   * handbook.
   */
  progressOf(page: Tagged) {
    const { IllustratedType: type, IllustratedTag: tag } = page;
    const counts = (entry: Entry) => (!type || entry.IllustratedType === type) && (!tag || entry.IllustratedTag === tag);
    const Progress = everyEntry().filter(entry => counts(entry) && this.isActive(entry)).length;
    return { IllustratedType: type, IllustratedTag: tag, Progress, ClaimLevel: this.claimed.get(keyOf(page)) ?? 0 };
  }
  /** Returns the next level if its reward can be claimed. */
  dueLevel(page: Tagged): { Level: number; Loots: pb.Loot[] } | undefined {
    const { Progress, ClaimLevel } = this.progressOf(page);
    const levels = page.IllustratedType
      ? rows('IllustratedTypeProgress').filter(level => sameTag(level, page))
      : rows('IllustratedTotalProgress');
    return levels.find(level => level.Level === ClaimLevel + 1 && level.Progress <= Progress);
  }
}
