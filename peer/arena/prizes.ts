/** Rewards for ranks, at the end of a day and of a season. */
import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { sendMail } from '../rules/Mailbox';

type Tiers = readonly Pick<pb.ArenaSeasonRewardRow, 'RankRange' | 'Loots'>[];

/** The differences between the two arenas. */
export interface PrizeRules {
  readonly arena: pb.ARENA_TYPE;
  readonly name: string;
  isOver(player: Player, season: number): boolean;
  placingOf(player: Player, season: number): { RankIndex: number; RankPoint?: number };
  dayTiers(): Tiers;
  seasonTiers(season: number): Tiers;
}

/** The rewards that a player will get, by arena. */
export class ArenaPrizes {
  /** The last day on which the player fought; null once its reward is sent. */
  dueDay: { day: number; season: number } | null = null;
  /** The season that the player takes part in; 0 for none. */
  dueSeason = 0;
  lastResult: (Plain<pb.ArenaSeasonResultInfo> & { LastSeasonID: number }) | null = null;
}

const lootsFor = (tiers: Tiers, rank: number): readonly pb.Loot[] =>
  tiers.find(({ RankRange: range }) => range && range.Min <= rank && rank <= range.Max)?.Loots ?? [];

/**
 * Records a fight for the rewards of its day and season. Fights that are reported after the season's end don't count, since its rewards may
 * already be sent.
 */
export function noteFight(player: Player, { arena, isOver }: PrizeRules, season: number): void {
  if (isOver(player, season)) return;
  Object.assign(player.part(ArenaPrizes, arena), { dueDay: { day: player.day, season }, dueSeason: season });
}
export const hasFoughtToday = (player: Player, { arena }: PrizeRules): boolean =>
  player.part(ArenaPrizes, arena).dueDay?.day === player.day;

function mailPrize(player: Player, { name }: PrizeRules, period: string, rank: number, loots: readonly pb.Loot[]): void {
  const message = `你在${name}的${period}结算中位列第${rank}名。这是你的排名奖励，请查收。`;
  if (loots.length) sendMail(player, { title: `${name}${period}奖励`, message, loots });
}

/** Stores a season's result for the pop-up, and mails the reward that the pop-up shows. */
export function settleSeason(player: Player, rules: PrizeRules, season: number): void {
  const placing = rules.placingOf(player, season);
  const loots = lootsFor(rules.seasonTiers(season), placing.RankIndex);
  const PropInfos = loots.map(({ PropID, Value }) => ({ PropID, Count: Value, DeltaCount: Value }));
  if (placing.RankIndex)
    player.part(ArenaPrizes, rules.arena).lastResult = { ...placing, LastSeasonID: season, PreviewReward: [{ Rewards: [{ PropInfos }] }] };
  mailPrize(player, rules, '赛季', placing.RankIndex, loots);
}

/** Mails the rewards of the last day with a fight and of the last season, once they have ended. */
export function mailDuePrizes(player: Player, rules: PrizeRules): void {
  const prizes = player.part(ArenaPrizes, rules.arena);
  if (prizes.dueDay && prizes.dueDay.day < player.day) {
    const rank = rules.placingOf(player, prizes.dueDay.season).RankIndex;
    mailPrize(player, rules, '每日', rank, lootsFor(rules.dayTiers(), rank));
    prizes.dueDay = null;
  }
  if (prizes.dueSeason && rules.isOver(player, prizes.dueSeason)) {
    settleSeason(player, rules, prizes.dueSeason);
    prizes.dueSeason = 0;
  }
}
