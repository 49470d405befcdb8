/** Buffs and rewards of the guild boss. */
import { TOP_BUFF_LEVEL, titanBuffID, titanBuffs, titanLevels } from '#content/guildBoss/levels';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { membershipOf } from '../guild/Guilds';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { endOfFights, mailLeftovers, seasonOf } from './seasons';
import { huntOf, isCleared, levelOf, levelsWonBy } from './TitanHunt';

const { GUILD_BOSS_BUY_BUFF_STATUS_TYPE: Offer, GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_TYPE: RewardStatus } = pb;

/** A player's rewards and buffs in a season. Changing the guild doesn't allow a second claim. */
class TitanSpoils {
  /**
   * Holds indexes into titanLevels, the same numbers that index a hunt's kills.
   */
  readonly claimed = new Set<number>();
  /** Levels of the buffs, by the titan's level. */
  readonly buffs = new Map<number, number[]>();
}
/** The first season whose unclaimed rewards haven't been mailed. */
class UnmailedSpoils {
  /**
   * Saved progress of mailForgottenSpoils, which only moves it forward.
   */
  season = 0;
}
/**
 * The season's number selects the part, so a new season starts without claims or buffs, while
 * mailForgottenSpoils can still look up the claims of an earlier one.
 */
const spoilsOf = (player: Player): TitanSpoils => player.part(TitanSpoils, seasonOf(player.server).number);
const ownHunt = (player: Player) => huntOf(player.server, membershipOf(player).guild);

/** All buff types with the player's levels. Types at level 0 have the id of level 1. */
function buffsOf(player: Player) {
  // Buffs are stored under the titan's level at the time of purchase. Once the titan reaches
  // another level, nothing is found there and every type counts as level 0 again.
  const levels = spoilsOf(player).buffs.get(levelOf(ownHunt(player))) ?? [];
  // The id needs || where the level needs ??, because a stored 0 must also become 1. With levels
  // [2, 0], the second type has BuffLevel 0 but the id of level 1.
  return titanBuffs.map((_, i) => ({ BuffTypeID: i + 1, BuffLevel: levels[i] ?? 0, BuffID: titanBuffID(i + 1, levels[i] || 1) }));
}
export const heldBuffs = (player: Player) => buffsOf(player).filter(({ BuffLevel }) => BuffLevel > 0);

function offersOf(player: Player) {
  const { DifficultyID } = titanLevels[levelOf(ownHunt(player))].name;
  return buffsOf(player).map((BuffInfo, i) => {
    const { from, price } = titanBuffs[i];
    const statusIfOpen =
      BuffInfo.BuffLevel < TOP_BUFF_LEVEL ? Offer.GUILD_BOSS_BUY_BUFF_STATUS_CAN : Offer.GUILD_BOSS_BUY_BUFF_STATUS_MAX_LEVEL;
    // The price grows with the level to be bought: going from 0 to 1 costs the base value once,
    // from 2 to 3 three times. The spread makes a copy, so the shared price in titanBuffs stays
    // unchanged.
    const Costs = [{ ...price, Value: price.Value * (BuffInfo.BuffLevel + 1) }];
    return { BuffInfo, Costs, BuyStatus: DifficultyID < from ? Offer.GUILD_BOSS_BUY_BUFF_STATUS_NO : statusIfOpen };
  });
}

function killRewardsOf(player: Player) {
  const { kills } = ownHunt(player);
  const { claimed } = spoilsOf(player);
  const statusOf = (level: number) => {
    // Checked first, because claims belong to the player and kills to the current guild. After a
    // change of guild, a claimed level stays received even if the new guild hasn't beaten it.
    if (claimed.has(level)) return RewardStatus.GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_RECEIVED;
    if (!kills[level]) return RewardStatus.GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_NO;
    return kills[level].members.includes(player.roleID)
      ? RewardStatus.GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_CAN
      : RewardStatus.GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_NOT_JOIN;
  };
  return titanLevels.map(({ name, killLoots }, level) => ({ DifficultInfo: name, Loots: killLoots, Status: statusOf(level) }));
}

/** Mails the rewards of past seasons that the player hasn't claimed, from all guilds that he was in. */
function mailForgottenSpoils(player: Player): void {
  const { server, roleID, createdAt } = player;
  const unmailed = player.part(UnmailedSpoils);
  const loots: Plain<pb.Loot>[] = [];
  // Stops before the current season, whose rewards can still be claimed by hand. With season at 3
  // and the current one 5, it handles 3 and 4 and stays at 5, so the next call has nothing to
  // repeat.
  for (; unmailed.season < seasonOf(server).number; unmailed.season++) {
    // Seasons whose fights ended before the player existed are skipped, but still counted as done.
    if (createdAt >= endOfFights(server, unmailed.season)) continue;
    const { claimed } = player.part(TitanSpoils, unmailed.season);
    for (const level of levelsWonBy(server, roleID, unmailed.season)) {
      if (claimed.has(level)) continue;
      // Marked inside the loop, so a level that is listed twice, for instance through two guilds,
      // is paid once.
      claimed.add(level);
      loots.push(...titanLevels[level].killLoots);
    }
  }
  mailLeftovers(player, '公会首领击败', loots);
}

export function answerTitanSpoils(handlers: Handlers): void {
  handlers.onTimePassed(mailForgottenSpoils);
  handlers.on(pb.GetGuildBossHeroBuffBuyInfoReq, (_, { player }) => ({ BuffInfos: offersOf(player) }));

  handlers.on(pb.BuyGuildBossHeroBuffReq, ({ BuffInfo: wanted }, { player }) => {
    const hunt = ownHunt(player);
    const offers = offersOf(player);
    // The request must name the current level of the buff. If it is sent twice, the second one
    // finds no offer, since the first has raised the level.
    const offer = offers.find(({ BuffInfo }) => BuffInfo.BuffTypeID === wanted?.BuffTypeID && BuffInfo.BuffLevel === wanted.BuffLevel);
    ensure(offer?.BuyStatus === Offer.GUILD_BOSS_BUY_BUFF_STATUS_CAN && seasonOf(player.server).isFighting && !isCleared(hunt));
    // Replaces the whole row, in the order of titanBuffs: buying the second type with [1, 0, 2]
    // stores [1, 1, 2].
    spoilsOf(player).buffs.set(
      levelOf(hunt),
      offers.map(one => one.BuffInfo.BuffLevel + Number(one === offer)),
    );
    // The cost comes from the offers made before the purchase, so it is the price of the level
    // just bought. The two lists are computed anew and show the raised level.
    return { Rewards: [player.pay(offer.Costs)], BuffInfos: heldBuffs(player), BuyInfos: offersOf(player) };
  });

  handlers.on(pb.GetGuildBossStruckDownRewardInfoReq, (_, { player }) => ({ RewardInfos: killRewardsOf(player) }));

  handlers.on(pb.ClaimGuildBossStruckDownRewardReq, (_, { player }) => {
    // flatMap drops the empty arrays, which leaves the indexes of the claimable levels.
    const due = killRewardsOf(player).flatMap(({ Status }, level) =>
      Status === RewardStatus.GUILD_BOSS_STRUCK_DOWN_REWARD_STATUS_CAN ? level : [],
    );
    ensure(due.length, pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    for (const level of due) spoilsOf(player).claimed.add(level);
    return { Rewards: [player.give(due.flatMap(level => titanLevels[level].killLoots))] };
  });
}
