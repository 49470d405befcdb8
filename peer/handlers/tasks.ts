import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';

const F = pb.FEATURE_UNLOCK_TYPE;

const overseasOnly: readonly pb.FEATURE_UNLOCK_TYPE[] = [
  F.FEATURE_UNLOCK_TYPE_NATIVE_SITE_URL,
  F.FEATURE_UNLOCK_TYPE_NATIVE_VIP,
  F.FEATURE_UNLOCK_TYPE_NATIVE_COMMUNITY,
  F.FEATURE_UNLOCK_TYPE_FEED_BACK,
];
const atHome = Object.values(F).filter(feature => feature && !overseasOnly.includes(feature));
/** The story opens the others. */
const fromTheStart: readonly pb.FEATURE_UNLOCK_TYPE[] = [
  F.FEATURE_UNLOCK_TYPE_NOTICE_BAR,
  F.FEATURE_UNLOCK_TYPE_SELFCENTER,
  F.FEATURE_UNLOCK_TYPE_TOWN_PORTAL,
  F.FEATURE_UNLOCK_TYPE_SETTING,
  F.FEATURE_UNLOCK_TYPE_SUBSCRIBE,
  F.FEATURE_UNLOCK_TYPE_CUSTOM_SERVICE,
  F.FEATURE_UNLOCK_TYPE_SCREEN_RECORDING,
  F.FEATURE_UNLOCK_TYPE_BIND_TELEPHONE,
  F.FEATURE_UNLOCK_TYPE_GAME_NOTICE,
  F.FEATURE_UNLOCK_TYPE_COMMUNITY,
  F.FEATURE_UNLOCK_TYPE_INITVITE,
];

export class Features {
  readonly open: Set<pb.FEATURE_UNLOCK_TYPE>;

  constructor(player: Player) {
    this.open = new Set(player.isSettled ? atHome : fromTheStart);
  }
}
export function ensureFeature(player: Player, feature: pb.FEATURE_UNLOCK_TYPE): void {
  ensure(player.part(Features).open.has(feature), pb.ERR_CODE.ERR_CODE_FEATURE_LOCKED);
}

export class Story {
  taskID: number;

  constructor(player: Player) {
    this.taskID = (player.isSettled ? tasks.beatWolfLord : tasks.openPub).id;
  }
  /** 0 stands for no condition. */
  hasClaimed(taskID: number): boolean {
    return taskID < this.taskID;
  }
}

/** Stand-in until the story can be played: it stays where a role starts, and opens nothing. */
export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    info.MainTask = { CurTaskID: player.part(Story).taskID };
    info.FeatureUnlockInfo = { UnlockFeatures: [...player.part(Features).open] };
  });
};
