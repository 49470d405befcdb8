/*
 * Covers views that the other kind of stop, a plain chain of taps, can't show. Login pop-ups are
 * brought back by resetting one daily count and running the series again; others follow from two
 * reported defeats or from something the peer does. The rest are opened directly through the
 * game's view manager, each with the reason why no tap leads there. Some get arguments made on the
 * spot, so that the view has content to show.
 */
import { pb } from '#protocol/pb';
import { NoviceStepType } from '#tasks/tutorial/NoviceStep';
import { afterTwoDefeats, asAtLogin, beside, icon, peer, wait } from '../steps';
import { at, direct, type Leg, once, tab } from '../stops';

/**
 * The enum's members select which pop-up `asAtLogin` resets. The others keep their daily counts
 * and so stay away. For the peak arena the peer must act first, before the series runs again.
 */
const { AUTO_POPUP_TYPE: Popup } = pb;
/**
 * Shared by the direct stops that depend on where the game runs. It is stored as the stop's
 * `reason` and doesn't influence how the view is opened.
 */
const ofOtherHosts = 'only mini-game hosts, apps or the overseas edition offer it';

/** Views that open by themselves, and views to which no tap leads. */
export const popups: Leg = [
  at('NoticeInGameView', asAtLogin(Popup.AUTO_POPUP_NOTICE)),
  at('HavocTemplePlayPreviewView', asAtLogin(Popup.AUTO_POPUP_TYPE_TEMPLE_HAVOC)),
  at('ThreeKingDomsPlayPreviewView', asAtLogin(Popup.AUTO_POPUP_TYPE_THREE_KINGDOMS)),
  at('PeakArenaPreviewView', [peer('peakSeasonIsNear'), asAtLogin(Popup.AUTO_POPUP_TYPE_PEAK_ARENA)]),
  at('ActivityPubUpPreviewView', asAtLogin(Popup.AUTO_POPUP_TYPE_PUB_UP)),
  at('ActivityDragonBoatPreviewView', asAtLogin(Popup.AUTO_POPUP_TYPE_DRAGON_BOAT)),
  at('ActivityEnergyForestPreviewView', asAtLogin(Popup.AUTO_POPUP_TYPE_ENERGY_FOREST)),
  at('CommonActivityCollectionPreviewView', asAtLogin(Popup.AUTO_POPUP_TYPE_MAGIC_LOTTERY)),
  once(at('LimitPackagePopup', afterTwoDefeats)),
  at('LimitPackageView', icon('限时礼包')),
  at('AddToDesktopView', [peer('hostOffersEntries'), wait(3), '到桌面']),
  at('AddToMiniGameView', '收藏'),

  direct('AddToSideBarView', ofOtherHosts),
  direct('AuthPopupView', ofOtherHosts),
  direct('SubscriptionPopupView', ofOtherHosts),

  direct('EvaluationView', ofOtherHosts),
  direct('FeedbackView', ofOtherHosts),
  direct('NativeCommunityView', ofOtherHosts),
  direct('NativeVipView', ofOtherHosts),
  direct('ActivityOfficialGuideView', ofOtherHosts),
  direct('Server100PlayPreviewView', ofOtherHosts),
  direct('Server100PlayHelpView', ofOtherHosts),
  direct('ServerListView', 'it lies before the login'),
  direct('NoticePopup', 'the peer has no notice of a new version', () => ['新版本将在今晚开放。']),
  direct('HavocTempleTeamTipView', 'the lobby asks by the common window'),
  direct('ThreeKingDomsTeamTipView', 'the lobby asks by the common window'),
  direct('TotalTipView', 'nothing opens it', game => [{ tittle: '提示', desc: '点击空白区域关闭界面。', clickNode: game.all('英雄')[0] }]),
  direct('VoucherPurchaseView', 'a purchase asks by the common window'),
  direct('EyeTransitionView', 'the launch screen leads straight to the island'),
  direct('FeatureUnlockView', 'he has every feature', () => [{ FeatureType: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_BLACK_MARKET }]),
  direct('WhiteView', 'he has lifted every mist and freed every hero'),
  direct('NoviceView', 'he has had every lesson', () => [
    0,
    [{ stepID: 1, stepType: NoviceStepType.NoviceStep_Diaglog, diaglog: { content: '欢迎回来！' } }],
  ]),
  tab('after the lesson', [beside, wait(1), beside]),
  direct('DevPlayerInfoView', 'only operators see it', () => [new pb.RichUserInfo({ BriefUserInfo: { Name: '白鹭', Level: 7 } })]),
];
