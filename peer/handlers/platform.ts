import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Peer } from '../Peer';
import { Inventory } from './items';

const { PROP_ID, AD_SCENE, ERR_CODE } = pb;
const day = 86_400_000;
const dayOf = (peer: Peer): number => Math.floor(peer.now() / day);

const viewsPerDay = 5;
/** Seconds between two videos of a scene. */
const pause = 30;
const videoReward = [{ PropID: PROP_ID.PROP_ID_GEM, Value: 10 }];

/** Rewarded videos of one day. */
class Videos {
  private day = 0;
  private readonly seen = new Map<pb.AD_SCENE, { times: number; next: number }>();

  info(scene: pb.AD_SCENE, peer: Peer): { Scene: pb.AD_SCENE; NextAdTime: number; DailyRewardTimes: number; MaxAdTimes: number } {
    if (this.day !== dayOf(peer)) this.seen.clear();
    this.day = dayOf(peer);
    const { times = 0, next = 1 } = this.seen.get(scene) ?? {};
    return { Scene: scene, NextAdTime: next, DailyRewardTimes: times, MaxAdTimes: viewsPerDay };
  }
  /** Whether it may be rewarded. */
  watch(scene: pb.AD_SCENE, peer: Peer): boolean {
    const { NextAdTime, DailyRewardTimes } = this.info(scene, peer);
    const now = Math.floor(peer.now() / 1000);
    if (DailyRewardTimes >= viewsPerDay || NextAdTime > now) return false;
    this.seen.set(scene, { times: DailyRewardTimes + 1, next: now + pause });
    return true;
  }
}

const listReward = [
  { PropID: PROP_ID.PROP_ID_GEM, Value: 100 },
  { PropID: PROP_ID.PROP_ID_COIN, Value: 5000 },
];
const dailyReward = [{ PropID: PROP_ID.PROP_ID_GEM, Value: 20 }];

/** Rewards for the game's place in the host's lists. */
class Entries {
  hasListReward = false;
  hasDesktopReward = false;
  lastDaily = 0;
}

export default (handlers: Handlers): void => {
  handlers.on(pb.ShareGameReq, () => ({}));

  handlers.on(pb.GetAdInfoReq, (_, { player, peer }) => ({
    AdInfos: Object.values(AD_SCENE)
      .filter(scene => scene !== AD_SCENE.AD_SCENE_NONE)
      .map(scene => player.part(Videos).info(scene, peer)),
  }));
  handlers.on(pb.GetAdRewardReq, ({ Scene }, { player, peer }) => {
    const isDue = player.part(Videos).watch(Scene, peer);
    const AdInfo = player.part(Videos).info(Scene, peer);
    if (!isDue) return { Head: { Code: ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION }, AdInfo };
    return { AdInfo, Reward: [player.part(Inventory).give(videoReward, peer)] };
  });

  handlers.on(pb.GetAddToMyLittleGameActInfoReq, (_, { player, peer }) => {
    const { hasListReward, lastDaily } = player.part(Entries);
    const claimed = { IsRewardClaimed: hasListReward, IsDailyRewardClaimed: lastDaily === dayOf(peer) };
    return { Rewards: listReward, DailyRewards: dailyReward, ...claimed };
  });
  handlers.on(pb.AddToMyLittleGameActRewardReq, ({ WithDailyReward }, { player, peer }) => {
    const entries = player.part(Entries);
    const loots: Plain<pb.Loot>[] = entries.hasListReward ? [] : [...listReward];
    if (WithDailyReward && entries.lastDaily !== dayOf(peer)) loots.push(...dailyReward);
    entries.hasListReward = true;
    if (WithDailyReward) entries.lastDaily = dayOf(peer);
    return { Rewards: loots.length ? [player.part(Inventory).give(loots, peer)] : [] };
  });
  handlers.on(pb.GetAddToDesktopIconActInfoReq, (_, { player }) => ({
    Rewards: listReward,
    IsRewardClaimed: player.part(Entries).hasDesktopReward,
  }));
  handlers.on(pb.AddToDesktopIconActRewardReq, (_, { player, peer }) => {
    const entries = player.part(Entries);
    if (entries.hasDesktopReward) return {};
    entries.hasDesktopReward = true;
    return { Rewards: [player.part(Inventory).give(listReward, peer)] };
  });
};
