// Made by scripts/protocol/generate.ts from schema/tables/framework.proto.
import type { MessageClass } from '../message';

/**
 * Adds two tables, ClientConstConfig and LangUpdateList, to the pb module as types and to
 * frameworkText as text. Neither is a request or response, so there is no Commands block and the
 * text has no ids.
 */
declare module '../pb' {
  namespace pb {
    interface ClientConstConfig {
      Ary: ClientConstConfigRow[];
    }
    // BindTelephone is the sole boolean. Fields such as IsSyncWorldBattleInfo and
    // GiftExchangeEnabled are numbers despite their names, so comparing them with true doesn't
    // compile. Times and intervals carry no unit in their types.
    interface ClientConstConfigRow {
      BindTelephone: boolean;
      SubscribeDailySignPushTime: number;
      SubscribeTrialTowerPushTime: number;
      SubscribePubTipsInterval: number;
      SubscribeDailySignTipsInterval: number;
      SubscribeTrialTowerTipsInterval: number;
      MonsterServerLootReqIntervalTime: number;
      IsSyncWorldBattleInfo: number;
      TrainingLittleTimes: number;
      TrainingBigTimes: number;
      ShowTrainMemberCount: number;
      SelectHeroMenuDisableTime: number;
      SelectHeroMenuReActiveTime: number;
      ShowNotFullHeroMenuTip: number;
      HeroBubbleUnlockTaskID: number;
      VipPayAmount: number;
      QQGroupNum: string;
      QQQrCodeUrl: string;
      VipQrCodeUrl: string;
      FeedBackInterval: number;
      FeedBackDailyTimes: number;
      GiftExchangeEnabled: number;
      ShowDaemonEquipBtn: number;
      StartPackAutoPopup: number;
    }
    interface LangUpdateList {
      Ary: LangUpdateListRow[];
    }
    // A row pairs a Lang with a TextKey, so don't assume that TextKey alone identifies one row.
    interface LangUpdateListRow {
      Lang: LANGUAGE_TYPE;
      TextKey: string;
      Content: string;
    }
  }
  interface Members {
    readonly ClientConstConfig: MessageClass<pb.ClientConstConfig>;
    readonly ClientConstConfigRow: MessageClass<pb.ClientConstConfigRow>;
    readonly LangUpdateList: MessageClass<pb.LangUpdateList>;
    readonly LangUpdateListRow: MessageClass<pb.LangUpdateListRow>;
  }
}

/**
 * VipPayAmount is marked :5 while the other numbers are bare, a difference that the number type
 * above doesn't show. Keep the code when editing this line.
 */
export const frameworkText = `
ClientConstConfig Ary*ClientConstConfigRow
ClientConstConfigRow BindTelephone:3,SubscribeDailySignPushTime,SubscribeTrialTowerPushTime,SubscribePubTipsInterval,SubscribeDailySignTipsInterval,SubscribeTrialTowerTipsInterval,MonsterServerLootReqIntervalTime,IsSyncWorldBattleInfo,TrainingLittleTimes,TrainingBigTimes,ShowTrainMemberCount,SelectHeroMenuDisableTime,SelectHeroMenuReActiveTime,ShowNotFullHeroMenuTip,HeroBubbleUnlockTaskID,VipPayAmount:5,QQGroupNum:4,QQQrCodeUrl:4,VipQrCodeUrl:4,FeedBackInterval,FeedBackDailyTimes,GiftExchangeEnabled,ShowDaemonEquipBtn,StartPackAutoPopup
LangUpdateList Ary*LangUpdateListRow
LangUpdateListRow Lang,TextKey:4,Content:4`;
