import { services } from '#framework/services';
import { GameSetting } from '#framework/util/GameSetting';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { GamePlatform } from '#settings/GamePlatform';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { MenuIDEnum } from '../lists/MenuIDEnum';
import { ActivityAssetsMap } from './ActivityAssetsMap';
import { MenuFeatureMap } from './MenuConst';
import type { MenuItemData } from './MenuItemData';

type Conditions = ReadonlyMap<MenuIDEnum, () => boolean>;

const canPurchase = (): boolean => services.PurchaseConfigManager.getPurchaseConfigEnable();
const isPayOpen = (): boolean => !services.PlayerUtils.isJumpPayClose();

/** Conditions for showing an entry, besides the unlock of its feature. */
const conditionsOf = (carousel: () => readonly MenuItemData[]): Conditions =>
  new Map([
    [MenuIDEnum.CONST_SHOP, () => canPurchase() && isPayOpen()],
    [MenuIDEnum.ACT_FIRST_PAY, () => canPurchase() && !services.FirstPayActivityModule.Data?.getTotalIsComplete()],
    [MenuIDEnum.ACT_NOVICE_SIGN, () => !services.NoviceSignActivityModule.Data?.IsComplete],
    [MenuIDEnum.CONST_ACT_ENTRANCE, () => carousel().length > 0],
    [MenuIDEnum.CONST_CHAT_PREVIEW, () => !services.PlayerModule.Data?.isBanStandalone()],
    [MenuIDEnum.CONST_WALFARE_CENTER, isPayOpen],
    [MenuIDEnum.CONST_CUSTOM_SERVICE, () => !GamePlatform.isOVHPlatform() && !GamePlatform.isQQPlatform()],
    [MenuIDEnum.CONST_SUBSCRIPTION, () => !GamePlatform.isQQPlatform() && !GamePlatform.isAppWXPlatform()],
    [MenuIDEnum.CONST_REDORDER, () => !GameSetting.isIOSHighPerformanceMode],
    [MenuIDEnum.ACT_FUND, () => services.FundHelpTool.GetAvaliableFund().length > 0],
    [MenuIDEnum.ACT_MULTI_PACKAGE, () => isPayOpen() && services.MultiPackageModule.Data.hasEntry],
    [MenuIDEnum.CONST_NEW_SRV, () => services.NewServerActivitesModule.getData().length > 0],
    [MenuIDEnum.CONST_BUFF_PROP, () => services.BuffPropModule.Data.getItemDatas().length > 0],
  ]);

const platformsWithoutInvites: readonly GAME_PLATFORM[] = [
  GAME_PLATFORM.WECHAT_GAME_APP,
  GAME_PLATFORM.WECHAT_GAME_IOS_H5,
  GAME_PLATFORM.NATIVE_ANDROID_WX,
  GAME_PLATFORM.NATIVE_ANDROID_TT,
  GAME_PLATFORM.NATIVE_ANDROID_TAP_TAP,
];

/** Activity entries that are hidden on `platformsWithoutInvites`. */
export const filterList: readonly MenuIDEnum[] = [MenuIDEnum.ACT_INVITE_FRIENDS, MenuIDEnum.ACT_ADD_TO_MY_MINIGAME];

const activityConditions: Conditions = new Map([
  ...filterList.map((id): [MenuIDEnum, () => boolean] => [id, () => !platformsWithoutInvites.includes(RUNTIME_PLATFORM)]),
  [MenuIDEnum.ACT_OFFICIAL_GUIDE, () => services.PayModule.getIsShowOfficialGuide()],
  [MenuIDEnum.ACT_COMMUNITY, () => !GamePlatform.isOVHPlatform()],
]);

/** Decides which menu entries are visible. `carousel` returns the entries in the carousel. */
export class MenuConditions {
  private readonly conditions: Conditions;

  constructor(carousel: () => readonly MenuItemData[]) {
    this.conditions = conditionsOf(carousel);
  }

  isMenuShowable(menuID: MenuIDEnum): boolean {
    const feature = MenuFeatureMap.get(menuID);
    // The "back home" entry is visible from the start, even while it is locked.
    const isOpen = feature === undefined || menuID === MenuIDEnum.CONST_BACK_HOME || services.FeatureUnlockModule.isFeatureUnlock(feature);
    return isOpen && (this.conditions.get(menuID)?.() ?? true);
  }

  /** Whether the entry's activity is running and allows the entry. True for entries without an activity. */
  isActivityShowable(menuID: MenuIDEnum): boolean {
    if (!services.ActivityFactory.isActivityMenuIconView(menuID)) return true;
    return isAnyRunning(menuID) && (activityConditions.get(menuID)?.() ?? true);
  }
}

/** Whether one of the entry's activities is running. Entries remain after their activity ended, and several activities may share one. */
function isAnyRunning(menuID: MenuIDEnum): boolean {
  const { ActivityFactory, ActivityModule } = services;
  for (const [type, asset] of ActivityAssetsMap)
    if (asset.menuID === menuID && ActivityFactory.getActivityMenuItemData(type) && ActivityModule.Data.getActivityInfoByActivityType(type))
      return true;
  return false;
}
