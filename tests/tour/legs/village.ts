/*
 * Describes the walk around the village, from the bars of the main screen to mail, travel, fights
 * and a broken connection. Views without a way are already on the screen and are only looked at.
 * Stops that change the player or the map come in an order in which a later stop undoes what an
 * earlier one did.
 */
import { buildings } from '#content/world';
import { amongMonsters, building, defeat, ifAsked, mapChest, near, nestCard, opens, peer, takeRewards, wait } from '../steps';
import { at, type Leg, once, passing, slow, tab } from '../stops';

/**
 * `claimBtn@0` is looked up anew at each use, and the rewards are closed before the next claim.
 */
const claim = ['claimBtn@0', takeRewards];

/**
 * The tab 'home' brings the team back from the expedition before it visits buildings, and
 * 'revived' restores it after the defeat. The last tab repairs the line that the peer broke, so
 * that the next walk begins connected.
 */
export const village: Leg = [
  passing('MenuView'),
  passing('TopView'),
  passing('MainTaskView'),
  passing('MainCityView'),
  at('UserCenterView', 'userBtn', at('EditNameView', 'editNameBtn'), at('UserTitleView', '更换'), at('BindTelephoneView', '绑定手机')),
  once(
    at(
      'TeamLevelBreakView',
      'levelBreakBtn',
      slow(2, at('TeamLevelBreakSuccessView', [...claim, ...claim, ...claim, ...claim, 'TeamLevelBreakView/levelBreakBtn'])),
    ),
  ),
  at('CommonGetWayView', 'TopViewCurrencyItem@0'),
  at('TasksBoardView', '任务', at('PropShowTipView', 'TasksBoardView/btn@1'), tab('每周'), tab('成就'), tab('公会')),
  at('ChatPopupView', 'ChatPreviewMenuIconView', at('UserPropTitleTipView', 'ChatPopupView/clickNode'), tab('跨服'), tab('公会')),
  at(
    'MailView',
    ['更多', '邮件'],
    at('MailContentView', '牧场的谢礼', at('ChestTipView', 'MailContentView/PropItemView@0')),
    once(slow(2, at('PubNewHeroView', ['北境来客', 'MailContentView/领取']))),
    tab('重要邮件'),
  ),
  at('RankMainView', ['更多', '排行'], at('RankRewardView', '成就奖励'), tab('跨服')),
  at('MoreMenuIconPanelView', '更多'),
  at('SettingPanelView', ['更多', '设置']),
  at('CommunityView', ['更多', '社区']),
  at('FansGroupView', ['更多', '粉丝团']),
  at('FollowAwemeView', ['更多', '关注']),
  passing('BlockClickTransitionView', ['挑战', nestCard], 1),
  at('TeleportSelectView', [wait(6), '出城'], tab('河谷与龙脊'), tab('海外之地')),
  passing('InputMaskView', ['出城', '海外之地', '远征营地'], 0),
  tab('expedition', wait(5)),
  tab('home', ['回城', ifAsked('确认'), wait(5)]),
  once(passing('MapHintView', [near(buildings.loggingCamp), opens('MapHintView')], 1)),
  once(at('FunctionChestPreviewView', mapChest, tab('opened', ['直接开启', wait(2)]))),
  once(slow(2, at('TeamDefeatView', [amongMonsters, defeat('heroes', 'TeamDefeatView')], tab('revived', ['revive', wait(3)])))),
  once(passing('TeamUpgradeView', [peer('levelIsNear'), amongMonsters, defeat('foes', 'TeamUpgradeView')], 0.6)),
  at('ResourceBuildingView', building(buildings.ranch)),
  at('GMView', 'GM', passing('DevHint', ['系统模块', '网络环境', '测试环境'])),
  passing('NetworkConfirmPopupView', [peer('lineBreaks'), opens('NetworkConfirmPopupView')], 1),
  passing('UILoading', 'NetworkConfirmPopupView/btnOK', 1),
  tab('connected again', [peer('lineIsBack'), wait(10), ifAsked('NetworkConfirmPopupView/btnOK'), wait(3)]),
];
