/*
 * Runs a wheel with a limited stock of prizes, kept per player and schedule. Each draw takes one
 * prize out of the stock and so shifts the odds of the next, even within a single request. When
 * the last prize is gone, the player gets an extra reward, and a full stock starts the next round.
 */
import { lotteries } from '#content/lotteries/prizes';
import { allClear, turntableSlots } from '#content/lotteries/turntable';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { announcePrizes, drawIndex, enterLottery, runOf, settleDraw } from '../lotteries/draws';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { rows } from '../tables';

const game = lotteries.turntable;
const BIG_WEIGHT = 0.4;

const isBig = ({ Type }: (typeof turntableSlots)[number]): boolean => Type === pb.TURNTABLE_REWARD_TYPE.TURNTABLE_REWARD_TYPE_BIG;
/**
 * Builds a new array on each call, so counting down a player's stock never changes the configured
 * Inventory.
 */
const fullStock = (): number[] => turntableSlots.map(({ Inventory }) => Inventory);

/** The prizes that are left in a player's round, by slot. */
class TurntableStock {
  round = 1;
  left = fullStock();
}
export const stockOf = (player: Player) => player.part(TurntableStock, runOf(player, game).ScheduleID);
const describeSlots = ({ left }: TurntableStock) => turntableSlots.map((slot, i) => ({ ...slot, Inventory: left[i] }));

export default (handlers: Handlers): void => {
  enterLottery(handlers, game);

  handlers.on(pb.GetLuckyTurntableInfoReq, (_, { player }) => {
    const stock = stockOf(player);
    announcePrizes(
      player,
      pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_LUCKY_TURNTABLE,
      turntableSlots.filter(isBig).flatMap(({ Loots }) => Loots),
    );
    return { Round: stock.round, LuckyTurntableInfos: describeSlots(stock) };
  });
  handlers.on(pb.LuckyTurntableLotteryReq, ({ Num }, { player }) => {
    const stock = stockOf(player);
    // The table has one row per number of draws, and its price covers them all together. A Num
    // without a row, such as 0, is refused before anything is drawn.
    const price = rows('LuckyTurntableCost')[Num - 1];
    ensure(price, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // The weights are rebuilt for each draw, since the one before lowered the stock. A common slot
    // with 5 prizes left weighs 5, a big one with 1 left weighs 0.4, and an empty slot weighs 0.
    const hits = Array.from({ length: Num }, () => {
      const index = drawIndex(
        player,
        game,
        turntableSlots.map((slot, i) => stock.left[i] * (isBig(slot) ? BIG_WEIGHT : 1)),
      );
      // When Num is larger than what is left in the round, the weights run down to zero, and this
      // refuses the request before a count can turn negative.
      ensure(stock.left[index] > 0);
      stock.left[index]--;
      return turntableSlots[index];
    });
    const Rewards = settleDraw(
      player,
      game,
      price.Loots[0].Value,
      hits.flatMap(({ Loots }) => Loots),
    );
    const isEmpty = stock.left.every(count => count === 0);
    // The refill comes before the reply is built, so Round and LeftInfos already describe the new
    // round.
    if (isEmpty) {
      stock.round++;
      stock.left = fullStock();
    }
    return {
      Round: stock.round,
      LeftInfos: describeSlots(stock),
      LotteryInfos: hits.map(({ Type, Index }) => ({ Type, Index })),
      Rewards,
      GiveRewards: isEmpty ? [player.give(allClear)] : [],
    };
  });
};
