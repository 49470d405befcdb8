import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import type { SdkAccount } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';

/** The account as the host and the account service describe it. Tokens and keys are secrets. */
export class LoginAppData {
  openID = '';
  token = '';
  /** The latest session key: first the host's, then the account service's, then the game server's. */
  sessionKey = '';
  unionID = '';
  appID = '';
  /** How the player came to the game, as the host reports it. The account service gets this field and the next three unchanged. */
  loginAds = '';
  loginAdsPos = '';
  attributionAds = '';
  attributionAdsPos = '';
  /** Only apps set this field, `nickName` and `avatarUrl`. */
  loginType: number = pb.LOGIN_TYPE.LOGIN_TYPE_GUEST;
  nickName = '';
  avatarUrl = '';
  private gameInfo: pb.GetWechatGameInfoRsp | null = null;

  onInit(): void {
    this.openID = StorageManager.Instance.get(StorageKey.OPEN_ID) ?? '';
  }

  /** Copies the account with which the host logged the player in. */
  applyAccount(account: SdkAccount): void {
    this.openID = account.openid ?? '';
    this.sessionKey = account.sessionKey ?? '';
    this.token = account.token ?? '';
    this.unionID = account.unionId ?? '';
    this.appID = account.appId ?? '';
    this.loginAds = account.loginAds ?? '';
    this.loginAdsPos = account.loginAdsPos ?? '';
    this.attributionAds = account.attributionAds ?? '';
    this.attributionAdsPos = account.attributionAdsPos ?? '';
  }

  setGameInfo(info: pb.GetWechatGameInfoRsp): void {
    this.gameInfo = info;
    this.sessionKey = info.SessionKey;
  }
  getGameInfo(): pb.GetWechatGameInfoRsp | null {
    return this.gameInfo;
  }
  getUID(): string {
    return this.gameInfo?.AccountInfo?.UID ?? '';
  }

  /** The game server's address. Throws before the account service has replied. */
  getWsUrl(): string {
    return `${this.address.SrvURI[0]}?token=${this.sessionKey}`;
  }
  /** The content server's root address. Throws before the account service has replied. */
  getCDNRoot(): string {
    return this.address.CdnHost + this.address.ConfigURI;
  }
  /** The name of the content server's file that maps names to digests. */
  getConfigMD5(): string {
    return `config_md5_${this.getConfigMD5Value()}.json`;
  }
  getConfigMD5Value(): string {
    return this.gameInfo?.GameResourceInfo?.ConfigMD5 ?? '';
  }

  private get address(): pb.GameAddressInfo {
    const address = this.gameInfo?.GameAddressInfo;
    if (!address) throw new Error('the account service has not answered yet');
    return address;
  }
}
