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
      // Seconds.
      SubscribePubTipsInterval: 60,
      SubscribeDailySignTipsInterval: 60,
      SubscribeTrialTowerTipsInterval: 60,
      SelectHeroMenuDisableTime: 10,
      SelectHeroMenuReActiveTime: 300,
      // The story task after which the tip about free places in the line-up may appear.
      ShowNotFullHeroMenuTip: tasks.clearFields.id,
      // `RED_DOT_TYPE_TRAINING_BUILDING_FRESH` is lit once the player can pay for this many nodes of basic, or of advanced, training.
      TrainingLittleTimes: 5,
      TrainingBigTimes: 10,
      ShowTrainMemberCount: tasks.basicTraining.id,
      IsSyncWorldBattleInfo: 1,
      // Milliseconds.
      MonsterServerLootReqIntervalTime: 5000,
      HeroBubbleUnlockTaskID: tasks.clearFields.id,
      ShowFullStoreTip: tasks.chopWood.id,
      // Seconds from the login to the request for a rating.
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
