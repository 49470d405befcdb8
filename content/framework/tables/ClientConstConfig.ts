import { table } from '#content/table';
import { tasks } from '#content/world';

export default table(
  'ClientConstConfig',
  [
    {
      BindTelephone: true,
      // Seconds after midnight.
      SubscribeDailySignPushTime: 36000,
      SubscribeTrialTowerPushTime: 79200,
      SubscribePubTipsInterval: 60,
      SubscribeDailySignTipsInterval: 60,
      SubscribeTrialTowerTipsInterval: 60,
      SelectHeroMenuDisableTime: 10,
      SelectHeroMenuReActiveTime: 300,
      ShowNotFullHeroMenuTip: tasks.clearFields.id,
      TrainingLittleTimes: 5,
      TrainingBigTimes: 10,
      ShowTrainMemberCount: tasks.basicTraining.id,
      IsSyncWorldBattleInfo: 1,
      MonsterServerLootReqIntervalTime: 5000,
      HeroBubbleUnlockTaskID: tasks.clearFields.id,
      ShowFullStoreTip: tasks.chopWood.id,
      FeedBackInterval: 600,
      FeedBackDailyTimes: 1,
      GiftExchangeEnabled: 1,
      ShowDaemonEquipBtn: 1,
      // Cents.
      VipPayAmount: 100_000,
      // There is no group to join yet. The window leaves the line out.
      QQGroupNum: '',
    },
  ],
  { refs: { ShowNotFullHeroMenuTip: 'tasks', HeroBubbleUnlockTaskID: 'tasks' } },
);
