import { forms, page, popup } from '../forms';

export default {
  ...forms('Activity/Center/Prefabs', {
    ActivityCenterMainView: page,
    WelfareCenterMainView: page,
    Server100PlayHelpView: popup,
    Server100PlayPreviewView: popup,
    ActivityOfficialGuideView: popup,
  }),
  ...forms('Activity/ActivityRank/Prefabs', { ActivityRankMainView: page, RushRankView: page }),
  ...forms('Activity/ActivityDragonBoat/Prefabs', {
    DragonBoatFestivalLotteryView: page,
    DragonBoatFloorRewardPreviewView: popup,
  }),
  ...forms('Activity/ActivityEnergyForest/Prefabs', {
    EnergyForestLotteryView: page,
    EnergyForestLotteryCustomSelectView: popup,
    EnergyForestLotteryRewardRecordView: popup,
  }),
  ...forms('Activity/MagicLottery/Prefabs', {
    ActivityMagicLotteryView: page,
    ActivityMagicLotteryPreview: popup,
    ActivityMagicLotterySelfPreview: popup,
  }),
  ...forms('Activity/CrazyLottery/Prefabs', { CrazyLotteryView: page, CrazyLotteryRewardGetView: popup }),
  ...forms('Activity/LuckyTurnTable/Prefabs', { ActivityLuckyTurnTableView: page }),
  ...forms('Activity/QiXi/Prefabs', {
    ActivityQiXiView: page,
    ActivityQiXiRankView: popup,
    ActivityQiXiLeaderView: popup,
    ActivityQiXiBonusPreview: popup,
    ActivityQiXiAutoLeaderView: popup,
    ActivityQiXiRankTopOneChangeView: popup,
  }),
};
