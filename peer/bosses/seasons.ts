/** The seasons of the guild boss and of the dragons' nest: a week of fights, a day for the results, and a day of rest. */
import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { sendMail } from '../rules/Mailbox';
import { combineLoots } from '../rules/unclaimed';

const FOUGHT_DAYS = 7;
const SEASON_DAYS = FOUGHT_DAYS + 2;

/** The state of the current season. */
export interface Season {
  /** Counted from 0. A season includes the days of results and of rest after its fights. */
  readonly number: number;
  readonly phase: 'IN_PROGRESS' | 'PUBLIC' | 'PREPARING';
  readonly phaseEndsAt: number;
  readonly isFighting: boolean;
}

/** The time at which day `day` (from 0) of a season begins. */
export const startOfDay = (server: GameServer, season: number, day: number): number =>
  midnight(server.openedAt, season * SEASON_DAYS + day);
export const endOfFights = (server: GameServer, season: number): number => startOfDay(server, season, FOUGHT_DAYS);
/** Number of completed days of fighting. */
export const daysFought = (server: GameServer, season: number): number => Math.min(FOUGHT_DAYS, server.day - 1 - season * SEASON_DAYS);

export function seasonOf(server: GameServer): Season {
  const number = Math.floor((server.day - 1) / SEASON_DAYS);
  const day = (server.day - 1) % SEASON_DAYS;
  const isFighting = day < FOUGHT_DAYS;
  const phase = isFighting ? 'IN_PROGRESS' : day === FOUGHT_DAYS ? 'PUBLIC' : 'PREPARING';
  return { number, phase, isFighting, phaseEndsAt: startOfDay(server, number, Math.max(FOUGHT_DAYS, day + 1)) };
}

/** The season whose reward the player hasn't received yet; null if there is none. One per mode. */
class UnpaidSeason {
  number: number | null = null;
}
/** Remembers that the player has fought in a season, and so gets its reward. */
export function noteFought(player: Player, mode: string, season: number): void {
  player.part(UnpaidSeason, mode).number = season;
}
/** Returns the season whose reward is due, if its fights are over. Later calls return undefined. */
export function takeEndedSeason(player: Player, mode: string): number | undefined {
  const unpaid = player.part(UnpaidSeason, mode);
  const { number } = unpaid;
  if (number === null || player.now < endOfFights(player.server, number)) return undefined;
  unpaid.number = null;
  return number;
}

interface Tier {
  readonly RankRange: pb.RankRange | null;
  readonly Loots: readonly Plain<pb.Loot>[];
}
export function mailSeasonReward(player: Player, board: string, rank: number, tiers: readonly Tier[]): void {
  const tier = tiers.find(({ RankRange }) => RankRange && RankRange.Min <= rank && rank <= RankRange.Max);
  const message = `本赛季已经结算，${board}为第${rank}名。这是排名奖励，请查收。`;
  if (tier) sendMail(player, { title: `${board}奖励`, message, loots: [...tier.Loots], isImportant: true });
}
/** Mails what a player has earned in past seasons but not claimed. */
export function mailLeftovers(player: Player, name: string, loots: readonly Plain<pb.Loot>[]): void {
  const message = `赛季已经结束，你还有${name}奖励没有领取，现补发给你，请查收。`;
  if (loots.length) sendMail(player, { title: `${name}奖励`, message, loots: combineLoots(player, loots), isImportant: true });
}
