import { system } from '#engine/host/system';
import { GameSetting } from '#framework/util/GameSetting';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';

const { PLATFORM_TYPE_ANDROID, PLATFORM_TYPE_IOS } = pb.PLATFORM_TYPE;

/** Every system but Android counts as iOS. */
export const platformType = (): pb.PLATFORM_TYPE => (system.os === 'Android' ? PLATFORM_TYPE_ANDROID : PLATFORM_TYPE_IOS);

/** Describes the device for the account service. Fields that the host doesn't report stay unset. */
export function deviceRecord(channel: pb.CHANNEL_TYPE, packType: pb.PACKAGE_TYPE): pb.UserDeviceInfo {
  const info = PlatformUtility.getDeviceInfo();
  const { screenWidth, screenHeight } = info;
  return new pb.UserDeviceInfo({
    Platform: info.platform ?? String(platformType()),
    DeviceModel: info.model,
    DeviceBrand: info.brand,
    OsLanguage: info.language ?? info.OsLanguage,
    OsInfo: info.system,
    AppLanguage: info.language ?? info.AppLanguage,
    Resolution: screenWidth && screenHeight ? `${screenWidth}*${screenHeight}` : undefined,
    WeChatVersion: info.version,
    BenchmarkLevel: info.benchmarkLevel,
    Channel: channel,
    Os: system.os,
    AppVersion: GameSetting.Instance.getVersion(),
    TimeZone: hoursEast(new Date().getTimezoneOffset()),
    PackType: packType,
  });
}

/** The time zone in hours east of UTC, from an offset in minutes as `Date` gives it: "5.5" for -330. */
export const hoursEast = (offset: number): string => String(-offset / 60);
