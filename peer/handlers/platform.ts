import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { row, rows } from '../tables';

const { ACTIVITY_TYPE, PROP_ID, AD_SCENE, ERR_CODE, TASK_TYPE } = pb;

/** The player's rewarded videos of one scene today. */
class Videos {
  static readonly lasts = 'day';
  seen = 0;
  nextTime = 1;
}

/** Counts a watched video. Returns false if none is available now. */
export function takeVideo(player: Player, Scene: pb.AD_SCENE): boolean {
  const { MaxAdTimes, Interval } = row('AdScene', { Scene });
  const videos = player.part(Videos, Scene);
  if (videos.seen >= MaxAdTimes || videos.nextTime > player.now) return false;
  videos.seen++;
  videos.nextTime = player.now + Interval;
  return true;
}

export function adInfo(player: Player, Scene: pb.AD_SCENE) {
  const { seen, nextTime } = player.part(Videos, Scene);
  return { Scene, NextAdTime: nextTime, DailyRewardTimes: seen, MaxAdTimes: row('AdScene', { Scene }).MaxAdTimes };
}

const hostActivities = [
  ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_DESKTOP,
  ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_GAMELIST,
  ACTIVITY_TYPE.ACTIVITY_TYPE_TAPTAP_SIGN,
  ACTIVITY_TYPE.ACTIVITY_TYPE_TAPTAP_COMMENT,
];

// Rewards for adding the game to the host's list, for starting it from there, and for a desktop icon.
const listReward = [
  { PropID: PROP_ID.PROP_ID_GEM, Value: 100 },
  { PropID: PROP_ID.PROP_ID_COIN, Value: 5000 },
];
const dailyReward = [{ PropID: PROP_ID.PROP_ID_GEM, Value: 20 }];
const listClaims = (player: Player) => player.counter('game list');
const dailyClaims = (player: Player) => player.counter('game list', 'day');
const desktopClaims = (player: Player) => player.counter('desktop icon');

export default (handlers: Handlers): void => {
  handlers.on(pb.ShareGameReq, (_, { player }) => {
    player.did(TASK_TYPE.TASK_TYPE_SHARE_TIMES);
    return {};
  });

  handlers.on(pb.GetAdInfoReq, (_, { player }) => ({
    AdInfos: rows('AdScene').map(({ Scene }) => adInfo(player, Scene)),
  }));
  handlers.on(pb.GetAdRewardReq, ({ Scene }, { player }) => {
    // The refusal contains the limits, so that the client can show the waiting time.
    if (!takeVideo(player, Scene)) return { Head: { Code: ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION }, AdInfo: adInfo(player, Scene) };
    if (Scene === AD_SCENE.AD_SCENE_TASK) player.did(TASK_TYPE.TASK_TYPE_WATCH_TASK_AD);
    return { AdInfo: adInfo(player, Scene), Reward: [player.give(row('AdScene', { Scene }).Rewards)] };
  });

  // These need a host and can't work in a browser, so they must be started explicitly.
  for (const type of hostActivities) handlers.activity(type, { runs: 'triggered' });
  handlers.on(pb.GetAddToMyLittleGameActInfoReq, (_, { player }) => ({
    Rewards: listReward,
    DailyRewards: dailyReward,
    IsRewardClaimed: listClaims(player).value > 0,
    IsDailyRewardClaimed: dailyClaims(player).value > 0,
  }));
  handlers.on(pb.AddToMyLittleGameActRewardReq, ({ WithDailyReward }, { player }) => {
    const loots = listClaims(player).value++ ? [] : [...listReward];
    if (WithDailyReward && !dailyClaims(player).value++) loots.push(...dailyReward);
    return { Rewards: loots.length ? [player.give(loots)] : [] };
  });
  handlers.on(pb.GetAddToDesktopIconActInfoReq, (_, { player }) => ({
    Rewards: listReward,
    IsRewardClaimed: desktopClaims(player).value > 0,
  }));
  handlers.on(pb.AddToDesktopIconActRewardReq, (_, { player }) => {
    desktopClaims(player).claim();
    return { Rewards: [player.give(listReward)] };
  });
};
