/*
 * Serves native apps by sending each request to the engine, the publisher's SDK or the shared
 * native restart. Device information is built locally from the game's language, so it is available
 * synchronously.
 */
import { application } from '#engine/host/application';
import { native } from '#engine/host/native';
import { services } from '#framework/services';
import { currentLanguage } from '#framework/text/currentLanguage';
import { pb } from '#protocol/pb';
import { BasePlatform, type ClipboardRequest } from './BasePlatform';
import { CorvelSDK } from './CorvelSDK';
import { restartNative } from './restartNative';

/** Adapter for native apps. */
export class NativePlatform extends BasePlatform {
  /** Shows the result itself, so the request's callbacks aren't used. */
  override setClipboardData({ data }: ClipboardRequest): void {
    // Returns a callback, so the toast appears only when the SDK answers. The toast's own result
    // is ignored.
    const tell = (text: string) => () => void services.GameViewCtrl.showToast(text);
    CorvelSDK.setClipboardData({ data }, { success: tell('复制成功！'), fail: tell('暂不支持此功能！') });
  }
  override setKeepScreenOn(): void {
    native.keepScreenOn(true);
  }
  override getSystemInfoSync(): pb.UserDeviceInfo {
    const info = new pb.UserDeviceInfo();
    // Both fields follow the game's language: `zh_cn` gives "zh-CN", and any other value gives
    // "zh-TW".
    info.OsLanguage = info.AppLanguage = currentLanguage === 'zh_cn' ? 'zh-CN' : 'zh-TW';
    return info;
  }
  override restartMiniProgram(): void {
    restartNative();
  }
  override exitMiniProgram(): void {
    application.end();
  }
}

/** The Android app for ByteDance's channel. */
export class NativeTTPlatform extends NativePlatform {}
