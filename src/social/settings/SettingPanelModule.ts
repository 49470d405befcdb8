import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { UserSourceEnum } from '#framework/lists/MainConst';
import { provide, services } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { socialSettings } from '../socialSettings';
import { SettingPanelData } from './SettingPanelData';

declare module '#framework/services' {
  interface Services {
    SettingPanelModule: SettingPanelModule;
  }
}

/** The reasons for which `useExchangeCode` rejects. */
export type ExchangeFailure = 'empty' | 'invalid' | 'claimLimit' | 'unknown';

const failures = new Map<number | undefined, ExchangeFailure>([
  [pb.ERR_CODE.ERR_CODE_REDEEM_CODE_INVALID, 'invalid'],
  [pb.ERR_CODE.ERR_CODE_REDEEM_CODE_CLAIM_LIMIT, 'claimLimit'],
]);
const fail = (reason: ExchangeFailure): Promise<never> => Promise.reject(reason);

/** Applies the role's settings at login, and redeems gift codes. */
export class SettingPanelModule extends BaseModule<SettingPanelModule>() {
  /** The settings of the present role. Before the login, they belong to no role. */
  Data = new SettingPanelData('');

  onLoginSuccess(): void {
    const data = (this.Data = new SettingPanelData(PlayerModule.Instance.Data.RoleID));
    AudioManager.Instance.musicOn = data.isMusicOn;
    AudioManager.Instance.soundOn = data.isSoundOn;
    PlatformUtility.isVibrateOn = data.isVibrateOn;
    if (!data.isJoystickOn) EventManager.Instance.emit(EventEnum.SET_OPERATION_VIEW_VISIBLE, false);
  }

  onGameStart(): void {
    EventManager.Instance.on(EventEnum.ENTER_GAME, this.checkLanuchID, this);
  }

  get isExchangeEnabled(): boolean {
    return ConfigModule.getConfigObj('ClientConstConfig')?.GiftExchangeEnabled === 1;
  }
  /** Opens the settings with a prepared gift code if the player has started the game from the store's page. */
  checkLanuchID(): void {
    if (socialSettings.storeGiftCode && PlatformUtility.getLaunchID()[0] === UserSourceEnum.TapTap)
      this.showPopup(socialSettings.storeGiftCode);
  }
  showPopup(code: string): void {
    if (this.isExchangeEnabled && services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_SETTING))
      void services.GameViewCtrl.showSettingPanelView(code);
  }

  /** Redeems a gift code. The caller has to apply the rewards in the reply. */
  async useExchangeCode(Code: string): Promise<pb.ClaimRedeemCodeRsp> {
    if (!Code) return fail('empty');
    const reply = await this.sendReq(new pb.ClaimRedeemCodeReq({ Code }));
    return this.isValidRsp(reply) ? reply : fail(failures.get(reply?.Head?.Code) ?? 'unknown');
  }
}
provide('SettingPanelModule', () => SettingPanelModule.Instance);
