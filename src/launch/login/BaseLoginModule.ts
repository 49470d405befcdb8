import { system } from '#engine/host/system';
import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { StorageManager } from '#framework/storage/StorageManager';
import { GameSetting } from '#framework/util/GameSetting';
import { GameNetService } from '#net/GameNetService';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import { inviterRoleId } from '#platform/hosts/inviter';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import type { SdkAccount } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { ServerListModule } from '../servers/ServerListModule';
import { checkGameInfo } from './checkGameInfo';
import { deviceRecord, platformType } from './deviceRecord';
import { LoginAppData } from './LoginAppData';

/** Receives the open id, or nothing if the host logged nobody in. */
export type LoginCallback = (openID?: string) => void;
export type GameInfoCheck = [isValid: boolean, info: pb.GetWechatGameInfoRsp | null, error: string];
export type GameLoginResult = [code: number, message: string | undefined, notices: pb.GameNoticeInfo[] | undefined];

/** The value of `loginAds` for a launch from a reminder that the player had subscribed to. */
const fromReminder = 'subscribe';
const reminderOpened = 2;

/** Logs the player in: first at the host, then at the account service, then at the game server. */
export class BaseLoginModule extends Singleton<BaseLoginModule>() {
  protected loginType: pb.LOGIN_TYPE = pb.LOGIN_TYPE.LOGIN_TYPE_INIT;
  protected channelType: pb.CHANNEL_TYPE = pb.CHANNEL_TYPE.CHANNEL_TYPE_INIT;
  protected packageType: pb.PACKAGE_TYPE = pb.PACKAGE_TYPE.PACKAGE_TYPE_INIT;
  protected readonly logger = new Logger('LoginModule');
  private data = new LoginAppData();
  private userGameInfo: pb.UserGameInfo | undefined;
  private tagList: pb.TagItem[] | undefined;

  get Data(): LoginAppData {
    return this.data;
  }
  onInit(loginType: pb.LOGIN_TYPE): void {
    this.loginType = loginType;
    this.data = new LoginAppData();
    this.data.onInit();
  }

  saveOpenID(): void {
    if (this.data.openID) StorageManager.Instance.set(StorageKey.OPEN_ID, this.data.openID);
  }
  getOpenID(): string {
    return this.data.openID;
  }
  getPackageType(): pb.PACKAGE_TYPE {
    return this.packageType;
  }
  getLoginType(): pb.LOGIN_TYPE {
    return this.loginType;
  }
  isDevelop(): boolean {
    return this.loginType === pb.LOGIN_TYPE.LOGIN_TYPE_DEVELOPER;
  }
  getGameInfo(): pb.GetWechatGameInfoRsp | null {
    return this.data.getGameInfo();
  }
  /** The player's record from the last successful login. */
  getUserGameInfo(): pb.UserGameInfo | undefined {
    return this.userGameInfo;
  }
  /** The player's tags from the last successful login. They select variants of tables. */
  getTagList(): pb.TagItem[] | undefined {
    return this.tagList;
  }

  startCorvelLogin(callback: LoginCallback): void {
    void this.askSdk().then(account => {
      if (!account?.openid) {
        this.giveUp(callback);
        return;
      }
      this.applyAccount(account);
      this.saveOpenID();
      callback(account.openid);
    });
    PlatformUtility.setKeepScreenOn();
  }
  /**
   * Resolves to the account, or to nothing if the SDK has logged nobody in or throws. Only its first answer counts: some SDKs answer twice,
   * and by then the account service may have replaced the SDK's session key.
   */
  private askSdk(): Promise<SdkAccount | undefined> {
    const answer = new Promise<SdkAccount>((success, fail) => {
      const login = async (): Promise<void> => CorvelSDK.login({ success, fail, cancel: fail });
      login().catch(fail);
    });
    return answer.catch(error => void this.logger.warn('the SDK has logged nobody in:', error));
  }
  protected applyAccount(account: SdkAccount): void {
    this.data.applyAccount(account);
  }
  /** Whether the player decides after a failed or cancelled login: try again, or give up. */
  protected get asksBeforeGivingUp(): boolean {
    return GamePlatform.isOVHPlatform();
  }
  private giveUp(callback: LoginCallback): void {
    if (!this.asksBeforeGivingUp) {
      callback();
      return;
    }
    // `cancal` is the event's own spelling.
    const choice = { cancal: () => this.startCorvelLogin(callback), confirm: () => callback() };
    EventManager.Instance.emit(EventEnum.USER_CANCEL_LOGIN_CONFIRM, choice);
  }

  /** Requests the account and the servers' addresses from the account service. False if that fails. */
  async onGetGameInfoReq(): Promise<boolean> {
    const bytes = await GameNetService.Instance.sendHttpReq('getWechatGameInfo', this.createLoginReqBuffer());
    if (!bytes) return false;
    const [isValid, info, error] = this._deCodeGameInfo(bytes);
    if (!isValid || !info) {
      this.logger.error(error, JSON.stringify({ ...info, SessionKey: '***' }));
      return false;
    }
    this.data.setGameInfo(info);
    if (info.GameDevInfo) GameSetting.Instance.setDevGroup(info.GameDevInfo.DevGroup);
    return true;
  }
  createLoginReqBuffer(): Uint8Array {
    const { data } = this;
    const request = new pb.GetWechatGameInfoReq({
      OpenID: data.openID,
      SessionKey: data.sessionKey,
      Token: data.token,
      ClientVersion: GameSetting.Instance.getVersion(),
      ClientLanguage: system.language ?? '',
      Channel: this.channelType,
      Platform: platformType(),
      LoginType: this.loginType,
      UnionID: data.unionID,
      AppID: data.appID,
      DeviceInfo: this.createDeviceInfo(),
      AdInfo: new pb.LoginAdInfo({
        LoginAds: data.loginAds,
        LoginAdsPos: data.loginAdsPos,
        AttributionAds: data.attributionAds,
        AttributionAdsPos: data.attributionAdsPos,
      }),
      ShareRoleID: inviterRoleId() ?? undefined,
    });
    this.setAnalyticsService(data.openID, this.loginType);
    if (data.loginAds === fromReminder) AnalyticsService.Instance.onPushStatReport('', data.loginAdsPos, '', '', reminderOpened);
    return pb.GetWechatGameInfoReq.encode(request).finish();
  }
  protected createDeviceInfo(): pb.UserDeviceInfo {
    return deviceRecord(this.channelType, this.packageType);
  }
  setAnalyticsService(openID: string, loginType: pb.LOGIN_TYPE): void {
    AnalyticsService.Instance.setDeviceID(openID);
    AnalyticsService.Instance.setLoginType(loginType);
  }
  _deCodeGameInfo(bytes: Uint8Array): GameInfoCheck {
    let info: pb.GetWechatGameInfoRsp | null = null;
    try {
      info = pb.GetWechatGameInfoRsp.decode(bytes);
    } catch {
      // `checkGameInfo` reports a reply that can't be decoded.
    }
    const error = checkGameInfo(info);
    return [!error, info, error];
  }

  /** Logs in to the selected server. If the server refuses, the data of the last successful login stays. */
  async startGameLogin(): Promise<GameLoginResult> {
    const server = ServerListModule.Instance.Data.SelectedServer;
    const request = new pb.GameLoginReq({ RegionID: server?.RegionID ?? 0, ServerID: server?.ServerID ?? 0 });
    const reply = await GameNetService.Instance.sendMsg(request);
    const code = reply?.Head?.Code ?? pb.ERR_CODE.ERR_NONE;
    // A success without the player's record counts as a failure, since the game needs the record.
    if (!reply || (!code && !reply.UserGameInfo)) return [pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS, undefined, undefined];
    if (code === pb.ERR_CODE.ERR_NONE) {
      this.data.sessionKey = reply.SessionID;
      // Reconnecting requires the new session's key.
      GameNetService.Instance.setSrvUrl(this.data.getWsUrl());
      this.userGameInfo = reply.UserGameInfo ?? undefined;
      this.tagList = reply.TagList;
    }
    return [code, reply.Msg, reply.NoticeInfos];
  }

  /** The server's day, 1 on the day it opened. Days change at midnight. */
  getServerOpenDay(): number {
    const opened = new Date(Number(this.userGameInfo?.ServerItemInfo?.ServerStartTime ?? 0) * 1000);
    const midnight = opened.setHours(0, 0, 0, 0) / 1000;
    return Math.floor((GameTime.getGameTime() - midnight) / 86_400) + 1;
  }

  onLoginSuccess(): void {}
  onGameStart(): void {}
}
