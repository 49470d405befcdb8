/*
 * Keeps the config rows of one activity and answers lookups about its rounds: rewards, costs,
 * lucky slot and hours. `Init` must run first, because until then the lookups find no rows.
 * Callers pass rounds from 0, and the code converts by 1 wherever it touches a table's `Round`.
 */
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { firstOf } from '../common/loots';

export type WishSlotRow = ConfigRow<'QiXiWishLottery'>;
type RoundRow = ConfigRow<'QiXiWishLotteryRound'>;

/** The table rows of the current wish wheel. Rounds count from 0 here, but from 1 in the tables. */
class WishTables {
  /** Each round's slots, in the order of the table. */
  readonly LotteryRoundInfo = new Map<number, WishSlotRow[]>();
  rounds: readonly RoundRow[] = [];

  Init(activityID: number): void {
    const isOurs = (row: { ActivityID: number }): boolean => row.ActivityID === activityID;
    this.rounds = ConfigModule.getConfigAry('QiXiWishLotteryRound')?.filter(isOurs) ?? [];
    // The loop below appends to what the map holds, so without this a second `Init` would list
    // slots twice or mix two activities.
    this.LotteryRoundInfo.clear();
    for (const row of ConfigModule.getConfigAry('QiXiWishLottery')?.filter(isOurs) ?? [])
      this.LotteryRoundInfo.set(row.Round - 1, [...this.slotsOf(row.Round - 1), row]);
  }

  slotsOf(round: number): readonly WishSlotRow[] {
    return this.LotteryRoundInfo.get(round) ?? [];
  }
  GetRoundInfo(round: number): RoundRow | undefined {
    return this.rounds.find(row => row.Round === round + 1);
  }
  GetBestReward(round: number): BasePropData | null {
    return firstOf(this.GetRoundInfo(round)?.Loots);
  }
  /** The number of the lucky slot, from 1. */
  GetLuckyIndex(round: number): number {
    return this.GetRoundInfo(round)?.LuckyIndex ?? 0;
  }
  GetLuckyReward(round: number): BasePropData | null {
    // Lucky slot 3 is read at position 2. For an unknown round the index is 0, and position -1
    // gives undefined instead of a row.
    return firstOf(this.slotsOf(round)[this.GetLuckyIndex(round) - 1]?.Loots);
  }
  GetRoundRewards(round: number): BasePropData[] {
    return this.slotsOf(round).flatMap(row => firstOf(row.Loots) ?? []);
  }
  GetLotteryCost(round: number, isTen = false): BasePropData | null {
    const costs = this.GetRoundInfo(round)?.Costs;
    if (!isTen || !costs?.length) return firstOf(costs);
    // Ten draws cost ten times the first cost entry, so a `Value` of 5 becomes 50. The spread
    // fills a new `Loot` and leaves the shared table row unchanged.
    return LootManager.Instance.createPropData(new pb.Loot({ ...costs[0], Value: 10 * costs[0].Value }));
  }
  /** A round's opening hours, like "08:00-15:59". */
  hoursOf(round: number): string {
    const row = this.GetRoundInfo(round);
    // Drops the seconds: 08:00:00 and 15:59:59 become "08:00-15:59".
    return row ? [row.StartTime, row.EndTime].map(time => time.split(':', 2).join(':')).join('-') : '';
  }
}

export const ActivityQiXiHelpTool = new WishTables();
