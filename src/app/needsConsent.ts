import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { GameSetting } from '#framework/util/GameSetting';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { GamePlatform } from '#settings/GamePlatform';
import { isOverseas, RUNTIME_PLATFORM } from '#settings/runtime';

/** Platforms that ask the player for consent themselves. */
const excludeList: readonly GAME_PLATFORM[] = [
  GAME_PLATFORM.WECHAT_GAME_APP,
  GAME_PLATFORM.WECHAT_GAME_IOS_H5,
  GAME_PLATFORM.TT_MINI_GAME_GS,
  GAME_PLATFORM.WECHAT_GAME_GS,
];

/** Whether the player has to accept the privacy policy before the login. */
export function needsConsent(): boolean {
  if (StorageManager.Instance.getBoolean(StorageKey.AGREEMENT_PRIVACY_POLICY)) return false;
  const isAskedElsewhere = GamePlatform.isWXPlatform() || excludeList.includes(RUNTIME_PLATFORM);
  return !(GameSetting.Instance.isDeveloperMode() || isAskedElsewhere || isOverseas() || GamePlatform.isInternalPlatform());
}
