import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import type { Amounts } from '../rules/Inventory';

const { ACTIVITY_TYPE, PROP_ID, AD_SCENE, ERR_CODE, TASK_TYPE } = pb;

const viewsPerDay = 5;
/** Seconds between two videos of a scene. */
const pause = 30;
const videoReward = { PropID: PROP_ID.PROP_ID_GEM, Value: 10 };
const videoRewards = new Map<pb.AD_SCENE, Amounts>([
  [AD_SCENE.AD_SCENE_DAEMON_DRAW, { PropID: PROP_ID.PROP_ID_DAEMON_SUMMON_TICKET_BLUE, Value: 1 }],
]);

/** The rewarded videos of one scene. */
class Videos {
  static readonly lasts = 'day';
  seen = 0;
  nextTime = 1;
}

/** Counts a video of the scene; false when none is allowed now. */
export function takeVideo(player: Player, scene: pb.AD_SCENE): boolean {
  const videos = player.part(Videos, scene);
  if (videos.seen >= viewsPerDay || videos.nextTime > player.now) return false;
  videos.seen++;
  videos.nextTime = player.now + pause;
  return true;
}

export function adInfo(player: Player, Scene: pb.AD_SCENE) {
  const { seen, nextTime } = player.part(Videos, Scene);
  return { Scene, NextAdTime: nextTime, DailyRewardTimes: seen, MaxAdTimes: viewsPerDay };
}

const hostActivities = [
  ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_DESKTOP,
  ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_GAMELIST,
  ACTIVITY_TYPE.ACTIVITY_TYPE_TAPTAP_SIGN,
  ACTIVITY_TYPE.ACTIVITY_TYPE_TAPTAP_COMMENT,
];

// Rewards for the game's place in the host's lists.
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
    AdInfos: Object.values(AD_SCENE)
      .filter(scene => scene !== AD_SCENE.AD_SCENE_NONE)
      .map(scene => adInfo(player, scene)),
  }));
  handlers.on(pb.GetAdRewardReq, ({ Scene }, { player }) => {
    // This refusal carries the state, so that the client can show the wait.
    if (!takeVideo(player, Scene)) return { Head: { Code: ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION }, AdInfo: adInfo(player, Scene) };
    if (Scene === AD_SCENE.AD_SCENE_TASK) player.did(TASK_TYPE.TASK_TYPE_WATCH_TASK_AD);
    return { AdInfo: adInfo(player, Scene), Reward: [player.give(videoRewards.get(Scene) ?? videoReward)] };
  });

  // A page can't do what these ask of the host, so they run only for whom they are started.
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
