/*
 * Runs a lottery in which a player climbs floor by floor and wins a self-chosen grand reward at
 * the top of each round. Progress lives in one ForestClimb per schedule, which climbOf fetches for
 * every request. A draw request checks the choice and the tickets, lets climbOn draw and move the
 * climb, then records the prizes and settles the cost. Reaching later rounds also opens stage
 * rewards, which are claimed separately. The grand reward must be chosen before the first draw,
 * and again whenever the chosen one is used up.
 */
import { FOREST_ROUNDS, forestCandidates, forestFloors, forestStages } from '#content/lotteries/forest';
import { lotteries, type Prize, ticketsOf } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { Handlers } from '../Handlers';
import { announcePrizes, drawIndex, enterLottery, runOf, settleDraw } from '../lotteries/draws';
import type { Player } from '../Player';
import { ensure } from '../refuse';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

const game = lotteries.forest;
const DRAWS_AT_ONCE = 10;
const RECORDS_KEPT = 50;
/**
 * Every other prize weighs 1, so on a floor with eight prizes the grand one has a chance of 0.7 /
 * 7.7, about 9%.
 */
const GRAND_WEIGHT = 0.7;

/** A player's progress through the rounds and floors, and the chosen grand reward. */
export class ForestClimb {
  /**
   * Counts from 1 and ends at FOREST_ROUNDS + 1, which isOver takes as finished.
   */
  round = 1;
  /**
   * Counts from 1. The level after the last entry of forestFloors is the final floor.
   */
  level = 1;
  /**
   * Index into forestCandidates, or -1 while nothing is chosen.
   */
  chosen = -1;
  /**
   * How often each candidate was won, in the order of forestCandidates.
   */
  readonly drawnTimes = forestCandidates.map(() => 0);
  readonly claimedStages = new Set<number>();
  /** Won prizes, the latest first. */
  records: Prize[] = [];
}
/**
 * The run can be passed in, so that the unclaimed callback reads the climb of the run it is given
 * and not of the current one.
 */
const climbOf = (player: Player, { ScheduleID } = runOf(player, game)) => player.part(ForestClimb, ScheduleID);
const freeDraws = (player: Player) => player.counter('forest draw', 'day');

/** Returns the rewards on a floor; empty for the final floor, which gives the chosen grand reward. */
function rewardsOn(round: number, level: number) {
  const prizes = forestFloors.at(level - 1) ?? [];
  return prizes.map((_, place) => {
    // Rotates the prizes so that their places differ from floor to floor. In round 1 on level 1
    // with five prizes, place 0 holds prize 2, and place 3 holds prize 0, the grand one.
    const index = (place + round + level) % prizes.length;
    return { Loot: [prizes[index]], IsGrand: index === 0 };
  });
}

const isOver = ({ round }: ForestClimb): boolean => round > FOREST_ROUNDS;
const freeInfo = (player: Player, climb: ForestClimb) =>
  isOver(climb) ? { FreeTimes: 0, FreeRefreshTime: 0 } : { FreeTimes: freeDraws(player).left(1), FreeRefreshTime: midnight(player.now, 1) };

const roundInfo = (player: Player, climb: ForestClimb) => ({
  CurRoundInfo: { CurRound: climb.round, CurLevel: climb.level, IsMax: isOver(climb) },
  LevelInfos: Array.from({ length: forestFloors.length + 1 }, (_, i) => ({ Level: i + 1, RewardInfos: rewardsOn(climb.round, i + 1) })),
  ConsumeInfo: { SingleDrawCost: ticketsOf(game, 1), TenDrawCost: ticketsOf(game, DRAWS_AT_ONCE), ...freeInfo(player, climb) },
});
/**
 * A stage opens as soon as its round is reached, not when that round is completed. A claimed stage
 * shows as complete whatever the round.
 */
const stageInfos = ({ round, claimedStages }: ForestClimb) =>
  forestStages.map(stage => {
    const open = round >= stage.Round ? AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE_UNABLE;
    return { ...stage, Status: claimedStages.has(stage.StageID) ? AVAILABLE_TYPE_COMPLETE : open };
  });
const grandInfo = ({ chosen, drawnTimes }: ForestClimb) => ({
  ChooseIndex: chosen,
  GrandReward: forestCandidates.map((candidate, i) => ({ ...candidate, DrawnTimes: drawnTimes[i] })),
});

/** Draws until the player leaves the floor, but at most `most` times. */
function climbOn(player: Player, climb: ForestClimb, most: number): { Indexs: number[]; won: Prize[] } {
  // Read once for the floor on which the request starts. The loop below stops when the level
  // changes, so these rewards stay valid for all its draws.
  const rewards = rewardsOn(climb.round, climb.level);
  // The final floor takes a single draw that can't miss. It needs a valid chosen index, which the
  // request handler checks beforehand.
  if (!rewards.length) {
    const { Loot, TotalDrawnTimes } = forestCandidates[climb.chosen];
    // A candidate with a TotalDrawnTimes of 2 stays chosen after its first win. The second win
    // resets the choice to -1, and further draws are refused until the player chooses again.
    if (++climb.drawnTimes[climb.chosen] >= TotalDrawnTimes) climb.chosen = -1;
    climb.round++;
    climb.level = 1;
    return { Indexs: [0], won: Loot };
  }
  const Indexs: number[] = [];
  const { level } = climb;
  while (Indexs.length < most && climb.level === level) {
    const index = drawIndex(
      player,
      game,
      rewards.map(({ IsGrand }) => (IsGrand ? GRAND_WEIGHT : 1)),
    );
    Indexs.push(index);
    // Only the grand prize leads up, and this also ends the loop, so one request never climbs more
    // than one floor.
    if (rewards[index].IsGrand) climb.level++;
  }
  return { Indexs, won: Indexs.flatMap(index => rewards[index].Loot) };
}

export default (handlers: Handlers): void => {
  enterLottery(handlers, game, {
    unclaimed: (player, run) =>
      stageInfos(climbOf(player, run)).flatMap(({ Status, Loot }) => (Status === AVAILABLE_TYPE_ABLE ? Loot : [])),
  });

  handlers.on(pb.GetEnergyForestLotteryInfoReq, (_, { player }) => {
    const climb = climbOf(player);
    announcePrizes(
      player,
      pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_ENERGY_FOREST,
      forestCandidates.flatMap(({ Loot }) => Loot),
    );
    return { LotteryInfo: { RoundInfo: roundInfo(player, climb), StageRewardInfos: stageInfos(climb), GrandRewardInfo: grandInfo(climb) } };
  });
  handlers.on(pb.EnergyForestLotteryFreeRefreshReq, (_, { player }) => freeInfo(player, climbOf(player)));
  handlers.on(pb.GetEnergyForestDrawedRewardInfoReq, (_, { player }) => ({
    RewardInfos: climbOf(player).records.map(won => ({ Loot: [won] })),
  }));

  handlers.on(pb.ChooseEnergyForestGrandRewardReq, ({ Index }, { player }) => {
    const climb = climbOf(player);
    const candidate = forestCandidates[Index];
    // An index outside the list gives no candidate and is refused. So are candidates whose round
    // isn't reached yet or whose wins are used up.
    ensure(candidate && climb.round >= candidate.UnlockRound && climb.drawnTimes[Index] < candidate.TotalDrawnTimes);
    climb.chosen = Index;
    return { GrandRewardInfo: grandInfo(climb) };
  });
  handlers.on(pb.EnergyForestLotteryReq, ({ IsTenDraw }, { player }) => {
    const climb = climbOf(player);
    ensure(climb.chosen >= 0 && !isOver(climb));
    const most = IsTenDraw ? DRAWS_AT_ONCE : 1;
    // Only a single draw can be free, once a day. A ten-draw needs ten tickets in hand, even if it
    // stops early and uses fewer.
    const isFree = !IsTenDraw && freeDraws(player).left(1) > 0;
    if (isFree) freeDraws(player).claim();
    else ensure(player.count(game.ticket) >= most, pb.ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH);
    const { Indexs, won } = climbOn(player, climb, most);
    // If the grand prize comes on the fourth of ten draws, used is 4: four tickets are charged,
    // and six are reported as returned.
    const used = Indexs.length;
    // The prizes of this request are reversed, since climbOn lists them in drawing order while
    // records starts with the latest. Entries beyond 50 drop off the end.
    climb.records = [...won.toReversed().map(one => ({ ...one })), ...climb.records].slice(0, RECORDS_KEPT);
    return {
      Indexs,
      LotteryCount: used,
      // The client expects unused tickets here, although they were never taken.
      ReturnLoots: used < most ? ticketsOf(game, most - used) : [],
      Rewards: settleDraw(player, game, isFree ? 0 : used, won, used),
      RoundInfo: roundInfo(player, climb),
    };
  });
  handlers.on(pb.GetEnergyForestStageRewardReq, ({ StageID }, { player }) => {
    const climb = climbOf(player);
    const stage = stageInfos(climb).find(one => one.StageID === StageID);
    // Refuses unknown, locked and claimed stages alike, since none of them has this status.
    ensure(stage?.Status === AVAILABLE_TYPE_ABLE);
    // Mark the stage first, so that the stage list in the reply already shows it as complete.
    climb.claimedStages.add(StageID);
    return { StageRewardInfos: stageInfos(climb), Rewards: [player.give(stage.Loot)] };
  });
};
