import { system } from '#engine/host/system';
import { GameTime } from '#framework/clock/GameTime';
import { GameSetting } from '#framework/util/GameSetting';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { PLATFORM_NAME_DICT } from '#settings/platformNames';
import { APP_VERSION, isOverseas, RUNTIME_PLATFORM } from '#settings/runtime';
import { PlatformUtility } from '../hosts/PlatformUtility';

const P = GAME_PLATFORM;
const PACKAGES: Partial<Record<GAME_PLATFORM, keyof typeof pb.PACKAGE_TYPE>> = {
  [P.BYTEDANCE_MINI_GAME]: 'PACKAGE_TYPE_TT',
  [P.HUAWEI_QUICK_GAME]: 'PACKAGE_TYPE_HUAWEI',
  [P.OPPO_MINI_GAME]: 'PACKAGE_TYPE_OPPO',
  [P.VIVO_MINI_GAME]: 'PACKAGE_TYPE_VIVO',
  [P.QQ_PLAY_GAME]: 'PACKAGE_TYPE_QQ',
  [P.WECHAT_GAME_APP]: 'PACKAGE_TYPE_WECHAT_APP',
  [P.WECHAT_GAME_IOS_H5]: 'PACKAGE_TYPE_WECHAT_H5',
  [P.NATIVE_ANDROID_QV]: 'PACKAGE_TYPE_HUAWEI',
};

/** Common fields of all reports: player, device and time. They are serialised in this order. */
export class AnalyticsServiceDefault {
  platform = this.getPlatformName();
  /** The local date as YYYYMMDD. */
  fday = 0;
  ftime = 0;
  device_id: string | undefined = undefined;
  version = GameSetting.Instance.getVersion();
  brand = PlatformUtility.getDeviceInfo().brand || system.platform;
  os: string = system.os;
  os_info = PlatformUtility.getDeviceInfo().system ?? '';
  ip = '';
  lang = system.language ?? '';
  /** Offset from UTC, in hours. */
  timezone = String(-new Date().getTimezoneOffset() / 60);
  country = '';
  package = this.getPackageType();
  login_type: number | undefined = undefined;
  /** The role's id; the account's is `customer_id`. */
  uid: string | undefined = undefined;
  bak = isOverseas() ? `{"extra_version": ${JSON.stringify(APP_VERSION)}}` : '';
  customer_id: string | undefined = undefined;
  area_id: number | undefined = undefined;
  server_group_id: number | undefined = 0;

  getPlatformName(): string {
    return PLATFORM_NAME_DICT[RUNTIME_PLATFORM];
  }
  getPackageType(): number {
    return pb.PACKAGE_TYPE[PACKAGES[RUNTIME_PLATFORM] ?? 'PACKAGE_TYPE_WECHAT'];
  }

  /** Prepares the record for its next use. */
  reset(): void {
    this.refreshTime();
  }
  refreshTime(): void {
    const date = GameTime.getGameTimeDate();
    this.fday = date.getFullYear() * 10_000 + (date.getMonth() + 1) * 100 + date.getDate();
    this.ftime = GameTime.getGameTime();
  }
  /** Returns JSON. Fields that are undefined are left out. */
  toString(): string {
    return JSON.stringify(this);
  }
}
