import { GameNetService } from '#net/GameNetService';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import type { SdkAccount } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';
import { APP_VERSION } from '#settings/runtime';
import { AppLoginModule } from './appLoginModules';
import type { GameInfoCheck, LoginCallback } from './BaseLoginModule';

const { LOGIN_TYPE } = pb;
const ACCOUNT_KINDS: Readonly<Record<number, pb.LOGIN_TYPE>> = {
  1: LOGIN_TYPE.LOGIN_TYPE_GUEST,
  2: LOGIN_TYPE.LOGIN_TYPE_WECHAT,
  6: LOGIN_TYPE.LOGIN_TYPE_FB,
  9: LOGIN_TYPE.LOGIN_TYPE_GOOGLE,
};

/**
 * The login of app store packages, where the player chooses a kind of account. It also reports the id of the advertisement that led to the
 * installation: in the request to the account service if the id is known by then, otherwise in a request of its own.
 */
export class NativeLoginModule extends AppLoginModule {
  protected override channelType = pb.CHANNEL_TYPE.CHANNEL_TYPE_WECHAT;
  protected override packageType = pb.PACKAGE_TYPE.PACKAGE_TYPE_WECHAT;
  private adjustID = '';
  private isIDReported = false;

  mapLoginType(kind?: number): pb.LOGIN_TYPE {
    return ACCOUNT_KINDS[kind ?? 0] ?? LOGIN_TYPE.LOGIN_TYPE_GUEST;
  }

  override startCorvelLogin(callback: LoginCallback): void {
    this.askAdjustID();
    super.startCorvelLogin(callback);
  }
  protected override applyAccount(account: SdkAccount): void {
    super.applyAccount(account);
    this.loginType = this.Data.loginType = this.mapLoginType(account.loginType);
  }

  protected override createDeviceInfo(): pb.UserDeviceInfo {
    if (this.adjustID) this.isIDReported = true;
    return Object.assign(super.createDeviceInfo(), { AdjustID: this.adjustID, ExtraVersion: APP_VERSION });
  }
  override _deCodeGameInfo(bytes: Uint8Array): GameInfoCheck {
    this.askAdjustID(() => {
      if (this.isIDReported) return;
      const report = pb.ReportAdjustReq.encode({ AdjustID: this.adjustID, SessionKey: this.Data.sessionKey }).finish();
      void GameNetService.Instance.sendHttpReq('report/adjust', report);
    });
    return super._deCodeGameInfo(bytes);
  }

  /** Requests the advertisement's id from the SDK. A failure is logged and doesn't stop the login. */
  private askAdjustID(onKnown?: () => void): void {
    try {
      CorvelSDK.getAdjustId({
        success: id => {
          this.adjustID = id;
          onKnown?.();
        },
        fail: (code, message) => this.logger.warn('getAdjustId failed', code, message),
        cancel: () => this.logger.warn('getAdjustId cancelled'),
      });
    } catch (error) {
      this.logger.error('getAdjustId', error);
    }
  }
}
/** The publisher's overseas package. */
export class NativeQVLoginModule extends NativeLoginModule {}
