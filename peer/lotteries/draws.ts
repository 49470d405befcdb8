import { chance, hash } from '#art/brush/chance';
import { FESTIVAL_DAYS } from '#content/festivals/places';
import { items } from '#content/items/items';
import { type Lottery, ticketsOf } from '#content/lotteries/prizes';
import { amount } from '#content/shop/goods';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import type { Unclaimed } from '../rules/unclaimed';

export type Loots = readonly Plain<pb.Loot>[];

const POINTS_PER_TICKET = 10;

/**
 * The random numbers of a player in one game. The count of used numbers is saved, so that a game continues the same way after a restart.
 */
export class LotteryDice {
  thrown = 0;
  /** For tests: indexes that the next draws return. */
  readonly rigged: number[] = [];
}

interface LotteryExtras {
  /** A red dot that is lit daily for players who have tickets, since the client only clears it. */
  dot?: pb.RED_DOT_TYPE;
  /** Returns prizes that were reached but not taken. They are mailed after the end. */
  unclaimed?: Unclaimed['loots'];
}
/** Schedules a game. */
export function enterLottery(handlers: Handlers, { name, type, ticket }: Lottery, { dot, unclaimed }: LotteryExtras = {}): void {
  handlers.activity(type, { runs: 'event', days: FESTIVAL_DAYS, unclaimed: unclaimed && { name, loots: unclaimed } });
  if (!dot) return;
  handlers.onEachDay(player => player.setRedDot(dot, player.count(ticket) > 0 && player.activities.find({ ActivityType: type }) ? 1 : 0));
}

/** Returns the current run of a game. Refuses the request if there is none. */
export const runOf = (player: Player, { type }: Lottery): pb.ActivityInfo => player.activities.get({ ActivityType: type });

/** Returns a random number from 0 to below 1. */
export function roll(player: Player, { type }: Lottery): number {
  return chance(hash(`${type} ${player.roleID} ${player.part(LotteryDice, type).thrown++}`))();
}

/** Returns a random index, chosen by weight. */
export function drawIndex(player: Player, game: Lottery, weights: readonly number[]): number {
  const rigged = player.part(LotteryDice, game.type).rigged.shift();
  if (rigged !== undefined) return rigged;
  let left = roll(player, game) * weights.reduce((sum, weight) => sum + weight, 0);
  return weights.findIndex(weight => (left -= weight) < 0);
}

/** Takes the tickets for a draw, and gives the prizes and points. */
export function settleDraw(player: Player, game: Lottery, tickets: number, won: Loots, draws = tickets): Plain<pb.Reward>[] {
  const points = [game.score, game.coin].map(id => amount(id, POINTS_PER_TICKET * draws));
  return [...(tickets ? [player.pay(ticketsOf(game, tickets))] : []), player.give([...won, ...points])];
}

/** Announces simulated players' prizes on the game's notice bar. */
export function announcePrizes(player: Player, BarScene: pb.NOTICE_BAR_SCENE_TYPE, prizes: Loots): void {
  const { simulatedPlayers } = player.server;
  const NoticeBarMsgs = prizes.slice(0, 3).map(({ PropID, Value }) => {
    const { Name } = simulatedPlayers[hash(`${PropID} ${player.now}`) % simulatedPlayers.length].brief;
    const what = `${items.find(({ id }) => id === PropID)?.name}x${Value}`;
    return { BarScene, Content: `恭喜<color=#95caeb>${Name}</color>抽中了<color=#ffd76a>${what}</color>` };
  });
  player.push(pb.BroadcastNoticeBarMsg, { NoticeBarMsgs });
}
