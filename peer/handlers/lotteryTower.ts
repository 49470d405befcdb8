/*
 * Runs a lottery in which a player moves up and down a tower and may cash in the prizes of the
 * floor reached. A play draws a move and changes the floor, while the prizes are handed out only
 * by the reward request, which then starts the next round. Paid plays ignore a fall and build up a
 * guarantee, whereas free plays risk the floor. Touching the bottom or the top ends the round, and
 * after that only the reward can be taken.
 */
import { goods } from '#content/items/items';
import { lotteries } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { drawIndex, enterLottery, type Loots, runOf, settleDraw } from '../lotteries/draws';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { rows } from '../tables';

const game = lotteries.tower;
const moves = [-2, -1, 1, 2, 3];
/**
 * The weights match moves by position and add up to 14. The rising moves hold 7 of them, so an
 * unforced play rises half the time.
 */
const weights = [3, 4, 4, 2, 1];
const risingWeights = weights.map((weight, i) => (moves[i] > 0 ? weight : 0));
/** At least one of this many paid plays moves the player up. */
const GUARANTEE = 3;

/** A player's climb in the current round. */
class CrazyClimb {
  round = 1;
  floor = 0;
  guarantee = GUARANTEE;
  isRoundEnd = false;
}
const climbOf = (player: Player, { ScheduleID } = runOf(player, game)) => player.part(CrazyClimb, ScheduleID);

/** The floors of the player's round, from the bottom up. */
const floorsOf = ({ round }: CrazyClimb) =>
  rows('CrazyLottery').filter(({ RoundRange }) => RoundRange && RoundRange.Min <= round && round <= RoundRange.Max);

/**
 * Floor 0 pays only when the player has fallen back to it. At the start of a round there is
 * nothing to claim yet.
 */
const isClaimable = ({ floor, isRoundEnd }: CrazyClimb): boolean => floor > 0 || isRoundEnd;
/** Chooses for a player who hasn't: the floor's first prizes, with recruitment tickets only where the others don't suffice. */
function unclaimedOn(climb: CrazyClimb): Loots {
  if (!isClaimable(climb)) return [];
  const { Loots, RewardCount } = floorsOf(climb)[climb.floor];
  const isTicket = ({ PropID }: pb.Loot): boolean => PropID === goods.pubTicket.id;
  return [...Loots.filter(loot => !isTicket(loot)), ...Loots.filter(isTicket)].slice(0, RewardCount);
}

const describeClimb = (climb: CrazyClimb) => ({
  CurRound: climb.round,
  CurFloor: climb.floor,
  CanFreePlay: floorsOf(climb)[climb.floor].CanFreePlay,
  GuranteeTimes: climb.guarantee,
  IsRoundEnd: climb.isRoundEnd,
});

export default (handlers: Handlers): void => {
  enterLottery(handlers, game, { unclaimed: (player, run) => unclaimedOn(climbOf(player, run)) });

  handlers.on(pb.GetCrazyLotteryInfoReq, (_, { player }) => ({ RoundInfo: describeClimb(climbOf(player)) }));
  handlers.on(pb.CrazyLotteryPlayReq, ({ IsFreePlay }, { player }) => {
    const climb = climbOf(player);
    const floors = floorsOf(climb);
    const { CanFreePlay, ProtectPlayCosts } = floors[climb.floor];
    ensure(!climb.isRoundEnd && (CanFreePlay || !IsFreePlay));
    // A paid play settles its tickets with an empty prize list, since its prizes wait for
    // CrazyLotteryRewardReq.
    const CostRewards = IsFreePlay ? [] : settleDraw(player, game, ProtectPlayCosts[0].Value, []);
    // There is no way down from floor 0. Elsewhere, two paid plays without a rise bring the
    // guarantee from 3 to 1, which forces the third to rise, so the counter never reaches 0.
    const mustRise = climb.floor === 0 || (!IsFreePlay && climb.guarantee === 1);
    const DeltaFloor = moves[drawIndex(player, game, mustRise ? risingWeights : weights)];
    if (!IsFreePlay) climb.guarantee = DeltaFloor > 0 ? GUARANTEE : climb.guarantee - 1;
    // After a paid play that draws a fall, the floor stays, although DeltaFloor still reports the
    // drawn move.
    if (IsFreePlay || DeltaFloor > 0) {
      // From floor 1, a move of -2 is held at 0 and ends the round.
      climb.floor = Math.min(floors.length - 1, Math.max(0, climb.floor + DeltaFloor));
      climb.isRoundEnd = climb.floor === 0 || climb.floor === floors.length - 1;
    }
    return { RoundInfo: describeClimb(climb), CostRewards, DeltaFloor };
  });
  handlers.on(pb.CrazyLotteryRewardReq, ({ RewardIndexs }, { player }) => {
    const climb = climbOf(player);
    const { Loots, RewardCount } = floorsOf(climb)[climb.floor];
    ensure(isClaimable(climb));
    const chosen = Loots.filter((_, index) => RewardIndexs.includes(index));
    // Both lengths are needed. With a RewardCount of 2, the indexes 1, 1 choose one prize and 0,
    // 1, 1 choose two, yet both requests are refused.
    ensure(chosen.length === RewardCount && RewardIndexs.length === RewardCount, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // Overwrites the climb in place, since the player keeps this same object. The chosen prizes
    // were read above, because floorsOf depends on the round.
    Object.assign(climb, new CrazyClimb(), { round: climb.round + 1 });
    return { RoundInfo: describeClimb(climb), Rewards: [player.give(chosen)] };
  });
};
