/*
 * Answers the requests of the recruit hall: showing a pool, taking heroes from its board, dealing
 * a new board and setting the wished hero of a rate-up pool. Each request builds a RecruitPool
 * from its ScheduleID, and those that change something do so through openPool. A recruit pays
 * first, then takes from the board, gives the loot and reports the tasks. The pool's info is read
 * last, so that an answer shows the board as it is after the change, with a new deal included.
 */
import { clipOf } from '#content/items/items';
import { rateUp } from '#content/recruit/pools';
import { buildings } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { richHero } from '../rules/heroInfos';
import { RecruitPool } from '../rules/RecruitPool';
import { Explored } from '../world/Explored';
import { adInfo, takeVideo } from './platform';
import { privilegesOf } from './privileges';

const { ERR_CODE, TASK_TYPE, AD_SCENE, HERO_PUB_REFRESH_TYPE: Refresh } = pb;

/** Returns the pool for a request that changes it. Refuses the request until the recruit hall is built. */
function openPool(player: Player, scheduleID: number): RecruitPool {
  ensure(player.part(Explored).buildingLevels.has(buildings.pub.id), ERR_CODE.ERR_CODE_FEATURE_LOCKED);
  return new RecruitPool(player, scheduleID);
}

/**
 * Privileges of this type don't add up; the largest one counts. Values of 5 and 10 give 10, and
 * without such a privilege the result is 0.
 */
const autoRecruitsADay = (player: Player): number =>
  Math.max(
    0,
    ...privilegesOf(player).map(one => (one.PrivilegeType === pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT && one.Value) || 0),
  );

export default (handlers: Handlers): void => {
  handlers.activity(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP, { runs: 'event', ActivityID: rateUp.ActivityID });

  handlers.on(pb.GetHeroPubInfoReq, ({ ScheduleID }, { player }) => ({ HeroPubInfo: new RecruitPool(player, ScheduleID).info }));

  handlers.on(pb.RecruitPubHeroReq, ({ ScheduleID, BetNum, Index, IsAutoRecruit }, { player }) => {
    const pool = openPool(player, ScheduleID);
    // The index must equal the board's current round, which turns away a request made for another
    // round. Rate-up pools take no automatic recruits.
    ensure(Index === pool.board.round && !(IsAutoRecruit && pool.isRateUp), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    if (IsAutoRecruit) pool.autoRecruits.take(autoRecruitsADay(player));
    const paid = player.pay(pool.priceAt(BetNum));
    const { hero, index, surprise, clips, points, isLast } = pool.take(BetNum);
    // The clips are multiplied by the surprise factor, the points by the bet. 10 clips with a
    // surprise of 2 become 20, and a point loot of 5 at a bet of 3 becomes 15.
    const won = [{ PropID: clipOf(hero), Value: clips * surprise }, ...points.map(loot => ({ ...loot, Value: loot.Value * BetNum }))];
    const Rewards = [paid, player.give(won)];
    player.did(TASK_TYPE.TASK_TYPE_PUB_RECRUIT_HERO, { id: hero.id });
    player.did(TASK_TYPE.TASK_TYPE_HERO_CHIP_COUNT, { id: hero.id, amount: clips });
    if (isLast) pool.deal();
    return { RecruitHeroInfo: richHero(player, hero.id), HeroPubInfo: pool.info, Rewards, RecruitIndex: index, Surprised: surprise };
  });

  handlers.on(pb.RefreshHeroPubInfoReq, ({ ScheduleID, Refresh: kind }, { player }) => {
    const pool = openPool(player, ScheduleID);
    const scene = pool.isRateUp ? AD_SCENE.AD_SCENE_HERO_PUB_UP_REFRESH : AD_SCENE.AD_SCENE_HERO_PUB_REFRESH;
    const isForGems = kind === Refresh.HERO_PUB_REFRESH_TYPE_DIAMOND;
    // Quitting costs nothing and uses up no refresh, but something must have been taken from the
    // board.
    if (kind === Refresh.HERO_PUB_REFRESH_TYPE_QUIT) ensure(pool.takenCount > 0);
    else {
      // Only rate-up pools have a daily limit; infinity lets the others refresh without one.
      pool.refreshes.take(pool.isRateUp ? rateUp.refreshesADay : Number.POSITIVE_INFINITY);
      // Gems pass here because they are paid below. Otherwise the kind must be the advertisement
      // one and its video must count; other kinds are refused.
      ensure(
        isForGems || (kind === Refresh.HERO_PUB_REFRESH_TYPE_AD && takeVideo(player, scene)),
        ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION,
      );
    }
    const Rewards = isForGems ? [player.pay(pool.refreshPrice)] : [];
    pool.deal();
    return { HeroPubInfo: pool.info, AdInfo: adInfo(player, scene), Rewards };
  });

  handlers.on(pb.SetHeroPubUpBonusHeroReq, ({ ScheduleID, HeroID }, { player }) => {
    const pool = openPool(player, ScheduleID);
    ensure(pool.isRateUp && rateUp.heroes.some(({ id }) => id === HeroID), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    pool.board.wished = HeroID;
    return {};
  });
};
