/*
 * Runs a lottery in which a player draws from a personal set of six capsules, each of which
 * already holds its prize. The three requests go through setOf, which finds the set for the
 * current schedule and renews it once its time is up. A refresh replaces the whole set in return
 * for a video, a free turn or a payment. A draw takes capsules out of the set, so the set's
 * shrinking length decides the next price, and an emptied set is filled again at once.
 */
import { lotteries } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { announcePrizes, drawIndex, enterLottery, roll, runOf, settleDraw } from '../lotteries/draws';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { vipLevelOf } from '../rules/vip';
import { row, rows } from '../tables';
import { adInfo, takeVideo } from './platform';

const { MAGIC_EGG_RED: red, MAGIC_EGG_ORANGE: orange, MAGIC_EGG_BLUE: blue } = pb.MAGIC_EGG_QUALITY;
const { AD_SCENE_MAGIC_CAPSULE_REFRESH: adScene } = pb.AD_SCENE;

const game = lotteries.capsules;
const qualities = [red, orange, orange, blue, blue, blue];
/**
 * Every other capsule weighs 1, so a full set gives the red one with a chance of 0.4 / 5.4, about
 * 7%.
 */
const RED_WEIGHT = 0.4;
/** Seconds until a set is replaced automatically. */
const SET_LASTS = 12 * 3600;

/** The capsules that a player can choose from. */
class CapsuleSet {
  capsules: pb.MagicCapsuleInfo[] = [];
  /**
   * Spent by a refresh without a video, and earned back by drawing the red capsule.
   */
  isRefreshFree = true;
  /**
   * Zero lies in the past, so setOf fills a new set on first use.
   */
  renewsAt = 0;
}

const capsuleRules = () => row('MagicCapsule', { ActivityID: game.type });
const poolOf = (Quality: pb.MAGIC_EGG_QUALITY) => row('MagicCapsuleReward', { ActivityID: game.type, Quality }).Loots;

function fillSet(player: Player, set: CapsuleSet): void {
  const shuffled = qualities.map(Quality => ({ Quality, place: roll(player, game) })).sort((a, b) => a.place - b.place);
  set.capsules = shuffled.map(({ Quality }, i) => {
    const pool = poolOf(Quality);
    // Index is the capsule's place after the shuffle, counted from 1, and it doesn't change when
    // other capsules are drawn. The prize is copied so that the set doesn't share an object with
    // the reward table.
    return new pb.MagicCapsuleInfo({ Index: i + 1, Quality, Loots: [{ ...pool[Math.floor(roll(player, game) * pool.length)] }] });
  });
}
function renewSet(player: Player, set: CapsuleSet): void {
  fillSet(player, set);
  set.renewsAt = player.now + SET_LASTS;
}

function setOf(player: Player): CapsuleSet {
  const set = player.part(CapsuleSet, runOf(player, game).ScheduleID);
  if (set.renewsAt <= player.now) renewSet(player, set);
  return set;
}
const describeSet = (set: CapsuleSet) => ({
  MagicCapsuleInfos: set.capsules,
  NextRefreshFree: set.isRefreshFree,
  RefreshCDTime: set.renewsAt,
});

export default (handlers: Handlers): void => {
  enterLottery(handlers, game, { dot: pb.RED_DOT_TYPE.RED_DOT_TYPE_MAGIC_LOTTERY });

  handlers.on(pb.GetMagicCapsuleInfoReq, (_, { player }) => {
    announcePrizes(player, pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_MAGIC_CAPSULE, poolOf(red));
    return describeSet(setOf(player));
  });
  handlers.on(pb.RefreshMagicCapsuleInfoReq, ({ IsAD }, { player }) => {
    const set = setOf(player);
    // Decide the price before isRefreshFree is cleared below. A refresh by video leaves the free
    // one unspent.
    const Rewards = IsAD || set.isRefreshFree ? [] : [player.pay(capsuleRules().ResetRefreshCostLoot)];
    if (IsAD) ensure(takeVideo(player, adScene), pb.ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION);
    else set.isRefreshFree = false;
    renewSet(player, set);
    return { ...describeSet(set), Rewards, AdInfo: adInfo(player, adScene) };
  });
  handlers.on(pb.MagicCapsuleLotteryReq, ({ IsAllDraw }, { player }) => {
    const set = setOf(player);
    ensure(!IsAllDraw || vipLevelOf(player) >= capsuleRules().TenHitVIPLevel);
    // Takes as many rows from the end of the cost table as there are capsules left. With six rows
    // and four capsules left, the next draw costs row 3, and drawing all adds up rows 3 to 6. This
    // must come before splice, which shortens the set.
    const prices = rows('MagicCapsuleCost').slice(-set.capsules.length);
    const weights = set.capsules.map(({ Quality }) => (Quality === red ? RED_WEIGHT : 1));
    const drawn = IsAllDraw ? set.capsules.splice(0) : set.capsules.splice(drawIndex(player, game, weights), 1);
    const tickets = drawn.reduce((sum, _, i) => sum + prices[i].Loots[0].Value, 0);
    if (drawn.some(({ Quality }) => Quality === red)) set.isRefreshFree = true;
    // Calls fillSet and not renewSet, so renewsAt stays and the 12 hours run on. The set is thus
    // never left empty, which the slice above relies on.
    if (!set.capsules.length) fillSet(player, set);
    return {
      GetMagicCapsuleInfos: drawn,
      LeftMagicCapsuleInfos: set.capsules,
      NextRefreshFree: set.isRefreshFree,
      Rewards: settleDraw(
        player,
        game,
        tickets,
        drawn.flatMap(({ Loots }) => Loots),
      ),
    };
  });
};
