/*
 * Lays out the tour through the festival activities, most of them entered by the carousel and then
 * by their lottery. Where a result hangs on luck or stock, a peer step stands right before the tap
 * that needs it.
 */
import { carousel, peer, wait } from '../steps';
import { at, type Leg, once, slow, tab } from '../stops';

/**
 * Both hubs that spread these tabs share the same two stop objects. The Tourist remembers visited
 * stops by identity, so marking them isOnce would skip them in the second hub.
 */
const hubTabs = [tab('tasks', 'tabGroup/buttons@1'), tab('packs', 'tabGroup/buttons@2')];

/**
 * The climbs unfold into six steps, each tap followed by a wait of its own. They use the three
 * draws that towerIsClimbed queues, so that step must come first.
 */
export const festivals: Leg = [
  at(
    'ActivityDragonBoatEntranceMainView',
    carousel('龙舟'),
    at('CommonSevenDaySignView', '龙舟签到'),
    at('DragonBoatHolidayView', '龙舟七日'),
    at('ActivityRankMainView', '龙舟排行'),
    at(
      'DragonBoatFestivalLotteryView',
      'lottery',
      at('DragonBoatFloorRewardPreviewView', '奖励'),
      at('ActivityDragonBoatBussinessMainView', '福利', ...hubTabs),
    ),
  ),
  at(
    'ActivityEnergyForestEntranceMainView',
    carousel('森林'),
    at(
      'EnergyForestLotteryView',
      'lottery',
      once(at('EnergyForestLotteryCustomSelectView', '选择大奖@0')),
      at('EnergyForestLotteryRewardRecordView', '记录'),
      at('ActivityEnergyForestBussinessMainView', '福利'),
    ),
  ),
  at(
    'CommonActivityCollectionEntranceMainView',
    carousel('魔法扭蛋'),
    at(
      'ActivityMagicLotteryView',
      'lottery',
      at('ActivityMagicLotterySelfPreview', '本批奖励'),
      at('ActivityMagicLotteryPreview', 'previewNode@0'),
      at('CommonActivityCollectionBussinessMainView', '福利', ...hubTabs),
    ),
  ),
  at('ActivityLuckyTurnTableView', [carousel('转盘'), 'lottery'], at('RewardDisplayMoreView', [peer('turntableIsNearlyEmpty'), '转动'])),
  at(
    'CrazyLotteryView',
    [carousel('狂欢'), 'lottery'],
    once(
      at('CrazyLotteryRewardGetView', [peer('towerIsClimbed'), ...['开始攀登', '护盾攀登', '护盾攀登'].flatMap(climb => [climb, wait(6)])]),
    ),
  ),
  at(
    'ActivityQiXiView',
    [carousel('七夕'), 'lottery'],
    once(at('ActivityQiXiAutoLeaderView')),
    tab('wheel', []),
    once(slow(2, at('ActivityQiXiRankTopOneChangeView', [peer('wishesAreLucky'), '抽10次']))),
    at('PackQuickView', '抽10次'),
    at('ActivityQiXiRankView', '幸运榜'),
    at('ActivityQiXiLeaderView', '每轮之星'),
    at('ActivityQiXiBonusPreview', '奖励'),
  ),
];
