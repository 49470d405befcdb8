/*
 * Refines equipment positions: it reports levels, costs and chances, and carries out attempts that
 * raise a level, keep it or lower it. Levels, the number of attempts and the overload times live
 * in the player's Forge. An attempt gets its chances from ratesWith, which lucky stones can
 * improve, and nextOutcome picks the result from them. Losing levels also overloads the position,
 * which blocks further attempts until the time is over or gems end it.
 */
import { overloadSeconds, refinedPositions, refineLevel, refineRates, topRefineLevel } from '#content/equipment/refining';
import { item } from '#content/items/loots';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { Forge, luckOf } from '../equipment/Armoury';
import { goddessPower } from '../equipment/Goddess';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, ensureCount } from '../refuse';
import { changeHeroInfo } from '../rules/heroInfos';
import { Team } from '../rules/Team';
import { row } from '../tables';
import { ensureFeature } from './tasks';

const { ERR_CODE, PROP_ID, REFINE_RESULT_TYPE: R } = pb;
type Pos = pb.EQUIPMENT_POS;

/**
 * Turns away positions that can't be refined, so callers needn't check the position from the
 * request themselves.
 */
function levelAt(player: Player, pos: Pos): number {
  ensure(refinedPositions.includes(pos), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  return player.part(Forge).level(pos);
}
/**
 * Works out the seconds that are left and the gems that end them. Each started SpeedUpTime costs
 * one gem: if it is 60, then 61 seconds cost 2 gems. Without an overload the time is 0 and the
 * cost list is empty.
 */
function overloadOf(player: Player, pos: Pos) {
  const OverloadTime = Math.max(0, Math.ceil((player.part(Forge).overloadedUntil.get(pos) ?? 0) - player.now));
  const gems = Math.ceil(OverloadTime / row('RefineConst').SpeedUpTime);
  return { OverloadTime, AccelerationCost: gems ? [item(PROP_ID.PROP_ID_GEM, gems)] : [] };
}
function gridOf(player: Player, Pos: Pos): Plain<pb.RefineInfo> {
  const level = levelAt(player, Pos);
  const OverloadInfo = overloadOf(player, Pos);
  const record = (of: number) => ({ ...refineLevel(of), Pos, OverloadInfo });
  return { CurRefineInfo: record(level), NextRefineInfo: level < topRefineLevel ? record(level + 1) : undefined };
}
/**
 * Reads the row of the level to be reached, one above the current level.
 */
const stonePrice = (player: Player, EquipmentPos: Pos): pb.Cost =>
  row('LuckyRefineRate', { EquipmentPos, RefineLevel: levelAt(player, EquipmentPos) + 1 }).Cost[0];

type Rates = ReturnType<typeof refineRates>;

/**
 * The order matters, because levelsLost turns the place in this list into a number of levels: the
 * first entry has index 0 and costs 1. A result that isn't listed has index -1 and costs 0.
 */
const downgrades: readonly pb.REFINE_RESULT_TYPE[] = [
  R.REFINE_RESULT_TYPE_DOWN_1,
  R.REFINE_RESULT_TYPE_DOWN_2,
  R.REFINE_RESULT_TYPE_DOWN_3,
];
/** Number of levels that a result costs. */
const levelsLost = (result: pb.REFINE_RESULT_TYPE): number => downgrades.indexOf(result) + 1;

/**
 * Adds luck to the chance of success, and takes it from the failures, the worst one first. `rates` lists failures from mild to bad, then
 * success.
 */
function withLuck(rates: Rates, luck: number): Rates {
  // Reversing puts success first and the failures from worst to mildest. With failures of 3000 and
  // 2000, success of 5000 and luck of 2500, the worst failure loses all its 2000, the mild one
  // 500, and success rises to 7500.
  const [success, ...failures] = rates.toReversed();
  let left = luck;
  const reduced = failures.map(({ ResultType, Rate }) => {
    const taken = Math.min(left, Rate);
    left -= taken;
    return { ResultType, Rate: Rate - taken };
  });
  // The order of the input is restored. `left` is luck that found no failure to reduce; without
  // subtracting it the chances would add up to more than before.
  return [...reduced.reverse(), { ...success, Rate: success.Rate + luck - left }];
}

/** Returns the chances of the next attempt. Refuses the request if the stones don't fit or are missing. */
function ratesWith(player: Player, pos: Pos, stones: Plain<pb.Cost> | null) {
  const rates = refineRates(levelAt(player, pos) + 1);
  if (!stones?.Value) return rates;
  const price = stonePrice(player, pos);
  // Limits the stones to what can still be used. Chances are in ten-thousandths, and each
  // price.Value of stones adds 100 of them. At a success chance of 5000 and a price of 3, the
  // limit is 5000 * 3 / 100 = 150 stones, which add exactly the 5000 that are lacking. Rounding up
  // may allow slightly more luck than needed, which withLuck drops.
  const most = Math.ceil(((10_000 - rates.at(-1)!.Rate) * price.Value) / 100);
  ensureCount(stones.Value);
  ensure(stones.PropID === price.PropID && stones.Value <= most, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  ensure(player.count(price.PropID) >= stones.Value, ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH);
  return withLuck(rates, Math.floor((100 * stones.Value) / price.Value));
}

/** Returns the result of the player's next attempt. */
export function nextOutcome(player: Player, pos: Pos, stones: Plain<pb.Cost> | null = null): pb.REFINE_RESULT_TYPE {
  let roll = luckOf(player, 'refine', player.part(Forge).attempts)() * 10_000;
  // Subtracts one chance after another until the roll falls below 0. With chances of 3000, 2000
  // and 5000, a roll of 4000 has 1000 left after the first and ends in the second. The order of
  // the rates therefore decides which result a roll means.
  return ratesWith(player, pos, stones).find(({ Rate }) => (roll -= Rate) < 0)?.ResultType ?? R.REFINE_RESULT_TYPE_SUCCESS;
}

export default (handlers: Handlers): void => {
  handlers.on(pb.GetRefineInfoReq, (_, { player }) => ({ RefineInfos: refinedPositions.map(pos => gridOf(player, pos)) }));
  handlers.on(pb.GetRefineGridInfoReq, ({ Pos }, { player }) => gridOf(player, Pos));
  handlers.on(pb.GetLuckyRefineGridRateInfoReq, ({ Pos }, { player }) => ({
    LuckyUploadRateCost: [stonePrice(player, Pos)],
    RefineRateInfo: ratesWith(player, Pos, null),
  }));
  handlers.on(pb.SetLuckyRefineGridSuccessRateReq, ({ Pos, Cost }, { player }) => ({ RefineRateInfo: ratesWith(player, Pos, Cost) }));

  handlers.on(pb.DoRefineReq, ({ Pos, Cost }, { player }) => {
    ensureFeature(player, pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_EQUIP_REFINE);
    const forge = player.part(Forge);
    const level = levelAt(player, Pos);
    ensure(level < topRefineLevel, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    const next = refineLevel(level + 1);
    ensure(player.part(Team).level >= next.TeamLevel && !overloadOf(player, Pos).OverloadTime);
    // The outcome has to be settled before the payment and before attempts grows: ratesWith checks
    // that the player still holds the stones, and the number of attempts goes into the luck.
    const Result = nextOutcome(player, Pos, Cost);
    const paid = player.pay([...next.Cost, ...(Cost?.Value ? [Cost] : [])]);
    forge.attempts++;
    // At level 7, success leads to 8, a loss of two levels to 5, and a failure without loss stays
    // at 7.
    forge.levels.set(Pos, Result === R.REFINE_RESULT_TYPE_SUCCESS ? level + 1 : level - levelsLost(Result));
    // The overload grows with the loss: three lost levels last three times overloadSeconds,
    // counted from now.
    if (levelsLost(Result)) forge.overloadedUntil.set(Pos, player.now + overloadSeconds * levelsLost(Result));
    player.did(pb.TASK_TYPE.TASK_TYPE_EQUIP_REFINE_TIMES);
    return {
      Result,
      RefineInfo: gridOf(player, Pos),
      Rewards: [paid],
      ChangeHeroInfo: changeHeroInfo(player),
      Power: goddessPower(player),
    };
  });

  handlers.on(pb.RefineOverloadSpeedUpReq, ({ Pos }, { player }) => {
    // The price depends on the time that is left, so it must be read before the entry is deleted.
    const paid = player.pay(overloadOf(player, Pos).AccelerationCost);
    player.part(Forge).overloadedUntil.delete(Pos);
    return { RefineOverloadInfo: overloadOf(player, Pos), Rewards: [paid] };
  });
};
