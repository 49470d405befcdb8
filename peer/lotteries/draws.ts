import { chance, hash } from '#art/brush/chance';
import { FESTIVAL_DAYS } from '#content/festivals/places';
import { items } from '#content/items/items';
import { type Lottery, ticketsOf } from '#content/lotteries/prizes';
import { amount } from '#content/shop/goods';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';

export type Loots = readonly Plain<pb.Loot>[];

const POINTS_PER_TICKET = 10;

/** A player's dice in one game. Each throw has its number, so that a saved game goes on as it would have. */
export class LotteryDice {
  thrown = 0;
  /** For tests: the next outcomes, as positions among what can be drawn. */
  readonly rigged: number[] = [];
}

/** Puts a game on the timetable. `dot` is one that the client only ever clears, so it is lit each day for a player who has tickets. */
export function enterLottery(handlers: Handlers, { type, ticket }: Lottery, dot?: pb.RED_DOT_TYPE): void {
  handlers.activity(type, { runs: 'event', days: FESTIVAL_DAYS });
  if (!dot) return;
  handlers.onEachDay(player => player.setRedDot(dot, player.count(ticket) > 0 && player.activities.find({ ActivityType: type }) ? 1 : 0));
}

/** The present run of a game. Refuses the request unless there is one. */
export const runOf = (player: Player, { type }: Lottery): pb.ActivityInfo => player.activities.get({ ActivityType: type });

/** Throws the dice: a number from 0 to below 1. */
export function roll(player: Player, { type }: Lottery): number {
  return chance(hash(`${type} ${player.roleID} ${player.part(LotteryDice, type).thrown++}`))();
}

/** Draws a position among the weights. */
export function drawIndex(player: Player, game: Lottery, weights: readonly number[]): number {
  const rigged = player.part(LotteryDice, game.type).rigged.shift();
  if (rigged !== undefined) return rigged;
  let left = roll(player, game) * weights.reduce((sum, weight) => sum + weight, 0);
  return weights.findIndex(weight => (left -= weight) < 0);
}

/** Takes the price of a draw, and gives all that the draw brings. */
export function settleDraw(player: Player, game: Lottery, tickets: number, won: Loots, draws = tickets): Plain<pb.Reward>[] {
  const points = [game.score, game.coin].map(id => amount(id, POINTS_PER_TICKET * draws));
  return [...(tickets ? [player.pay(ticketsOf(game, tickets))] : []), player.give([...won, ...points])];
}

/** Tells of strangers' luck on the game's notice bar. */
export function boast(player: Player, BarScene: pb.NOTICE_BAR_SCENE_TYPE, prizes: Loots): void {
  const { strangers } = player.server;
  const NoticeBarMsgs = prizes.slice(0, 3).map(({ PropID, Value }) => {
    const { Name } = strangers[hash(`${PropID} ${player.now}`) % strangers.length].brief;
    const what = `${items.find(({ id }) => id === PropID)?.name}x${Value}`;
    return { BarScene, Content: `恭喜<color=#95caeb>${Name}</color>抽中了<color=#ffd76a>${what}</color>` };
  });
  player.push(pb.BroadcastNoticeBarMsg, { NoticeBarMsgs });
}
