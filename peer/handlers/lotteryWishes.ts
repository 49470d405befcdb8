/*
 * Runs a lottery in which the players of a server compete for luck in timed rounds. Hits on a
 * round's lucky slot add to the player's score in the tally that all players share, and taking the
 * lead is broadcast to everyone. WishNews keeps, per player, which round still has to be settled
 * and which winner was already shown. The leader of a finished round gets the grand reward by
 * mail, as soon as time passes or that player draws again. Further requests show the ranking and
 * let players like a round's leader.
 */
import { coins } from '#content/items/loots';
import { lotteries } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { announcePrizes, drawIndex, enterLottery, roll, runOf, settleDraw } from '../lotteries/draws';
import { WishRound } from '../lotteries/WishRound';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { sendMail } from '../rules/Mailbox';
import { rows } from '../tables';

const game = lotteries.wishes;
const LUCKY_WEIGHT = 0.6;
const likeReward = coins(1000);

/** The rounds whose results the player has seen, or is waiting for. */
class WishNews {
  /** Start of the last round whose winner was shown to the player. */
  announced = 0;
  /** Start of the round in which the player has scored; 0 once its reward is settled. */
  contested = 0;
}

function roundOf(player: Player): WishRound {
  runOf(player, game);
  return WishRound.at(player.server, player.now);
}
const luckIn = (round: WishRound, player: Player): number => round.tally.luck.get(player.roleID)?.Score ?? 0;

/** Mails the grand reward to the winner of a finished round. */
function settleContest(player: Player): void {
  const news = player.part(WishNews);
  // A contested of 0 stays 0 here and ends the function below, so players who haven't scored cost
  // no lookup.
  const round = news.contested && WishRound.at(player.server, news.contested);
  if (!round || player.now <= round.end) return;
  // Cleared before the mail is sent and whether or not the player won, so a round is settled only
  // once.
  news.contested = 0;
  if (round.leaderID === player.roleID)
    sendMail(player, { title: '幸运之星', message: '你守住了幸运榜首，这是本轮许愿的大奖。', loots: round.row.Loots });
}

export default (handlers: Handlers): void => {
  enterLottery(handlers, game, { dot: pb.RED_DOT_TYPE.RED_DOT_TYPE_QIXI_LOTTERY });
  handlers.onTimePassed(settleContest);

  handlers.on(pb.GetWishLotteryInfoReq, (_, { player }) => {
    const round = roundOf(player);
    const news = player.part(WishNews);
    // One second before the current round starts lies in the round before it.
    const former = WishRound.at(player.server, round.start - 1);
    // The former winner is news once, and only if that round ended after this run of the lottery
    // began. Compare before announced is updated on the next line.
    const isNews = news.announced < former.start && former.end > runOf(player, game).StartTime;
    news.announced = former.start;
    announcePrizes(player, pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_QiXi, former.row.Loots);
    return {
      CurRound: round.row.Round,
      StartTime: round.start,
      EndTime: round.end,
      CurTopOne: round.leaderFor(player.roleID),
      LuckyScore: luckIn(round, player),
      TopOneList: isNews ? [former.leaderFor(player.roleID)] : [],
    };
  });
  handlers.on(pb.WishLotteryPlayReq, ({ IsTenPlay }, { player }) => {
    // Settle first: a lucky hit below overwrites contested with the current round, and the reward
    // of an earlier round would be lost.
    settleContest(player);
    const round = roundOf(player);
    const { Round, LuckyIndex, Costs } = round.row;
    const slots = rows('QiXiWishLottery').filter(slot => slot.Round === Round);
    // Every other slot weighs 1, so among eight slots the lucky one has a chance of 0.6 / 7.6,
    // about 8%.
    const weights = slots.map(({ WheelIndex }) => (WheelIndex === LuckyIndex ? LUCKY_WEIGHT : 1));
    const hits = Array.from({ length: IsTenPlay ? 10 : 1 }, () => slots[drawIndex(player, game, weights)]);
    const Rewards = settleDraw(
      player,
      game,
      hits.length * Costs[0].Value,
      hits.flatMap(({ Loots }) => Loots),
    );

    // Must be read before the scores change. Otherwise IsTopOne couldn't tell taking the lead from
    // keeping it.
    const wasLeader = round.leaderID === player.roleID;
    for (const _ of hits.filter(({ WheelIndex }) => WheelIndex === LuckyIndex)) {
      // Each lucky hit adds 90 to 119 points, given a roll from 0 up to but not including 1. The
      // score is read again for every hit, so two hits of 100 and 95 add 195.
      round.tally.luck.set(player.roleID, { Score: luckIn(round, player) + 90 + Math.floor(roll(player, game) * 30), Time: player.now });
      player.part(WishNews).contested = round.start;
    }
    const IsTopOne = !wasLeader && round.leaderID === player.roleID;
    if (IsTopOne)
      for (const one of player.server.players) one.push(pb.BroadcastWishLotteryRankChange, { TopOne: round.leaderFor(one.roleID) });
    return { WheelIndexs: hits.map(({ WheelIndex }) => WheelIndex), LuckyScore: luckIn(round, player), IsTopOne, Rewards };
  });

  handlers.on(pb.GetWishLotteryLuckRankReq, (_, { player }) => ({ Items: roundOf(player).board().slice(0, 10) }));
  handlers.on(pb.GetWishLotteryRoundsInfoReq, (_, { player }) => ({
    TopOneLists: WishRound.onDayOf(player.server, roundOf(player).date).map(round => round.leaderFor(player.roleID)),
  }));
  handlers.on(pb.WishLotteryLikeReq, ({ RoleID, Round, Date: date }, { player }) => {
    const { StartTime } = runOf(player, game);
    const round = WishRound.onDayOf(player.server, date).find(({ row }) => row.Round === Round);
    // The named player must really lead that round, and the round must have ended after this run
    // began.
    ensure(round && round.end > StartTime && round.leaderID === RoleID);
    // One like per player and round, since the likers belong to the round's tally.
    ensure(!round.tally.likers.has(player.roleID), pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    round.tally.likers.add(player.roleID);
    return { LikeNum: round.likes, Rewards: [player.give(likeReward)] };
  });
};
