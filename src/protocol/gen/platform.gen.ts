// Made by scripts/protocol/generate.ts from schema/platform.proto and schema/tables/platform.proto.
import type { MessageClass, Request } from '../message';

/**
 * Adds the messages of this group to the shared pb, Members and Commands interfaces. The
 * declarations leave no code behind; platformText is what remains at runtime and has to agree with
 * them name by name.
 */
declare module '../pb' {
  namespace pb {
    interface ShareGameReq extends Request<ShareGameRsp> {
    }
    interface ShareGameRsp {
      Head: RspHead | null;
    }
    interface GetAdInfoReq extends Request<GetAdInfoRsp> {
    }
    interface GetAdInfoRsp {
      Head: RspHead | null;
      AdInfos: AdInfo[];
    }
    // Scene selects the ad placement by enum value. In platformText it is a bare name, because
    // enum fields are written there like plain numbers.
    interface GetAdRewardReq extends Request<GetAdRewardRsp> {
      Scene: AD_SCENE;
    }
    interface GetAdRewardRsp {
      Head: RspHead | null;
      /**
       * The field has the same name as its type, which is legal because TypeScript keeps property
       * names and type names apart. It is a single nested message that can be null, unlike the
       * AdInfos array in GetAdInfoRsp.
       */
      AdInfo: AdInfo | null;
      /**
       * Singular in name but an array, as the star in Reward*Reward shows.
       */
      Reward: Reward[];
    }
    interface GetAddToMyLittleGameActInfoReq extends Request<GetAddToMyLittleGameActInfoRsp> {
    }
    interface GetAddToMyLittleGameActInfoRsp {
      Head: RspHead | null;
      /**
       * The information responses list Loot, while the responses to the claiming requests list
       * Reward. They are separate types, even where the field is called Rewards in both.
       */
      Rewards: Loot[];
      DailyRewards: Loot[];
      IsRewardClaimed: boolean;
      IsDailyRewardClaimed: boolean;
    }
    // One request covers both kinds of reward: the flag says whether the daily one is included.
    // The information response accordingly has two claimed flags, which can differ.
    interface AddToMyLittleGameActRewardReq extends Request<AddToMyLittleGameActRewardRsp> {
      WithDailyReward: boolean;
    }
    interface AddToMyLittleGameActRewardRsp {
      Head: RspHead | null;
      Rewards: Reward[];
    }
    interface GetAddToDesktopIconActInfoReq extends Request<GetAddToDesktopIconActInfoRsp> {
    }
    interface GetAddToDesktopIconActInfoRsp {
      Head: RspHead | null;
      IsRewardClaimed: boolean;
      Rewards: Loot[];
    }
    interface AddToDesktopIconActRewardReq extends Request<AddToDesktopIconActRewardRsp> {
    }
    interface AddToDesktopIconActRewardRsp {
      Head: RspHead | null;
      Rewards: Reward[];
    }
    interface AdInfo {
      Scene: AD_SCENE;
      /**
       * Written NextAdTime:5 in platformText, while the two counters below are bare. All three are
       * number here, so the type does not show the difference and the compiler cannot catch a lost
       * suffix.
       */
      NextAdTime: number;
      DailyRewardTimes: number;
      MaxAdTimes: number;
    }
    // AdScene is a table, whereas AD_SCENE is the enum used by the Scene fields above.
    interface AdScene {
      Ary: AdSceneRow[];
    }
    interface AdSceneRow {
    }
    interface ServerConstConfig {
      Ary: ServerConstConfigRow[];
    }
    interface ServerConstConfigRow {
      ShareCostTimeMs: number;
    }
    interface TTFeedGameScene {
      Ary: TTFeedGameSceneRow[];
    }
    interface TTFeedGameSceneRow {
      /**
       * This Scene is a FEED_GAME_SCENE, not the AD_SCENE that AdInfo uses under the same field
       * name.
       */
      Scene: FEED_GAME_SCENE;
      MainScene: string;
      ContentID: string;
      Times: number;
    }
    interface TapTapEvaluation {
      Ary: TapTapEvaluationRow[];
    }
    interface TapTapEvaluationRow {
      SceneID: TAP_TAP_EVALUATION_SCENE;
      LimitTimes: number;
      /**
       * Declared as a plain string, so any structure inside it is up to the code that reads it.
       */
      Params: string;
    }
  }
  interface Members {
    readonly ShareGameReq: MessageClass<pb.ShareGameReq>;
    readonly ShareGameRsp: MessageClass<pb.ShareGameRsp>;
    readonly GetAdInfoReq: MessageClass<pb.GetAdInfoReq>;
    readonly GetAdInfoRsp: MessageClass<pb.GetAdInfoRsp>;
    readonly GetAdRewardReq: MessageClass<pb.GetAdRewardReq>;
    readonly GetAdRewardRsp: MessageClass<pb.GetAdRewardRsp>;
    readonly GetAddToMyLittleGameActInfoReq: MessageClass<pb.GetAddToMyLittleGameActInfoReq>;
    readonly GetAddToMyLittleGameActInfoRsp: MessageClass<pb.GetAddToMyLittleGameActInfoRsp>;
    readonly AddToMyLittleGameActRewardReq: MessageClass<pb.AddToMyLittleGameActRewardReq>;
    readonly AddToMyLittleGameActRewardRsp: MessageClass<pb.AddToMyLittleGameActRewardRsp>;
    readonly GetAddToDesktopIconActInfoReq: MessageClass<pb.GetAddToDesktopIconActInfoReq>;
    readonly GetAddToDesktopIconActInfoRsp: MessageClass<pb.GetAddToDesktopIconActInfoRsp>;
    readonly AddToDesktopIconActRewardReq: MessageClass<pb.AddToDesktopIconActRewardReq>;
    readonly AddToDesktopIconActRewardRsp: MessageClass<pb.AddToDesktopIconActRewardRsp>;
    readonly AdInfo: MessageClass<pb.AdInfo>;
    readonly AdScene: MessageClass<pb.AdScene>;
    readonly AdSceneRow: MessageClass<pb.AdSceneRow>;
    readonly ServerConstConfig: MessageClass<pb.ServerConstConfig>;
    readonly ServerConstConfigRow: MessageClass<pb.ServerConstConfigRow>;
    readonly TTFeedGameScene: MessageClass<pb.TTFeedGameScene>;
    readonly TTFeedGameSceneRow: MessageClass<pb.TTFeedGameSceneRow>;
    readonly TapTapEvaluation: MessageClass<pb.TapTapEvaluation>;
    readonly TapTapEvaluationRow: MessageClass<pb.TapTapEvaluationRow>;
  }
  // Seven pairs from 1600 to 1613, with the request even and its response one higher: 1604 asks
  // for an ad reward and 1605 answers.
  interface Commands {
    readonly GAME_CMD_SHARE_GAME_REQ: 1600;
    readonly GAME_CMD_SHARE_GAME_RSP: 1601;
    readonly GAME_CMD_GET_AD_INFO_REQ: 1602;
    readonly GAME_CMD_GET_AD_INFO_RSP: 1603;
    readonly GAME_CMD_GET_AD_REWARD_REQ: 1604;
    readonly GAME_CMD_GET_AD_REWARD_RSP: 1605;
    readonly GAME_CMD_GET_ADD_TO_MY_LITTLE_GAME_ACT_INFO_REQ: 1606;
    readonly GAME_CMD_GET_ADD_TO_MY_LITTLE_GAME_ACT_INFO_RSP: 1607;
    readonly GAME_CMD_ADD_TO_MY_LITTLE_GAME_ACT_REWARD_REQ: 1608;
    readonly GAME_CMD_ADD_TO_MY_LITTLE_GAME_ACT_REWARD_RSP: 1609;
    readonly GAME_CMD_GET_ADD_TO_DESKTOP_ICON_ACT_INFO_REQ: 1610;
    readonly GAME_CMD_GET_ADD_TO_DESKTOP_ICON_ACT_INFO_RSP: 1611;
    readonly GAME_CMD_ADD_TO_DESKTOP_ICON_ACT_REWARD_REQ: 1612;
    readonly GAME_CMD_ADD_TO_DESKTOP_ICON_ACT_REWARD_RSP: 1613;
  }
}

/**
 * The number after a colon is not a field number: MainScene:4 and ContentID:4 share it within one
 * message, and both are strings. Booleans carry :3. Since the text gives no field numbers, the
 * order within a line is the only position it records, so fields should not be sorted or
 * regrouped.
 */
export const platformText = `
ShareGameReq=1600 
ShareGameRsp Head:RspHead
GetAdInfoReq=1602 
GetAdInfoRsp Head:RspHead,AdInfos*AdInfo
GetAdRewardReq=1604 Scene
GetAdRewardRsp Head:RspHead,AdInfo:AdInfo,Reward*Reward
GetAddToMyLittleGameActInfoReq=1606 
GetAddToMyLittleGameActInfoRsp Head:RspHead,Rewards*Loot,DailyRewards*Loot,IsRewardClaimed:3,IsDailyRewardClaimed:3
AddToMyLittleGameActRewardReq=1608 WithDailyReward:3
AddToMyLittleGameActRewardRsp Head:RspHead,Rewards*Reward
GetAddToDesktopIconActInfoReq=1610 
GetAddToDesktopIconActInfoRsp Head:RspHead,IsRewardClaimed:3,Rewards*Loot
AddToDesktopIconActRewardReq=1612 
AddToDesktopIconActRewardRsp Head:RspHead,Rewards*Reward
AdInfo Scene,NextAdTime:5,DailyRewardTimes,MaxAdTimes
AdScene Ary*AdSceneRow
AdSceneRow 
ServerConstConfig Ary*ServerConstConfigRow
ServerConstConfigRow ShareCostTimeMs
TTFeedGameScene Ary*TTFeedGameSceneRow
TTFeedGameSceneRow Scene,MainScene:4,ContentID:4,Times
TapTapEvaluation Ary*TapTapEvaluationRow
TapTapEvaluationRow SceneID,LimitTimes,Params:4`;
