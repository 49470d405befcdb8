/*
 * Runs a chest that is activated for coins, raised stage by stage with some luck, and opened for
 * relic clips. Its state is the player's UpgradeChest part, and each reply describes it afresh
 * through infoOf. The three requests that change it pass chestOf, which checks access and whether
 * the chest is active: activation needs an inactive chest, upgrading and opening an active one.
 * Higher stages and pool levels enter into the weights of the relics, and opening a chest makes
 * the pool grow.
 */
import { allRelics, chest, clipOfRelic, qualityOfStage, type Relic, weightInChest } from '#content/exclusive/relics';
import { item } from '#content/items/loots';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import type { Random } from '../equipment/pieces';
import { guildLevelOf } from '../guild/Guilds';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { Team } from '../rules/Team';
import { row, rows } from '../tables';

const { ERR_CODE, PROP_ID, PROP_TYPE } = pb;
/**
 * Rates are counted in ten-thousandths, so 2500 stands for 25%.
 */
const CERTAIN = 10_000;

/** A player's upgradeable chest in the guild's research building. */
export class UpgradeChest {
  isActive = false;
  stage = 1;
  freeUpgrades = 0;
  paidUpgrades = 0;
  /** This field and those below are kept when the chest is opened. */
  luck = 0;
  poolLevel = 1;
  poolExp = 0;
  /**
   * Numbers the player's random draws. Each upgrade and each opening uses up one number, so no two
   * of them ask luckOf for the same one.
   */
  draws = 0;

  constructor({ isSettled }: Player) {
    if (isSettled) Object.assign(this, { poolLevel: 2, poolExp: 7, luck: 1 });
  }

  get successRate(): number {
    return this.luck >= chest.fullLuck ? CERTAIN : chest.successRate;
  }
}

const coins = (count: number) => [item(PROP_ID.PROP_ID_EXCLUSIVE_CHEST_COIN, count)];
/**
 * The count serves as the highest level, which holds as long as the table numbers its levels from
 * 1 without gaps.
 */
const topPoolLevel = (): number => rows('ExEquipUpgradeChestPoolLevel').length;
const expToLeave = (PoolLevel: number): number => row('ExEquipUpgradeChestPoolLevel', { PoolLevel }).Exp;

/** Returns the probability of each relic, as a fraction of 1. */
function relicShares(poolLevel: number, stage: number): [Relic, number][] {
  // Dividing by the total makes the shares add up to 1. At least one relic must have a weight, or
  // each share would be NaN.
  const total = allRelics.reduce((sum, relic) => sum + weightInChest(relic, poolLevel, stage), 0);
  return allRelics.map(relic => [relic, weightInChest(relic, poolLevel, stage) / total]);
}

/** Returns the chances for each type of hero, and with `byQuality` also for each quality, the best first. */
function chances(poolLevel: number, stage: number, byQuality: boolean): Plain<pb.RateAttrLoot>[] {
  const entries = new Map<string, Required<Plain<pb.RateAttrLoot>>>();
  // The map keeps the order of insertion, so going through the relics backwards puts the best
  // first. Only the fresh array is reversed, not allRelics.
  for (const [{ quality, wearer }, share] of relicShares(poolLevel, stage).reverse()) {
    const kind = { Quality: byQuality ? quality : qualityOfStage(stage), AttrCondType: wearer.ConditionType };
    const key = Object.values(kind).join();
    // Relics of the same kind are added up first and rounded only at the end: shares of 0.125 and
    // 0.0625 give 1875.
    entries.set(key, { ...kind, Rate: (entries.get(key)?.Rate ?? 0) + share * CERTAIN });
  }
  return [...entries.values()].map(entry => ({ ...entry, Rate: Math.round(entry.Rate) }));
}

function infoOf(state: UpgradeChest): Plain<pb.UpgradeChestInfo> {
  const { stage, poolLevel } = state;
  return {
    ChestID: 1,
    ChestLevel: stage,
    MaxChestLevel: chest.stages,
    Quality: qualityOfStage(stage),
    IsActive: state.isActive,
    ActiveCost: coins(chest.coinToActivate),
    UpgradeCost: coins(chest.coinToUpgrade(state.paidUpgrades + 1)),
    LuckValue: state.luck,
    MaxLuckValue: chest.fullLuck,
    SuccessRate: state.successRate,
    FreeUpgradeTimes: state.freeUpgrades,
    MaxFreeUpgradeTimes: chest.freeUpgrades,
    PayUpgradeTimes: state.paidUpgrades,
    MaxPayUpgradeTimes: chest.paidUpgrades,
    PoolLevel: poolLevel,
    PoolExp: state.poolExp,
    PoolMaxExp: expToLeave(poolLevel),
    MaxPoolLevel: topPoolLevel(),
    PoolRateAttrLoots: chances(poolLevel, 1, true),
    NextLevelPoolRateAttrLoots: poolLevel < topPoolLevel() ? chances(poolLevel + 1, 1, true) : [],
    ChestRateAttrLoots: chances(poolLevel, stage, false),
    NextLevelChestRateAttrLoots: stage < chest.stages ? chances(poolLevel, stage + 1, false) : [],
  };
}

/** Returns the player's chest. Refuses the request if the feature is locked, or if the client has the wrong state. */
function chestOf(player: Player, isActive: boolean): UpgradeChest {
  const gate = row('ExEquipUpgradeChestConst');
  ensure(!gate.IsClose && guildLevelOf(player) >= gate.GuildLevel && player.part(Team).level >= gate.TeamLevel, ERR_CODE.ERR_NOT_CONDITION);
  const state = player.part(UpgradeChest);
  ensure(state.isActive === isActive, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  return state;
}

function drawClip({ poolLevel, stage }: UpgradeChest, random: Random): Plain<pb.Loot> {
  let left = random();
  // Subtracts one share after another until the number falls below 0. With 0.6 and shares of 0.5
  // and 0.3, 0.1 is left after the first, so the second is drawn. A relic with a share of 0 can't
  // be hit. The first relic stands in if rounding leaves a remainder after the last.
  const [relic] = relicShares(poolLevel, stage).find(([, share]) => (left -= share) < 0) ?? [allRelics[0]];
  return { PropType: PROP_TYPE.PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP, PropID: clipOfRelic(relic), Value: 1 };
}

function growPool(state: UpgradeChest): void {
  if (state.poolLevel === topPoolLevel()) return;
  state.poolExp += state.stage;
  // The level is raised after its old value has been used for the price. If leaving a level takes
  // 10, a pool at 8 that gains 4 moves up and keeps 2.
  if (state.poolExp >= expToLeave(state.poolLevel)) state.poolExp -= expToLeave(state.poolLevel++);
}

export default (handlers: Handlers): void => {
  handlers.on(pb.GetExclusiveEquipmentUpgradeChestInfoReq, (_, { player }) => ({ UpgradeChestInfo: infoOf(player.part(UpgradeChest)) }));

  handlers.on(pb.ActiveExclusiveEquipmentUpgradeChestReq, (_, { player }) => {
    const state = chestOf(player, false);
    state.isActive = true;
    return { Rewards: [player.pay(coins(chest.coinToActivate))], UpgradeChestInfo: infoOf(state) };
  });

  handlers.on(pb.UpgradeExclusiveEquipmentUpgradeChestReq, ({ UpgradeChestLevel, PayUpgradeTimes, IsFree }, { player }) => {
    const state = chestOf(player, true);
    // Free upgrades are used up before paid ones, and the two are counted apart.
    const hasFreeOnes = state.freeUpgrades < chest.freeUpgrades;
    const ordinal = hasFreeOnes ? ++state.freeUpgrades : ++state.paidUpgrades;
    // The client must name the same kind, count and next stage as the server. As the count rises
    // even when an upgrade fails, a request sent twice is refused the second time.
    ensure(
      IsFree === hasFreeOnes && PayUpgradeTimes === ordinal && UpgradeChestLevel === state.stage + 1,
      ERR_CODE.ERR_CODE_SERVER_BAD_PARAM,
    );
    ensure(state.stage < chest.stages && state.paidUpgrades <= chest.paidUpgrades);
    const Rewards = IsFree ? [] : [player.pay(coins(chest.coinToUpgrade(ordinal)))];

    const Success = luckOf(player, 'chest', state.draws++)() * CERTAIN < state.successRate;
    // Full luck is spent by the upgrade that it made certain; a lucky success before that keeps
    // it. This must come before the luck grows below, or the failure that fills it would also wipe
    // it.
    if (state.successRate === CERTAIN) state.luck = 0;
    if (Success) state.stage++;
    else state.luck++;
    return { Success, Rewards, UpgradeChestInfo: infoOf(state) };
  });

  handlers.on(pb.OpenExclusiveEquipmentUpgradeChestReq, ({ ChestLevel }, { player }) => {
    const state = chestOf(player, true);
    ensure(ChestLevel === state.stage, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    const random = luckOf(player, 'chest', state.draws++);
    const clips = Array.from({ length: chest.clips(state.stage) }, () => drawClip(state, random));
    // Comes after the draws, which use the old pool level, and before the reset, since the pool
    // grows by the stage reached.
    growPool(state);
    Object.assign(state, { isActive: false, stage: 1, freeUpgrades: 0, paidUpgrades: 0 });
    return { Rewards: [player.give(clips)], UpgradeChestInfo: infoOf(state) };
  });
};
