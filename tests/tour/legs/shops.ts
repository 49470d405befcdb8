/*
 * Describes the walk through shops, offers and welfare pages. Ways start at the main screen, so a
 * deeper page such as the adventure treasure repeats the taps on its icon and tab. Stops wrapped
 * in `hub` also visit the hub's remaining tabs, which are counted only when the game is there.
 */
import { below, carousel, hub, icon, takeRewards } from '../steps';
import { at, type Leg, once, slow, tab } from '../stops';

/**
 * The simulated payment is marked `once` because it raises the VIP level.
 */
export const shops: Leg = [
  hub(at('ShopView', icon('商店'), at('ConfirmPopupView', '一键购买'))),
  at('CustomSelectPackageSelectView', [icon('商店'), '自选', 'slot@0']),
  hub(at('BlackMarketView', '黑市', at('BlackMarketBuyConfirmView', '招募券'))),
  at('FirstPayView', icon('首充'), tab('超值'), tab('豪华')),
  once(slow(2, at('VipLevelUpgradeView', ['diamondBtn', '钻石宝库', '模拟支付', takeRewards]))),
  at('PiggyBankView', icon('金猪'), at('CommonHelpView', 'helpBtn')),
  at('GroupBuyPackView', icon('拼团')),
  at('MultiPackageView', icon('连环礼包')),
  at('FundEnterView', icon('基金'), at('FundView', '1100% 超值返利', at('FundPayView', '解锁基金'))),
  at('InviteRewardsBoardView', icon('邀请')),
  at('NoviceSignView', '签到'),
  hub(at('WelfareCenterMainView', icon('福利'))),
  at('AdventureTreasurePayView', [icon('福利'), '冒险宝藏', '解锁高级宝藏']),
  at('AdventureTreasureBuyLevelView', [icon('福利'), '冒险宝藏', '购买等级']),
  at('HeroSupplyPayView', [icon('福利'), '英雄补给', 'payBtn']),
  hub(at('ActivityCenterMainView', '活动')),
  at(
    'NewServerActivitesView',
    carousel('新服活动'),
    at('BountyTaskView', below('完成七日悬赏，赢取寒霜女王')),
    at('RushRankView', '率队击败首领，名扬全服'),
  ),
];
