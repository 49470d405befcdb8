/*
 * Registers the windows of the six lotteries, one folder for each game. A game's main view is a
 * page, and its previews, rankings and selections open as popups or dismissible windows. The
 * notice of a new top player in the wishes is a tip instead.
 */
import { dismissible, forms, page, popup, tip } from '../forms';

const folder = 'Activity/Lotteries';

export default {
  ...forms(`${folder}/DragonBoat`, { DragonBoatFestivalLotteryView: page, DragonBoatFloorRewardPreviewView: popup }),
  ...forms(`${folder}/EnergyForest`, {
    EnergyForestLotteryView: page,
    EnergyForestLotteryCustomSelectView: popup,
    EnergyForestLotteryRewardRecordView: popup,
  }),
  ...forms(`${folder}/Wishes`, {
    ActivityQiXiView: page,
    ActivityQiXiRankView: popup,
    ActivityQiXiLeaderView: popup,
    ActivityQiXiBonusPreview: popup,
    ActivityQiXiAutoLeaderView: popup,
    ActivityQiXiRankTopOneChangeView: tip,
  }),
  ...forms(`${folder}/Magic`, {
    ActivityMagicLotteryView: page,
    ActivityMagicLotteryPreview: dismissible,
    ActivityMagicLotterySelfPreview: dismissible,
  }),
  ...forms(`${folder}/TurnTable`, { ActivityLuckyTurnTableView: page }),
  ...forms(`${folder}/Crazy`, { CrazyLotteryView: page, CrazyLotteryRewardGetView: popup }),
};
